using GameFramework.Runtime.Kits.UIKit;
using Sdk.ThinkingAnalytics;
using Tovak.Framework.Audio;
using Zanth;
using Zanth.Common;
using Zanth.Localization;

public sealed class TruckCameraPanelData : UIPanelData
{
    /// <summary>Brings back the screen that made room for the camera.</summary>
    public Action? closeAction;
}

/// <summary>Photo mode: the player finds a view and takes one picture, to keep or to send.</summary>
public sealed class TruckCameraPanel : UIPanel, IBackKeyHandler
{
    const float Above = 197,
        Below = 387,
        Beside = 62,
        Flash = .8f,
        FlashRise = .2f,
        FlashFall = .1f,
        PrintComes = .2f;
    const int ShareTexts = 4;

    public SceneObject ctn_photograph = null!,
        ctn_share = null!;
    public RawImage img_photo = null!,
        img_blurBg = null!;
    public RectTransform img_photoBorder = null!;
    public Image img_mask = null!;

    TruckCameraPanelData? mTruckCameraPanelData;
    Routine? shooting;
    TruckPhoto? photo;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        mTruckCameraPanelData = uiData as TruckCameraPanelData;
        ChangeShowState(showShare: false);
        AdaptPhoto();
    }

    void ChangeShowState(bool showShare)
    {
        ctn_share.SetActive(showShare);
        ctn_photograph.SetActive(!showShare);
    }

    protected override void OnResize() => AdaptPhoto();

    /// <summary>Fits the print between title and buttons. It keeps the shape that the screen had when the photo was taken.</summary>
    void AdaptPhoto()
    {
        var screen = Engine.Screen;
        var shape = photo == null ? screen.Size : new(photo.Print.Width, photo.Print.Height);
        float top = Above + screen.SafeArea.Top;
        var room = new Vector2(screen.Width - 2 * Beside, screen.Height - top - Below);
        var size = shape * Math.Min(room.X / shape.X, room.Y / shape.Y);
        var rim = img_photo.Rect.OffsetMin;
        img_photoBorder.Size = size + rim * 2;
        img_photoBorder.At = new(0, rim.Y - top - (room.Y - size.Y) / 2);
    }

    public void OnClickPhotograph()
    {
        if (shooting is { IsOver: false })
            return;
        int truckId = TruckManager.InstanceZanth.CurTruckId;
        new ClickTakePhoto
        {
            takePhotoTruckId = truckId,
            takePhotoTruckStep = TruckDataQuery.InstanceZanth.GetTruckCompleteStepCount(truckId),
        }.Track();
        AudioKit.PlaySound(AudioRes.TAKE_PHOTO);
        shooting = StartRoutine(Shoot());
    }

    IEnumerator Shoot()
    {
        // At once: without a graphics card the picture takes a second or more.
        Engine.Tweens.Sequence(img_mask).Append(img_mask.FadeTo(Flash, FlashRise)).Append(img_mask.FadeTo(0, FlashFall)).Unscaled();
        TruckPhoto? taken = null;
        yield return TruckScreenCapture.PhotographCurScene(Camera.Main, made => taken = made);
        if (taken == null)
        {
            Tell("photo_failed");
            yield break;
        }
        photo?.Release();
        (photo, img_photo.Texture, img_blurBg.Texture) = (taken, taken.Print, taken.Clear);
        AdaptPhoto();
        ChangeShowState(showShare: true);
        ctn_share.GetOrAdd<CanvasGroup>().FadeTo(1, PrintComes).From(0).Unscaled();
    }

    public void OnClickDownload() => Tell(photo!.SaveToGallery() ? "photo_download_tip" : "photo_failed");

    /// <summary>A desktop shares by its clipboard. Without one, the player gets a file to send.</summary>
    public void OnClickShare()
    {
        new ClickShare().Track();
        string words = Localization_Zanth.GetString_Zanth($"photo_share_tip{RandomUtility.GetRandom(1, ShareTexts + 1)}");
        if (Engine.Device.CopyPicture(photo!.Png, words))
            Tell("share_copied");
        else
            OnClickDownload();
    }

    static void Tell(string key) => CommonTipPanel.ShowTip(key, UILevel.Toast);

    public void OnClickClose()
    {
        StopRoutines();
        CloseSelf();
        mTruckCameraPanelData?.closeAction?.Invoke();
    }

    public void OnBackKey() => OnClickClose();

    protected override void ClearUIComponents() => photo?.Release();
}
