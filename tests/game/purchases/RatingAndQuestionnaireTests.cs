/*
 * Checks two side offers of the hall: the prompt to rate the game after a refit step, and the
 * questionnaire that pays wrenches. The first test asks CommonQuery directly with step counts set
 * by hand, while the others tap through the panels of a running game. They check that the offer
 * comes when due, holds up or frees the hall properly and leaves its mark in the models, so that
 * it is not made or paid again.
 */
using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.Shopper;

namespace Pelvane.Tests;

public class RatingAndQuestionnaireTests
{
    [Fact]
    public void The_prompt_is_due_after_30_steps_then_every_50_once_a_day_and_never_after_an_answer()
    {
        using var game = StartInHall();
        var model = Model<GameModel>();
        // Sets both step marks on each call, so the cases do not depend on one another. A
        // sinceShown of 0 stands for a prompt that has never been shown.
        bool IsDue(int sinceFirst, int sinceShown = 0)
        {
            model.firstStepOfThisVision = Steps - sinceFirst;
            model.lastShowCommentPanelRefitStep = sinceShown == 0 ? 0 : Steps - sinceShown;
            return CommonQuery.instance.CheckIfNeedPopRatePanel();
        }

        Assert.False(CommonQuery.instance.CheckIfNeedPopRatePanel());
        Assert.Equal(Steps, model.GetFirstStepOfThisVersion());
        // These are the edges: 29 steps are too few and 30 enough for the first prompt. After one
        // was shown, 49 steps are too few and 50 enough, however long ago the first step was.
        Assert.Equal([false, true, false, true], [IsDue(29), IsDue(30), IsDue(200, sinceShown: 49), IsDue(200, sinceShown: 50)]);
        Model<StatisticModel>().AddTodayCommentPanelPopCount();
        Assert.False(IsDue(200));
        // The daily count is reset so that the last refusal can only come from the completed
        // rating.
        Model<StatisticModel>().todayCommentPanelPopCount.Value = 0;
        model.SaveIsCompleteRate(true);
        Assert.False(IsDue(200));
    }

    [Theory]
    [InlineData("btn_0", false)]
    [InlineData("btn_1", true)]
    [InlineData("btn_2", true)]
    public void The_prompt_follows_a_refit_step_and_gives_the_hall_back(string answer, bool hasRated)
    {
        using var game = StartInHall();
        // Puts the first step a hundred steps before zero, so the prompt is due after a single
        // refit.
        Model<GameModel>().firstStepOfThisVision = -100;
        var ends = Listen<TruckRefitAniEffectEndEvent>();
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 500);
        game.Tap("refitBtn");
        game.Tap("TruckNewRefitPanel/btn_refit");
        // A story or a confirmation may come before the prompt, so the condition clears them away
        // while it waits.
        game.RunUntil(() =>
        {
            if (Shows("StoryPanel"))
                game.Escape();
            else if (CanTap("ConfirmButton"))
                game.Tap("ConfirmButton");
            return Shows("CommonCommentPanel");
        });
        // The end of the refit effect is held back while the prompt is open, and the hall's button
        // stays out of reach.
        Assert.Empty(ends);
        Assert.False(Shows("TruckMainPanel/enterGameBtn"));
        game.Tap($"CommonCommentPanel/{answer}");
        // This answer opens the feedback panel, and the end event has to wait until that is closed
        // as well.
        if (answer == "btn_1")
        {
            game.RunUntilReady("CommonFeedbackAndEmailPanel/btn_ok");
            Assert.Empty(ends);
            game.Escape();
        }
        game.Run(2);
        Assert.Single(ends);
        Assert.Equal(hasRated, Model<GameModel>().GetHasUserCompleteRate());
        // The step is recorded for each answer, even the one that does not count as rated, because
        // the wait for the next prompt starts from it.
        Assert.Equal(Steps, Model<GameModel>().GetLastShowCommentPanelRefitStep());
        if (Shows("TruckNewRefitPanel"))
            game.Escape();
        game.RunUntilHallIsBack();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_questionnaire_pays_once_even_if_the_game_is_killed_before_the_wrenches_fly(bool isKilled)
    {
        using var game = StartInHall();
        int start = Wrenches;
        game.Tap("btn_questionnaire");
        game.Tap("PopQuestionnairePanel/btn_ok");
        // Without a browser the questionnaire cannot open. The player gets a tip and no wrenches,
        // and the offer has to remain for the second try.
        game.RunUntilShown("CommonTipPanel");
        Assert.Equal(start, Wrenches); // No browser has opened.
        FeatureGame.InstallBrowser();
        game.Tap("PopQuestionnairePanel/btn_ok");
        // Only a few frames pass, so the kill comes before the wrenches fly. The reward must be
        // stored by then, not at the end of the animation.
        game.Frame(3);
        if (isKilled)
        {
            game.Kill();
            FeatureGame.InstallBrowser();
        }
        game.Tap("btn_questionnaire");
        game.Run(1);
        // A further tap must find neither the panel nor the wrench mark. The total is 10 above the
        // start with or without the kill, which rules out both a lost and a double reward.
        Assert.False(Shows("PopQuestionnairePanel") || Shows("widget_questionnaire/ctn_wrench"));
        Assert.True(Model<UserModel>().IsClickQuestionnaireJumpBackground);
        Assert.Equal(start + 10, Wrenches);
        Assert.Equal(Wrenches, ShownWrenches("TruckMainPanel"));
        game.AssertAllIsWell();
    }
}
