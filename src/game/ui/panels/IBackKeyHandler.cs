using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

/// <summary>A panel that the back key ends, as if the player had declined or closed it.</summary>
public interface IBackKeyHandler
{
    /// <summary>False while there is nothing to end.</summary>
    bool HandlesBackKey => true;
    void OnBackKey();

    /// <summary>What lies open for the back key, in no order.</summary>
    static IEnumerable<IPanel> ActiveHandlers =>
        UIKit.Table.Where(static panel => panel is IBackKeyHandler { HandlesBackKey: true } && panel.State == PanelState.Show);
}
