namespace Engine;

/// <summary>Places a node in one line: <c>new Text("勝利", 64).Centre(360, 200)</c>.</summary>
public static class Layout
{
    extension<T>(T node) where T : Node
    {
        /// <summary>The top left corner lies here.</summary>
        public T At(float x, float y) => node.At(x, y, 0, 0);

        /// <summary>The middle lies here, whatever the size becomes.</summary>
        public T Centre(float x, float y) => node.At(x, y, 0.5f, 0.5f);

        /// <summary>The given point of the node lies here: (1, 0) is its top right corner.</summary>
        public T At(float x, float y, float originX, float originY)
        {
            node.Position = new(x, y);
            node.Origin = new(originX, originY);
            return node;
        }

        public T Sized(float width, float height)
        {
            node.Size = new(width, height);
            return node;
        }

        public T Scaled(float scale)
        {
            node.Scale = new(scale);
            return node;
        }

        public T Faded(float alpha)
        {
            node.Alpha = alpha;
            return node;
        }

        public T Hidden(bool hidden = true)
        {
            node.Visible = !hidden;
            return node;
        }

        /// <summary>Puts the node into a parent and gives it back.</summary>
        public T In(Node parent) => parent.Add(node);
    }
}
