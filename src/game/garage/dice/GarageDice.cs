namespace Garage;

/// <summary>
/// The die, with a camera of its own that renders it into a picture of the panel. Each of its four roll clips ends on a known label, so the
/// amounts are printed on the labels before the throw such that the drawn one ends on top.
/// </summary>
public sealed class GarageDice : Component
{
    /// <summary>The object layer of the die, which the room's camera leaves out.</summary>
    public const int Layer = 9;
    const int Clips = 4,
        Samples = 4;
    const float SoundDelaySeconds = .3f,
        ShadowReach = 2;
    const string Sound = "garage_1/sound/saizi.mp3";

    static readonly Mesh dieMesh = DiceMesh.Create(),
        groundMesh = CreateGround();

    public ClipPlayer animator = null!;
    public Camera camera = null!;
    public MeshRenderer body = null!,
        shadow = null!;
    public RawImage picture = null!;

    readonly string[] texts = new string[DiceLabels.Faces];
    int mAnimationIndex;
    Texture? labels;

    /// <summary>The amount on the face that looks upwards most.</summary>
    public string TopText =>
        texts[Enumerable.Range(0, texts.Length).MaxBy(face => Vector3.Transform(DiceMesh.NormalOf(face), body.Transform.Rotation).Y)];

    protected override void OnCreate()
    {
        Object.SetLayers(Layer);
        body.Mesh = dieMesh;
        shadow.Mesh = groundMesh;
        shadow.Materials[0].SetFloat("_GroundY", -DiceMesh.Half);
        var pixels = picture.Rect.Size * Math.Max(1, Engine.Screen.PixelsPerPoint);
        picture.Texture = camera.Target = new((int)pixels.X, (int)pixels.Y, Samples, "die");
    }

    static Mesh CreateGround()
    {
        Vector2[] corners = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];
        return new([.. corners.Select(Corner)], [0, 1, 2, 0, 2, 3], "die shadow");

        static MeshVertex Corner(Vector2 at) =>
            new(new(at.X * ShadowReach, -DiceMesh.Half, at.Y * ShadowReach), Vector3.UnitY, at, default, Vector4.One);
    }

    protected override void OnDestroy()
    {
        labels?.Release();
        camera.Target?.Release();
    }

    string Clip => $"anim_dice_{mAnimationIndex + 1}";

    /// <summary>Lets the die lie on the table with a face of the tier on top.</summary>
    public void Rest(DiceData tier, int faceIndex)
    {
        Print(tier, faceIndex);
        animator.Play(Clip, speed: -1); // A clip that plays backwards begins with its last pose.
        animator.Stop();
    }

    /// <summary>Throws the die so that it comes to rest on a face of the tier.</summary>
    public void PlayAnimation(DiceData tier, int faceIndex)
    {
        Engine.Tweens.Call(SoundDelaySeconds, () => AudioKit.PlaySound(Sound, AssetBundleRes.Garage1Ab), this);
        mAnimationIndex = (mAnimationIndex + 1) % Clips;
        Print(tier, faceIndex);
        animator.Play(Clip);
    }

    /// <summary>Prints the tier's amounts on the labels, so that the clip ends with this face on top.</summary>
    void Print(DiceData tier, int faceIndex)
    {
        for (int i = 0; i < texts.Length; i++)
            texts[(i + mAnimationIndex) % texts.Length] = $"{tier.num[(faceIndex + i) % texts.Length]}";
        var old = labels;
        labels = DiceLabels.Paint(texts);
        body.Materials[0].Set("_MainTex", labels);
        old?.Release();
    }

    // The clips give the height above the table. A tilted die is lifted here, so that it rolls over its edges and never sinks in.
    protected override void OnLateUpdate()
    {
        var die = body.Transform;
        var thrown = die.Parent!.LocalPosition;
        var lift = Vector3.UnitY * (DiceMesh.RestingHeight(die.Parent.LocalRotation * die.LocalRotation) - DiceMesh.Half);
        die.LocalPosition = Vector3.Transform(lift, Quaternion.Inverse(die.Parent.LocalRotation));
        shadow.Materials[0].Set("_Centre", thrown + lift);
    }
}
