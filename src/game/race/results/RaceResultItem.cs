/*
 * Set fills one side of a result panel from a racer's run, passing each figure through the local
 * Show, which chooses its text and its colours. The portrait is whatever RaceRenderTextureManager
 * holds at that moment, so Set must run after the portraits are taken and before they are
 * released.
 */
namespace Race.UI;

/// <summary>Shows one racer's truck, name and figures on a result panel.</summary>
public sealed class RaceResultItem : Component
{
    public Text textName = null!,
        textTrapSpeed = null!,
        textTime = null!,
        textTime66Kmh = null!,
        textTime100Kmh = null!;

    /// <summary>It marks a new best time.</summary>
    public SceneObject medal = null!;
    public Image avatar = null!;
    public RawImage truck = null!;

    /// <summary>Each gradient has its upper colour first.</summary>
    public List<Color> breakRecordColorGradient = [],
        normalColorGradient = [];

    protected override void OnCreate() => truck.Material = new("Sharp");

    public void Set(RaceUserResultData data)
    {
        var racer = data.userData;
        var run = data.result;
        // The tutorial's driver has no user id, and the other computer drivers have negative ones.
        int face = data.player || racer.userid > 0 ? racer.avatarid : ProfileFunc.Instance.GetStrangersProfileId(racer.avatarid);
        ProfileFunc.Instance.SetProfileImage(face, racer.avatarurl, avatar);
        textName.Value = racer.Name;
        Show(textTime, run.record.time, Seconds, data.bestTime);
        Show(textTrapSpeed, run.record.trapSpeed, Speed, data.bestTrapSpeed);
        // Without its flag the time goes in as 0, for which Show writes the no-value text.
        Show(textTime66Kmh, run.time66KmhRecord ? run.record.time60Kmh : 0, Seconds, data.bestTime60Kmh);
        Show(textTime100Kmh, run.time100KmhRecord ? run.record.time100Kmh : 0, Seconds, data.bestTime100Kmh);
        // ComparePlayerData sets this flag, and GetRaceResultData calls it for the player's run
        // alone.
        medal.SetActive(data.bestTime);
        var portraits = RaceRenderTextureManager.Instance;
        truck.Texture = data.player ? portraits.playerTruckTexture : portraits.opponentTruckTexture;
        // With no portrait, the image is switched off rather than drawn without a texture.
        truck.Enabled = truck.Texture != null;

        static string Seconds(float time) => RaceTexts.Time(RaceFunc.FloatToInt(time));
        static string Speed(float speed) => $"{LocalNumbers.Decimal(speed, 3)} {Localization_Zanth.GetString_Zanth("race_kmh")}";

        void Show(Text text, float value, Func<float, string> format, bool isRecord)
        {
            text.Value = value == 0 || racer.IsGuiding ? RaceTexts.NoValue : format(value);
            var colours = isRecord ? breakRecordColorGradient : normalColorGradient;
            var gradient = text.Object.GetOrAdd<UIGradient>();
            // Only the first and last colours count: a list of one gives a flat colour, and an
            // empty list throws here.
            gradient.color1 = colours[0];
            gradient.color2 = colours[^1];
        }
    }
}
