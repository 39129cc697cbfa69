/*
 * Init must come first, as it picks the tank, its target and its sprites; the other methods only
 * switch how that tank looks. StreakResultBar then forces the locked look, plays the opening and
 * ends on the unlocked look, because the latest win is already counted when the panel shows it.
 */
namespace Zanth;

/// <summary>A tank of the result panel. It is built from layers, so that its cover can come off.</summary>
public sealed class ActivityOilTankSplit : Component
{
    /// <summary>Stands for the tank that the latest win went into.</summary>
    public const int FillingTank = -1;

    public Image img_tank_in = null!,
        img_design = null!,
        img_tank_out = null!,
        img_cover = null!;
    public SceneObject obj_collecting = null!,
        obj_complete = null!;
    public Text text_num = null!;
    public ClipPlayer animation = null!;

    int oilTankId,
        targetCount;

    static ActivityQuery Query => ActivityQuery.Instance;

    /// <param name="buffLevel">The tank's number from 1 on, or <see cref="FillingTank"/>.</param>
    public void Init(int buffLevel)
    {
        InitData(buffLevel);
        InitSprite();
        CheckAndShowState();
    }

    void InitData(int id)
    {
        // The filling index starts at 0, the tank's number at 1. StreakResultBar asks for the
        // level after the current one, so the cap turns 5 into 4 when there are four thresholds.
        oilTankId = id == FillingTank ? Query.GetFillingTankIndex() + 1 : Math.Min(id, Query.GetAwardTime().Length);
        targetCount = Query.GetAwardTime()[oilTankId - 1];
    }

    void InitSprite()
    {
        img_tank_in.Sprite = TankPictures.Layer($"tank{oilTankId}_2");
        img_tank_out.Sprite = TankPictures.Layer($"tank{oilTankId}_1");
        img_design.Sprite = TankPictures.Layer($"design{oilTankId}");
        img_cover.Sprite = TankPictures.Layer($"cover{oilTankId}");
    }

    public void CheckAndShowState() => ShowState(isFull: Query.GetNowStreakTime() >= targetCount);

    public void ShowLockState() => ShowState(isFull: false);

    public void ShowUnlockState() => ShowState(isFull: true);

    void ShowState(bool isFull)
    {
        // The text shows the real count even when the look is forced: with 5 wins of 5, a locked
        // tank still reads 5/5.
        text_num.Value = $"{Query.GetNowStreakTime()}/{targetCount}";
        obj_complete.SetActive(isFull);
        obj_collecting.SetActive(!isFull);
        img_design.Object.SetActive(isFull);
        img_cover.Object.SetActive(!isFull);
    }

    public void ShowAppearAnim() => animation.Play("oilTankAppear");

    public void ShowOpenAnim()
    {
        ShowUnlockState();
        // ShowUnlockState has just hidden the cover, which the clip needs visible; a later
        // ShowUnlockState hides it again.
        img_cover.Object.SetActive(true);
        animation.Play("oilTankOpen");
    }
}
