namespace Zanth;

/// <summary>The tank on the card table from which one icon flies to each ace.</summary>
public sealed class StreakBox : Component
{
    public const float FlightSeconds = .5f,
        FadeSeconds = .5f;
    const float LightSeconds = .5f;
    const string Light = "common/prefab/prefab_icon_light.prefab";

    /// <summary>The scale at which an icon lands, for each buff level.</summary>
    static readonly float[] scaleList = [.55f, .6f, .6f, .7f];

    /// <summary>The tank of each buff level.</summary>
    public SceneObject[] BoxList = [];

    /// <summary>The icon of each suit, in the order of the tanks.</summary>
    public Transform[] icons = [];
    public CanvasGroup CanvasGroup = null!;

    float nowScale;

    public void UpdateView(int level)
    {
        BoxList[level - 1].SetActive(true);
        nowScale = scaleList[level - 1];
        BoxList[level - 1].Transform.ScaleTo(1, FlightSeconds / 2).Ease(Ease.OutBack);
    }

    public void FlyAction(int index, Vector3 endPos)
    {
        var icon = icons[index];
        icon.Object.SetActive(true);
        icon.RotateTo(Vector3.Zero, FlightSeconds);
        icon.ScaleTo(new Vector3(nowScale, nowScale, 1), FlightSeconds);
        icon.MoveTo(endPos, FlightSeconds)
            .OnComplete(() =>
            {
                icon.Object.SetActive(false);
                ShowLight(endPos);
            });
    }

    void ShowLight(Vector3 place)
    {
        var light = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(Light)!.Instantiate(Transform);
        light.Transform.Position = place;
        light.Get<Image>()!.FadeTo(0, LightSeconds).OnComplete(light.Destroy);
    }

    public void FadeSelf() => CanvasGroup.FadeTo(0, FadeSeconds);
}
