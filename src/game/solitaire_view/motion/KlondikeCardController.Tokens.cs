namespace Zanth;

// This part plays the sound and collects the gem when a card reaches a foundation.

partial class KlondikeCardController
{
    const int SoundCount = 9;

    int mSoundIndex;

    /// <summary>Toggles with each card of auto-collect, so that only every second card plays a sound.</summary>
    bool skipsSound;

    /// <summary>Plays the next note of a rising scale. The last king has a sound of its own.</summary>
    void PlayCollectSound(GameCard card, ViewMoveCardData move)
    {
        if (card.GetCardData().numValue == (int)CardValue.King && move.targetPile == PilesType.Foundation4)
        {
            Play(SoundCount);
            return;
        }
        if (move.forAutoCollect)
        {
            skipsSound = !skipsSound;
            if (!skipsSound)
                return;
        }
        Play(mSoundIndex);
        mSoundIndex = (mSoundIndex + 1) % SoundCount;

        static void Play(int index) => AudioKit.PlaySound(collectSounds[index]);
    }

    static readonly string[] collectSounds =
    [
        .. Enumerable.Range(0, SoundCount + 1).Select(static index => string.Format(AudioRes.GAME_RECOVER, index)),
    ];

    /// <summary>Collects the gem of a card that goes to a foundation, unless the move has already done so.</summary>
    /// <returns>Whether the gem's animation is to play.</returns>
    public bool CollectToken(PilesType targetPile, CardData cardData)
    {
        if (!targetPile.IsFoundation() || !GameDataDealController.instance.AllCardData.TryGetValue(cardData.cardId, out var record))
            return false;
        GameDataController.instance.CollectToken(record);
        if (!record.NeedPlayCollectTokenAnimation)
            return false;
        record.NeedPlayCollectTokenAnimation = false;
        cardData.token = record.token;
        Game.SaveGameData();
        return true;
    }

    /// <summary>Flies the card's gem to the gem counter. Without a counter the gem just disappears.</summary>
    /// <param name="tokenCount">The deal's gem count, including this gem.</param>
    void CollectTokenAnim(bool haveToken, GameCard gameCard, int tokenCount)
    {
        if (!haveToken)
            return;
        var from = gameCard.Token.Transform.Position;
        gameCard.RefreshToken();
        if (Camera.Main is not { } eye || UIKit.GetPanel(UICfg.MainPanel)?.Object.GetInChildren<MainPanelGem>() is not { } counter)
            return;
        var start = eye.ToScreen(from) with { Z = 0 };
        counter.Show(tokenCount - 1);
        this.SendEvent(
            new PropFlyEvent(
                new()
                {
                    Id = GamePropId.Gem,
                    IsOn = !KlondikeDelayController.IsCovered,
                    UseStartScalePop = true,
                    StartScale = 1 / 3f,
                    EndScale = .5f,
                    Start = start,
                    Pos1 = start + new Vector3(-20, -200, 0),
                    Pos2 = start + new Vector3(20, -400, 0),
                    End = counter.gemTarget.Position,
                    endObjTrans = counter.gemIcon,
                    FirstPropToTargetCallback = () => counter.SetGemCount(tokenCount),
                }
            )
        );
    }
}
