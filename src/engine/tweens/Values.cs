/*
 * Turns a getter, a setter and an end value into a tween that is already registered with
 * Engine.Tweens, with the typed overloads choosing how two values mix.
 */
using System.Numerics;

namespace Pelvane;

/// <summary>Tweens of any value, by reading and writing it.</summary>
public static class Values
{
    /// <summary>
    /// The getter runs only when the tween begins, after its delay, so changes made until then
    /// count; From replaces that read. With a null target the tween has no owner, and TweenSet.Kill
    /// can find it only by its key.
    /// </summary>
    public static ValueTween<T> Run<T>(object? target, Func<T> read, Action<T> write, T end, float duration, Func<T, T, float, T> mix) =>
        Engine.Tweens.Start(new ValueTween<T>(read, write, end, duration, mix).Setup(), target);

    /// <summary>
    /// Here t is the eased progress: from 2 to 10 at t = 0.25 it writes 4.
    /// </summary>
    public static ValueTween<float> Run(object? target, Func<float> read, Action<float> write, float end, float duration) =>
        Run(target, read, write, end, duration, static (a, b, t) => a + (b - a) * t);

    /// <summary>
    /// Halves round to the even neighbour: from 0 to 5 at t = 0.5, 2.5 gives 2.
    /// </summary>
    public static ValueTween<int> Run(object? target, Func<int> read, Action<int> write, int end, float duration) =>
        Run(target, read, write, end, duration, static (a, b, t) => (int)MathF.Round(a + (b - a) * t));

    public static ValueTween<Vector2> Run(object? target, Func<Vector2> read, Action<Vector2> write, Vector2 end, float duration) =>
        Run(target, read, write, end, duration, static (a, b, t) => a + (b - a) * t);

    public static ValueTween<Vector3> Run(object? target, Func<Vector3> read, Action<Vector3> write, Vector3 end, float duration) =>
        Run(target, read, write, end, duration, static (a, b, t) => a + (b - a) * t);

    public static ValueTween<Color> Run(object? target, Func<Color> read, Action<Color> write, Color end, float duration) =>
        Run(target, read, write, end, duration, Color.Mix);
}
