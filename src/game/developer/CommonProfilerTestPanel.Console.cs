namespace Zanth;

// The rendering panel's console of further switches.
partial class CommonProfilerTestPanel
{
    static readonly PerRun<string> lastCode = new(static () => "");

    /// <summary>The level at which the panel itself stays visible while the interface is hidden.</summary>
    const UILevel OwnLevel = UILevel.CommonDebug;

    static readonly List<UILevel> interfaceLevels =
    [
        .. Enum.GetValues<UILevel>().Where(static level => level is not (OwnLevel or UILevel.BlockClickMask)),
    ];

    public InputField InputField = null!;

    bool isInterfaceHidden;

    /// <summary>The last command, which the panel offers again at its next opening.</summary>
    static string LastCode
    {
        get => lastCode.Value;
        set => lastCode.Value = value;
    }

    /// <summary>Runs the typed command. A number is a frame rate, and unknown words do nothing.</summary>
    public void ClickControl()
    {
        LastCode = InputField.Value.ToLowerInvariant();
        if (int.TryParse(LastCode, out int rate))
        {
            Engine.Quality.FrameRate = Math.Max(1, rate);
            Log.Info($"Frame rate {Engine.Quality.FrameRate}");
            return;
        }
        switch (LastCode)
        {
            case "aniso":
                SwitchDecalFilter();
                break;
            case "ani" when TruckManager.InstanceZanth.CurTruck?.Object.Get<ClipPlayer>() is { } animator:
                animator.Enabled = !animator.Enabled;
                Log.Info($"ClickControl animator.enabled {animator.Enabled}");
                break;
            case "opt":
                KlondikeConfig.OptimizeCard = KlondikeConfig.OpenOptimizeCard = !KlondikeConfig.OpenOptimizeCard;
                Log.Info($"KlondikeConfig.OptimizeCard {KlondikeConfig.OptimizeCard}");
                break;
            case "ui":
                ShowInterface(isInterfaceHidden);
                break;
            case "par":
                Flip(TruckMainPanel.Current?.startButtonEffect);
                break;
            case "widgetrace":
                TruckMainPanel.Current?.widget_race.SwitchIcon();
                break;
            case "loadp":
                Engine.LoadingPriority = Next(Engine.LoadingPriority);
                Log.Info($"Loading priority {Engine.LoadingPriority}");
                break;
            default:
                SwitchRendering(LastCode);
                break;
        }
        Init();
    }

    static void Flip(SceneObject? thing) => thing?.SetActive(!thing.ActiveSelf);

    /// <summary>Switches how sharp the vehicle's signs stay where they are seen at a slant.</summary>
    static void SwitchDecalFilter()
    {
        if (TruckManager.InstanceZanth.CurTruck is { } truck)
            foreach (var texture in SceneTextures.Of(truck.Object, "_DecalTex1", "_DecalTex2").Distinct())
                texture.AnisoLevel = texture.AnisoLevel == 1 ? 4 : 1;
    }

    void ShowInterface(bool isShown)
    {
        isInterfaceHidden = !isShown;
        OpaqueUIManager.Instance?.Object.SetActive(isShown);
        UIKit.Root.SetLevelOfPanel(isShown ? UILevel.Default : OwnLevel, this);
        if (isShown)
            UIKit.Root.ShowAllLevels(interfaceLevels);
        else
            UIKit.Root.HideLevel(interfaceLevels);
    }

    /// <summary>Without this panel nobody could bring the interface back.</summary>
    protected override void OnClose()
    {
        if (isInterfaceHidden)
            ShowInterface(isShown: true);
        base.OnClose();
    }
}
