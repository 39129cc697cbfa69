/*
 * Leaves a table for the start page or the hall, comes back, and checks that the cards are as they
 * were. Both tests start the game at level 31 and take a reference first, either the position's
 * text or the number of card objects. RunUntilTableIsReady has to come before the last checks, as
 * the return takes time.
 */
using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.TableInGame;

namespace Pelvane.Tests;

/// <summary>The start page and the hall clear the table, while the running game waits for the player.</summary>
public class AwayFromTableTests
{
    /// <summary>Quick play would take the queen, and then all the rest.</summary>
    const string QueenIsFree =
        "1: -Kd Qd; F1: Ac 2c 3c 4c 5c 6c 7c 8c 9c Tc Jc Qc Kc; F2: Ah 2h 3h 4h 5h 6h 7h 8h 9h Th Jh Qh Kh; F3: As 2s 3s 4s 5s 6s 7s 8s 9s Ts Js Qs Ks; F4: Ad 2d 3d 4d 5d 6d 7d 8d 9d Td Jd";

    [Theory]
    [InlineData(QueenIsFree, false), InlineData(QueenIsFree, true)]
    [InlineData(Position.AlmostWon, false), InlineData(Position.AlmostWon, true)]
    public void No_card_moves_when_a_setting_changes_elsewhere(string cards, bool isInHall)
    {
        using var game = Start(level: 31);
        game.Lay(cards);
        string before = CardGame.Text;
        if (isInHall)
            game.GoHome();
        else
            UIKit.OpenPanel(UICfg.HallPanel);
        game.Run(3);
        // The keys are copied first, so that ChangeSetState may write to the dictionary during the
        // loop. The run after each change gives an unwanted move time to show in the text.
        foreach (var setting in Model<UserModel>().userData.userSetData.Keys.Where(static one => one != SetType.Ad).ToArray())
        {
            UserDataController.instance.ChangeSetState(setting);
            game.Run(1);
        }
        Assert.Equal((before, false), (CardGame.Text, Shows("MainPanel")));

        game.Tap(isInHall ? "TruckMainPanel/enterGameBtn" : "HallPanel/btn_close");
        game.RunUntilTableIsReady();
        game.AssertAllIsWell();
    }

    [Fact]
    public void Whoever_turns_back_while_the_start_page_fades_in_finds_each_card_once()
    {
        using var game = Start(level: 31);
        int cards = CardsInSight();
        UIKit.OpenPanel(UICfg.HallPanel);
        // A tenth of a second leaves the fade unfinished, so Escape meets a table whose cards are
        // still there.
        game.Run(.1f);
        Assert.True(CardsInSight() > 0); // They go with the table.
        game.Escape();
        game.RunUntilTableIsReady();
        game.Run(1);
        Assert.Equal(cards, CardsInSight());
        game.AssertAllIsWell();

        // Counts card objects by name, so a card built again beside its old object would raise the
        // number.
        static int CardsInSight() =>
            Engine
                .Objects.FindAll<SortingGroup>()
                .Count(static group => group.Object.Name.StartsWith("GameCard_", StringComparison.Ordinal));
    }
}
