namespace Zanth;

/// <summary>Changes and saves the player's choice of themes.</summary>
public sealed class ThemeDataController : OncePerRun<ThemeDataController>, ICanGetModel, ICanSendEvent
{
    ThemeDataController() { }

    ThemeModel Themes => this.GetModel<ThemeModel>();

    public void SetCurTheme(ThemeData themeData, bool playerSelfSetBg) => SetCurTheme(themeData.themeType, themeData.id, playerSelfSetBg);

    /// <param name="playerSelfSetBg">Whether the player chose the background by hand. Such a choice survives the next start.</param>
    public void SetCurTheme(ThemeType type, string id, bool playerSelfSetBg)
    {
        var chosen = Themes.userThemeData;
        if (type == ThemeType.CardFace && chosen[type] == id)
            return; // On the own table or card back, the same press takes a photo off it. There is none on the card faces.
        this.GetModel<PushMapActivityModel>().playerTempPushMapThemeId.Value = "";
        if (type == ThemeType.Bg && playerSelfSetBg)
            Themes.HavePlayerSelfSetBg.Value = true;
        if (type is not (ThemeType.Bg or ThemeType.CardBack or ThemeType.CardFace) || chosen[type] == id)
            return;
        string old = chosen[type];
        chosen[type] = id;
        this.SendEvent(new ThemeChangeEvent(type, old, id));
        SaveThemeData();
        if (type == ThemeType.Bg)
            SendThemeTAEvent(id);
    }

    public void UnlockThemeBg(string bgId)
    {
        Themes.userThemeData.curUnlockBgIds.TryAdd(bgId, true);
        SaveThemeData();
    }

    public void SaveThemeData() => Themes.SaveUserThemeData();

    public void SendThemeTAEvent(string id) => ThinkingAnalyticsSdk.Instance?.UserSet(new { themeID = id });
}
