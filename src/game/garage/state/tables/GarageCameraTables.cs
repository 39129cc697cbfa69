using Newtonsoft.Json;

namespace Zanth;

/// <summary>The close-up of each decoration, by decoration id.</summary>
[ConfigRecord("GarageCameraConfig")]
public sealed class GarageCameraConfig : GarageTable<GarageCameraData>
{
    protected override IEnumerable<ConfigFault> FindRowFaults() => data.Require("position", "it is no pose", static (_, row) => row.IsPose);
}

/// <summary>The poses of the view mode, by the number of their marker.</summary>
[ConfigRecord("GarageViewCameraConfig")]
public sealed class GarageViewCameraConfig : GarageTable<GarageCameraData>
{
    protected override IEnumerable<ConfigFault> FindRowFaults() => data.Require("position", "it is no pose", static (_, row) => row.IsPose);
}

/// <summary>The pose that the orbit camera takes when the garage opens on a point, by point id.</summary>
[ConfigRecord("GaragePointCameraConfig")]
public sealed class GaragePointCameraConfig : GarageTable<GaragePointCameraData>
{
    protected override IEnumerable<ConfigFault> FindRowFaults() => data.Require("position", "it is no pose", static (_, row) => row.IsPose);
}

/// <summary>A fixed camera pose in world space. The pivot's pose and the distance let the editor camera continue from it.</summary>
public sealed class GarageCameraData
{
    public Vector3Ser positionData;
    public QuaternionSer rotationData = QuaternionSer.Get(Quaternion.Identity);
    public Vector3Ser rootPositionData;
    public QuaternionSer rootRotationData = QuaternionSer.Get(Quaternion.Identity);

    /// <summary>The camera's local z on the pivot, which is negative behind it.</summary>
    public float distance;

    /// <summary>Whether a camera can take the pose: a rotation of zeros points nowhere.</summary>
    [JsonIgnore]
    public bool IsPose =>
        float.IsFinite(position.LengthSquared() + rootPosition.LengthSquared() + rotation.Length() + rootRotation.Length() + distance);

    [JsonIgnore]
    public Vector3 position => positionData.ToVector3();

    [JsonIgnore]
    public Quaternion rotation => rotationData.ToQuaternion();

    [JsonIgnore]
    public Vector3 rootPosition => rootPositionData.ToVector3();

    [JsonIgnore]
    public Quaternion rootRotation => rootRotationData.ToQuaternion();
}

/// <summary>A state of <see cref="GarageCameraController"/>: the pivot's local Euler angles and position, and the flags of its slide.</summary>
public sealed class GaragePointCameraData
{
    public Vector3Ser rotationData,
        rootMoveData;
    public bool reverseRotation,
        changeReverse,
        reachMin,
        reachMax,
        needCameraDoCircleMove;

    [JsonIgnore]
    public bool IsPose => float.IsFinite(rotation.LengthSquared() + rootMove.LengthSquared());

    [JsonIgnore]
    public Vector3 rotation => rotationData.ToVector3();

    [JsonIgnore]
    public Vector3 rootMove => rootMoveData.ToVector3();
}

public record struct Vector3Ser(float x, float y, float z)
{
    public static Vector3Ser Get(Vector3 vector) => new(vector.X, vector.Y, vector.Z);

    public readonly Vector3 ToVector3() => new(x, y, z);
}

public record struct QuaternionSer(float x, float y, float z, float w)
{
    public static QuaternionSer Get(Quaternion rotation) => new(rotation.X, rotation.Y, rotation.Z, rotation.W);

    /// <summary>Returns a unit quaternion, also for numbers that were rounded by hand.</summary>
    public readonly Quaternion ToQuaternion() => Quaternion.Normalize(new(x, y, z, w));
}
