public sealed class TruckCameraPanelData : UIPanelData
{
    /// <summary>The callback that restores the screen that was hidden for photo mode.</summary>
    public Action? closeAction;
}

/// <summary>Photo mode: the player finds a view and takes one picture, to keep or to send.</summary>
public sealed partial class TruckCameraPanel : UIPanel, ICanSendEvent, IBackKeyHandler, IHoldsUnsavedInput
{
    const float Above = 197,
        Below = 387,
        Beside = 62,
        FlashAlpha = .8f,
        FlashRiseSeconds = .2f,
        FlashFallSeconds = .1f,
        PrintFadeSeconds = .2f;
    const string Logo = "common/UI/texture/photo/photo_logo.png",
        AvatarFrame = "common/UI/texture/photo/photo_icon_border.png";

    /// <summary>The places of the overlays in pixels: the logo's upper left corner, and the avatar's middle from the lower right.</summary>
    static readonly Vector2 logoPlace = new(60, 90),
        avatarPlace = new(160, 207),
        avatarSize = new(174);

    public SceneObject ctn_photograph = null!,
        ctn_share = null!;
    public RawImage img_photo = null!,
        img_blurBg = null!;
    public RectTransform img_photoBorder = null!,
        finder = null!;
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

    /// <summary>What the finder's corners enclose, in points of the screen.</summary>
    public Rect Frame
    {
        get
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            finder.GetWorldCorners(corners);
            return new(corners[0].AsVector2(), (corners[2] - corners[0]).AsVector2());
        }
    }

    /// <summary>
    /// Fits the print between title and buttons, and lets the same shot fill the screen behind it. Both keep the shape that the finder had when
    /// the photo was taken.
    /// </summary>
    void AdaptPhoto()
    {
        var screen = Engine.Screen;
        var shape = photo == null ? Frame.Size : new(photo.Print.Width, photo.Print.Height);
        float top = Above + screen.SafeArea.Top;
        var room = new Vector2(screen.Width - 2 * Beside, screen.Height - top - Below);
        var size = shape * Math.Min(room.X / shape.X, room.Y / shape.Y);
        var rim = img_photo.Rect.OffsetMin;
        img_photoBorder.Size = size + rim * 2;
        img_photoBorder.At = new(0, rim.Y - top - (room.Y - size.Y) / 2);
        img_blurBg.Rect.Size = shape * Math.Max(screen.Width / shape.X, screen.Height / shape.Y);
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
        // The flash is seen first and lasts until the photo is there, which takes a second or more to render without a GPU.
        img_mask.FadeTo(FlashAlpha, FlashRiseSeconds).Unscaled();
        TruckPhoto? taken = null;
        yield return Wait.RealSeconds(FlashRiseSeconds);
        var frame = Frame; // The window may have changed its size during the flash.
        AddOverlays(frame.Size);
        yield return TruckScreenCapture.InstanceZanth.PhotographCurScene(Camera.Main, frame, made => taken = made);
        img_mask.FadeTo(0, FlashFallSeconds).Unscaled();
        if (taken == null)
            ShowToast("photo_failed");
        else
            OnPhotographSuccess(taken);
    }

    static void AddOverlays(Vector2 print)
    {
        var capture = TruckScreenCapture.InstanceZanth;
        var logo = Engine.Assets.Load<Sprite>(Logo)!;
        var frame = Engine.Assets.Load<Sprite>(AvatarFrame)!;
        var avatar = ProfileFunc.Instance.GetProfileImage(ProfileFunc.Instance.GetCurUserGameAvatarId());
        var face = new Vector2(print.X - avatarPlace.X, avatarPlace.Y);
        capture.ClearLogos();
        capture.AddLogo(logo.Texture, new(logoPlace.X, print.Y - logoPlace.Y - logo.Height / 2), logo.Size / 2);
        capture.AddLogo(avatar.Texture, face - avatarSize / 2, avatarSize);
        capture.AddLogo(frame.Texture, face - frame.Size / 2, frame.Size);
    }

    void OnPhotographSuccess(TruckPhoto taken)
    {
        photo?.Release();
        photo = taken;
        img_photo.Texture = taken.Print;
        img_blurBg.Texture = taken.Clear;
        AdaptPhoto();
        ChangeShowState(showShare: true);
        var block = UIRoot.Instance.BlockClicks(this); // A second press of the shutter must not land on what takes its place.
        ctn_share.GetOrAdd<CanvasGroup>().FadeTo(1, PrintFadeSeconds).From(0).Unscaled().OnKill(block.Release);
    }

    public void OnClickDownload() => ShowToast(TruckScreenCapture.SaveSpriteToGallery(photo!) ? "photo_download_tip" : "photo_failed");

    /// <summary>Shares the photo through the clipboard, or saves it as a file when there is no clipboard.</summary>
    public void OnClickShare()
    {
        new ClickShare().Track();
        this.SendEvent(new LeaveAppEvent(LevelAppType.Share)); // Whoever comes back from sending the photo gets no advert.
        if (TruckScreenCapture.ShareScreenshot(photo!))
            ShowToast("share_copied");
        else
            OnClickDownload();
    }

    static void ShowToast(string key) => CommonTipPanel.ShowTip(key, UILevel.Toast);

    public void OnClickClose()
    {
        StopRoutines();
        CloseSelf();
        mTruckCameraPanelData?.closeAction?.Invoke();
    }

    public void OnBackKey() => OnClickClose();

    protected override void ClearUIComponents() => photo?.Release();
}
