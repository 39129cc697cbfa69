namespace Pelvane;

/// <summary>
/// Marks an object that is often one of several which the player presses quickly one after the other, such as a card. From one to the next, half the
/// usual pause is enough for a press to count.
/// </summary>
public sealed class PressedQuickly : Component;
