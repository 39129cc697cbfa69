/*
 * Builds a ValueTween and hands it to Engine.Tweens, which steps it from then on; the typed
 * overloads only supply a mixing function and go through the generic one.
 */
using System.Numerics;

namespace Pelvane;

/// <summary>Starts tweens of any value, given a getter and a setter.</summary>
public static class ValueTweens
{
    /// <summary>
    /// Setup copies the seconds into Duration. Without it Duration would stay 0, and the first step
    /// past the delay would write the end value. A target that is an EngineObject also becomes the
    /// owner, whose destruction ends the tween without callbacks.
    /// </summary>
    public static ValueTween<T> Run<T>(object? target, Func<T> read, Action<T> write, T end, float seconds, Func<T, T, float, T> mix) =>
        Engine.Tweens.Start(new ValueTween<T>(read, write, end, seconds, mix).Setup(), target);

    public static ValueTween<float> Run(object? target, Func<float> read, Action<float> write, float end, float seconds) =>
        Run(target, read, write, end, seconds, static (a, b, t) => a + (b - a) * t);

    /// <summary>
    /// Rounds because a bare cast would truncate: from 0 to 10 at t = 0.99, 9.9 gives 10 instead of
    /// 9.
    /// </summary>
    public static ValueTween<int> Run(object? target, Func<int> read, Action<int> write, int end, float seconds) =>
        Run(target, read, write, end, seconds, static (a, b, t) => (int)MathF.Round(a + (b - a) * t));

    public static ValueTween<Vector2> Run(object? target, Func<Vector2> read, Action<Vector2> write, Vector2 end, float seconds) =>
        Run(target, read, write, end, seconds, static (a, b, t) => a + (b - a) * t);

    public static ValueTween<Vector3> Run(object? target, Func<Vector3> read, Action<Vector3> write, Vector3 end, float seconds) =>
        Run(target, read, write, end, seconds, static (a, b, t) => a + (b - a) * t);

    public static ValueTween<Color> Run(object? target, Func<Color> read, Action<Color> write, Color end, float seconds) =>
        Run(target, read, write, end, seconds, Color.Mix);
}
