using static Zanth.GuideConst;

namespace Zanth;

/// <summary>
/// Leads new players through the hall, the garage and the race. The due step is saved, so the tutorial goes on after a restart.
/// </summary>
public sealed partial class GuideManager : Singleton<GuideManager>, ICanGetModel, ICanRegisterEvent
{
    /// <summary>The decoration point that the garage's steps use.</summary>
    public const int GARAGE_GUIDE_POINT_ID = 1;

    GuideManager() { }

    GuideModel Model => this.GetModel<GuideModel>();

    public bool Guiding => Model.IsGuiding;

    // ---- progress ----

    public string GetCurGuideId() => Model.curGuideId.Value;

    public void SetCurGuideId(string id) => Model.curGuideId.Value = id;

    public bool IsGuideComplete(string id) => Model.IsComplete(id);

    public void CompleteGuide(string id) => Model.Complete(id);

    /// <summary>Replaces the completed steps with those of a cloud save.</summary>
    public void SetGuideCompleteData(IEnumerable<string> ids)
    {
        Model.completeGuideMap = ids.Distinct().ToDictionary(static id => id, static _ => true);
        Model.SaveGuideCompleteData();
    }

    /// <summary>Lets the race's tutorial run again.</summary>
    public void ResetGuide()
    {
        foreach (string id in (ReadOnlySpan<string>)[GUIDE_1008_2, GUIDE_1008_3_0, GUIDE_1008_3, GUIDE_1008_4, GUIDE_1008_5, GUIDE_1008_6])
            Model.completeGuideMap[id] = false;
        Model.SaveGuideCompleteData();
    }

    // ---- showing a step ----

    /// <summary>Shows the due step. One that leads to a refit waits until the player can pay for it.</summary>
    /// <returns>Whether a step is due.</returns>
    public bool DoCurGuide()
    {
        string id = GetCurGuideId();
        if (string.IsNullOrEmpty(id) || IsGuideComplete(id) || Model.PutOff.Contains(id))
            return false;
        if (TruckMainPanel.AffordableSteps == 0 && id is GUIDE_1001 or GUIDE_1002 or GUIDE_1004 or GUIDE_1004_2 or GUIDE_1005)
            return false;
        DoGuide(id);
        return true;
    }

    /// <returns>Whether the way to the garage is still to be shown. Who has gone it once finds the rest of the lesson there.</returns>
    public bool DoGarageGuide()
    {
        var garage = Garage.GarageDataQuery.InstanceZanth;
        if (IsGuideComplete(GUIDE_1007) || garage.IsKnown || !garage.IsGarageUnlock())
            return false;
        DoGuide(GUIDE_1007);
        return true;
    }

    /// <summary>
    /// Shows a step as soon as its controls can be touched. It is dropped when the screen that it belongs to closes before, and replaces a
    /// step that was still to come.
    /// </summary>
    /// <param name="exData">
    /// The options that <see cref="GUIDE_1005"/> points at. Without them, the step leads to the refits, where the options are.
    /// </param>
    public void DoGuide(string guideId, object? exData = null)
    {
        if (guideId == GUIDE_1005 && exData == null)
            guideId = GUIDE_1004_2;
        Log.Info($"DoGuide guideId {guideId}");
        CommonGuideHandPanel.HideWeakGuide();
        Model.Coming?.Stop();
        Model.Coming = UIRoot.Instance.StartRoutine(Show(guideId, exData));
    }

    IEnumerator Show(string id, object? exData)
    {
        yield return null; // The event that asks for a step may come before its screen has opened.
        if (id is GUIDE_1002 or GUIDE_1004 or GUIDE_1004_2)
            yield return OpenRefitList();
        while (IsScreenOpen(id))
        {
            if (Describe(id, exData) is { } step && IsInReach(step.allBtn is [var first, ..] ? first : RaceMainPanel.Current!.buttonRace))
            {
                step.guideId = id;
                step.needDelay = true;
                if (id == GUIDE_1007_3)
                    DecorationPicker!.DisableGridLayoutGroup();
                UIKit.OpenPanel(UICfg.GuidePanel, UILevel.TruckGuideOrStory, uiData: step);
                yield break;
            }
            yield return null;
        }
    }

    /// <summary>Whether a touch in the middle of the control would reach it, with nothing over it and no block on the screen.</summary>
    static bool IsInReach(Component control) =>
        Engine.Input.Hits.At(PointerPlace.MiddleOf(control.Object), out _) is { } hit && hit.Transform.IsBelow(control.Transform);
}
