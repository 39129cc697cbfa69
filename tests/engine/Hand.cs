/*
 * Builds the gestures of a player, such as taps, drags and double clicks, out of single input
 * events for the tests. Press, Move and Release go through Send, which remembers the last
 * position, while the wheel and the keys leave that position alone. Time passes only through the
 * callback from the constructor, which is given the number of frames to run.
 */
using System.Numerics;

namespace Pelvane.Tests;

/// <summary>Simulates a player's pointer and keyboard by queuing input events and running a frame after each.</summary>
public sealed class Hand(Action<int> frames, long pointer = 0)
{
    Vector2 at;

    public void Press(Vector2 where) => Send(InputKind.PointerDown, where);

    public void Release() => Send(InputKind.PointerUp, at);

    public void Move(Vector2 where, int frames = 1)
    {
        // Send changes the position at each step, so the start is kept here. From 0 to 100 in 4
        // frames the pointer is at 25, 50, 75 and 100.
        var from = at;
        for (int i = 1; i <= frames; i++)
            Send(InputKind.PointerMove, Vector2.Lerp(from, where, (float)i / frames));
    }

    public void Tap(Vector2 where)
    {
        Press(where);
        Release();
    }

    public void DoubleClick(Vector2 where, int framesBetween)
    {
        Tap(where);
        frames(framesBetween);
        // The second press carries its click count itself and does not go through Send. The
        // position is still right for Release, because Tap has left it at the same place.
        Engine.Input.Add(new(InputKind.PointerDown, where, pointer, Clicks: 2));
        frames(1);
        Release();
    }

    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Press(from);
        Move(to, frames);
        Release();
    }

    public void Wheel(Vector2 where, float lines, float across = 0)
    {
        Engine.Input.Add(new(InputKind.Wheel, where, pointer, Wheel: lines, WheelAcross: across));
        frames(1);
    }

    public void Type(string text)
    {
        Engine.Input.Add(new(InputKind.Text, Text: text));
        frames(1);
    }

    public void Key(Key key, bool shift = false, bool control = false)
    {
        Engine.Input.Add(new(InputKind.KeyDown, Key: new(key, shift, control)));
        frames(1);
    }

    /// <summary>Presses a key twice within a tenth of a second, as an impatient player does.</summary>
    public void DoubleKey(Key key)
    {
        Key(key);
        frames(5);
        Key(key);
    }

    public void KeyUp(Key key)
    {
        Engine.Input.Add(new(InputKind.KeyUp, Key: new(key)));
        frames(1);
    }

    void Send(InputKind kind, Vector2 where)
    {
        at = where;
        Engine.Input.Add(new(kind, where, pointer));
        frames(1);
    }
}
