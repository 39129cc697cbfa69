/*
 * Shows one option in the panel's tray and reports clicks on it. The panel copies it and calls
 * Init, then sends a selection event for the starting option. A click sends the same event, and
 * every option that hears it compares the index with its own, so the old choice clears itself.
 */
namespace Zanth;

/// <summary>One option of a step.</summary>
public sealed class TruckMainPanelMulChoiceContentItem : Component, ICanSendEvent
{
    public ScaleAniBtn_Zanth_Zanth button = null!;
    public SceneObject selectedImage = null!,
        unSelectedImage = null!,
        img_check = null!;
    public OptionPicture icon = null!;

    /// <summary>The mark that says that choosing this option costs wrenches.</summary>
    public SceneObject img_wrenchBg = null!;

    int _index;
    TruckStepType _type;

    protected override void OnCreate() => this.Hear<TruckMulSelectClickedEvent>(e => ShowSelected(e.SelectIndex));

    /// <param name="changes">The unpaid changes, or null for a step that is new.</param>
    public void Init(RefitStep step, int index, PendingChanges? changes)
    {
        _index = index;
        _type = step.Type;
        Object.Name = $"option_{index + 1}";
        icon.Show(step, index);
        // Compares with the saved option, not the pending one, so the mark stays put while the
        // player tries others. With option 2 saved, all but index 2 are marked. A new step falls
        // back to its own index, which hides the mark.
        RefreshWrench(changes?.Recorded(step.Id).choiceIndex ?? index);
    }

    void RefreshWrench(int recorded) => img_wrenchBg.SetActive(recorded != _index);

    void ShowSelected(int selectIndex)
    {
        selectedImage.SetActive(selectIndex == _index);
        img_check.SetActive(selectIndex == _index);
        unSelectedImage.SetActive(selectIndex != _index);
        button.IsChosen = selectIndex == _index;
    }

    public void OnClick()
    {
        AudioKit.PlaySound(AudioRes.TRUCK_MUL_CHOICE);
        // The highlight changes only when this event comes back to ShowSelected. As it is no
        // default selection, the panel also records it as a pending change on a finished step.
        this.SendEvent(new TruckMulSelectClickedEvent(_index, _type, IsDefaultSelect: false));
    }
}
