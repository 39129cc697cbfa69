using System.Numerics;

namespace Pelvane;

/// <summary>An object that takes others along when it moves, such as a card with those that lie on it. One frame encloses them all.</summary>
public interface IMovesOthers
{
    /// <summary>The one that lies farthest from it, or null when it moves alone.</summary>
    SceneObject? FarthestMoved { get; }
}

/// <summary>Frames what the keyboard has chosen: a light line for dark grounds, between two dark ones for light grounds.</summary>
static class ChoiceFrame
{
    const float Line = 5,
        Edge = 2,
        MostBorder = 40;
    static readonly Color Light = new(1, .85f, .45f),
        Dark = new(.1f, .07f, .03f);

    public static void Draw(in Brush brush, SceneObject chosen)
    {
        float line = WholePixels(Line),
            edge = WholePixels(Edge),
            all = line + 2 * edge;
        var place = PlaceOf(chosen);
        var room = new Vector2(all);
        var min = Vector2.Max(place.Min, room); // What reaches to the window's edge has its frame inside.
        place = new(min, Vector2.Max(Vector2.Min(place.Max, Engine.Screen.Size - room) - min, default));
        Draw(brush, place, all, all, Dark);
        Draw(brush, place, line + edge, line, Light);
    }

    /// <summary>A line of whole pixels is equally thick on all four sides, and a thin one is never lost between two pixels.</summary>
    static float WholePixels(float points)
    {
        float scale = Engine.Screen.PixelsPerPoint;
        return MathF.Max(1, MathF.Round(points * scale)) / scale;
    }

    /// <summary>Returns what the frame goes round. A border that marks the one in use belongs to it, or would cover the frame.</summary>
    internal static Rect PlaceOf(SceneObject chosen)
    {
        var place = ScreenPlace.RectOf(chosen);
        if (chosen.Get<IMovesOthers>()?.FarthestMoved is { } farthest)
            place = Rect.Around(place, ScreenPlace.RectOf(farthest));
        foreach (var child in chosen.Transform.Children)
            if (child.Object is { ActiveSelf: true, Parts.Graphic.HasVisibleContent: true })
            {
                var border = ScreenPlace.RectOf(child.Object);
                if (IsBorder(border, place))
                    return border;
            }
        return place;
    }

    static bool IsBorder(Rect outer, Rect inner) =>
        inner.Min - outer.Min is { X: > 0 and < MostBorder, Y: > 0 and < MostBorder }
        && outer.Max - inner.Max is { X: > 0 and < MostBorder, Y: > 0 and < MostBorder };

    static void Draw(in Brush brush, Rect inside, float distance, float width, Color colour)
    {
        var min = inside.Min - new Vector2(distance);
        var size = inside.Size + new Vector2(2 * distance);
        Vector2 across = new(size.X, width),
            up = new(width, size.Y - 2 * width);
        foreach (
            var side in (ReadOnlySpan<Rect>)
                [
                    new(min, across),
                    new(min + new Vector2(0, size.Y - width), across),
                    new(min + new Vector2(0, width), up),
                    new(min + new Vector2(size.X - width, width), up),
                ]
        )
            brush.Fill(side, Engine.Atlas.White, colour);
    }
}
