/*
 * Plays hidden-picture levels in the running game with pointer input. PlayUntil is the centre:
 * each turn it waits for an open search or a table at rest, then drags the magnifier, taps
 * auto-collect or plays one move of the solver. The solver's plan is kept between turns together
 * with the position expected after the last move, and a table that differs from it causes a new
 * plan. The instance owns the game that its constructor starts, so it has to be disposed.
 */
using Pelvane.Klondike;
using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.TableInGame;

namespace Pelvane.Tests;

/// <summary>Plays the hidden pictures with the pointer: the cards as the solver says, and the magnifier straight to an item.</summary>
sealed class PicturePlayer : IDisposable
{
    public const string List = "StripMainPanel";

    /// <summary>
    /// These remaining moves hold only while the table equals foreseen, which is null until a first
    /// move has been played.
    /// </summary>
    Queue<Move> plan = [];
    Klondike.Position? foreseen;

    /// <summary>Starts at the table of a journey deal, with this many wins counted.</summary>
    public PicturePlayer(int wins = 99, bool quickPlay = false)
    {
        Game = Start();
        Model<UserModel>().userData.userSetData[SetType.QuickPlay] = quickPlay;
        for (int i = 0; i < wins; i++)
            StripDataController.instance.StripPassLevelCountAdd();
    }

    public FeatureGame Game { get; }
    public static StripUserData Data => Model<StripModel>().GetCurStripUserData();
    public static int Progress => StripDataQuery.instance.GetStripProgressQuery();
    public static bool IsSearching => Shows("ctn_strip/img_frame");
    public static IEnumerable<int> TokensOnCards => Cards.Select(static card => card.GetCardData().token).Where(static token => token > 0);
    public static IReadOnlyList<GameCard> Cards => Table.klondikeObjController.GetAllCurCards();

    static bool IsAtRest => Blocks == 0 && Table.IsAtRest && !Table.haveStartAutoCollecting.Value;

    /// <summary>Returns the path of a picture's cell, which it gets by being named here.</summary>
    public static string Cell(string id)
    {
        // The list must be open already. First throws when no cell bears the title, and the new
        // name makes the cell addressable by path.
        var cell = Find(List).GetAllInChildren<StripItem>().First(item => item.text_title.Value == StripFunc.TitleOf(id));
        cell.Name = $"picture_{id}";
        return $"{List}/{cell.Name}";
    }

    public void OpenList()
    {
        Game.Tap("MainPanel/btn_strip");
        Game.RunUntilReady($"{List}/btn_close");
    }

    public void Begin(string id)
    {
        StripDataController.instance.UnlockStripLevelCommand(id);
        OpenList();
        Game.Tap($"{Cell(id)}/btn_play");
        Game.RunUntilTableIsReady();
    }

    public void KillAndResume()
    {
        // The plan lives here and outlasts the kill; it goes on if the same table comes back,
        // otherwise MoveCard solves anew.
        Game.Kill();
        Game.RunUntilTableIsReady();
    }

    public void PlayUntil(Func<bool> done)
    {
        for (int turn = 0; turn < 400; turn++)
        {
            // The caller's condition comes first, so it can end the wait while something still
            // blocks or moves.
            Game.RunUntil(() => done() || Blocks == 0 && IsSearching || IsAtRest);
            if (done())
                return;
            if (IsSearching)
                Search();
            else if (Shows("MainPanel/ctn_autoCollect"))
                Game.Tap("MainPanel/ctn_autoCollect");
            else
                MoveCard();
        }
        Assert.Fail("The deal does not end.");
    }

    public void PlayToTheEnd()
    {
        PlayUntil(static () => Shows(List));
        Game.RunUntilReady($"{List}/btn_close");
    }

    public void RunUntilAtRest() => Game.RunUntil(static () => IsAtRest);

    /// <summary>Drags the magnifier onto an item that it can find, and lets go.</summary>
    public void DragToItem()
    {
        var picture = StripDataQuery.instance.CurrentPicture;
        // An item qualifies if it needs the magnifier now in hand and is still unfound; First
        // throws if there is none.
        int item = Enumerable
            .Range(0, picture.exParam.Count)
            .First(i => picture.MagnifierFor(i) == Data.magnifierState && !StripDataQuery.instance.IsItemBeFoundQuery(i));
        DragMagnifierTo(ItemOnScreen(item));
    }

    public static Vector2 ItemOnScreen(int item) =>
        TableGame.OnScreen(Find("ctn_strip/content").Transform.Find($"ctn_hidden_{item}")!.Position);

    public void DragMagnifierTo(Vector2 point) => Game.Hand.Drag(TableGame.OnScreen(Find("ctn_strip/img_frame").Transform.Position), point);

    void Search()
    {
        DragToItem();
        Game.RunUntil(static () => !IsSearching, limitSeconds: 2);
    }

    void MoveCard()
    {
        var now = new Klondike.Position(1);
        foreach (var type in Zanth.Piles.All)
        {
            var pile = Model<GameModel>().mGameCardsData.cardsData[type];
            // Closed cards go first, then open ones, and the count of closed cards marks where the
            // open ones begin.
            now.Lay((Pile)type, pile.downCards.Concat(pile.upCards).Select(static card => new Card(card.cardId[0])), pile.downCards.Count);
        }
        // Anything that the game moved by itself makes a pile differ, and the rest of the old plan
        // would no longer fit.
        if (foreseen == null || Enum.GetValues<Pile>().Any(pile => !now[pile].SequenceEqual(foreseen[pile])))
            plan = new(Solver.Solve(now, new(2_000_000)).Moves);
        var move = plan.Dequeue();
        if (move.IsDraw)
            Game.TapStock();
        else
            Game.Hand.Drag(TopEdgeOf(now[move.From][^move.Count]), now[move.To] is [.., var top] ? TopEdgeOf(top) : TopEdgeOf(move.To));
        Game.Frame(2);
        // Played on the copy only after the drag, which still needed the old piles to find its
        // cards.
        now.Play(move);
        foreseen = now;
    }

    static Vector2 ToTopEdge => new(0, 90 * MainCameraAdapter.ZoomFor(Engine.Screen));

    static Vector2 TopEdgeOf(Card card) =>
        TableGame.OnScreen(Table.klondikeObjController.GetCurGameCardByCardId($"{card.Letter}")!) + ToTopEdge;

    static Vector2 TopEdgeOf(Pile pile) => TableGame.OnScreen(Find($"PlaceHolder_{(int)pile}").Transform.Position) + ToTopEdge;

    public void Dispose() => Game.Dispose();
}
