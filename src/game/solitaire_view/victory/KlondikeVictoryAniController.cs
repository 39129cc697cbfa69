/*
 * Runs one victory animation from the won deal to the cleared table. PlayVictoryAni takes the next
 * data, gathers the cards, lets DoAnim create and start the object for the data's type, and
 * announces the start by an event. StopAnim undoes this and announces the end. The field anim
 * holds the animation in between and is null when none is running, so FollowWindow then does
 * nothing.
 */
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>Plays the victory animation after a won deal. Ending the animation also clears the table.</summary>
public sealed class KlondikeVictoryAniController(KlondikeLogicalController logicalController) : ICanSendEvent
{
    ICardCongratulationAnim? anim;

    /// <returns>The animation's data; null when its file is missing or not all cards lie on the foundations.</returns>
    public GameVictoryAniData? PlayVictoryAni()
    {
        var data = GameVictoryAniFunc.instance.GetOneAnimData();
        // Reversing each pile puts its king first, the order that the animations expect.
        // FourCircleAnim works out a card's wheel from its index, so the piles must stay in
        // unbroken runs.
        GameCard[] cards =
        [
            .. Piles.Foundations.SelectMany(pile =>
                logicalController.klondikePileController.GetPileData(pile).upCards.AsEnumerable().Reverse()
            ),
        ];
        // The number has left the saved queue by now, so returning null here uses it up as well.
        if (data == null || cards.Length < Piles.Foundations.Count * GameCardFunc.CardsOfSuit)
            return null;
        DoAnim(cards, data);
        AudioKit.PlaySound(AudioRes.CARDS_CONGRATULATION);
        this.SendEvent(new KlondikeVictoryAniStateChangeEvent(start: true));
        return data;
    }

    public void EndVictoryAni()
    {
        StopAnim();
        GameAdController.Instance.ShowInterstitialAd(ENUM_AD_LOCATION_Zanth.WinInterstitial);
    }

    void DoAnim(GameCard[] cards, GameVictoryAniData data)
    {
        anim = CreateAnimation(data.animType);
        anim.DoAnim(data, GameInstance.Instance, logicalController.klondikeCardController.AniRootTrans, cards);
    }

    /// <summary>Stops the animation. The cards return to their pool first, or they would be destroyed with their containers.</summary>
    internal void StopAnim()
    {
        logicalController.klondikeObjController.ClearAllCard();
        // Just this call depends on a running animation; the clearing, the sound stop and the end
        // event happen in any case.
        anim?.StopAnim();
        AudioKit.StopSound(AudioRes.CARDS_CONGRATULATION);
        anim = null;
        this.SendEvent(new KlondikeVictoryAniStateChangeEvent(start: false));
    }

    internal void FollowWindow() => anim?.FitScreen();

    /// <summary>
    /// PathAnim has no arm of its own and falls to the default, together with any value outside the
    /// enum.
    /// </summary>
    static ICardCongratulationAnim CreateAnimation(GameVictoryAniType type) =>
        type switch
        {
            GameVictoryAniType.SpiralAnim => new SpiralAnim(),
            GameVictoryAniType.GroupLoopAnim => new GroupLoopAnim(),
            GameVictoryAniType.GroupSwingAnim => new GroupSwingAnim(),
            GameVictoryAniType.RandomExplosionAnim => new ExplosionAnim(),
            GameVictoryAniType.DropDownAnim => new DropDownAnim(),
            GameVictoryAniType.FourCircleAnim => new FourCircleAnim(),
            GameVictoryAniType.RotateCrossAnim => new RotateCrossAnim(),
            GameVictoryAniType.RotateEightAnim => new RotateEightAnim(),
            GameVictoryAniType.KaleidoscopeAnim => new KaleidoscopeAnim(),
            GameVictoryAniType.MeteorAnim => new MeteorAnim(),
            GameVictoryAniType.FountainAnim => new FountainAnim(),
            GameVictoryAniType.VerticalZipperAnim => new VerticalZipperAnim(),
            GameVictoryAniType.HelixAnim => new HelixAnim(),
            _ => new PathAnim(),
        };
}
