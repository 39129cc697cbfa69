using System.Numerics;

namespace Pelvane;

/// <summary>
/// A rectangle of an overlay canvas behind which 3D cameras draw nothing, because opaque UI covers it. It must lie wholly below that UI.
/// </summary>
public sealed class OpaqueArea : Component
{
    /// <summary>The rectangle as fractions of the screen, from the lower left.</summary>
    internal Rect InViewport
    {
        get
        {
            var area = Rect.Area;
            var world = Transform.ToWorld;
            var (min, max) = (Vector3.Transform(new(area.Min, 0), world), Vector3.Transform(new(area.Max, 0), world));
            var screen = Engine.Screen.Size;
            return new(min.X / screen.X, min.Y / screen.Y, (max.X - min.X) / screen.X, (max.Y - min.Y) / screen.Y);
        }
    }
}
