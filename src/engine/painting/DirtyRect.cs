using System.Numerics;

namespace Pelvane;

/// <summary>
/// Computes the screen rectangle in which two draw lists differ. Triangles are matched from the front up to the first difference, and the
/// rest counted from the end, so that an insertion does not dirty everything after it. Every pixel outside the rectangle is covered by the
/// same triangles in the same order.
/// </summary>
ref struct DirtyRect(DrawList before, DrawList after)
{
    Vector2 min = new(float.MaxValue),
        max = new(float.MinValue);
    int commandBefore = -1,
        commandAfter = -1;
    bool alike;

    public static Rect Between(DrawList before, DrawList after) => new DirtyRect(before, after).Find();

    Rect Find()
    {
        int both = Math.Min(before.IndexCount, after.IndexCount),
            at = 0;
        while (at < both && IsSame(at, at))
            at += 3;
        for (int i = at; i < at + before.IndexCount - both; i += 3)
            Cover(before, i);
        for (int i = at; i < at + after.IndexCount - both; i += 3)
            Cover(after, i);
        for (int left = both - at; left > 0; left -= 3)
        {
            int old = before.IndexCount - left,
                now = after.IndexCount - left;
            if (IsSame(old, now))
                continue;
            Cover(before, old);
            Cover(after, now);
        }
        return new(min, Vector2.Max(max - min, Vector2.Zero));
    }

    /// <summary>Whether two triangles are equal. The indices must rise from call to call.</summary>
    bool IsSame(int old, int now)
    {
        if (Reach(before, old, ref commandBefore) | Reach(after, now, ref commandAfter))
            alike = before.Commands[commandBefore].LooksLike(after.Commands[commandAfter]);
        return alike
            && Corner(before, old) == Corner(after, now)
            && Corner(before, old + 1) == Corner(after, now + 1)
            && Corner(before, old + 2) == Corner(after, now + 2);
    }

    /// <summary>Advances to the draw command that holds an index. Returns whether the command changed.</summary>
    static bool Reach(DrawList list, int index, ref int command)
    {
        int from = command;
        while (command < 0 || list.Commands[command].FirstIndex + list.Commands[command].IndexCount <= index)
            command++;
        return command != from;
    }

    static ref readonly Vertex Corner(DrawList list, int index) => ref list.Vertices[list.Indices[index]];

    void Cover(DrawList list, int index)
    {
        for (int i = index; i < index + 3; i++)
        {
            var p = new Vector2(Corner(list, i).X, Corner(list, i).Y);
            (min, max) = (Vector2.Min(min, p), Vector2.Max(max, p));
        }
    }
}
