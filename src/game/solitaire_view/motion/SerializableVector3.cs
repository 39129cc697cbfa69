namespace Zanth;

/// <summary>A position in the JSON files of the victory animations.</summary>
public readonly record struct SerializableVector3(float x, float y, float z)
{
    public Vector3 ToVec3() => new(x, y, z);

    public static Vector3[] TransToVec3(SerializableVector3[] places) => Array.ConvertAll(places, static place => place.ToVec3());

    public static SerializableVector3 operator +(SerializableVector3 a, SerializableVector3 b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
}
