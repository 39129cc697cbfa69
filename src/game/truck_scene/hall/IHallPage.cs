namespace Pelvane;

/// <summary>
/// A plug-in for a page of the hall to which a restart leads the player back. Implementing it is enough: see <see cref="Plugins{TPlugin}"/>.
/// </summary>
public interface IHallPage
{
    /// <summary>The path of the page's panel.</summary>
    string PagePanel { get; }

    bool IsPageOpen => UIKit.IsOpen(PagePanel);

    /// <summary>Whether it opens over other pages, to which the player is led back rather than to this one.</summary>
    bool LiesOverOthers => false;

    /// <summary>Remembers what the page shows, before the restart closes it.</summary>
    void NotePlace() { }

    /// <summary>Opens the page as its button in the hall does.</summary>
    void ReopenPage(TruckMainPanel hall) => UIKit.OpenPanel(PagePanel);
}
