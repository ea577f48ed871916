namespace Battle;

/// <summary>Whose units, cards or morale are meant, seen from one side.</summary>
public enum Side { Own, Foe, Both }
