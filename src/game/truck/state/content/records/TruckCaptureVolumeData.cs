namespace Zanth;

/// <summary>The camera and colour grading for a vehicle's list picture.</summary>
/// <param name="cameraSize">The field of view.</param>
public readonly record struct TruckCaptureVolumeData(
    Vector3 cameraPos,
    Vector3 cameraRotation,
    float cameraSize,
    float postExposure,
    float contrast,
    float saturation
)
{
    public static TruckCaptureVolumeData Of(List<int> n) =>
        new(
            new(n.Thousandths(0), n.Thousandths(1), n.Thousandths(2)),
            new(n.Thousandths(3), n.Thousandths(4), n.Thousandths(5)),
            n.Thousandths(6),
            n.Thousandths(7, 1),
            n.Thousandths(8, 10),
            n.Thousandths(9, 10)
        );

    /// <summary>Returns the values as they stand in the vehicle table, in thousandths.</summary>
    public string ToTableText()
    {
        float[] values =
        [
            cameraPos.X,
            cameraPos.Y,
            cameraPos.Z,
            Angles.Wrap(cameraRotation.X),
            Angles.Wrap(cameraRotation.Y),
            Angles.Wrap(cameraRotation.Z),
            cameraSize,
            postExposure,
            contrast,
            saturation,
        ];
        return string.Join(';', values.Select(static value => (int)MathF.Round(value * 1000)));
    }
}
