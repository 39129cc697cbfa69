using System.Globalization;

namespace Zanth.Common;

public sealed class TruckDialogData : UIPanelData
{
    /// <summary>The dialogue's row in the table.</summary>
    public int id = 10000;

    /// <summary>Called once, when the dialogue was read to its end or skipped.</summary>
    public Action? finishCb;
}

/// <summary>Shows a dialogue from the table, one line at a time. Each side of the screen has a speaker with words of its own.</summary>
public sealed class TruckDialogPanel : UIPanel, IBackKeyHandler
{
    const string LeftSide = "0";

    public SceneObject leftActorObj = null!,
        rightActorObj = null!;
    public Image leftActorImage = null!,
        rightActorImage = null!;
    public Text textLeftName = null!,
        textRightName = null!,
        textLeftContent = null!,
        textRightContent = null!;

    List<List<string>> mDialogList = [];
    int mDialogIndex;
    Action? mFinishCb;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        var data = uiData as TruckDialogData ?? new();
        mFinishCb = data.finishCb;
        mDialogList = TableDataManager.GetById<TableDialog>(data.id)?.dialog ?? [];
        mDialogIndex = 0; // An open panel can be opened again with another dialogue.
        OnClickNextStep();
    }

    public void OnClickNextStep()
    {
        if (mDialogIndex >= mDialogList.Count)
        {
            FinishDialog();
            return;
        }
        var line = mDialogList[mDialogIndex++];
        ShowDialog(int.Parse(line[0], CultureInfo.InvariantCulture), isLeft: line[1] == LeftSide, textKey: line[2]);
    }

    void ShowDialog(int actorId, bool isLeft, string textKey)
    {
        leftActorObj.SetActive(isLeft);
        rightActorObj.SetActive(!isLeft);
        var (image, name, words) = isLeft
            ? (leftActorImage, textLeftName, textLeftContent)
            : (rightActorImage, textRightName, textRightContent);
        words.Value = Localization_Zanth.GetString_Zanth(textKey);
        if (TableDataManager.GetById<TableActor>(actorId) is not { } actor)
            return;
        name.Value = actor.name ?? "";
        image.Sprite = Engine.Assets.Load<Sprite>(actor.picpath ?? "");
    }

    public void OnClickSkip() => FinishDialog();

    public void OnBackKey() => FinishDialog();

    public void FinishDialog()
    {
        CloseSelf();
        var finished = mFinishCb;
        mFinishCb = null;
        finished?.Invoke();
    }
}
