namespace Battle.View;

/// <summary>The units in the order in which they act, the next at the right. Whom the local person doesn't see stays unknown.</summary>
internal sealed class OrderStrip : Node
{
    private const float Step = 65, First = 625, Middle = 35;
    private const double SlideTime = 1 / 6.0, EnterTime = 1 / 12.0;

    private readonly Battle _battle;
    private readonly List<OrderIcon> _icons = [];

    public OrderStrip(Table table)
    {
        _battle = table.Battle;
        Size = new(Config.SCREEN_WIDTH, 70);
        Clip = true;
        Add(new Sprite("bar", Width, Height));
        Add(new Sprite("first")).Centre(688, Middle);
    }

    /// <summary>Takes out who has left the order, moves the others to their places and lets the new ones come in one by one.</summary>
    public async Task Show(IReadOnlyList<BattleCharacter> units)
    {
        var gone = _icons.FindAll(icon => !units.Contains(icon.Unit));
        foreach (var icon in gone)
        {
            _icons.Remove(icon);
            _ = Stage!.Run(() => icon.Vanish(SlideTime));
        }
        await Task.WhenAll(_icons.Select(icon => icon.Go(Place(units, icon.Unit), SlideTime)));
        foreach (var unit in units)
        {
            if (_icons.Exists(icon => icon.Unit == unit)) continue;
            var icon = Add(new OrderIcon(unit)).Centre(-40, Middle);
            _icons.Add(icon);
            icon.Refresh();
            await icon.Go(Place(units, unit), EnterTime);
        }
    }

    /// <summary>The order as it is now, without any motion.</summary>
    public void Set(IReadOnlyList<BattleCharacter> units)
    {
        foreach (var icon in _icons) icon.Remove();
        _icons.Clear();
        foreach (var unit in units)
        {
            _icons.Add(Add(new OrderIcon(unit)).Centre(0, Middle));
            _ = _icons[^1].Go(Place(units, unit), 0);
        }
        Refresh();
    }

    public void Refresh()
    {
        foreach (var icon in _icons) icon.Refresh();
    }

    /// <summary>Each unit with its place in the order, from 1, and whether it has acted.</summary>
    public IEnumerable<(BattleCharacter Unit, int Number, bool IsDone)> Units => _icons.OrderByDescending(icon => icon.Goal).Select((icon, i) => (icon.Unit, i + 1, icon.IsDone));

    /// <summary>A new turn begins, in which nobody has acted yet.</summary>
    public void Begin()
    {
        SetActive(null);
        foreach (var icon in _icons) icon.IsDone = false;
    }

    /// <summary>It is this unit's turn; who had it before is done.</summary>
    public void SetActive(BattleCharacter? unit)
    {
        foreach (var icon in _icons)
        {
            icon.IsDone |= icon.IsActive && icon.Unit != unit;
            icon.IsActive = icon.Unit == unit;
        }
    }

    private static float Place(IReadOnlyList<BattleCharacter> units, BattleCharacter unit) => First - Step * units.Index().First(one => one.Item == unit).Index;

    /// <summary>One unit of the order in the frame of its side.</summary>
    private sealed class OrderIcon : Node
    {
        private readonly Sprite _face = new(51, 51), _unknown = new("order_unknown", 51, 51), _frame = new(60, 60), _glow = new("acting");
        private readonly Box _veil = new(54, 54, new(0, 0, 0, 150));
        private string _card = "";

        public OrderIcon(BattleCharacter unit)
        {
            Unit = unit;
            Size = new(60);
            foreach (var node in new Node[] { _face, _unknown, _veil, _frame, _glow }) Add(node).Centre(30, 30);
            _veil.Visible = _glow.Visible = false;
        }

        public BattleCharacter Unit { get; }

        /// <summary>Where it is on its way to.</summary>
        public float Goal { get; private set; }

        public bool IsDone { get => _veil.Visible; set => _veil.Visible = value; }

        public bool IsActive
        {
            get;
            set
            {
                if (field == value) return;
                field = _glow.Visible = value;
                if (value) _glow.Blink(0.5f, 1);
                else _glow.StopMotions();
                _ = this.ScaleTo(value ? 1.2f : 1, 0.2);
            }
        }

        public Task Go(float x, double seconds) => this.MoveTo(Goal = x, Middle, seconds);

        /// <summary>What is seen at this moment counts, however late the picture comes.</summary>
        public void Refresh()
        {
            _frame.Name = Unit.PlayerType == PlayerType.PLAYER ? "order_blue" : "order_red";
            IsDone |= Unit.IsGone;
            var isKnown = Unit.IsVisible || Unit.IsDead && _card != "";
            (_face.Visible, _unknown.Visible) = (isKnown, !isKnown);
            if (!Unit.IsVisible || _card == Unit.CardNumber) return;
            _card = Unit.CardNumber;
            _ = _face.Show(Unit.Card.GetIconSprite(Stage!.Textures));
        }
    }
}
