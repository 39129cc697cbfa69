/*
 * Plays random card games through the pointer and replays their records, so that the piles at both
 * ends can be compared. Play enters a game from the hall, acts until its operations are used up or
 * the game is won, and returns the record with the piles as text. Replay feeds such a record to
 * the simulation panel through the clipboard and reads the piles in the same form. Both start in
 * the hall and go back to it. Time passes only through the frames callback, and Until uses it to
 * wait for each state.
 */
using System.Numerics;
using Newtonsoft.Json;
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Tests;

/// <summary>
/// Plays card games with the pointer and replays their records, from the truck hall and back to it. The tests and "bench replays" share this
/// class.
/// </summary>
sealed class GameReplays(Action<int> frames)
{
    /// <summary>
    /// The limit of 36000 frames is ten minutes at 60 frames a second. It is there to end a wait
    /// that would never be met.
    /// </summary>
    const int MaxWaitFrames = 60 * 60 * 10,
        FramesBetween = 20,
        LevelWithStreaks = 50;

    readonly Hand hand = new(frames);

    static GameModel Game => GameArchitecture.Interface.GetModel<GameModel>();
    static Dictionary<PilesType, PileCardData> Cards => Game.mGameCardsData.cardsData;
    /// <summary>
    /// Null unless the current procedure is the card game, so code that runs during a change of
    /// scene has to allow for that.
    /// </summary>
    static KlondikeLogicalController? Table => (ProcedureManager.Instance.CurrentState as ProcedureGameEnter)?.klondikeLogicalController;

    /// <summary>All cards pile by pile, face-down cards first.</summary>
    public static string PilesAsText =>
        string.Join(' ', Piles.All.Select(static pile => $"{pile}:{Ids(Cards[pile].downCards)}.{Ids(Cards[pile].upCards)}"));

    static string Ids(IEnumerable<CardData> cards) => string.Concat(cards.Select(static card => card.cardId));

    /// <summary>Plays a random deal, with undos and magic wands, and leaves it as it lies.</summary>
    /// <param name="streak">The wins in a row before the game, which move aces and twos at its start.</param>
    public LevelRecordData Play(int seed, bool isDraw3, int streak, int operations, out string piles)
    {
        // One generator decides the deal, the actions and the pauses, so a seed repeats the same
        // choices. An extra draw anywhere shifts all that come after it.
        var chance = new Random(seed);
        // The draw mode, the streak and the deal have to be in place before TryEnterGame, which
        // starts the game with them.
        GameArchitecture.Interface.GetModel<UserModel>().userData.userSetData[SetType.Draw3] = isDraw3;
        GameArchitecture.Interface.GetModel<ActivityModel>().NowStreakTime.Value = streak;
        Game.isSimulateLevel = false;
        Game.simulateLevel = Shuffle(chance);
        string deal = Game.simulateLevel;
        var journey = GameArchitecture.Interface.GetModel<PushMapActivityModel>();
        journey.pushMapUserData.completeLevel = LevelWithStreaks;
        journey.SetEditorData(deal, 0, 0, 0, 0, 0, 0);
        GameEnterFlowController.Instance.TryEnterGame(DealEntrance.HallPlay_NewDeal, false, false, false);
        WaitForTable();
        for (int i = 0; i < operations && !Game.mGameCardsData.isVictory; i++)
        {
            // Whoever plays before the game has made its quick plays leaves a record in another order than that of the replay.
            Until(static () => IsAtRest || Game.mGameCardsData.isVictory, "the table's rest");
            Act(chance);
            frames(chance.Next(FramesBetween));
        }
        // The last action may still be moving cards. Piles and record are both read after this
        // wait and before GoHome, so they describe the same state.
        Until(static () => IsAtRest, "the table's rest");
        piles = PilesAsText;
        var record = new LevelRecordData { levelid = deal, klondikeOperationRecord = Game.GetKlondikeOperationRecordNumberData() };
        GoHome();
        return record;
    }

    /// <summary>Replays a record through the developers' panel, and returns the piles at its end.</summary>
    public string Replay(LevelRecordData record)
    {
        UIKit.OpenPanel(UICfg.MainOperationSimulatePanel, uiData: new MainOperationSettingPanelData(isShowInputPanel: true));
        Engine.Device.Clipboard = JsonConvert.SerializeObject(record);
        Press("btn_paste");
        WaitForTable();
        Press("autoBtnTrans");
        // The replay counts as finished when the pause sign appears or the table starts to collect
        // its cards by itself. The next wait then lets such a collection end, since IsAtRest is
        // false while it runs.
        Until(
            static () => RobotQueries.Find("autoBtnTrans/pause") != null || Table!.haveStartAutoCollecting.Value,
            "the end of the replay"
        );
        Until(static () => IsAtRest, "the table's rest");
        string piles = PilesAsText;
        GoHome();
        return piles;
    }

    /// <summary>
    /// Out of 100 draws about 35 drag a card, 30 tap one, 25 tap the stock, 6 undo and 4 use a
    /// wand. If no move is legal, the first two cases do not apply and everything below 90 falls
    /// through to the stock, so a turn is not wasted.
    /// </summary>
    void Act(Random chance)
    {
        var moves = LegalMoves();
        switch (chance.Next(100))
        {
            case < 35 when moves.Count > 0:
                var (card, target) = moves[chance.Next(moves.Count)];
                hand.Drag(At(card.Transform.Position), At(Table!.klondikePileController.NextPlace(target)), chance.Next(4, 15));
                break;
            case < 65 when moves.Count > 0:
                hand.Tap(At(moves[chance.Next(moves.Count)].Card.Transform.Position));
                break;
            case < 90:
                hand.Tap(At(GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(PilesType.Stock, 0, 0)));
                break;
            case < 96:
                GameArchitecture.Interface.SendEvent(new KlondikeAskUndoEvent());
                break;
            default:
                Until(static () => IsAtRest, "the table's rest"); // The wand's panel lasts longer than any move.
                GameArchitecture.Interface.SendEvent(new KlondikeAskUseMagicWandEvent(MoveType.MagicWand));
                break;
        }
    }

    /// <summary>
    /// Here above counts the card itself and those lying on it: in a pile of three open cards the
    /// middle one gives 2. A single top card may leave any pile, but a run only a table pile, as
    /// &amp;&amp; binds before ||. A card that the model does not have among the pile's open cards
    /// gives 0 and is dropped.
    /// </summary>
    static List<(GameCard Card, PilesType Target)> LegalMoves() =>
        [
            .. from pile in Piles.All
            from card in Table!.klondikePileController.GetPileData(pile).upCards
            let above = Cards[pile].upCards.SkipWhile(other => other.cardIndexId != card.CardIndexId).Count()
            where above == 1 || pile.IsTable() && above > 1
            from target in Piles.All
            where target != PilesType.Stock && GameCardRuleFunc.instance.CanMoveCards(Cards, pile, target, card.CardIndexId, above)
            select (card, target),
        ];

    /// <summary>
    /// False also while there is no table, so a wait for rest goes on until a game is there.
    /// </summary>
    static bool IsAtRest => Table is { IsAtRest: true, haveStartAutoCollecting.Value: false };

    /// <summary>
    /// The var pattern matches any value and only gives the result a name, so the default is not
    /// reached; the depth is dropped.
    /// </summary>
    static Vector2 At(Vector3 place) => Camera.Main!.ToScreen(place) is var at ? new(at.X, at.Y) : default;

    static string Shuffle(Random chance)
    {
        // Copied to an array first, so the shared list of card ids keeps its order. Each card
        // occurs once in the deal.
        var ids = GameCardFunc.instance.mAllCardIds.Take(GameCardFunc.CardCount).ToArray();
        chance.Shuffle(ids);
        return string.Concat(ids);
    }

    void WaitForTable()
    {
        Until(static () => UIKit.IsOpen(UICfg.MainPanel) && RobotQueries.Find("RollerDoorPanel/root") == null, "the table");
        // Two seconds at 60 frames a second let the deal begin, before a quiet table and unblocked
        // clicks are taken as its end.
        frames(2 * 60);
        Until(static () => UIRoot.Instance.GetCurBlockClickCount() == 0 && IsAtRest, "the deal");
    }

    /// <summary>
    /// Works only while the card game is the current procedure; the cast throws otherwise. The hall
    /// is ready once its main controls show and the roller door is gone.
    /// </summary>
    void GoHome()
    {
        ((ProcedureGameEnter)ProcedureManager.Instance.CurrentState!).ToTruck = true;
        Until(
            static () =>
                TruckManager.InstanceZanth.GetTruckMainPanelScript() is { IsShowMainUI: true }
                && RobotQueries.Find("RollerDoorPanel/root") == null,
            "the hall"
        );
    }

    void Press(string path)
    {
        frames(30); // The panel opens.
        hand.Tap(ScreenPlace.PointOn(RobotQueries.Find("MainOperationSimulatePanel/" + path)!, out _)!.Value);
    }

    void Until(Func<bool> done, string what)
    {
        // The condition is tested before any frame runs, so one that is met already costs no time.
        // The error names the open panels, which often tells where the game got stuck.
        for (int frame = 0; !done(); frame++)
        {
            if (frame > MaxWaitFrames)
                throw new TimeoutException(
                    $"Waited too long for {what}. Open panels: {string.Join(' ', UIKit.Table.Select(static panel => panel.GetType().Name))}"
                );
            frames(1);
        }
    }
}
