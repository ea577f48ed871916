namespace Engine;

/// <summary>Something that text is typed into. While it has the focus it gets all keys.</summary>
public interface ITypist
{
    void Type(string text);
    /// <summary>What the input method is still composing, or nothing.</summary>
    void Compose(string text, int caret);
    void Press(Key key);
    void Blur();
}

/// <summary>A scene or dialog that knows what to do with some keys. True when the key was of use.</summary>
public interface IKeyTaker
{
    bool TakeKey(Key key);
}

/// <summary>A list that can bring one of its entries into view.</summary>
public interface IRevealer
{
    void Reveal(Node entry);
}
