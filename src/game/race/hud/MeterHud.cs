namespace Race.UI;

public enum MeterZoneColor
{
    Green = 0,
    Blue = 1,
    Red = 2,
    Purple = 3,
}

/// <summary>The rpm gauge: its needle, its zones, the gear, and the speed or the rpm as a number.</summary>
public sealed partial class MeterHud : Component
{
    /// <summary>These are the arguments of <see cref="SetNumberType"/>.</summary>
    public const int RpmNumbers = 0,
        SpeedNumbers = 1;
    const float ZoneMoveSeconds = .3f;

    /// <summary>The needle points up at 0 degrees, while a sector counts its angles from the right.</summary>
    const float NeedleToSector = 90;

    public Image gearText = null!;
    public Sprite[] gearSprites = [];

    /// <summary>This arc glows while the rpm is good (first sprite) or perfect (second sprite).</summary>
    public Image shiftUpArc = null!;
    public Sprite[] shiftUpArcSprite = [];

    /// <summary>These texts comment on the rpm at the start line. Their index is the <see cref="RevolutionState"/>.</summary>
    public SceneObject[] prepareText = [];
    public HollowSectorGraphic trail = null!;

    /// <summary>The template turns the needle to 0 rpm, and the end marker to the end of the scale.</summary>
    public Transform needle = null!,
        endNeedle = null!;

    /// <summary>The blue zone is the good one, the green one is perfect, and the purple one is the hidden zone, for developers.</summary>
    public HollowSectorGraphic redZone = null!,
        blueZone = null!,
        greenZone = null!,
        purpleZone = null!;
    public Image meterBg = null!;
    public Sprite meter8000 = null!,
        meter3000 = null!;
    public SceneObject kmh = null!,
        rpm = null!;
    public Text textSpeed = null!,
        textRpm = null!;

    /// <summary>The number takes its colours from one of these, by <see cref="RevolutionState"/>.</summary>
    public UIGradient[] colorGradients = [];

    float mNeedleStartZ,
        mNeedleEndZ;
    RaceCarController? mRaceCarController;
    RevolutionManager mRevolutionManager = null!;
    (Text? Text, int Value) shownNumber;

    public IEnumerable<Sprite> PicturesShownLater => gearSprites.Concat(shiftUpArcSprite);

    static bool ShowsHiddenZone => DebugSettings.Instance.raceShowHidePerfectZone;

    protected override void OnCreate()
    {
        mNeedleStartZ = needle.LocalAngles.Z;
        mNeedleEndZ = endNeedle.LocalAngles.Z > 0 ? endNeedle.LocalAngles.Z - 360 : 0;
    }

    public void Init(RaceCarController raceCarController)
    {
        mRaceCarController = raceCarController;
        mRevolutionManager = raceCarController.RevolutionManager;
        UpdateZone(gear: 0, playAnimation: false, lastGear: false);
    }

    public void SetNumberType(int numberType)
    {
        kmh.SetActive(numberType == SpeedNumbers);
        rpm.SetActive(numberType == RpmNumbers);
        gearText.Object.SetActive(numberType == SpeedNumbers);
    }

    public void SetGear(int gearIndex)
    {
        if (gearIndex >= 0 && gearIndex < gearSprites.Length)
            gearText.Sprite = gearSprites[gearIndex];
    }

    float NeedleAngle(float engineRpm) => engineRpm.Remap(0, mRevolutionManager.MaxRpm, mNeedleStartZ, mNeedleEndZ);

    public void SetNeedle(float engineRpm)
    {
        float angle = NeedleAngle(engineRpm);
        needle.LocalAngles = new(0, 0, angle);
        SetAngles(trail, new Vector2(angle, mNeedleStartZ) + new Vector2(NeedleToSector));
    }

    /// <param name="gear">The gear whose zones are shown, or <see cref="RevolutionManager.LaunchGear"/>.</param>
    /// <param name="lastGear">In the last gear there is nothing to aim at, so only the red zone stays.</param>
    public void UpdateZone(int gear, bool playAnimation, bool lastGear)
    {
        ShowTargetZones(!lastGear);
        if (lastGear)
            return;
        var range = mRevolutionManager.GetRevolutionRange(gear);
        SetZone(MeterZoneColor.Red, range.tooLate, mRevolutionManager.MaxRpm, playAnimation);
        SetZone(MeterZoneColor.Green, range.perfectStart, range.perfectEnd, playAnimation);
        SetZone(MeterZoneColor.Blue, range.goodStart, range.goodEnd, playAnimation);
        SetZone(MeterZoneColor.Purple, range.hidePerfectStart, range.hidePerfectEnd, playAnimation);
        meterBg.Sprite = mRevolutionManager.MaxRpm == 3000 ? meter3000 : meter8000;
    }

    void ShowTargetZones(bool show)
    {
        greenZone.Object.SetActive(show);
        blueZone.Object.SetActive(show);
        purpleZone.Object.SetActive(show && ShowsHiddenZone);
    }

    public void SetZone(MeterZoneColor zoneColor, float startRpm, float endRpm, bool playAnimation)
    {
        var zone = zoneColor switch
        {
            MeterZoneColor.Green => greenZone,
            MeterZoneColor.Blue => blueZone,
            MeterZoneColor.Red => redZone,
            MeterZoneColor.Purple => purpleZone,
            _ => throw new ArgumentOutOfRangeException(nameof(zoneColor), zoneColor, "The gauge has no zone of this colour."),
        };
        // A sector runs counter-clockwise, against the needle.
        var angles = new Vector2(NeedleAngle(endRpm) + zone.startPad, NeedleAngle(startRpm) + zone.endPad) + new Vector2(NeedleToSector);
        Engine.Tweens.Kill(zone);
        if (playAnimation)
            ValueTweens.Run(zone, () => new Vector2(zone.startAngle, zone.endAngle), now => SetAngles(zone, now), angles, ZoneMoveSeconds);
        else
            SetAngles(zone, angles);
    }

    static void SetAngles(HollowSectorGraphic sector, Vector2 startAndEnd)
    {
        sector.startAngle = startAndEnd.X;
        sector.endAngle = startAndEnd.Y;
        sector.UpdateMesh();
    }

    protected override void OnLateUpdate()
    {
        if (mRaceCarController is not { } car)
            return;
        bool isAtStartLine = car.Stage is RaceStage.Wait or RaceStage.Prepare;
        var state = mRevolutionManager.GetRevolutionState(isAtStartLine ? RevolutionManager.LaunchGear : car.CurrentGear, car.EngineRpm);
        if (car.ReachedLastGear)
            state = RevolutionState.TooEarly;
        else if (state == RevolutionState.HidePerfect)
            state = RevolutionState.Perfect;

        ShowNumber(isAtStartLine ? textRpm : textSpeed, isAtStartLine ? car.EngineRpm : car.SpeedKmh, state);
        SetShiftUpArc(state);
        for (int i = 0; i < prepareText.Length; i++)
            prepareText[i].SetActive(car.Stage == RaceStage.Prepare && i == (int)state);
    }

    void ShowNumber(Text text, float value, RevolutionState state)
    {
        textRpm.Object.SetActive(text == textRpm);
        textSpeed.Object.SetActive(text == textSpeed);
        int number = (int)MathF.Round(value, MidpointRounding.AwayFromZero);
        if (shownNumber != (text, number))
            text.Value = $"{number}";
        shownNumber = (text, number);
        var gradient = text.Object.Get<UIGradient>()!;
        gradient.color1 = colorGradients[(int)state].color1;
        gradient.color2 = colorGradients[(int)state].color2;
    }

    public void SetShiftUpArc(RevolutionState revolutionState)
    {
        shiftUpArc.Object.SetActive(revolutionState != RevolutionState.TooEarly);
        if (revolutionState is RevolutionState.Good or RevolutionState.Perfect)
            shiftUpArc.Sprite = shiftUpArcSprite[revolutionState == RevolutionState.Good ? 0 : 1];
    }
}
