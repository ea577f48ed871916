namespace Battle.View;

/// <summary>All that lies on the screen of a battle, from below: the board, what stands around it, and room for what happens over both.</summary>
internal sealed class Table : Node
{
    public Table(Battle battle, Person person)
    {
        (Battle, Person) = (battle, person);
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        Haste = new(this);
        Touch = new() { Catch = Haste.Press };
        Board = Add(new BoardView(battle)).At(30, 252);
        Hud = Add(new Hud(this));
        Overlay = Add(new Node()).Sized(Width, Height);
        Front = Add(new Node()).Sized(Width, Height);
    }

    public Battle Battle { get; }
    public Person Person { get; }
    public BoardView Board { get; }
    public Hud Hud { get; }
    /// <summary>Lies over board and display, as large as the screen. Who puts something there takes it away again.</summary>
    public Node Overlay { get; }
    /// <summary>Lies over all: messages, and the hand while there is a combat.</summary>
    public Node Front { get; }
    public Haste Haste { get; }

    /// <summary>Shows everything as it is now, without any motion.</summary>
    public void Refresh()
    {
        Board.Refresh();
    }
}
