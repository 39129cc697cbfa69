using System.Numerics;

namespace Pelvane;

/// <summary>
/// Remembers what a click would hit while the screen is about to change by itself. For a moment after that, a click counts only on what was
/// there before, because the player has aimed at that.
/// </summary>
sealed class SteadyTargets(double seconds)
{
    readonly double end = Engine.Clock.Real + seconds;
    readonly Dictionary<SceneObject, Rect> places = Engine
        .Objects.FindAll<IPointerClick>()
        .OfType<Component>()
        .Where(static target => target.IsActive)
        .Select(static target => target.Object)
        .Distinct()
        .ToDictionary(static target => target, ScreenPlace.RectOf);

    public bool IsOver => Engine.Clock.Real > end;

    public bool Allows(SceneObject? target, Vector2 point) =>
        target == null || places.TryGetValue(target, out var place) && place.Contains(point);
}
