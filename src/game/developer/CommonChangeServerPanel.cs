namespace Zanth;

/// <param name="Url">The server's address, or "" when the settings name none.</param>
/// <param name="Des">Its label in the list.</param>
public readonly record struct ServerHostDebug(string Url, string Des);

/// <summary>Lets a developer choose the game server that the game uses from its next start on.</summary>
public sealed class CommonChangeServerPanel : UIPanel
{
    const float SecondsToRead = 2;

    public DropDown urlDropdown = null!;

    readonly List<ServerHostDebug> serverUrlList =
    [
        new(ServerDef_Zanth.GetOuterServerHost(), "线上"),
        new(ServerDef_Zanth.GetArtServerHost(), "仿真"),
        new(ServerDef_Zanth.GetInnerServerHost(), "测试"),
    ];
    int selectIndex;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        InitView();
    }

    void InitView()
    {
        string chosen = GameStorageTool.LoadString(StorageKeys_Zanth.CustomServerHost, "");
        selectIndex = chosen == "" ? 0 : Math.Max(0, serverUrlList.FindLastIndex(server => server.Url == chosen));
        urlDropdown.Options = [.. serverUrlList.Select(static server => server.Des)];
        urlDropdown.Value = selectIndex;
        urlDropdown.Refresh();
    }

    public void OnServerChosen(int index)
    {
        selectIndex = index;
        Log.Info($"选中：url = {serverUrlList[index].Des}, index = {index}");
    }

    public void OnClickConfirm()
    {
        if (HasAddress())
            Use(serverUrlList[selectIndex].Url);
    }

    /// <summary>Also forgets all progress and settings, so that the next start is a new player's.</summary>
    public void OnClickConfirmWithClearGameData()
    {
        if (!HasAddress())
            return;
        GameStorageTool.BackUpAndDeleteAll();
        Use(serverUrlList[selectIndex].Url);
        Engine.Preferences.IsFrozen = true; // The models could still write before the program ends.
    }

    /// <summary>Refuses a server that the settings do not name, since the game would stay on the present one.</summary>
    bool HasAddress()
    {
        if (serverUrlList[selectIndex].Url != "")
            return true;
        Tell("This server has no address in the settings.");
        return false;
    }

    void Use(string url)
    {
        // The port of the server inside the game changes at each start, so that server is chosen by naming none.
        GameStorageTool.SaveString(StorageKeys_Zanth.CustomServerHost, url == ServerDef_Zanth.EmbeddedServerHost ? "" : url);
        ChangeServerHostSuccess();
        Log.Info($"ChangeServerHost {url}");
    }

    static void ChangeServerHostSuccess()
    {
        Tell("修改成功，请重启游戏");
        Engine.Tweens.Call(SecondsToRead, CloseGame, unscaled: true);
    }

    static void CloseGame() => Platform.Instance.Quit();

    public void OnClickClearLocalServerHost()
    {
        GameStorageTool.SaveString(StorageKeys_Zanth.CustomServerHost, "");
        InitView();
        Tell("清理成功");
    }

    static void Tell(string words) => UIKit.OpenPanel(UICfg.CommonTipPanel, uiData: new CommonTipData { Text = words });

    public void OnClickClose() => CloseSelf();
}
