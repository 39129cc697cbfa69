namespace Zanth;

/// <summary>The profile pictures that the game ships, by their ids.</summary>
public static class Faces
{
    /// <summary>For each picture another that goes with the same names: a second young woman, old man or pet.</summary>
    static readonly int[] likenesses = [10, 7, 8, 11, 12, 9, 13, 1, 2, 5, 0, 3, 4, 6, 0];

    public static int LikenessOf(int id) => likenesses.ElementAtOrDefault(id);
}
