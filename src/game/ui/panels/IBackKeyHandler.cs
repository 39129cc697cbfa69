using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

/// <summary>A panel that handles the back key, usually as if the player had declined or closed it.</summary>
public interface IBackKeyHandler
{
    /// <summary>Whether the panel wants the back key at the moment.</summary>
    bool HandlesBackKey => true;
    void OnBackKey();

    /// <summary>The shown panels that want the back key, in no particular order.</summary>
    static IEnumerable<IPanel> ActiveHandlers =>
        UIKit.Table.Where(static panel => panel is IBackKeyHandler { HandlesBackKey: true } && panel.State == PanelState.Show);
}
