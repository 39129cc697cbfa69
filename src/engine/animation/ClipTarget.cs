/*
 * Turns a property name from a clip track into a setter that writes a Vector4 to a scene object.
 * Built-in names are matched first, and a name with a dot is then looked up as a material value or
 * a component field. Targets are looked up once, when the track is bound, and the setters hold on
 * to them. Tracks of a single number carry it in X.
 */
using System.Numerics;

namespace Pelvane;

/// <summary>Binds a clip track to the property that it animates.</summary>
static class ClipTarget
{
    /// <summary>
    /// Returns a setter for the property, or null. Known properties are at, position, x, y, z, scale, turn, size, alpha, color, active,
    /// "Component.Field" and "material._Name".
    /// </summary>
    public static Action<Vector4>? Find(SceneObject o, string property)
    {
        var t = o.Transform;
        switch (property)
        {
            case "position":
                return v => t.LocalPosition = new(v.X, v.Y, v.Z);
            case "x":
                return v => t.LocalPosition = t.LocalPosition with { X = v.X };
            case "y":
                return v => t.LocalPosition = t.LocalPosition with { Y = v.X };
            case "z":
                return v => t.LocalPosition = t.LocalPosition with { Z = v.X };
            case "scale":
                // A Z of 0 counts as not given, so (1.2, 1.2, 0) scales to (1.2, 1.2, 1) instead
                // of flattening the object.
                return v => t.LocalScale = new(v.X, v.Y, v.Z == 0 ? 1 : v.Z);
            case "turn":
                return v => t.LocalAngles = new(v.X, v.Y, v.Z);
            case "active":
                return v => o.SetActive(v.X >= .5f);
            case "at" when t is RectTransform r:
                return v => r.At = new(v.X, v.Y);
            case "size" when t is RectTransform r:
                return v => r.SizeDelta = new(v.X, v.Y);
            case "alpha" when o.Get<CanvasGroup>() is { } group:
                return v => group.Alpha = v.X;
            case "alpha" when o.Get<Graphic>() is { } g:
                return v => g.Alpha = v.X;
            case "alpha" when o.Get<SpriteRenderer>() is { } s:
                return v => s.Alpha = v.X;
            // With nothing to fade, binding itself adds a CanvasGroup, even if the setter is never
            // called.
            case "alpha":
                var made = o.Add<CanvasGroup>();
                return v => made.Alpha = v.X;
            case "color" when o.Get<Graphic>() is { } g:
                return v => g.Color = (Color)v;
            case "color" when o.Get<SpriteRenderer>() is { } s:
                return v => s.Color = (Color)v;
        }
        // Names whose guards failed above also get here, so "size" without a RectTransform has no
        // dot and gives null.
        int point = property.IndexOf('.');
        if (point < 0)
            return null;
        string owner = property[..point],
            name = property[(point + 1)..];
        // The value's current type decides at each call: a float stays a float, while anything
        // else, even a missing value, becomes a Vector4.
        if (owner == "material")
            return
                (o.Get<Graphic>()?.Material ?? o.Get<WorldGraphic>()?.Material ?? o.Get<Graphic3D>()?.Materials.FirstOrDefault()) is { } m
                ? v => m.Set(name, m.Get<object>(name) is float ? v.X : v)
                : null;
        if (ComponentTypes.Find(owner) is not { } type || o.Get(type) is not { } component || FieldMap.Of(type).Find(name) is not { } field)
            return null;
        if (field.Type == typeof(float))
            return v => field.Set(component, v.X);
        // The cast cuts off the fraction, so 2.9 sets 2.
        if (field.Type == typeof(int))
            return v => field.Set(component, (int)v.X);
        if (field.Type == typeof(bool))
            return v => field.Set(component, v.X >= .5f);
        if (field.Type == typeof(Vector2))
            return v => field.Set(component, new Vector2(v.X, v.Y));
        if (field.Type == typeof(Vector3))
            return v => field.Set(component, new Vector3(v.X, v.Y, v.Z));
        return field.Type == typeof(Color) ? v => field.Set(component, (Color)v) : null;
    }
}
