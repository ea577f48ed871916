namespace Story;

/// <summary>Has a story told over any screen.</summary>
public static class StoryTelling
{
    extension(SceneManager scenes)
    {
        /// <summary>One of the delivered stories. Ends when the screen is to be seen again.</summary>
        public Task TellStory(string fileName) => scenes.Tell(teller => teller.StartScenario(fileName));

        /// <summary>The story of an event, as the server sends it.</summary>
        public Task TellScript(string script) => scenes.Tell(teller => teller.StartScript(script));

        private async Task Tell(Func<ScenarioCtr, Task> tell)
        {
            var teller = (ScenarioCtr)await scenes.SceneAdd(SceneName.ADVENTURE);
            try
            {
                await tell(teller);
            }
            finally
            {
                await scenes.SceneRemove(SceneName.ADVENTURE);
            }
        }
    }
}
