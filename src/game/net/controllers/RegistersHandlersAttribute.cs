namespace Pelvane;

/// <summary>
/// Marks a parameterless instance method of <see cref="WebCommonController"/> that its constructor calls. A feature declares one in its
/// own part of that class and registers its request handlers there.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RegistersHandlersAttribute : Attribute;
