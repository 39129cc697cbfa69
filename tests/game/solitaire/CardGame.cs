using System.Text;

namespace Pelvane.Tests;

/// <summary>
/// The card game without its table: records, rules and deals. Its pools hold random deals. The server responds only when a test sets it up
/// to.
/// </summary>
class CardGame : IDisposable
{
    /// <summary>
    /// The number of journey levels. Their deals, types and parameters are lists of this same
    /// length, so one index fits all three.
    /// </summary>
    public const int PoolSize = 60;

    readonly GameWorld world;

    /// <summary>Supplies the response to any HTTP request. By default there is none.</summary>
    public Func<HttpRequestMessage, HttpResponseMessage?> Web = static _ => null;

    /// <summary>Stands in for the server when a deal is requested. By default it refuses.</summary>
    public Action Server = static () => Send(new AskServerLevelEndEvent(false));

    /// <param name="assets">Extra assets for the test. Text files directly in "config/" go into the built-in bundle.</param>
    public CardGame(int seed = 1, params IEnumerable<(string Path, AssetKind Kind, byte[] Bytes)> assets)
        : this(null, seed, assets) { }

    protected CardGame(
        Func<EngineOptions, EngineOptions>? options,
        int seed,
        IEnumerable<(string Path, AssetKind Kind, byte[] Bytes)> assets
    )
    {
        // The test's options are applied first and the fake network last, so a network set in the
        // options is replaced. The lambda reads Web at each request, so a test can assign it after
        // construction.
        world = new(plain => (options?.Invoke(plain) ?? plain) with { Network = new FakeNetwork(request => Web(request)) });
        ComponentTypes.Add(typeof(DiaryPanel).Assembly);
        (string Path, AssetKind Kind, byte[] Bytes)[] shipped =
        [
            ("common/kit/UIRoot", AssetKind.Template, File.ReadAllBytes(SourceContent.PathOf("common/kit/UIRoot.xml"))),
            ("common/UI/prefab/game/GameLosePanel", AssetKind.Template, Encoding.UTF8.GetBytes("<DiaryPanel />")),
            (
                "common/UI/prefab/common/CommonGameSelectPanel",
                AssetKind.Template,
                Encoding.UTF8.GetBytes(
                    """
                    <CommonGameSelectTipPanel solitaireBtn="#one" blockBtn="#two" waitingGame="#three"><ScaleAniBtn_Zanth_Zanth name="one" /><ScaleAniBtn_Zanth_Zanth name="two" /><Text name="three" /></CommonGameSelectTipPanel>
                    """
                )
            ),
            .. assets,
        ];
        // Only files directly in the folder count: "config/a" goes into the built-in bundle, while
        // "config/b/a" has the directory "config/b" and is shipped like any other asset. A lookup
        // gives an empty sequence for a missing key, so no extra assets are needed.
        var isConfig = shipped.ToLookup(static asset => Path.GetDirectoryName(asset.Path) == "config");
        var bundles = isConfig[false].GroupBy(static asset => AssetPath.BundleOf(asset.Path)).ToArray();
        foreach (var bundle in bundles)
            Shipping.Ship(bundle.Key, [.. bundle]);
        world.ShipManifest([.. bundles.Select(static bundle => (bundle.Key, Array.Empty<string>()))]);
        world.Ship(
            "built-in.ab",
            [
                Config("DynamicParam"),
                Config(LevelRes_Zanth.NoOperationTime),
                .. garageTables.Select(Config),
                .. Pools(),
                .. isConfig[true].Select(static asset => (asset.Path, Encoding.UTF8.GetString(asset.Bytes))),
            ]
        );
        // Comes last, because it loads the pools that have just been shipped.
        Begin(seed);
    }

    static readonly string[] garageTables =
    [
        nameof(GarageConfig),
        nameof(GarageDecorationConfig),
        nameof(GarageDecorationUpdateConfig),
        nameof(GarageLevelRewardConfig),
        nameof(GarageSkinActivityConfig),
    ];

    /// <summary>
    /// Pairs the path in the bundle, which has no extension, with the text of the source file:
    /// "GarageConfig" becomes "config/GarageConfig", read from "configs/GarageConfig.json".
    /// </summary>
    static (string, string) Config(string name) => ("config/" + name, File.ReadAllText(SourceContent.PathOf($"configs/{name}.json")));

    /// <summary>
    /// Runs at construction and again after each Restart or Kill. An override is called from the
    /// base constructor, before the body of the derived constructor has run, so it must not rely on
    /// what that body assigns.
    /// </summary>
    protected virtual void Begin(int seed)
    {
        Zanth.ResLoad.ResLoad_Zanth.InstanceZanth.Init("Android", new Dictionary<string, List<string>>(), 1);
        // The seed is set before any pool is loaded, so that random choices repeat from run to
        // run.
        RandomUtility.SetSeed(seed);
        UIRoot.Place();
        GameDataController.instance.SwitchGameType((int)GameType.Solitaire);
        foreach (string pool in pools)
            GameLevelController.instance.InitLevelCommands_Zanth(pool);
        GameLevelController.instance.RefreshDynamicLevelConfig(null);
        GameLevelController.instance.InitPushMapLevelCommand_Zanth();
        // Server is read at each request, so a test can replace it at any time, and the
        // replacement outlives a restart.
        GameArchitecture.Interface.RegisterEvent<AskServerLevelWithOutParamEvent>(_ => Server());
    }

    /// <summary>
    /// Pools generates these and Begin loads them, so a name added here is covered by both. An
    /// addition also changes the deals generated after it.
    /// </summary>
    static readonly string[] pools =
    [
        LevelRes_Zanth.FixedLevels_Zanth,
        LevelRes_Zanth.GuideLevels_Zanth,
        LevelRes_Zanth.RandomLevels_Zanth,
        LevelRes_Zanth.NewDealLevels2_Zanth,
        LevelRes_Zanth.NewDealLevels3_Zanth,
        LevelRes_Zanth.Draw3RandomLevels_Zanth,
        LevelRes_Zanth.Draw3NewDealLevels_Zanth,
    ];

    /// <summary>Generates the deal pools from a fixed seed, each with deals of its own.</summary>
    static IEnumerable<(string, string)> Pools()
    {
        // All pools draw from this one sequence, so each gets different deals, and changing the
        // size or order of one alters those that follow.
        var chance = new Random(7);
        string[] Deals(int count) => [.. Enumerable.Range(0, count).Select(_ => Deal(chance))];
        foreach (string name in pools)
            yield return ("config/" + name, JsonUtils_Zanth.ToJson_Zanth(new { version = "1.0.0", data = Deals(10) }));
        yield return (
            "config/journeyMaps1",
            JsonUtils_Zanth.ToJson_Zanth(
                new
                {
                    version = "1.0.0",
                    data = Deals(PoolSize),
                    type = Enumerable.Repeat<int[]>([0, 0], PoolSize),
                    param = Enumerable.Repeat<int[]>([0], PoolSize),
                }
            )
        );
        // Ten passes of five combos with eight entries each give 400 keys in rising order: eight
        // times 1, eight times 1.1, and so on up to 10.4. One deal is generated for each key.
        float[] keys =
        [
            .. from pass in Enumerable.Range(1, 10)
            from combo in Enumerable.Range(0, 5)
            from _ in Enumerable.Range(0, 8)
            select pass + combo / 10f,
        ];
        yield return (
            "config/dynamicLevel",
            JsonUtils_Zanth.ToJson_Zanth(
                new
                {
                    version = "1.0.0",
                    data = Deals(keys.Length),
                    extra = new { DegreeDifficulty = keys },
                }
            )
        );
    }

    public static string Deal(Random chance)
    {
        // A card is written as the first character of its id, so a deal is a string with one
        // character per card in shuffled order.
        char[] ids = [.. GameCardFunc.instance.mAllCardIds.Take(52).Select(static id => id[0])];
        chance.Shuffle(ids);
        return new(ids);
    }

    // ---- what tests look at ----

    public static T Model<T>()
        where T : class, IModel => GameArchitecture.Interface.GetModel<T>();

    /// <summary>
    /// These properties look the model up at each access, so they follow the running game, whereas
    /// a value kept by a test may belong to an earlier deal.
    /// </summary>
    public static GameModel Game => Model<GameModel>();
    public static LevelModel Levels => Model<LevelModel>();
    public static GameData Data => Game.mGameCardsData;
    public static Dictionary<PilesType, PileCardData> Cards => Data.cardsData;
    public static string Text => Position.Text(Cards);

    public static void Send<T>(T e) => GameArchitecture.Interface.SendEvent(e);

    /// <summary>Records all events of a type from now on.</summary>
    public static List<T> Listen<T>()
    {
        var heard = new List<T>();
        // The returned list is the one being filled, so a test can fetch it first, act, and then
        // count.
        GameArchitecture.Interface.RegisterEvent<T>(heard.Add);
        return heard;
    }

    // ---- what tests do ----

    public void NewDeal(GameMode mode = GameMode.Normal, DealType type = DealType.NewDeal) =>
        GameDataDealController.instance.AskDeal(type, mode, DealEntrance.GamePanel_NewDeal);

    /// <summary>Starts a deal and replaces its piles with the given position.</summary>
    public void Place(string piles, GameMode mode = GameMode.Normal)
    {
        // The deal provides the running game and its mode. Piles that the position does not return
        // keep their dealt cards.
        NewDeal(mode);
        foreach (var (pile, cards) in Position.Of(piles))
            Cards[pile] = cards;
    }

    /// <summary>Moves the top cards of one pile to another, as a player's move.</summary>
    public static void Move(string from, string to, int count = 1)
    {
        var source = Position.PileOf(from);
        GameDataController.instance.MoveCards(
            new MoveCardsData(source, Position.PileOf(to), Cards[source].upCards[^count].cardIndexId, count),
            isPlayerMove: true
        );
    }

    /// <summary>What each frame takes longer than usual, as on a busy computer.</summary>
    public double ExtraFrameSeconds { get; set; }

    public void Frame(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            // The delay passes before the frame, so that frame already sees it.
            world.Time.Pass(ExtraFrameSeconds);
            world.Frame();
        }
    }

    /// <summary>
    /// Rounds up, so that at least the requested time passes. Slower frames mean fewer of them: a
    /// delay as long as the normal step halves their number.
    /// </summary>
    public void Run(float seconds) => Frame((int)Math.Ceiling(seconds / (TestWorld.Step + ExtraFrameSeconds)));

    /// <summary>
    /// Goes straight to the world and not through Frame, so ExtraFrameSeconds is not added here.
    /// </summary>
    public void Until(Func<bool> done) => world.Until(done);

    public int Errors => world.Errors;

    public void Restart()
    {
        world.Restart();
        // The seed is 1 here, whatever the constructor was given.
        Begin(seed: 1);
    }

    public void Kill()
    {
        world.Kill();
        Begin(seed: 1);
    }

    public virtual void Dispose() => world.Dispose();
}
