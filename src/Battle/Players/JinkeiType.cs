namespace Battle;

/// <summary>The formations. A side chooses one at the start and may use it once.</summary>
public enum JinkeiType { MOVE, POWER, MORALE, LIFE }
