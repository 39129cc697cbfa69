namespace Pelvane;

/// <summary>Plays one clip as a cutscene, which can be paused and skipped. Either way it ends in its last pose and says so once.</summary>
public sealed class Timeline : Component
{
    public Clip Clip = null!;

    ClipPlayer player = null!;
    bool hasBegun;

    public event Action<Timeline>? Stopped;

    /// <summary>The speed factor while the cutscene plays.</summary>
    [Runtime]
    public float Speed
    {
        get;
        set
        {
            field = value;
            if (IsPlaying)
                player.Speed = value;
        }
    } = 1;

    /// <summary>The seconds that have been shown.</summary>
    public float Time => player.TimeOf(Clip.Name);
    public bool IsPlaying { get; private set; }

    public bool IsOver { get; private set; }

    protected override void OnCreate()
    {
        player = Object.Add<ClipPlayer>();
        player.Add(Clip);
        player.Ended += _ => Stop();
    }

    /// <summary>Starts the cutscene, or goes on after a pause.</summary>
    public void Play()
    {
        player.Speed = Speed;
        IsPlaying = !IsOver;
        Begin();
    }

    /// <summary>Holds the cutscene where it is. Before its start, that is its first pose.</summary>
    public void Pause()
    {
        player.Speed = 0;
        IsPlaying = false;
        Begin();
    }

    public void SkipToEnd()
    {
        player.ShowAt(Clip.Name, 1);
        Stop();
    }

    void Begin()
    {
        if (!hasBegun && !IsOver)
            player.Play(Clip.Name);
        hasBegun = true;
    }

    void Stop()
    {
        if (IsOver)
            return;
        IsOver = true;
        IsPlaying = false;
        Stopped?.Invoke(this);
    }
}
