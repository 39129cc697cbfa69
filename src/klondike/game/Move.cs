namespace Pelvane.Klondike;

/// <summary>The top cards of one pile go to another. A draw from an empty stock turns the waste over.</summary>
public readonly record struct Move(Pile From, Pile To, int Count)
{
    public bool IsDraw => From == Pile.Stock;
}
