namespace Zanth;

/// <summary>Holds the config of the hidden pictures, and loads their sprites and templates.</summary>
public sealed partial class StripFunc : OncePerRun<StripFunc>
{
    const string Sprites = "common/texture/strip/";

    StripConfig config = new();

    StripFunc() => RefreshConfigData();

    /// <summary>The number of won deals that the last picture needs. It never falls, and is -1 without pictures.</summary>
    public int limitLevel { get; private set; } = -1;

    public Dictionary<string, StripConfigData>.ValueCollection Pictures => config.data.Values;

    static ResLoad_Zanth Assets => ResLoad_Zanth.InstanceZanth;

    public void RefreshConfigData()
    {
        config = ConfigFunc.instance.LoadConfig<StripConfig>(StripConfig.Name) ?? new();
        RefreshLimitLevel();
    }

    void RefreshLimitLevel()
    {
        foreach (var picture in Pictures)
            limitLevel = Math.Max(limitLevel, picture.needLevel);
    }

    /// <summary>Returns a picture's row. A stored id that a newer config has dropped gets the first picture.</summary>
    public StripConfigData GetStripConfigData(string stripId) =>
        config.data.GetValueOrDefault(stripId) ?? Pictures.FirstOrDefault() ?? new() { id = StripConst.DEFAULT_STRIP_ID };

    public List<string> GetAllStripId() => [.. config.data.Keys];

    /// <summary>Returns the picture's name, or the activity's for a picture that is newer than the game's texts.</summary>
    public static string TitleOf(string stripId) =>
        Localization_Zanth.GetString_Zanth(Localization_Zanth.Has($"reveal_{stripId}") ? $"reveal_{stripId}" : "reveal_title");

    // ---- sprites and templates ----

    public static Sprite? ClothSprite(int clothType) => Assets.GetAssetCache_Zanth_Zanth<Sprite>($"{Sprites}strip_token_{clothType}.png");

    public static Sprite? HiddenSprite(int itemType) => Assets.GetAssetCache_Zanth_Zanth<Sprite>($"{Sprites}strip_hidden_{itemType}.png");

    [Unused]
    public void SetClothSprite(int clothType, SceneObject target)
    {
        if (clothType <= 0)
            return;
        var sprite = ClothSprite(clothType);
        target.Get<SpriteRenderer>()?.Sprite = sprite;
        target.Get<Image>()?.Sprite = sprite;
    }

    /// <summary>Shows a picture's icon, or its poster in wide windows. A picture that is newer than the icon bundle gets the blank one.</summary>
    public void SetStripIcon(string stripId, Image image)
    {
        LoadStripIconAb();
        string kind = Engine.Screen.IsWide ? "poster" : "strip_icon",
            icon = $"strip_icon/{kind}_{stripId}.png";
        bool exists = Assets.IsAssetBundleHaveTargetAsset(icon, AssetBundleRes.StripIconAb);
        image.Sprite = Assets.GetAssetCache_Zanth_Zanth<Sprite>(exists ? icon : $"{Sprites}{kind}_bg.png");
    }

    /// <summary>The frame that the icons have, without a picture.</summary>
    public static Sprite? FrameSprite => Assets.GetAssetCache_Zanth_Zanth<Sprite>($"{Sprites}frame.png");

    /// <summary>Returns a picture without its layers. The name of its file is the same in every picture's folder.</summary>
    public static Sprite? BareSprite(StripConfigData picture) =>
        Assets.GetAssetCache_Zanth_Zanth<Sprite>($"{Path.GetDirectoryName(picture.prefabPath)}/base.png", picture.Bundle);

    public void LoadStripIconAb() => Assets.SetBundleResident(AssetBundleRes.StripIconAb);

    /// <summary>Instantiates a picture's template. The callback runs before this returns, and not at all if the template is missing.</summary>
    public void SetStripBgTemplateAsync(string stripId, Transform parent, Action<SceneObject> onDone)
    {
        var picture = GetStripConfigData(stripId);
        if (Assets.GetAssetCache_Zanth_Zanth<SceneObject>(picture.prefabPath, picture.Bundle) is { } template)
            onDone(template.Instantiate(parent));
    }
}
