namespace Pelvane;

/// <summary>Marks a reference field that a template may leave empty.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class OptionalAttribute : Attribute;

/// <summary>
/// Marks a field that holds a localization key, which the template check looks up. Templates can write "key" for the first one of a class.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class TextKeyAttribute : Attribute;

/// <summary>Lets templates set a private field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FieldAttribute : Attribute;

/// <summary>Marks runtime state, which templates cannot set and instantiation does not copy.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class RuntimeAttribute : Attribute;

/// <summary>Marks a class of values inside a component that instantiation copies instead of sharing.</summary>
public interface IFieldGroup;
