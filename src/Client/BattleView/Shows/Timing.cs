namespace Battle.View;

internal static class Timing
{
    extension(Node node)
    {
        /// <summary>Ends after so many seconds, or when the node goes.</summary>
        public Task Later(double seconds) => node.Animate(new object(), seconds, _ => { });

        /// <summary>Fades away for good.</summary>
        public async Task Vanish(double seconds)
        {
            await node.FadeTo(0, seconds);
            node.Remove();
        }
    }
}
