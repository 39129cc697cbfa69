namespace Pelvane;

/// <summary>Marks what belongs to a class's interface although nothing in the game uses it. A test keeps the marks true.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Field)]
public sealed class UnusedAttribute : Attribute;
