using System.Collections.Frozen;
using System.Reflection;
using Model;

namespace Battle;

/// <summary>Finds a card's effect: the class that bears its number, GW01 for GW-01. Looked through once; a number without a class has no effect.</summary>
internal static class CardEffectRegistry
{
    private static readonly FrozenDictionary<string, Func<CardEffect>> Factories = typeof(CardEffect).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(CardEffect)) && !type.IsAbstract)
        .ToFrozenDictionary(type => type.Name.Insert(2, "-"), Factory);

    public static T? Create<T>(MgCard card) where T : CardEffect => Factories.GetValueOrDefault(card.CardNumber)?.Invoke() as T;

    private static Func<CardEffect> Factory(Type type) =>
        typeof(CardEffectRegistry).GetMethod(nameof(New), BindingFlags.NonPublic | BindingFlags.Static)!.MakeGenericMethod(type).CreateDelegate<Func<CardEffect>>();

    private static CardEffect New<T>() where T : CardEffect, new() => new T();
}
