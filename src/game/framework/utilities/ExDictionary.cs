/// <summary>A map that keeps the order in which its pairs came. Templates can fill it.</summary>
public sealed class ExDictionary<TKey, TValue> : OrderedDictionary<TKey, TValue>
    where TKey : notnull;
