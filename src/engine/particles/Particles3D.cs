using System.Numerics;
using System.Runtime.InteropServices;

namespace Pelvane;

/// <summary>
/// A 3D particle system. The caller emits each particle, and an empty system costs nothing. Vector2 settings are random ranges from minimum
/// to maximum, in metres and seconds. The material must use the shader "Speck".
/// </summary>
public sealed class Particles3D : Graphic3D
{
    struct Particle
    {
        public Vector3 Position,
            Speed;
        public float Age,
            Life,
            Size,
            Turn,
            Spin;
        public Color Color;
    }

    const int MaxParticles = 320;
    static readonly Vector2[] corners = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];
    static readonly int[] square = [0, 1, 2, 0, 2, 3];

    readonly Random random = new(7);
    readonly List<Particle> all = [];
    MeshVertex[] vertices = [];
    Mesh? mesh;

    /// <summary>The range of seconds before an emitted particle appears.</summary>
    public Vector2 Delay { get; set; }
    public Vector2 Life { get; set; } = Vector2.One;
    public Vector2 Size { get; set; } = new(.1f);
    public Vector2 Speed { get; set; }

    /// <summary>The random deviation from the emitted direction. 1 is about 45 degrees.</summary>
    public float Scatter { get; set; }

    /// <summary>
    /// How many times as long as wide a particle is. Above 0 it lies along its flight, with its root at its position. At 0 it is round.
    /// </summary>
    public float Length { get; set; }

    /// <summary>The range of rotation speeds in degrees per second.</summary>
    public Vector2 Spin { get; set; }
    public Vector3 Gravity { get; set; }

    /// <summary>The rate per second at which a particle loses speed.</summary>
    public float Drag { get; set; }
    public List<Color> Colors { get; set; } = [Color.White];

    /// <summary>The size factor over a particle's lifetime, which runs from 0 to 1.</summary>
    public Curve SizeOverLife { get; set; } = Curve.Line(1, 1);
    public Curve AlphaOverLife { get; set; } = Curve.Line(1, 0);

    public int Count => all.Count;

    protected internal override Mesh? Shape => all.Count > 0 ? mesh : null;

    protected override void OnCreate()
    {
        base.OnCreate();
        CastsShadow = false;
    }

    protected override void OnDisable() => all.Clear();

    protected override void OnDestroy()
    {
        if (mesh != null)
            mesh.Destroyed = true;
    }

    /// <summary>Emits one particle at a world position, unless the system is full.</summary>
    public void Emit(Vector3 place, Vector3 way, Color tint)
    {
        if (all.Count == MaxParticles || !IsActive)
            return;
        var stray = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 2 - Vector3.One;
        all.Add(
            new()
            {
                Position = Transform.ToLocalPoint(place),
                Speed = (Vector3.TransformNormal(way, Transform.ToLocal) + stray * Scatter) * Between(Speed),
                Age = -Between(Delay),
                Life = MathF.Max(.01f, Between(Life)),
                Size = Between(Size),
                Spin = Between(Spin),
                Color = Colors[random.Next(Colors.Count)] * tint,
            }
        );
    }

    float Between(Vector2 range) => float.Lerp(range.X, range.Y, random.NextSingle());

    protected internal override void OnAnimate()
    {
        float step = Engine.Clock.Step;
        if (all.Count == 0 || step == 0)
            return;
        foreach (ref var p in CollectionsMarshal.AsSpan(all))
        {
            p.Age += step;
            if (p.Age < 0)
                continue;
            p.Speed = (p.Speed + Gravity * step) * MathF.Exp(-Drag * step);
            p.Position += p.Speed * step;
            p.Turn += p.Spin * step;
        }
        all.RemoveAll(static p => p.Age >= p.Life);
        Build();
    }

    void Build()
    {
        if (mesh == null)
        {
            vertices = new MeshVertex[MaxParticles * corners.Length];
            mesh = new(
                [.. vertices],
                [.. Enumerable.Range(0, MaxParticles).SelectMany(static i => square.Select(corner => i * corners.Length + corner))],
                Name
            );
        }
        Array.Clear(vertices);
        var eye = Length > 0 && Camera.Main is { } camera ? Transform.ToLocalPoint(camera.Transform.Position) : Vector3.Zero;
        int at = 0;
        foreach (var p in all)
        {
            if (p.Age < 0)
                continue;
            float part = p.Age / p.Life,
                radius = p.Size * SizeOverLife.At(part) / 2;
            var colour = p.Color.Fade(AlphaOverLife.At(part));
            if (Length > 0)
            {
                var along = Vector3.Normalize(p.Speed) * radius * Length;
                var across = Vector3.Normalize(Vector3.Cross(p.Position - eye, along)) * radius;
                foreach (var corner in corners)
                    vertices[at++] = new(
                        p.Position + across * corner.X + along * (corner.Y + 1),
                        Vector3.UnitY,
                        corner,
                        Vector2.Zero,
                        colour
                    );
                continue;
            }
            var reach = Matrix3x2.CreateRotation(float.DegreesToRadians(p.Turn)) * radius;
            foreach (var corner in corners)
                vertices[at++] = new(p.Position, Vector3.UnitY, corner, Vector2.TransformNormal(corner, reach), colour);
        }
        mesh.SetVertices(vertices);
    }
}
