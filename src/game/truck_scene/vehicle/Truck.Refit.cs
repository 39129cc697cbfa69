using System.Runtime.CompilerServices;
using static Zanth.TruckStepType;

namespace Zanth.Game;

// This part animates a paid step: the camera moves there, the work is done, the camera returns and a story may follow.
public sealed partial class Truck
{
    const float CameraTravelSeconds = .75f,
        SparkleSeconds = .5f,
        NewSurfaceSeconds = .5f;

    /// <summary>The timeout for a camera move or a step whose callback never runs.</summary>
    const float CallbackTimeoutSeconds = 12;

    Routine? refit;

    public bool IsRefitting => refit is { IsOver: false };

    void OnStepComplete(TruckStepCompleteEvent e)
    {
        if (e.truckId != TruckId || Content.GetTruckStepConfigData(TruckId, e.stepIndex) is not { } step)
            return;
        StopRoutine(refit);
        refit = StartRoutine(Refit(step, e));
    }

    IEnumerator Refit(TruckStepConfigData step, TruckStepCompleteEvent paid)
    {
        var block = UIRoot.Instance.BlockClicks(this);
        try
        {
            yield return Approach(step, paid.selectIndex);
            if (step.type == Finished)
            {
                // The drive cutscene follows and restores the hall's UI when it ends.
                Hall.ShowDeliverCameraMove(ani_deliverCameraAni);
                PlayDeliverAni();
                yield break;
            }
            yield return Work(step, paid);
            yield return RefitCompleteAndBackCamera(step);
        }
        finally
        {
            block.Release();
        }
        yield return Conclude(paid);
    }

    /// <summary>Moves the camera to the step's pose and shows the vehicle as it was before the step.</summary>
    IEnumerator Approach(TruckStepConfigData step, int selectIndex)
    {
        var pose = TruckCameraData.Of(step.cameraData);
        bool wasChosen = TruckDataQuery.CheckMultipleChoiceByType(step.type);
        bool hasStrayed = wasChosen && pose != null && Hall.HasCameraLeft(pose);
        if (step.CutsBehindFade() || hasStrayed)
            yield return WaitForCallback(light => Darken(fade: .2f, stay: .01f, before: .01f, Cut, light));
        else if (!wasChosen && pose != null)
        {
            HideReplacedModel(step, selectIndex);
            yield return WaitForCallback(arrived =>
                Hall.TruckCameraMove(pose, CameraTravelSeconds, fixDuration: false, Ease.InOutSine, arrived)
            );
        }
        CancelStepPreView(step, selectIndex);

        void Cut()
        {
            if (pose != null)
                Hall.TruckCameraMove(pose, 0, fixDuration: true, Ease.InOutSine);
            CancelStepPreView(step, selectIndex);
        }
    }

    /// <summary>
    /// Shows the vehicle as it was before a step. The chosen height and a part hidden by the preview are not restored, because they would
    /// only reappear for a moment.
    /// </summary>
    void CancelStepPreView(TruckStepConfigData step, int selectIndex)
    {
        Build(DoneSteps.Where(done => done.buildId != step.buildid || step.type == ChangeHeight));
        HideReplacedModel(step, selectIndex);
    }

    /// <summary>Removes the part that a step replaces before the new one is fitted, unless both are swapped behind a fade.</summary>
    void HideReplacedModel(TruckStepConfigData step, int selectIndex)
    {
        if (step.needDark)
            return;
        if (step.type == ModelInstallationImmediately)
            ChangeModelShowStateByIds(step.operate, show: false);
        else if (step.type == ModelInstallationMultiple)
            ChangeModelShowStateById(Content.GetStepChoseIdAndOperationId(TruckId, step.buildid, selectIndex).OperationId, show: false);
    }

    IEnumerator Work(TruckStepConfigData step, TruckStepCompleteEvent paid)
    {
        CheckPlayAniFinishSoundAndVibrate(step, isStartOrFinish: true);
        WatchWork(step);
        yield return WaitForCallback(
            done => RefreshViewByParam(step.buildid, paid.selectIndex, "", paid.customValue, done),
            otherwise: () => Build(DoneSteps)
        );
    }

    /// <summary>Ends a step with its sound and sparkles, and brings the camera back.</summary>
    IEnumerator RefitCompleteAndBackCamera(TruckStepConfigData step)
    {
        CheckPlayAniFinishSoundAndVibrate(step, isStartOrFinish: false);

        // The camera stays for a moment, so that the player sees the finished surface.
        if (
            step.type
            is ChangeOldToNew
                or ChangeColor
                or GlassChangeColor
                or ChangeDecalColor
                or ApplyDecals
                or GlassApplyDecals
                or ChangeMetalMaterialProperties
                or ChangePaint
        )
        {
            mTruckEffectController.ShowGlint(VisibleMeshesOf(step));
            yield return Wait.Seconds(NewSurfaceSeconds);
        }
        if (step.type is ModelInstallationMultiple or ModelInstallationImmediately or Replace or ChangeHeight)
        {
            mTruckEffectController.ShowInstallEffect(VisibleMeshesOf(step));
            yield return Wait.Seconds(SparkleSeconds);
        }

        if (step.CutsBehindFade())
            yield return WaitForCallback(light => Darken(fade: .3f, stay: .01f, before: .5f, Hall.SetDefaultViewImmediately, light));
        else
            yield return WaitForCallback(arrived => Hall.SetDefaultViewBySpeed(Ease.InOutSine, arrived));
        Hall.InitCameraController();
    }

    IEnumerable<Graphic3D> VisibleMeshesOf(TruckStepConfigData step) =>
        MeshesOf(step).Where(static renderer => renderer.Object.ActiveInHierarchy);

    /// <summary>Returns the meshes of the parts that a step changes, fits, moves or removes.</summary>
    IEnumerable<Graphic3D> MeshesOf(TruckStepConfigData step) =>
        MeshesOf(WithChildren(step.type == Replace ? step.operate : step.relateModel));

    IEnumerable<Graphic3D> MeshesOf(IEnumerable<string> ids) =>
        ids.Select(Parts.Find)
            .OfType<SceneObject>()
            .SelectMany(static part => part.GetAllInChildren<Graphic3D>(inactive: true))
            .Where(static renderer => renderer is MeshRenderer { Mesh: not null } or SkinnedMesh { Mesh: not null })
            .Where(static renderer => !renderer.Name.Contains("shadow", StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// Plays a step's sound at its start or at its end. Surface work and removals sound at the start. A fitted part sounds, and may
    /// vibrate, once it is in place.
    /// </summary>
    void CheckPlayAniFinishSoundAndVibrate(TruckStepConfigData step, bool isStartOrFinish)
    {
        bool soundsFirst =
            step.type
            is ModelDemolition
                or ChangeOldToNew
                or ChangeColor
                or ApplyDecals
                or ChangeMetalMaterialProperties
                or GlassApplyDecals
                or GlassChangeColor
                or ChangePaint;
        if (soundsFirst == isStartOrFinish && PlaySound(step.audioName) && !soundsFirst && step.vibration != 0)
            VibrateKit.StrongBoom();
    }

    IEnumerator Conclude(TruckStepCompleteEvent paid)
    {
        // The picture is taken first, because the player may quit during the advert or the story.
        this.SendEvent(new TruckSaveListRenderAvatarEvent());
        if (GamePropQuery.instance.Wrenches >= GlobalFunc.instance.GetRefitInterstitialWrenchLimit())
            TruckDataController.InstanceZanth.CheckAfterFinishStepInterstitial();
        string story = Trucks.GetTruckStepBindStoryId(TruckId, paid.stepIndex);
        this.SendEvent(new StoryDueEvent(story));
        while (GameAdController.Instance.IsInterrupting)
            yield return null; // What opened now would be covered at once.
        if (!TryShowStory(story, AskForRating))
            AskForRating();

        void AskForRating()
        {
            bool isDue =
                CommonQuery.instance.CheckIfNeedPopRatePanel() && CommonQuery.instance.GetRatePopTiming() == CommonQuery.RateAfterRefit;
            if (!isDue || UIKit.OpenPanel(UICfg.CommentPanel, uiData: new CommentPanelUserData { closeCallBack = End }) == null)
                End();
        }

        void End() => this.SendEvent(new TruckRefitAniEffectEndEvent(TruckId, paid.stepIndex, paid.selectIndex));
    }

    /// <summary>
    /// Starts an operation and waits for its callback. The player has paid, so the refit goes on even after an exception or a timeout.
    /// </summary>
    IEnumerator WaitForCallback(Action<Action> start, Action? otherwise = null, [CallerMemberName] string what = "")
    {
        bool isOver = false;
        double end = Engine.Clock.Time + CallbackTimeoutSeconds;
        try
        {
            start(() => isOver = true);
        }
        catch (Exception e)
        {
            Log.Error($"Vehicle {TruckId}, {what}: it cannot be shown", e);
            end = 0;
        }
        while (!isOver && Engine.Clock.Time < end)
            yield return null;
        if (isOver)
            yield break;
        Log.Warning($"Vehicle {TruckId}, {what}: it has not come to its end, the game goes on");
        otherwise?.Invoke();
    }

    static void Darken(float fade, float stay, float before, Action? dark = null, Action? light = null)
    {
        if (Hall.GetTruckMainPanelScript() is { } panel)
            panel.ScreenDark(fade, stay, dark, light, before);
        else
            (dark + light)?.Invoke();
    }

    /// <summary>Plays one of the vehicle's sounds. Animation events call this method too.</summary>
    /// <returns>False when the vehicle has no such sound.</returns>
    public bool PlaySound(string? audioName)
    {
        if (
            audioName is null or "" or "0"
            || Content.GetTruckSoundPathAnAbName(audioName, TruckId) is not (not "" and var path, var bundle)
        )
            return false;
        AudioKit.PlaySound(path, bundle);
        return true;
    }
}
