using System.Numerics;

namespace Pelvane;

/// <summary>
/// Plays animation clips on its object and its descendants. Several clips can play at once. Each writes only the properties that it has
/// tracks for, and the last values stay when it ends.
/// </summary>
public sealed class ClipPlayer : Component
{
    sealed class State(Clip clip)
    {
        public readonly Clip Clip = clip;
        public readonly Action<Vector4>?[] Targets = new Action<Vector4>?[clip.Tracks.Count];
        public readonly bool[] Bound = new bool[clip.Tracks.Count];
        public float Time,
            Speed = 1;
        public int NextEvent;
        public bool Plays;
    }

    readonly Dictionary<string, State> states = [];
    readonly List<State> order = [];
    bool registered,
        realTime;

    /// <summary>The clips in the template's order. Of two clips with one name, the first is used.</summary>
    [Optional]
    public List<Clip> Clips = [];

    /// <summary>Whether the first clip starts whenever the player is enabled.</summary>
    public bool AutoPlay { get; set; }

    /// <summary>The name of the clip that plays when no other does.</summary>
    public string Idle { get; set; } = "";

    /// <summary>The speed factor of all clips. 0 freezes them.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Raised with the clip's name when a clip starts.</summary>
    public event Action<string>? Entered;
    public event Action<string>? Ended;

    public IEnumerable<string> Names
    {
        get
        {
            RegisterClips();
            return states.Keys;
        }
    }

    void RegisterClips()
    {
        if (registered)
            return;
        registered = true;
        foreach (var clip in Clips)
            Add(clip);
    }

    public void Add(Clip clip, string? name = null)
    {
        RegisterClips();
        var state = new State(clip);
        if (states.TryAdd(name ?? clip.Name, state))
            order.Add(state);
    }

    public bool Has(string name)
    {
        RegisterClips();
        return states.ContainsKey(name);
    }

    /// <summary>Returns the clip's length in seconds, or 0 when there is no such clip.</summary>
    public float LengthOf(string name) => Has(name) ? states[name].Clip.Length : 0;

    /// <summary>Returns the seconds of the clip that have been shown, or 0 when there is no such clip.</summary>
    public float TimeOf(string name) => Has(name) ? states[name].Time : 0;

    /// <summary>Plays a clip from its start. Returns false when there is no such clip.</summary>
    public bool Play(string name, float speed = 1)
    {
        RegisterClips();
        if (!states.TryGetValue(name, out var s))
        {
            Log.Warning($"{Object.Path}: no clip \"{name}\"");
            return false;
        }
        s.Time = speed < 0 ? s.Clip.Length : 0;
        s.Speed = speed;
        s.NextEvent = 0;
        s.Plays = true;
        Write(s);
        Entered?.Invoke(name);
        return true;
    }

    public bool Play() => Names.FirstOrDefault() is { } first && Play(first);

    public void Stop(string name)
    {
        if (states.TryGetValue(name, out var s))
            s.Plays = false;
    }

    public void Stop()
    {
        foreach (var s in order)
            s.Plays = false;
    }

    public bool IsPlaying()
    {
        foreach (var s in order)
            if (s.Plays)
                return true;
        return false;
    }

    public bool IsPlaying(string name) => states.TryGetValue(name, out var s) && s.Plays;

    /// <summary>Applies the clip's pose at a fraction of its length, from 0 to 1, and stops the clip.</summary>
    public void ShowAt(string name, float fraction)
    {
        RegisterClips();
        if (!states.TryGetValue(name, out var s))
            return;
        s.Time = s.Clip.Length * fraction;
        s.Plays = false;
        Write(s);
    }

    protected override void OnEnable()
    {
        RegisterClips();
        realTime = Object.GetInParents<Canvas>()?.UsesRealTime ?? false;
        if (AutoPlay && order.Count > 0)
            Play(states.First(s => s.Value == order[0]).Key);
    }

    protected internal override void OnAnimate()
    {
        float step = (realTime ? Engine.Clock.UnscaledStep : Engine.Clock.Step) * Speed;
        if (step == 0)
            return;
        bool plays = false;
        for (int i = 0; i < order.Count; i++)
        {
            var s = order[i];
            if (!s.Plays)
                continue;
            Advance(s, step * s.Speed);
            plays |= s.Plays;
        }
        if (!plays && Idle != "" && Has(Idle))
            Play(Idle);
    }

    void Advance(State s, float step)
    {
        float length = s.Clip.Length;
        s.Time += step;
        bool over = s.Time >= length || s.Time <= 0 && step < 0;
        float shown = s.Clip.Loops && length > 0 ? (s.Time % length + length) % length : Math.Clamp(s.Time, 0, length);
        float reached = over ? length : shown;
        if (over && s.Clip.Loops)
        {
            Raise(s, length);
            s.NextEvent = 0;
            s.Time = reached = shown;
        }
        Write(s, shown);
        Raise(s, reached);
        if (!over || s.Clip.Loops || !s.Plays)
            return;
        s.Plays = false;
        if (Ended != null)
            Ended(states.First(p => p.Value == s).Key);
    }

    void Raise(State s, float until)
    {
        while (s.Plays && s.NextEvent < s.Clip.Events.Count && s.Clip.Events[s.NextEvent].Time <= until)
        {
            var e = s.Clip.Events[s.NextEvent++];
            if (FindReceiver(e) is not { } target)
            {
                Log.Error($"{Object.Path}: {MissingReceivers(s.Clip, e)}");
                continue;
            }
            var parameters = BoundCall.Find(target.GetType(), e.Method, e.Argument == "" ? 0 : 1)!.GetParameters();
            new BoundCall(
                target,
                e.Method,
                e.Argument == "" ? [] : [FieldValues.Parse(e.Argument, parameters[0].ParameterType, static (_, _) => null)]
            ).Invoke();
        }
    }

    Component? FindReceiver(ClipEvent e) =>
        Object.Components.FirstOrDefault(c =>
            c is not ClipPlayer && BoundCall.Find(c.GetType(), e.Method, e.Argument == "" ? 0 : 1) != null
        );

    static string MissingReceivers(Clip clip, ClipEvent e) => $"clip {clip.Name} calls {e.Method}, which no component has";

    /// <summary>Returns an error message for each clip event whose method no component has.</summary>
    internal IEnumerable<string> MissingReceivers() =>
        Clips.SelectMany(clip => clip.Events.Where(e => FindReceiver(e) == null).Select(e => MissingReceivers(clip, e)));

    void Write(State s) => Write(s, Math.Clamp(s.Time, 0, s.Clip.Length));

    void Write(State s, float time)
    {
        for (int i = 0; i < s.Clip.Tracks.Count; i++)
        {
            var track = s.Clip.Tracks[i];
            if (!s.Bound[i])
            {
                s.Bound[i] = true;
                var o = track.Path == "" ? Object : (Transform.Find(track.Path) ?? Transform.FindDeep(track.Path))?.Object;
                s.Targets[i] = o == null ? null : ClipTarget.Find(o, track.Property);
                if (s.Targets[i] == null)
                    Log.Warning($"{Object.Path}: clip {s.Clip.Name} finds no {track.Path} {track.Property}");
            }
            s.Targets[i]?.Invoke(track.At(time));
        }
    }
}
