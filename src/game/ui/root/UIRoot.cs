using Zanth.Game.UI;

namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>The top of all that is interface: a canvas for each level, what features share above them, and the block against touches.</summary>
public sealed class UIRoot : MonoSingleton<UIRoot>
{
    const string Template = "common/kit/UIRoot";

    /// <summary>Longer than any animation. What is known to last longer says so.</summary>
    const float LongestBlock = 30;

    /// <summary>Icons and effects fly here, above the panels.</summary>
    public RectTransform AnimationOn = null!;

    /// <summary>Covers the change of scenes.</summary>
    public RollerDoorComponent RollerDoor = null!;

    /// <summary>Objects wait below it until they are needed again.</summary>
    public SceneObject ObjectPool = null!;

    /// <summary>Takes every touch while it is there.</summary>
    [Optional]
    public RectTransform? BlockClickMask;

    readonly Dictionary<UILevel, Transform> mUILevelDict = [];
    readonly ClickBlocks blocks;

    public UIRoot() => blocks = new(ShowMask);

    [Runtime]
    public Camera? UiCamera { get; private set; }

    /// <summary>The screen is never smaller than this in either direction.</summary>
    [Runtime]
    public Vector2 ReferenceResolution { get; set; } = Screen.Reference;

    /// <summary>For programs without the game's first scene, which brings its own.</summary>
    public static UIRoot Place()
    {
        var made = (
            Engine.Assets.Load<SceneObject>(Template) ?? throw new FileNotFoundException($"There is no template {Template}")
        ).Instantiate();
        made.Name = nameof(UIRoot);
        return Instance;
    }

    // ---- levels ----

    protected override void OnCreate()
    {
        foreach (var level in Enum.GetValues<UILevel>())
            if (Transform.Find($"Level/{level}") is { } container)
                mUILevelDict[level] = container;
            else
                Log.Error($"{Object.Path}: there is no Level/{level} below it");
        UpdateUILevel();
    }

    public void UpdateUICamera(Camera? uiCamera, Vector2 referenceResolution)
    {
        (UiCamera, ReferenceResolution) = (uiCamera, referenceResolution);
        UpdateUILevel();
    }

    public void UpdateUILevel()
    {
        foreach (var (level, container) in mUILevelDict)
        {
            var canvas = container.Object.Get<Canvas>()!;
            (canvas.Camera, canvas.Distance) = (UiCamera, 1000 - (int)level * 100);
            (canvas.SortingLayer, canvas.Order) = ("UI", (int)level * 10);
        }
    }

    public Transform GetPanelParent(UILevel level) => mUILevelDict[level];

    public int GetUILevelPanelCount(UILevel level) => GetPanelParent(level).ChildCount;

    public void SetLevelOfPanel(UILevel level, IPanel panel) => SetLevelOfPanel(level, panel.Transform.Object);

    public void SetLevelOfPanel(UILevel level, SceneObject panel) => panel.Transform.SetParent(GetPanelParent(level));

    public void HideLevel(List<UILevel> levels) => Switch(levels, false);

    public void ShowAllLevels(List<UILevel> levels) => Switch(levels, true);

    void Switch(List<UILevel> levels, bool on)
    {
        foreach (var level in levels)
            if (mUILevelDict.TryGetValue(level, out var container))
                container.Object.Get<Canvas>()!.Enabled = on;
    }

    // ---- the block against touches ----

    public int GetCurBlockClickCount() => blocks.Count;

    /// <summary>Blocks the screen for as long as the owner needs and lives. Better than counting: nobody else can release it.</summary>
    /// <param name="longest">Seconds after which it ends in any case. Time while the window is minimised does not count.</param>
    public ClickBlock BlockClicks(Thing owner, float longest = LongestBlock) => blocks.Add(owner, longest);

    /// <summary>One block more for a delta above 0, one less for any other.</summary>
    /// <param name="duration">Seconds after which one is released; -1 leaves that to the caller.</param>
    public void ChangeBlockClickCount(int delta, int duration = -1)
    {
        if (!BlockClickMask.IsAlive())
            return;
        if (delta >= 1)
            blocks.Add(null, Math.Max(LongestBlock, duration + 1));
        else
            blocks.ReleaseCounted();
        if (duration != -1 && blocks.Count > 0)
            StartRoutine(DelayInActiveBlock(duration));
    }

    /// <summary>Releases the block that is the newest at the start of the delay.</summary>
    public IEnumerator DelayInActiveBlock(float delay)
    {
        if (blocks.Counted is not { } block)
            yield break;
        block.IsTimed = true;
        yield return Wait.RealSeconds(delay);
        blocks.Remove(block);
    }

    protected override void OnUpdate() => blocks.Check();

    void ShowMask()
    {
        if (BlockClickMask.IsAlive())
            BlockClickMask.Object.SetActive(blocks.Count > 0);
    }
}
