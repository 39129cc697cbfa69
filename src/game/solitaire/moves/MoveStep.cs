namespace Zanth;

/// <summary>One step of a plan that brings cards down from the foundations.</summary>
public sealed class MoveStep
{
    static readonly string[] suits = ["♣", "♥", "♠", "♦"], values = ["A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"];

    public PilesType From, To;
    public required CardData Card;

    public override string ToString() => $"移动 {suits[Card.suitValue]}{values[Card.numValue]} from {From} to {To}";
}
