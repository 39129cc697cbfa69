namespace Zanth;

/// <summary>Where the hall's camera rests beside a vehicle, and how far the player may move it.</summary>
public sealed record TruckCameraArea(
    float RestZ,
    float RestY,
    float LowestZ,
    float HighestZ,
    float Nearest,
    float Farthest,
    float RestDistance,
    float Pitch,
    float Yaw,
    float FieldOfView
)
{
    public static TruckCameraArea Of(List<int> n) =>
        new(
            n.Thousandths(0),
            n.Thousandths(1),
            n.Thousandths(2),
            n.Thousandths(3),
            Math.Abs(n.Thousandths(4)),
            Math.Abs(n.Thousandths(5)),
            Math.Abs(n.Thousandths(6)),
            n.Thousandths(7),
            n.Thousandths(8),
            n.Thousandths(9, 78)
        );

    public TruckCameraData Rest => new(RestY, RestZ, RestDistance, Pitch, Yaw, FieldOfView);
}
