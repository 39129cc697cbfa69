namespace Race;

public static class Extension
{
    /// <summary>Maps a value linearly from one range to another, without clamping it.</summary>
    public static float Remap(this float value, float from1, float to1, float from2, float to2) =>
        (value - from1) / (to1 - from1) * (to2 - from2) + from2;

    /// <summary>Changes a rectangle's pivot and leaves the rectangle where it is on the screen.</summary>
    public static void SetPivot(this RectTransform? rect, float x, float y) => rect?.SetPivotInPlace(new(x, y));

    public static void Shuffle<T>(List<T> list) => Random.Shared.Shuffle(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(list));
}
