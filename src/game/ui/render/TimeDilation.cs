/// <summary>A part of a <see cref="Timeline"/> that plays faster or slower.</summary>
public sealed class TimeDilationAsset : Component
{
    /// <summary>Where the part begins, in seconds of the timeline.</summary>
    public float Start { get; set; }
    public float Duration { get; set; }

    /// <summary>The speed factor, over the progress of the part from 0 to 1.</summary>
    public Curve speedCurve = Curve.Line(1, 1);

    public TimeDilationBehaviour CreatePlayable() => new(speedCurve);
}

/// <summary>Sets a timeline's speed along a curve.</summary>
public sealed class TimeDilationBehaviour(Curve speedCurve)
{
    public void ProcessFrame(Timeline timeline, float time, float duration) =>
        timeline.Speed = speedCurve.At(duration > 0 ? time / duration : 0);

    public void OnBehaviourPause(Timeline timeline) => timeline.Speed = 1;
}

/// <summary>Changes the speed of its object's timeline wherever one of the parts says so.</summary>
/// <example><code>
/// &lt;Timeline clip="race/finish"&gt;
///   &lt;With type="TimeDilationTrack" clips="#photo" /&gt;
///   &lt;TimeDilationAsset name="photo" start="2" duration="1.5" speedCurve="0:1 1:0.2" /&gt;
/// &lt;/Timeline&gt;
/// </code></example>
public sealed class TimeDilationTrack : Component
{
    public TimeDilationAsset[] clips = [];

    Timeline timeline = null!;
    (TimeDilationAsset Asset, TimeDilationBehaviour Behaviour)? current;

    protected override void OnStart() => timeline = Object.Get<Timeline>()!;

    protected override void OnUpdate()
    {
        var now = Array.Find(
            clips,
            clip => timeline.IsPlaying && timeline.Time >= clip.Start && timeline.Time < clip.Start + clip.Duration
        );
        if (now != current?.Asset)
        {
            current?.Behaviour.OnBehaviourPause(timeline);
            current = now == null ? null : (now, now.CreatePlayable());
        }
        if (current is var (asset, behaviour))
            behaviour.ProcessFrame(timeline, timeline.Time - asset.Start, asset.Duration);
    }
}
