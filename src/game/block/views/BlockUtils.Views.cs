namespace Zanth.Block;

// This part measures piece templates and tints effects.
partial class BlockUtils
{
    /// <summary>Measures the shape of a piece from the positions of its cell views, and names each view after its cell.</summary>
    public static int[,] GetBlockBoardArrangePos(BlockBoard board)
    {
        var views = board.Object.GetAllInChildren<BaseBlock>(inactive: true);
        if (views.Count == 0)
            throw new InvalidDataException($"The piece {board.Name} has no cell");
        var min = views.Select(static view => view.Transform.LocalPosition).Aggregate(Vector3.Min);
        var max = views.Select(static view => view.Transform.LocalPosition).Aggregate(Vector3.Max);
        var last = NearestCell(max - min);
        var shape = new int[last.X + 1, last.Y + 1];
        foreach (var view in views)
        {
            var cell = NearestCell(view.Transform.LocalPosition - min);
            shape[cell.X, cell.Y] = 1;
            view.Name = BlockBoard.NameOf(cell);
        }
        return shape;
    }

    /// <summary>Converts a distance from the centre of cell (0, 0) into cells. Halves go to the even cell.</summary>
    public static Vector2Int NearestCell(Vector3 distance) =>
        new((int)MathF.Round(distance.X / BlockGameDef.blockWidth), (int)MathF.Round(distance.Y / BlockGameDef.blockWidth));

    /// <summary>Tints the images of an effect. They keep their opacity.</summary>
    public static void SetEffectColor(SceneObject effect, BlockColor colour)
    {
        if (effect.Get<Image>() is { } image)
            image.Color = TintOf(colour) with { A = image.Alpha };
        for (int i = 0; i < effect.Transform.ChildCount; i++)
            SetEffectColor(effect.Transform.Child(i).Object, colour);
    }

    public static void SetMergeParticleColor(SceneObject effect, BlockColor colour)
    {
        foreach (var particles in effect.GetAllInChildren<Particles>(inactive: true))
            particles.Colors = [BlockGameDef.blockColors[colour], TintOf(colour)];
    }

    /// <summary>Returns a lighter form of a colour, which stands out against cells of that colour.</summary>
    static Color TintOf(BlockColor colour) => Color.Mix(BlockGameDef.blockColors[colour], Color.White, .5f);

    /// <summary>Starts an effect from its beginning, even while it runs.</summary>
    public static void Restart(SceneObject effect)
    {
        effect.SetActive(false);
        effect.SetActive(true);
    }

    /// <summary>Flies a gem on a loop that first swings out to one side and then rises to its target.</summary>
    public static Tween FlyGem(Transform gem, Vector3 target, bool swingsLeft, float seconds)
    {
        float side = swingsLeft ? -200 : 200;
        var from = gem.Position;
        Vector3 first = PropFly.InWindow(from + new Vector3(side, -250, 0)),
            second = PropFly.InWindow(from + new Vector3(1.75f * side, 150, 0));
        return gem.MoveAlongBezier(target, first, second, seconds).Ease(Ease.InQuad);
    }
}
