/*
 * Ties a hall page to the game selection panel.
 */
namespace Pelvane;

sealed class GameSelectPage : IHallPage
{
    public string PagePanel => UICfg.CommonSelectGamePanel;
}
