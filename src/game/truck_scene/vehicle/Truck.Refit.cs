using System.Runtime.CompilerServices;
using GameFramework.Runtime.Kits.UIKit;
using Tovak.Framework.Audio;
using Tovak.Framework.Kits.VibrateKit;
using static Zanth.TruckStepType;

namespace Zanth.Game;

// A step that has just been paid for: the camera goes there, the work is done, the camera comes back, a story may be told.
public sealed partial class Truck
{
    const float CameraTravel = .75f,
        SparkleTime = .5f;

    /// <summary>Seconds after which a camera move or a step that has not told of its end is taken for ended.</summary>
    const float Patience = 12;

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
                // The drive follows, and the hall comes back by itself after it.
                Hall.ShowDeliverCameraMove(ani_deliverCameraAni);
                PlayDeliverAni();
                yield break;
            }
            yield return Work(step, paid);
            yield return StepBack(step);
        }
        finally
        {
            block.Release();
        }
        Conclude(paid);
    }

    /// <summary>Ends with the camera at the step's pose, and the vehicle as it was before the step.</summary>
    IEnumerator Approach(TruckStepConfigData step, int selectIndex)
    {
        var pose = TruckCameraData.Of(step.cameraData);
        bool wasChosen = TruckDataQuery.CheckMultipleChoiceByType(step.type);
        bool hasStrayed = wasChosen && pose != null && Hall.HasCameraLeft(pose);
        if (step.CutsBehindFade() || hasStrayed)
            yield return Until(light => Darken(.2f, .01f, .01f, Cut, light));
        else if (!wasChosen && pose != null)
            yield return Until(arrived => Hall.TruckCameraMove(pose, CameraTravel, fixDuration: false, Ease.InOutSine, arrived));
        ShowBefore();

        void Cut()
        {
            if (pose != null)
                Hall.TruckCameraMove(pose, 0, fixDuration: true, Ease.InOutSine);
            ShowBefore();
        }

        // The height stays as the player has set it, and an old part that was gone in the preview stays gone: both would only come back for a moment.
        void ShowBefore()
        {
            Build(DoneSteps.Where(done => done.buildId != step.buildid || step.type == ChangeHeight));
            var (_, replaced) = Content.GetStepChoseIdAndOperationId(TruckId, step.buildid, selectIndex);
            Parts.Show(WithChildren([replaced]), false);
        }
    }

    IEnumerator Work(TruckStepConfigData step, TruckStepCompleteEvent paid)
    {
        // Work on a surface is heard while it goes on, a part when it sits.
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
        if (soundsFirst)
            PlaySound(step.audioName);
        yield return Until(
            done => RefreshViewByParam(step.buildid, paid.selectIndex, "", paid.customValue, done),
            otherwise: () => Build(DoneSteps)
        );
        if (!soundsFirst && PlaySound(step.audioName) && step.vibration != 0)
            VibrateKit.StrongBoom();

        if (step.type is not (ModelInstallationMultiple or ModelInstallationImmediately or Replace or ChangeHeight))
            yield break;
        var fitted = WithChildren(step.type == Replace ? step.operate : step.relateModel);
        ShowInstallEffect(fitted.Select(Parts.Find).OfType<SceneObject>().Where(static part => part.ActiveInHierarchy));
        yield return Wait.Seconds(SparkleTime);
    }

    IEnumerator StepBack(TruckStepConfigData step)
    {
        if (step.CutsBehindFade())
            yield return Until(light => Darken(.3f, .01f, .5f, Hall.SetDefaultViewImmediately, light));
        else
            yield return Until(arrived => Hall.SetDefaultViewBySpeed(Ease.InOutSine, arrived));
        Hall.InitCameraController();
    }

    void Conclude(TruckStepCompleteEvent paid)
    {
        if (GamePropQuery.instance.Wrenches >= GlobalFunc.instance.GetRefitInterstitialWrenchLimit())
            TruckDataController.InstanceZanth.CheckAfterFinishStepInterstitial();
        if (!Tell(Trucks.GetTruckStepBindStoryId(TruckId, paid.stepIndex), End))
            End();

        void End() => this.SendEvent(new TruckRefitAniEffectEndEvent(TruckId, paid.stepIndex, paid.selectIndex));
    }

    /// <summary>Starts something and waits for its call. The player has paid: whatever fails on the way, the hall must come back.</summary>
    IEnumerator Until(Action<Action> start, Action? otherwise = null, [CallerMemberName] string what = "")
    {
        bool isOver = false;
        double end = Engine.Clock.Time + Patience;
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

    /// <summary>Clips call it, too.</summary>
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
