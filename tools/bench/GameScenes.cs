/*
 * Brings the game to its card table through its own models, events and procedures, and offers the
 * bench scenes to measure there. A scene's builder runs once before the measurement and returns an
 * action that is invoked ahead of each measured frame, or null when the table is left alone.
 * ToTable builds on ToHall, which the garage and race scenes also use as their way in. The set-up
 * steps must keep their order, because later ones cast or dereference state that the waits before
 * them bring about.
 */
using HostGameFramework.Runtime;
using Tovak.Common;
using Zanth;
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Bench;

/// <summary>These benchmark scenes run the whole game, as a player sees it.</summary>
static class GameScenes
{
    public static readonly BenchScene[] All =
    [
        new(
            "the table at rest",
            static play =>
            {
                ToTable(play);
                return null;
            },
            Warm: 300,
            IsGame: true
        ),
        new(
            "a card moves on the table",
            static play =>
            {
                ToTable(play);
                // These frames run inside the builder and not as Warm, because the card and its
                // resting position are read right after them, and warm frames come only once the
                // builder has returned.
                play.Frames(300);
                var card = Engine.Objects.FindAll<HitBox>().First(static box => box.Object.Get<SortingGroup>() != null).Transform;
                var from = card.Position;
                // The card circles its resting place at a radius of 1, starting one unit above it,
                // and needs about 63 frames for a turn. Each position is computed from the start,
                // so no error adds up.
                return frame => card.Position = from + new System.Numerics.Vector3(MathF.Sin(frame * .1f), MathF.Cos(frame * .1f), 0);
            },
            IsGame: true
        ),
        new(
            "hints on the table",
            static play =>
            {
                ToTable(play);
                return static frame =>
                {
                    // Frame 0 counts too: 300 frames ask for hints at 0, 100 and 200.
                    if (frame % 100 == 0)
                        GameArchitecture.Interface.SendEvent(new KlondikeAskHintEvent());
                };
            },
            Warm: 300,
            IsGame: true
        ),
        new(
            "a deal every two seconds",
            static play =>
            {
                ToTable(play);
                return static frame =>
                {
                    // At 1/60 s a frame, 120 frames make the two seconds.
                    if (frame % 120 == 0)
                        GameArchitecture.Interface.SendEvent(new KlondikeAskNewDealEvent());
                };
            },
            Warm: 300,
            IsGame: true
        ),
        new(
            "cards that collect themselves",
            static play =>
            {
                ToTable(play);
                return static frame =>
                {
                    if (frame == 0)
                        Collect();
                };
            },
            Warm: 300,
            IsGame: true
        ),
    ];

    public static void ToHall(Play play)
    {
        GameArchitecture.Interface.GetModel<HallStorageModel>().privacyCheck.Value = true;
        GuideManager.Instance.SetGuideCompleteData(GuideConst.All);
        play.Until(static () => UIKit.IsOpen(UICfg.TruckSelectPanel));
        GameArchitecture.Interface.GetModel<TruckModel>().skipStory.Value = true;
        GameArchitecture.Interface.SendEvent(new Zanth.Common.Event.TruckEvent.TruckSelectCompleteEvent(truckId: 1, delayTime: 0));
        // CurTruck is tested first, so the panel's script is not asked for before there is a
        // truck.
        play.Until(static () =>
            TruckManager.InstanceZanth.CurTruck != null
            && TruckManager.InstanceZanth.GetTruckMainPanelScript()!.MayOpenLate(isGreeting: true)
        );
        // The guide hand animates for ever, which would keep the screen from resting.
        Zanth.Common.CommonGuideHandPanel.HideWeakGuide();
    }

    /// <summary>
    /// Both casts rely on the wait before them: they throw if the current procedure is of another
    /// type.
    /// </summary>
    static void ToTable(Play play)
    {
        ToHall(play);
        ((ProcedureTruckEnter)ProcedureManager.Instance.CurrentState!).RequestEnterGame(DealEntrance.HallPlay_NewDeal);
        play.Until(static () => UIKit.IsOpen(UICfg.GuideCardPanel));
        ((ProcedureGameEnter)ProcedureManager.Instance.CurrentState!).klondikeLogicalController!.klondikeGuideController.SkipGuide();
    }

    /// <summary>Turns all table cards face up, so that the game can collect them and win.</summary>
    static void Collect()
    {
        var piles = GameArchitecture.Interface.GetModel<GameModel>().mGameCardsData.cardsData;
        // The face-down cards go before the face-up ones, which keeps the pile's order: down [a,
        // b] and up [c] become up [a, b, c] and down [].
        foreach (var pile in Piles.Tables.Select(table => piles[table]))
        {
            foreach (var card in pile.downCards)
                card.faceUp = true;
            (pile.upCards, pile.downCards) = ([.. pile.downCards, .. pile.upCards], []);
        }
        GameArchitecture.Interface.SendEvent(new KlondikeRecoverGameEvent());
        GameArchitecture.Interface.SendEvent(new KlondikeStartAutoCollectionEvent());
    }
}
