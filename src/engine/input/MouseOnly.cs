namespace Pelvane;

/// <summary>Keeps the keyboard from choosing its object, which has nothing to offer to a player who looks for the next control.</summary>
public sealed class MouseOnly : Component;
