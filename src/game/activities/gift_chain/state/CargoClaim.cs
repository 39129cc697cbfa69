namespace Zanth.Cargo;

/// <summary>Names the node of a claim, so that a late advert, order or response never counts for whichever node is in front by then.</summary>
public sealed record CargoClaim(int Period, int Index, CargoType Type)
{
    /// <summary>The text under which the claim is stored until the server has answered it.</summary>
    public string Subject => $"{Period}:{Index}:{(int)Type}";

    /// <summary>A damaged subject yields a claim of no period, which the server refuses for good.</summary>
    public static CargoClaim Parse(string subject) =>
        subject.Split(':').Select(static part => int.TryParse(part, out int number) ? number : 0).ToArray()
            is [var period, var index, var type]
            ? new(period, index, (CargoType)type)
            : new(0, 0, CargoType.free);
}
