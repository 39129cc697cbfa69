using System.Globalization;
using System.Numerics;

namespace Pelvane;

/// <summary>Finds everything on the screen that reacts to a press, by trying a grid of points as a player's finger would.</summary>
static class RobotTargets
{
    /// <summary>The distance between two tries in screen points. It is less than the smallest button.</summary>
    const float Step = 45;

    /// <summary>
    /// Returns one "x,y,kind,path" for each object, separated by spaces. The kind is "press", or "drag" for an area that only follows the
    /// pointer, such as the one that turns a camera.
    /// </summary>
    public static string Describe()
    {
        var places = new Dictionary<SceneObject, List<Vector2>>();
        var screen = Engine.Screen.Size;
        for (float y = Step / 2; y < screen.Y; y += Step)
        for (float x = Step / 2; x < screen.X; x += Step)
            if (HandlerOf(Engine.Input.Hits.At(new(x, y), out _)) is { } target)
            {
                if (!places.TryGetValue(target, out var points))
                    places[target] = points = [];
                points.Add(new(x, y));
            }
        return string.Join(' ', places.Select(static place => Describe(place.Key, place.Value[place.Value.Count / 2])));
    }

    static string Describe(SceneObject target, Vector2 at) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{at.X:0},{at.Y:0},{(IsPressed(target) ? "press" : "drag")},{target.Path.Replace(" › ", "/").Replace(' ', '_')}"
        );

    static bool IsPressed(SceneObject target) =>
        target.Components.Any(static one => one is Control or IPointerClick || one is IPointerDown and not IDrag);

    /// <summary>Returns the nearest object, from this one upwards, that handles a press. A disabled control handles none.</summary>
    static SceneObject? HandlerOf(SceneObject? hit)
    {
        for (var at = hit?.Transform; at != null; at = at.Parent)
            foreach (var component in at.Object.Components)
                if (component.IsActive && component is IPointerClick or IPointerDown)
                    return component is Control { Interactable: false } ? null : at.Object;
        return null;
    }
}
