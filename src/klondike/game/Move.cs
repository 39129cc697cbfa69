namespace Pelvane.Klondike;

/// <summary>A move of the top cards of one pile to another. Drawing from an empty stock turns the waste over.</summary>
public readonly record struct Move(Pile From, Pile To, int Count)
{
    public bool IsDraw => From == Pile.Stock;
}
