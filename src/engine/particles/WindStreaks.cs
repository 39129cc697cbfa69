using System.Numerics;

namespace Pelvane;

/// <summary>
/// Dust in the air, which a camera that flies along the z axis sees as streaks. It stands still in the world, so that it rushes past as
/// fast as the camera flies. The material must use the shader "Speck".
/// </summary>
public sealed class WindStreaks : Graphic3D
{
    const int Streaks = 44,
        CornersEach = 4;

    /// <summary>The dust fills a tube around the camera's path. Its middle is free, so that what the camera follows stays clear.</summary>
    const float Depth = 48,
        InnerRadius = 1.9f,
        OuterRadius = 6.5f;
    const float HalfWidth = .05f,
        LeastHeight = .15f;

    /// <summary>A streak is as long as the way that the camera flies in this time.</summary>
    const float ExposureSeconds = .07f;

    /// <summary>The dust shows from the first speed on, and fully from the second, in m/s.</summary>
    const float SlowSpeed = 14,
        FullSpeed = 40;

    static readonly Vector2[] corners = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];

    readonly Random random = new(11);
    readonly Vector3[] places = new Vector3[Streaks];
    readonly MeshVertex[] vertices = new MeshVertex[Streaks * CornersEach];
    Mesh? mesh;
    bool isVisible;

    public Color Colour { get; set; } = Color.White;

    protected internal override Mesh? Shape => isVisible ? mesh : null;

    protected override void OnCreate()
    {
        base.OnCreate();
        CastsShadow = false;
        int[] triangles =
        [
            .. Enumerable.Range(0, Streaks).SelectMany(static i => new[] { 0, 1, 2, 0, 2, 3 }.Select(c => i * CornersEach + c)),
        ];
        mesh = new([.. vertices], triangles, Name);
        // Far behind every camera, they are placed at the first look, and keep their even spacing.
        for (int i = 0; i < Streaks; i++)
            places[i].Z = Depth * ((float)i / Streaks - 100);
    }

    protected override void OnDestroy() => mesh!.Destroyed = true;

    /// <param name="speed">The camera's speed along the z axis, in m/s.</param>
    public void Show(Transform eye, float speed)
    {
        float strength = Math.Clamp((MathF.Abs(speed) - SlowSpeed) / (FullSpeed - SlowSpeed), 0, 1);
        isVisible = strength > 0;
        if (!isVisible)
            return;
        float ahead = eye.Forward.Z < 0 ? -1 : 1,
            halfLength = MathF.Abs(speed) * ExposureSeconds / 2;
        for (int i = 0; i < Streaks; i++)
        {
            ref var place = ref places[i];
            float distance = (place.Z - eye.Position.Z) * ahead;
            if (distance is < 0 or > Depth)
            {
                distance -= Depth * MathF.Floor(distance / Depth);
                place = PlaceAround(eye.Position, eye.Position.Z + distance * ahead);
            }
            float alpha = strength * MathF.Sin(MathF.PI * distance / Depth);
            Draw(vertices.AsSpan(i * CornersEach, CornersEach), place, eye.Position, halfLength, Colour.Fade(alpha));
        }
        mesh!.SetVertices(vertices);
    }

    Vector3 PlaceAround(Vector3 centre, float z)
    {
        var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        // Against the sky it would look like rain.
        if (sin > .25f)
            sin = -sin;
        float radius = float.Lerp(InnerRadius, OuterRadius, random.NextSingle());
        return new(centre.X + cos * radius, MathF.Max(centre.Y + sin * radius, LeastHeight), z);
    }

    /// <summary>Lays a quad along the z axis, with its face to the camera.</summary>
    static void Draw(Span<MeshVertex> quad, Vector3 place, Vector3 eye, float halfLength, Color colour)
    {
        var across = Vector3.Normalize(Vector3.Cross(place - eye, Vector3.UnitZ)) * HalfWidth;
        for (int i = 0; i < CornersEach; i++)
            quad[i] = new(
                place + across * corners[i].X + Vector3.UnitZ * (halfLength * corners[i].Y),
                Vector3.UnitY,
                corners[i],
                Vector2.Zero,
                colour
            );
    }
}
