using Tovak.Framework.Audio;
using Zanth.Common;
using Zanth.ResLoad;

namespace Zanth;

// This part animates the solution's cards. After each move, every card whose position has changed moves to its new one.

partial class GameSolution
{
    const float openCardTime = .2f,
        MoveTime = .3f,
        DealTime = .2f,
        DealStep = .025f,
        DealPause = .04f;
    const float DownStep = .2f,
        UpStep = .46f;

    /// <summary>The number of top cards that are drawn of a stack, and of the fanned-out waste. Deeper cards are hidden.</summary>
    const int VisibleCards = 3,
        VisibleWasteCards = 4;

    static readonly Vector3 swell = new(.15f),
        lean = new(0, 0, 3);

    readonly record struct Slot(Vector3 Place, bool IsUp);

    readonly Dictionary<char, GameCard> Cards = [];
    readonly Dictionary<char, Slot> slots = [];
    readonly List<PlaceholderCard_Zanth> placeholders = [];
    Transform? animationLayer;

    /// <summary>The parent of moving cards, which is drawn above all piles.</summary>
    Transform AnimationLayer
    {
        get
        {
            if (animationLayer != null)
                return animationLayer;
            var group = new SceneObject(nameof(AnimationLayer), Transform) { Layer = Object.Layer }.Add<SortingGroup>();
            group.SortingLayer = "Card";
            group.Order = 100;
            return animationLayer = group.Transform;
        }
    }

    void ShowPlaces()
    {
        foreach (var pile in Piles.All)
        {
            if (pile == PilesType.Waste)
                continue;
            var place = ResLoad_Zanth
                .InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(
                    "common/game/prefab/GameSolutionPlaceHolder.prefab",
                    AssetBundleRes.CommonAb
                )!
                .Instantiate(Transform)
                .Get<PlaceholderCard_Zanth>()!;
            place.CurTypeZanth =
                pile.IsFoundation() ? PlaceholderType.Ace_Zanth
                : pile == PilesType.Stock ? PlaceholderType.Update_Zanth
                : PlaceholderType.None_Zanth;
            place.Transform.LocalPosition = PilePosition(pile) with { Z = 1 };
            placeholders.Add(place);
        }
    }

    static Vector3 PilePosition(PilesType pile) => GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(pile, 0, 0);

    /// <param name="index">The card's index from the bottom of the pile.</param>
    static Vector3 PlaceOf(PilesType type, SolutionTable.Pile pile, int index) =>
        type switch
        {
            PilesType.Waste => GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(type, 0, pile.Count, index),
            _ when type.IsTable() => PilePosition(type)
                - new Vector3(0, DownStep * Math.Min(index, pile.Down.Count) + UpStep * Math.Max(0, index - pile.Down.Count), 0),
            _ => PilePosition(type),
        } with
        {
            Z = 0,
        };

    // ---- the deal ----

    /// <summary>Creates all cards face down on the stock.</summary>
    void LayStock()
    {
        var place = PilePosition(PilesType.Stock) with { Z = 0 };
        int dealt = curLevelId.Length - table[PilesType.Stock].Count;
        for (int i = 0; i < curLevelId.Length; i++)
        {
            var view = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(GameCard.CardTemplate)!.Instantiate(Transform);
            view.Name = "SolutionCard_" + curLevelId[i];
            view.Transform.LocalPosition = place;
            view.Transform.LocalScale = GameCard.Scale;
            var card = new GameCard(new(curLevelId[i].ToString()) { faceUp = false }, view);
            card.SetColliderEnable(false);
            card.SetSortingGroupIndex(curLevelId.Length - i);
            card.IsHidden = i < dealt || i >= dealt + VisibleCards;
            Cards[curLevelId[i]] = card;
            slots[curLevelId[i]] = new(place, IsUp: false);
        }
    }

    IEnumerator Deal()
    {
        AudioKit.PlaySound(AudioRes.GAME_DEAL);
        foreach (var type in Piles.Tables)
        {
            var pile = table[type];
            for (int i = 0; i < pile.Count; i++)
            {
                bool isUp = i == pile.Down.Count;
                char id = isUp ? pile.Up[0] : pile.Down[i];
                Cards[id].IsHidden = false;
                float seconds = (DealTime + DealStep * i) * timeScale;
                MoveToSlot(id, new(PlaceOf(type, pile, i), isUp), i, seconds, Ease.InSine, turnDelaySeconds: seconds);
            }
            yield return Wait.Seconds(DealPause * timeScale);
        }
    }

    // ---- moves ----

    void AnimateMove(SolutionCommand command)
    {
        foreach (var type in Piles.All)
        {
            var pile = table[type];
            int hidden = type.IsTable() ? 0 : pile.Count - (type == PilesType.Waste ? VisibleWasteCards : VisibleCards);
            for (int i = 0; i < pile.Count; i++)
            {
                bool isUp = i >= pile.Down.Count,
                    isCarried = command.From != SolutionPilesType.S && (PilesType)command.To == type && i >= pile.Count - command.Count;
                char id = isUp ? pile.Up[i - pile.Down.Count] : pile.Down[i];
                var seat = new Slot(PlaceOf(type, pile, i), isUp);
                Cards[id].IsHidden = i < hidden;
                if (slots[id] == seat)
                    continue;
                MoveToSlot(id, seat, i, (isCarried ? MoveTime : openCardTime) * timeScale, isCarried ? Ease.InOutQuad : Ease.OutQuad);
                if (isCarried)
                    Swing(Cards[id].Transform, seat.Place);
            }
        }
    }

    void MoveToSlot(char id, Slot seat, int order, float seconds, Ease ease, float turnDelaySeconds = 0)
    {
        var card = Cards[id];
        var view = card.Transform;
        bool turns = slots[id].IsUp != seat.IsUp;
        slots[id] = seat;
        card.SetSortingGroupIndex(order);
        Engine.Tweens.Kill(view);
        view.LocalScale = GameCard.Scale;
        view.LocalRotation = Quaternion.Identity;
        if (turns)
            card.Turn(seat.IsUp, openCardTime * timeScale, turnDelaySeconds);
        card.IsLifted = true;
        view.SetParent(AnimationLayer);
        view.LocalMoveTo(seat.Place, seconds)
            .Ease(ease)
            .OnComplete(() =>
            {
                card.IsLifted = false;
                view.SetParent(Transform);
            });
    }

    /// <summary>Makes a moving card swell and tilt a little.</summary>
    void Swing(Transform view, Vector3 to)
    {
        view.PunchScale(swell, MoveTime * timeScale);
        view.PunchRotation(to.X > view.LocalPosition.X ? lean : -lean, MoveTime * timeScale);
    }
}
