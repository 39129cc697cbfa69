/*
 * Uses the wand on three-card positions and follows the last card's scale, which must first stay
 * normal, then at least double, and finally leave the card at rest.
 */
namespace Pelvane.Tests;

public sealed class WandCelebrationTests : IDisposable
{
    readonly TableGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("1: -Kc Ac; 2: Kh", "Kc")] // The wand bares the last face-down card.
    [InlineData("1: -Ac Kc; 2: Kh", "Ac")] // The wand fetches it.
    public void The_last_card_is_celebrated_when_it_turns_and_comes_to_rest(string piles, string last)
    {
        CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = false;
        game.Lay(piles);
        GameDataController.instance.UseMagicWand(MoveType.MagicWand);
        var card = game.Card(last);
        game.Run(.9f);
        Assert.Equal(GameCard.CardDefaultScale, card.Transform.LocalScale);

        // The peak may fall in any frame, so the largest scale is kept.
        float largest = 0;
        for (int frame = 0; frame < 180; frame++)
        {
            game.Frame();
            largest = Math.Max(largest, card.Transform.LocalScale.X);
        }
        Assert.True(largest >= 2 * GameCard.CardDefaultScale.X, $"The card grew only to {largest}.");
        // The position holds only three cards, so this is the one complaint to expect.
        Assert.Equal("3 cards", game.WhatIsWrong());
        Assert.Equal(0, card.SortingOrder);
    }
}
