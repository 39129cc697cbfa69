namespace Zanth;

/// <summary>One step of a plan that moves cards from the foundations back to the tableau.</summary>
public sealed class MoveStep
{
    public PilesType From,
        To;
    public required CardData Card;

    public override string ToString() => $"移动 {GameDataRecordController.TextOf(Card)} from {From} to {To}";
}
