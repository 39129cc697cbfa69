/*
 * Shows a set of card faces, or just a lock that ignores taps; a tap on an unlocked set stores the
 * choice before announcing it.
 */
namespace Zanth;

public sealed class ThemeCardFaceItem : ThemeItem
{
    public SceneObject lockObj = null!;

    protected override string LocalIcon => $"background/mainBg/small/cardFaceSmall{mId}.png";

    protected override void RefreshIcon()
    {
        bool isLocked = mCurThemeData.isLock;
        lockObj.SetActive(isLocked);
        img_curBg.Object.SetActive(!isLocked);
        btn_theme.Interactable = !isLocked;
        // The base call that sets the mark is skipped for locked themes, so a reused cell must
        // drop its old mark here.
        if (isLocked)
            ctn_select.SetActive(false);
        else
            base.RefreshIcon();
    }

    protected override void OnThemeBtnClick()
    {
        if (mCurThemeData.isLock)
            return;
        base.OnThemeBtnClick();
        this.SendEvent(new ThemeChangeCardFaceEvent(mId));
    }
}
