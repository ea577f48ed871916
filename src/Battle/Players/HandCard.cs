using Model;

namespace Battle;

/// <summary>A card in hand and what its side means to do with it.</summary>
public sealed class HandCard(MgCard card)
{
    public MgCard Card => card;

    /// <summary>To be played in this phase.</summary>
    public bool IsUseReserve { get; private set; }
    /// <summary>To be thrown away.</summary>
    public bool IsDiscardReserve { get; set; }
    /// <summary>Where a general will stand, or whom it raises in rank.</summary>
    public CellPosition ReservePos { get; private set; } = CellPosition.None;
    /// <summary>The cells at which a stratagem is aimed.</summary>
    public List<CellPosition> KeiryakuTarget { get; } = [];

    public bool IsReserve => IsUseReserve || IsDiscardReserve;

    internal void SetReserve() => IsUseReserve = true;

    internal void SetReserve(CellPosition pos)
    {
        IsUseReserve = true;
        ReservePos = pos;
    }

    internal void SetReserve(ReadOnlySpan<CellPosition> targets)
    {
        IsUseReserve = true;
        KeiryakuTarget.Clear();
        KeiryakuTarget.AddRange(targets);
    }

    internal void CancelReserve()
    {
        IsUseReserve = false;
        ReservePos = CellPosition.None;
        KeiryakuTarget.Clear();
    }

    public void Clear()
    {
        CancelReserve();
        IsDiscardReserve = false;
    }

    public override string ToString() => card.CardNumber;
}
