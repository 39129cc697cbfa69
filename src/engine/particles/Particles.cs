using System.Numerics;

namespace Pelvane;

/// <summary>
/// A 2D particle system that restarts whenever it is enabled. Life, Size, Speed, Direction, Turn and Spin are random ranges from minimum to
/// maximum. Lengths are local units, which are screen points on a canvas.
/// </summary>
public sealed class Particles : WorldGraphic
{
    struct Particle
    {
        public Vector2 Position,
            Speed;
        public float Age,
            Life,
            Size,
            Turn,
            Spin;
        public Color Color;
        public int Sprite;
    }

    static readonly Vector2 ones = Vector2.One;
    readonly Random random = new(7);
    Particle[] all = [];
    int count;
    float time,
        owed;
    bool burst,
        realTime;

    [Optional]
    public List<Sprite> Sprites = [];

    /// <summary>The number of particles emitted at once at the start.</summary>
    public int Burst { get; set; }

    /// <summary>The number of particles emitted per second.</summary>
    public float Rate { get; set; }
    public float Duration { get; set; } = 1;
    public bool Loops { get; set; }
    public float StartDelay { get; set; }
    public Vector2 Life { get; set; } = ones;
    public Vector2 Size { get; set; } = new(20);
    public Vector2 Speed { get; set; }

    /// <summary>The range of directions in degrees, counter-clockwise from the right.</summary>
    public Vector2 Direction { get; set; } = new(0, 360);
    public Vector2 Turn { get; set; }
    public Vector2 Spin { get; set; }
    public Vector2 Gravity { get; set; }

    /// <summary>The fraction of its speed that a particle loses per second.</summary>
    public float Drag { get; set; }
    public ParticleShape Shape { get; set; }
    public Vector2 ShapeSize { get; set; }
    public List<Color> Colors { get; set; } = [Color.White];

    /// <summary>The size factor over a particle's lifetime, which runs from 0 to 1.</summary>
    public Curve SizeOverLife { get; set; } = Curve.Line(1, 1);
    public Curve AlphaOverLife { get; set; } = new(new Curve.Key(0, 1), new Curve.Key(.6f, 1), new Curve.Key(1, 0));

    /// <summary>Whether the particles blend additively.</summary>
    public bool Glows { get; set; }

    /// <summary>Whether the particles live in world space, so that they do not follow the object.</summary>
    public bool StaysBehind { get; set; }

    public int Count => count;
    public bool IsDone => count == 0 && !Loops && time > StartDelay + Duration;

    /// <summary>Restarts this particle system and those of its descendants.</summary>
    public void Restart()
    {
        foreach (var system in Object.GetAllInChildren<Particles>())
            system.Begin();
    }

    void Begin()
    {
        count = 0;
        time = 0;
        owed = 0;
        burst = false;
    }

    protected override void OnEnable()
    {
        realTime = Object.GetInParents<Canvas>()?.UsesRealTime ?? false;
        Begin();
    }

    protected internal override void OnAnimate()
    {
        float step = realTime ? Engine.Clock.UnscaledStep : Engine.Clock.Step;
        if (step == 0 || IsDone)
            return;
        time += step;
        float running = time - StartDelay;
        if (running < 0)
            return;
        if (Loops && running >= Duration)
        {
            time = StartDelay;
            burst = false;
        }
        if (!burst)
        {
            burst = true;
            for (int i = 0; i < Burst; i++)
                Emit();
        }
        if (Loops || running < Duration)
            for (owed += Rate * step; owed >= 1; owed--)
                Emit();
        float kept = MathF.Max(0, 1 - Drag * step);
        for (int i = 0; i < count; i++)
        {
            ref var p = ref all[i];
            p.Age += step;
            if (p.Age >= p.Life)
            {
                p = all[--count];
                i--;
                continue;
            }
            p.Speed = (p.Speed + Gravity * step) * kept;
            p.Position += p.Speed * step;
            p.Turn += p.Spin * step;
        }
    }

    float Between(Vector2 range) => range.X + (range.Y - range.X) * random.NextSingle();

    void Emit()
    {
        if (count == all.Length)
            Array.Resize(ref all, Math.Max(16, count * 2));
        float angle = Between(Direction) * MathF.PI / 180,
            round = random.NextSingle() * 2 * MathF.PI;
        var place = Shape switch
        {
            ParticleShape.Circle => new Vector2(MathF.Cos(round), MathF.Sin(round)) * ShapeSize * MathF.Sqrt(random.NextSingle()),
            ParticleShape.Ring => new Vector2(MathF.Cos(round), MathF.Sin(round)) * ShapeSize,
            ParticleShape.Box => (new Vector2(random.NextSingle(), random.NextSingle()) - ones / 2) * ShapeSize,
            _ => Vector2.Zero,
        };
        var speed = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Between(Speed);
        if (StaysBehind)
        {
            var p = Transform.ToWorldPoint(new(place, 0));
            place = new(p.X, p.Y);
        }
        all[count++] = new()
        {
            Position = place,
            Speed = speed,
            Life = MathF.Max(.01f, Between(Life)),
            Size = Between(Size),
            Turn = Between(Turn),
            Spin = Between(Spin),
            Color = Colors[random.Next(Colors.Count)],
            Sprite = Sprites.Count > 1 ? random.Next(Sprites.Count) : 0,
        };
    }

    protected internal override void Draw(in Brush brush)
    {
        // World-space particles are converted back, because the brush expects local positions.
        var back = StaysBehind ? Transform.ToLocal : default;
        for (int i = 0; i < count; i++)
        {
            ref var p = ref all[i];
            float part = p.Age / p.Life,
                half = p.Size * SizeOverLife.At(part) / 2;
            var region = Sprites.Count > 0 ? Engine.Atlas.Place(Sprites[p.Sprite]) : Engine.Atlas.White;
            if (region.Page == null || half <= 0)
                continue;
            uint colour = p.Color.Fade(AlphaOverLife.At(part) * brush.Alpha).Packed;
            if (Glows)
                colour &= 0x00ffffff;
            var at = p.Position;
            if (StaysBehind)
            {
                var local = Vector3.Transform(new(at, 0), back);
                at = new(local.X, local.Y);
            }
            var (sin, cos) = MathF.SinCos(p.Turn * MathF.PI / 180);
            Vector2 x = new Vector2(cos, sin) * half,
                y = new Vector2(-sin, cos) * half;
            brush.List.Use(region.Page, brush.Material);
            brush.List.Quad(
                brush.ToScreen(at - x + y),
                brush.ToScreen(at + x + y),
                brush.ToScreen(at + x - y),
                brush.ToScreen(at - x - y),
                region,
                colour
            );
        }
    }
}
