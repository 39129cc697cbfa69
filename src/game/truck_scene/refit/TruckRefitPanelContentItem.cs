namespace Zanth;

/// <summary>A row of the refit list, with a step's name and the button that pays for it.</summary>
public sealed class TruckRefitPanelContentItem : Component, ICanSendEvent
{
    const float TickSoundDelaySeconds = .35f;

    public RectTransform ctn_content = null!;
    public ClipPlayer ani_refit = null!;
    public Image icon = null!;
    public Text text_name = null!,
        text_note = null!,
        price = null!;

    /// <summary>The thumbnails of the first options. Parts get none, because they look alike at this size.</summary>
    public Transform ctn_samples = null!;
    public ScaleAniBtn_Zanth_Zanth btn_refit = null!;

    /// <summary>The row in front of the button, which presses it too, but never pays at once: rows come up under a mouse that clicks on.</summary>
    public SceneObject reach = null!;
    public LocalizationText_Zanth text_deed = null!;

    /// <summary>The destination of the flying wrench icons.</summary>
    public Transform img_wrench = null!;
    public SceneObject finishedImage = null!,
        img_check = null!;
    public Color noteColour,
        doneColour,
        shortColour;

    [Runtime]
    public RefitStep Step { get; private set; }

    /// <summary>Whether the step is on offer and the player can pay for it.</summary>
    public bool CanRefit => Object.ActiveSelf && Step.Record == null && btn_refit.Interactable;

    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;

    public void SetData(RefitStep step)
    {
        Step = step;
        bool isFinished = step.Record != null;
        icon.Sprite = step.Icon;
        text_name.Value = step.Name;
        finishedImage.SetActive(isFinished);
        img_check.SetActive(isFinished);
        btn_refit.Object.SetActive(!isFinished);
        if (isFinished)
            ShowNote(Localization_Zanth.GetString_Zanth("common_done"), doneColour);
        else
            ShowOffer();
    }

    void ShowOffer()
    {
        int cost = Trucks.GetTruckStepCostWrench(Step.TruckId, Step.Id, forShow: true),
            missing = cost - GamePropQuery.instance.Wrenches,
            options = Step.Options.Count;
        price.Value = $"{cost}";
        price.Transform.Parent!.Object.SetActive(cost > 0);
        text_deed.ChangeKey_Zanth(ButtonTextKeyOf(Step.Config));
        btn_refit.Interactable = missing <= 0;
        btn_refit.AnswersWhenOff = true;
        reach.SetActive(Step.HasChoice);
        if (missing > 0)
            ShowNote(Localization_Zanth.Format("refit_short", missing), shortColour);
        else if (options <= 1)
            ShowNote(NoteKeyOf(Step.Config) is { } key ? Localization_Zanth.GetString_Zanth(key) : "", noteColour);
        else
            ShowNote(
                Localization_Zanth.Format("refit_choices", options),
                noteColour,
                // Only colours can be told apart at this size.
                samples: Step.Type
                    is TruckStepType.ChangeColor
                        or TruckStepType.GlassChangeColor
                        or TruckStepType.ChangeMetalMaterialProperties
                    ? options
                    : 0
            );
    }

    void ShowNote(string words, Color colour, int samples = 0)
    {
        text_note.Value = words;
        text_note.Color = colour;
        text_note.Transform.Parent!.Object.SetActive(words != "");
        for (int i = 0; i < ctn_samples.ChildCount; i++)
        {
            var sample = ctn_samples.Child(i).Object;
            sample.SetActive(i < samples);
            if (i < samples)
                sample.Get<OptionPicture>()!.Show(Step, i);
        }
    }

    static string ButtonTextKeyOf(TruckStepConfigData step) =>
        step.type switch
        {
            TruckStepType.ModelInstallationImmediately or TruckStepType.Replace => "refit_btn_fit",
            TruckStepType.ModelDemolition => "refit_btn_remove",
            TruckStepType.ChangeOldToNew => step.operate.Contains("wash") ? "refit_btn_wash" : "refit_btn_renew",
            TruckStepType.ChangeColor or TruckStepType.ChangePaint or TruckStepType.ChangeDecalColor when step.operate.Contains("spray") =>
                "refit_btn_paint",
            TruckStepType.Finished => "refit_btn_deliver",
            _ => "refit_btn_choose",
        };

    /// <summary>Returns the key of the words for a step without options.</summary>
    static string? NoteKeyOf(TruckStepConfigData step) =>
        ButtonTextKeyOf(step) switch
        {
            "refit_btn_fit" => "refit_note_fit",
            "refit_btn_remove" => "refit_note_remove",
            "refit_btn_wash" => "refit_note_wash",
            "refit_btn_renew" or "refit_btn_paint" => "refit_note_renew",
            _ when step.type == TruckStepType.ChangeHeight => "refit_note_height",
            _ => null,
        };

    /// <summary>Starts the step. A greyed-out button also reacts, by telling the player how to get the missing wrenches.</summary>
    public void OnClickRefit()
    {
        bool isEnough = Trucks.IsCurStepCanRefitQuery(Step.Id);
        new TruckModifyEnterTAEvent
        {
            truckstep = Step.Code,
            isEnough = isEnough,
            ischosen = Step.HasChoice,
            truckID = Step.TruckId,
            truckIndex = Trucks.GetTruckIndexByTruckId(Step.TruckId),
        }.Track();
        if (isEnough)
            this.SendEvent(new TruckBeginToRefitEvent(this));
        else
            TruckLackPassesPanel.OpenFor(WrenchLack.Refit, Step.Price, Step.Name);
    }

    public void PlayShowAnimation() => ani_refit.Play("TruckRefitPanelContentItemSaoguanbg");

    public void PlayFinishAnimation()
    {
        ani_refit.Play("TruckRefitPanelContentItem");
        Engine.Tweens.Call(TickSoundDelaySeconds, static () => AudioKit.PlaySound(AudioRes.TRUCK_REFIT_ITEM_FINISH), this);
    }
}
