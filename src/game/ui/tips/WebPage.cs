namespace Zanth.Common;

/// <summary>The pages that the game opens in the player's browser.</summary>
public static class WebPage
{
    /// <summary>Opens a page, or tells the player that no browser has opened.</summary>
    public static bool Open(string address)
    {
        bool isOpen = Engine.Device.OpenUrl(address);
        if (!isOpen)
            CommonTipPanel.ShowTip("no_browser", UILevel.Privacy); // The panel that asks for consent has such a link, too.
        return isOpen;
    }
}
