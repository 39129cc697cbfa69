/*
 * Stores a tapped card back through the base class before announcing it, because listeners read
 * the stored choice.
 */
namespace Zanth;

public sealed class ThemeCardBackItem : ThemeItem
{
    protected override string LocalIcon => $"card/texture/cardBack{mId}.png";

    protected override void OnThemeBtnClick()
    {
        base.OnThemeBtnClick();
        this.SendEvent(new ThemeChangeCardBackEvent(mId));
    }
}
