/*
 * Gives each shortcut its own click method, which sends an event to the card table or calls the
 * journey or strip controller. Only BackPushMapLevels edits the journey's progress itself, so it
 * also does the saving.
 */
namespace Zanth;

/// <summary>A strip of shortcuts for the card table, which stays in reach while the debug panel's tools are hidden.</summary>
public sealed class TempTestPanel : Component, ICanGetModel, ICanSendEvent
{
    public void TestClearCardClick() => this.SendEvent(new KlondikeClearCardsEventArgs());

    public void TestAskUseMagicClick()
    {
        // No second wand is asked for while the effect's panel is open.
        if (!UIKit.IsOpen(UICfg.GameMagicWandEffectPanel))
            this.SendEvent(new KlondikeAskUseMagicWandEvent(MoveType.MagicWand));
    }

    public void TestActiveAutoCollectionClick() => this.SendEvent(new KlondikeActiveAutoCollectionEvent());

    public void PassPushMapLevels() => PushMapDataController.instance.ReduceUnlockPushMapNeedLevel();

    public void SkipPushMapLevels() => PushMapDataController.instance.CurPushMapLevelComplete();

    /// <summary>Goes back one journey level and takes the photo that it gave.</summary>
    public void BackPushMapLevels()
    {
        var journey = this.GetModel<PushMapActivityModel>();
        var progress = journey.pushMapUserData;
        if (progress.completeLevel <= 1)
            return;
        // The photo is looked up by the level being taken back, so this must come before the count
        // is lowered.
        if (journey.GetLevelImg(progress.completeLevel) is { } photo)
        {
            journey.unlockImgIds.Remove(photo);
            // The newest remaining photo becomes the background, or the default one when none is
            // left.
            journey.curPushMapBgId = journey.unlockImgIds is [.., var last] ? last : PushMapActivityModel.DEFAULT_UNLOCK_IMG_ID;
            journey.SaveUnlockImg();
            journey.haveNewPhotoLevel.Value = false;
            journey.needShowTweenCompleteLevel.Value = false;
        }
        progress.completeLevel--;
        journey.SaveUserData();
        // Comes last, after the photos and the lowered level have been saved locally.
        SynchroniesController.Instance.ReplaceCloudCopy();
    }

    public void SkipStripLevels() => StripDataController.instance.StripPassLevelCountAdd();
}
