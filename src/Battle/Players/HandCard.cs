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
    /// <summary>Can't be played now.</summary>
    public bool IsBan { get; set; }
    /// <summary>Where a general will stand, or whom it raises in rank.</summary>
    public CellPosition ReservePos { get; private set; } = CellPosition.None;
    /// <summary>The cells at which a stratagem is aimed.</summary>
    public List<CellPosition> KeiryakuTarget { get; } = [];

    public bool IsReserve => IsUseReserve || IsDiscardReserve;

    public void SetReserve() => IsUseReserve = true;

    public void SetReserve(CellPosition pos)
    {
        IsUseReserve = true;
        ReservePos = pos;
    }

    public void SetReserve(IEnumerable<CellPosition> targets)
    {
        IsUseReserve = true;
        KeiryakuTarget.Clear();
        KeiryakuTarget.AddRange(targets);
    }

    public void CancelReserve()
    {
        IsUseReserve = false;
        ReservePos = CellPosition.None;
        KeiryakuTarget.Clear();
    }

    public void Clear()
    {
        CancelReserve();
        IsDiscardReserve = false;
        IsBan = false;
    }

    public override string ToString() => card.CardNumber;
}
