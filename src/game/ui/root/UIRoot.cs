namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>The root of the UI: one canvas for each level, the objects that features share, and the input block.</summary>
public sealed class UIRoot : MonoSingleton<UIRoot>
{
    const string Template = "common/kit/UIRoot";

    /// <summary>
    /// The default timeout of an input block, in seconds. It exceeds any animation; a longer block passes its own timeout.
    /// </summary>
    const float BlockTimeoutSeconds = 30;

    /// <summary>The parent of flying icons and effects, above the panels.</summary>
    public RectTransform AnimationOn = null!;

    /// <summary>The roller door that covers scene changes.</summary>
    public RollerDoorComponent RollerDoor = null!;

    /// <summary>The parent of inactive pooled objects.</summary>
    public SceneObject ObjectPool = null!;

    /// <summary>The full-screen mask that swallows pointer input while a block is active.</summary>
    [Optional]
    public RectTransform? BlockClickMask;

    /// <summary>What remembers the clicks on the mask.</summary>
    [Optional]
    public EarlyClick? earlyClick;

    readonly Dictionary<UILevel, Transform> mUILevelDict = [];
    readonly ClickBlocks blocks;
    readonly CoveredPanels coveredPanels = new();

    public UIRoot() => blocks = new(ShowMask);

    [Runtime]
    public Camera? UiCamera { get; private set; }

    /// <summary>The screen is never smaller than this in either direction.</summary>
    [Runtime]
    public Vector2 ReferenceResolution { get; set; } = Screen.Reference;

    /// <summary>Instantiates the UI root, for programs that do not load the game's first scene, which contains one.</summary>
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
        InitUILevel();
        UpdateUILevel();
    }

    void InitUILevel()
    {
        foreach (var level in Enum.GetValues<UILevel>())
            if (Transform.Find($"Level/{level}") is { } container)
                mUILevelDict[level] = container;
            else
                Log.Error($"{Object.Path}: there is no Level/{level} below it");
    }

    [Unused]
    public void UpdateUICamera(Camera? uiCamera, Vector2 referenceResolution)
    {
        UiCamera = uiCamera;
        ReferenceResolution = referenceResolution;
        UpdateUILevel();
    }

    public void UpdateUILevel()
    {
        foreach (var (level, container) in mUILevelDict)
        {
            var canvas = container.Object.Get<Canvas>()!;
            canvas.Camera = UiCamera;
            canvas.Distance = 1000 - (int)level * 100;
            canvas.ReferenceResolution = ReferenceResolution;
            canvas.SortingLayer = "UI";
            canvas.Order = (int)level * 10;
        }
    }

    public Transform GetPanelParent(UILevel level) => mUILevelDict[level];

    [Unused]
    public int GetUILevelPanelCount(UILevel level) => GetPanelParent(level).ChildCount;

    public void SetLevelOfPanel(UILevel level, IPanel panel) => SetLevelOfPanel(level, panel.Transform.Object);

    public void SetLevelOfPanel(UILevel level, SceneObject panel) => panel.Transform.SetParent(GetPanelParent(level));

    public void HideLevel(List<UILevel> levels) => Switch(levels, on: false);

    public void ShowAllLevels(List<UILevel> levels) => Switch(levels, on: true);

    void Switch(List<UILevel> levels, bool on)
    {
        foreach (var level in levels)
            if (mUILevelDict.TryGetValue(level, out var container))
                container.Object.Get<Canvas>()!.Enabled = on;
    }

    // ---- input blocks ----

    public int GetCurBlockClickCount() => blocks.Count;

    /// <summary>Blocks the screen for as long as the owner needs and lives. Better than counting: nobody else can release it.</summary>
    /// <param name="longest">Seconds after which it ends in any case. Time while the window is minimised does not count.</param>
    /// <param name="keepsClick">
    /// Whether a click on what is in sight counts when the block ends. That suits short animations, in which the controls look ready.
    /// </param>
    public ClickBlock BlockClicks(EngineObject owner, float longest = BlockTimeoutSeconds, bool keepsClick = false) =>
        blocks.Add(owner, longest, keepsClick);

    /// <summary>Whether a click on what is in sight will count when the blocks end, because all of them keep it.</summary>
    public bool KeepsClicks => blocks.KeepClicks;

    /// <summary>
    /// Ignores all presses for a moment, keys and Escape included, because something has come or changed that the player has not just asked for. What
    /// he presses now was meant for what he saw before.
    /// </summary>
    public void IgnoreLatePress() => Engine.Tweens.Call(Input.ReactionSeconds, BlockClicks(this).Release, unscaled: true);

    /// <summary>Adds a counted input block for a positive delta, and removes one otherwise.</summary>
    /// <param name="duration">Seconds after which one block is released; -1 leaves that to the caller.</param>
    public void ChangeBlockClickCount(int delta, int duration = -1)
    {
        if (!BlockClickMask.IsAlive())
            return;
        blocks.ChangeCounted(delta >= 1 ? 1 : -1);
        if (duration != -1 && blocks.Count > 0)
            StartRoutine(DelayInActiveBlock(duration));
    }

    /// <summary>Releases one counted block after a delay.</summary>
    public IEnumerator DelayInActiveBlock(float delay)
    {
        yield return Wait.RealSeconds(delay);
        blocks.ChangeCounted(-1);
    }

    protected override void OnUpdate()
    {
        blocks.Check();
        earlyClick?.Follow(isBlocked: blocks.Count > 0);
    }

    protected override void OnLateUpdate() => coveredPanels.Check();

    /// <inheritdoc cref="CoveredPanels.HasSheetAbove" />
    public bool HasSheetAbove(UIPanel panel) => coveredPanels.HasSheetAbove(panel);

    void ShowMask()
    {
        if (BlockClickMask.IsAlive())
            BlockClickMask.Object.SetActive(blocks.Count > 0);
    }
}
