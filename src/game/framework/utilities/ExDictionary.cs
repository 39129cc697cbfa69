/// <summary>A dictionary that keeps the order of insertion. Templates can fill it.</summary>
public sealed class ExDictionary<TKey, TValue> : OrderedDictionary<TKey, TValue>
    where TKey : notnull;
