namespace Service;

/// <summary>By what cards are put in order.</summary>
public enum SortCondition { DEFAULT, NAME, ACTION, RARE, POWER, TYPE, LIFE, DECK }
