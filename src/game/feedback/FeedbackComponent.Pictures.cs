/*
 * Takes a picture from the file dialog to a thumbnail in the form. A click opens the dialog,
 * OnFileChosen checks the answer, and LoadPicture runs as a routine that checks the size, decodes
 * the file and calls AddTexture. The textures in mScreenshotList belong to the form, which
 * releases them on deletion or when it is destroyed; sending reads the same list.
 */
namespace Zanth;

// This part holds the pictures that the player attaches.

partial class FeedbackComponent
{
    /// <summary>
    /// In bytes: 5 &lt;&lt; 20 is 5,242,880. A file of exactly this size is still accepted.
    /// </summary>
    public const int MAX_FILE_SIZE = 5 << 20;

    const int MaxPictures = 5,
        mScreenshotWidth = 1080;

    /// <summary>Decoding blocks the frame, so files from this size on show the wait panel first.</summary>
    const int SlowFileSize = 2 << 20;
    const float TipSeconds = 4;

    public ScreenshotItem screenshotTemplate = null!;
    public Transform ctn_screenshot = null!;
    public SceneObject btn_addScreenshot = null!;

    readonly List<Texture> mScreenshotList = [];
    /// <summary>
    /// isChoosing blocks a second dialog until the first has answered. showsWaitPanel records that
    /// this part opened the wait panel, so that HideWaitPanel does not remove one it did not open.
    /// </summary>
    bool isChoosing,
        showsWaitPanel;

    protected override void OnDestroy()
    {
        idListener?.UnRegister();
        // The routine may have stopped at its yield, before it could remove the wait panel itself.
        HideWaitPanel();
        mScreenshotList.ForEach(static picture => picture.Release());
        mScreenshotList.Clear();
    }

    public void OnBtnAddScreenshotClick()
    {
        if (isChoosing)
            return;
        isChoosing = true;
        Engine.Device.FileDialog.Open(Localization_Zanth.GetString_Zanth("feedback_pictures"), ["png", "jpg", "jpeg"], OnFileChosen);
    }

    void OnFileChosen(FileChoice choice)
    {
        isChoosing = false;
        // The player can close the panel while the dialog is still open.
        if (!IsOpen)
            return;
        // An answer with neither a failure nor a path changes nothing and shows no tip.
        if (choice.HasFailed)
            ShowTip("feedback_no_dialog");
        else if (choice.Path is { } path)
            parentPanel.StartRoutine(LoadPicture(new(path))); // The form itself is inactive while the mail tab shows.
    }

    IEnumerator LoadPicture(FileInfo file)
    {
        // A missing file counts as empty and so ends at the tip for no picture.
        long size = file.Exists ? file.Length : 0;
        if (size > MAX_FILE_SIZE)
        {
            ShowTip("feedback_filesizelimitation", MAX_FILE_SIZE >> 20);
            yield break;
        }
        showsWaitPanel = size >= SlowFileSize;
        if (showsWaitPanel)
            WebManager.Instance.ShowNetLoading(ENUM_LOADING_TYPE.loading_normal);
        // Gives the wait panel one frame to appear before Load blocks.
        yield return null;
        HideWaitPanel();
        // Pipes and devices have no size, and reading one might never end.
        if (size > 0 && FeedbackPictures.Load(file.FullName, mScreenshotWidth) is { } picture)
            AddTexture(picture);
        else if (size > 0 && FeedbackPictures.IsForbidden(file))
            UIKit.OpenPanel(UICfg.GoToAppDetailSettingPanel);
        else
            ShowTip("feedback_no_picture");
    }

    void HideWaitPanel()
    {
        // The flag is cleared below, so a second call in a row does nothing.
        if (showsWaitPanel)
            WebManager.Instance.RemoveNetLoading();
        showsWaitPanel = false;
    }

    public void AddTexture(Texture picture)
    {
        var thumbnail = screenshotTemplate.Object.Instantiate(ctn_screenshot);
        thumbnail.SetActive(true);
        thumbnail.Get<ScreenshotItem>()!.Init(picture);
        mScreenshotList.Add(picture);
        RefreshAddButton();
    }

    public void DeleteTexture(Texture picture)
    {
        // Releases the texture only if it was still in the list, so a repeated call cannot release
        // it twice.
        if (mScreenshotList.Remove(picture))
            picture.Release();
        RefreshAddButton();
    }

    void RefreshAddButton()
    {
        // The limit works through the button: it disappears at the fifth picture and returns when
        // one is deleted.
        btn_addScreenshot.SetActive(mScreenshotList.Count < MaxPictures);
        btn_addScreenshot.Transform.SetLast();
    }

    static void ShowTip(string key, params ReadOnlySpan<object?> values) =>
        UIKit.OpenPanel(
            UICfg.CommonTipPanel,
            uiData: new CommonTipData { Text = Localization_Zanth.Format(key, values), DisplayTime = TipSeconds }
        );
}
