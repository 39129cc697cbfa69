/*
 * Plays through changing the options of steps that are already done, from the preview's list of
 * steps to the options panel and the payment. Choices are only tried at first: the price button
 * adds up those that differ from the stored records, and the records and the purse change together
 * once the wrenches have landed. Tests therefore compare Price, Wrenches and Stored at each stage.
 * Tap acts at once and leaves the wrenches in flight, whereas Press also waits for the animations.
 */
using static Pelvane.Tests.Career;
using static Pelvane.Tests.RefitGame;
using static Pelvane.Tests.ShellGame;

namespace Pelvane.Tests;

public sealed class ChoosingAgainTests : RefitPanelTests
{
    static (int Wheels, int Paint, int Height) Stored =>
        (Record(Wheels)!.selectIndex, Record(Paint)!.selectIndex, Record(Height)!.customValue);
    /// <summary>
    /// Null means that the button is hidden because nothing has to be paid, which is not the same
    /// as a price of 0.
    /// </summary>
    static string? Price => Shows(Options, "RestoreButton") ? Words(Options, "RestoreButton/price") : null;

    void OpenOptions(int step, int wrenches)
    {
        // All steps up to Height are done, so wheels, paint and height each have a record to
        // change. The height is set to 730 before the panels open, so that they read it as the
        // stored value.
        game.Begin(steps: Height, wrenches);
        Record(Height)!.customValue = 730;
        game.OpenList();
        game.Press(List, "btn_restore");
        game.Press(Preview, $"ctn_refitFirstContainer/step_{step}");
    }

    void SwitchTo(int step) => game.Press(Preview, $"ScrollViewSecondContainer/step_{step}");

    [Fact]
    public void Only_what_differs_is_charged_and_all_of_it_in_one_sum()
    {
        var tried = CardGame.Listen<TruckChoicePreviewEvent>();
        OpenOptions(Height, wrenches: 100);
        // Opening the options already previews the stored height, not a default one.
        Assert.Equal(730, tried.Single().tempChangeStepItemDic![Height].customValue);
        SwitchTo(Paint);
        Assert.Null(Price);

        // Options are numbered from 1 on screen and from 0 in the records. The price grows by 20
        // for paint, 10 for wheels and 30 for height, and loses the 20 again when paint returns to
        // its stored option.
        game.Press(Options, "option_2");
        Assert.Equal("20", Price);
        SwitchTo(Wheels);
        game.Press(Options, "option_3");
        Assert.Equal("30", Price);
        SwitchTo(Height);
        game.Press(Options, "slider");
        Assert.Equal("60", Price);
        SwitchTo(Paint);
        Assert.True(Shows(Options, "option_2/on"));
        game.Press(Options, "option_1");
        Assert.Equal(("40", 100, (0, 0, 730)), (Price, Wrenches, Stored));

        // The second press falls while the wrenches fly and must not pay again: 100 - 40 = 60. The
        // tapped slider stands at 500.
        game.Tap(Options, "RestoreButton");
        game.Press(Options, "RestoreButton");
        Assert.Equal((60, (2, 0, 500), 0), (Wrenches, Stored, Blocks));
        Assert.Equal("60", Words(Preview, "text_count"));
        Assert.True(Shows(Preview, "ctn_refitFirstContainer") && !UIKit.IsOpen(Options));
    }

    [Fact]
    public void Wrenches_that_cover_one_of_two_changes_buy_neither()
    {
        // Paint at 20 would be covered by 25, but paint and wheels together cost 30.
        OpenOptions(Paint, wrenches: 25);
        game.Press(Options, "option_2");
        SwitchTo(Wheels);
        game.Press(Options, "option_2");
        game.Press(Options, "RestoreButton");
        Assert.True(UIKit.IsOpen(Lack));
        Assert.Equal((25, (0, 0, 730)), (Wrenches, Stored));

        // The panels behind the notice stay open and only turn transparent, so the choices and
        // their price are still there after escape.
        static IEnumerable<float> Seen() =>
            ((string[])[Preview, Options]).Select(static panel => UIKit.GetPanel(panel)!.Object.Get<CanvasGroup>()!.Alpha);
        game.Run(1);
        Assert.Equal([0, 0], Seen());
        game.PressEscape();
        game.Run(1);
        Assert.Equal([1, 1], Seen());
        Assert.Equal("30", Price);
    }

    [Fact]
    public void Escape_goes_back_a_page_at_a_time_and_forgets_what_was_not_paid()
    {
        OpenOptions(Wheels, wrenches: 100);
        game.Press(Options, "option_2");
        var undone = CardGame.Listen<TruckRefreshViewEvent>();
        game.PressEscape();
        // Leaving the options takes back the tried wheels with a single event, so the paint page
        // opens without a price.
        Assert.Single(undone);
        game.Press(Preview, $"ctn_refitFirstContainer/step_{Paint}");
        Assert.Null(Price);

        game.PressEscape();
        // Wheels, paint and height are listed. Removal and horns are done too but have no options.
        Assert.Equal(3, Find(Preview, "ScrollViewFirstContainer/content").Children.Count(static step => step.Object.ActiveSelf));
        game.PressEscape();
        Assert.False(UIKit.IsOpen(Preview) || UIKit.IsOpen(Options));
        Assert.Equal((100, (0, 0, 730)), (Wrenches, Stored));
        Assert.False(UIKit.IsOpen(List));
        Assert.True(Hall.IsShowMainUI);
    }

    /// <summary>Chooses other wheels and lets the wrenches fly.</summary>
    void PayForWheels()
    {
        game.Begin(steps: Height, wrenches: 100);
        Hall.HideMainUI();
        ((TruckPreviewPanel)UIKit.OpenPanel(Preview, uiData: new TruckPreviewPanelData { truckId = 1 })).OnBtnRefitClick();
        game.Run(1);
        game.Press(Preview, $"ctn_refitFirstContainer/step_{Wheels}");
        game.Press(Options, "option_2");
        game.Tap(Options, "RestoreButton");
        // The price is taken on landing, so callers start with a payment under way and a full
        // purse.
        Assert.Equal(100, Wrenches);
    }

    /// <summary>It was meant for the options, which make way for the steps by themselves.</summary>
    [Theory]
    [InlineData("btn_close", false), InlineData("btn_return", false), InlineData("escape", false)]
    [InlineData("btn_return", true), InlineData("escape", true), InlineData("ctn_refitFirstContainer/step_3", true)]
    public void What_is_pressed_under_flying_wrenches_or_just_after_the_payment_leads_nowhere(string pressed, bool isPaid)
    {
        PayForWheels();
        // Stepping by single frames stops right after the options have closed, when a late press
        // would hit the steps beneath.
        while (isPaid && UIKit.IsOpen(Options))
            game.Run(1 / 60f);
        if (pressed == "escape")
            game.PressEscape();
        else
            game.Tap(Preview, pressed);
        game.Run(4);
        Assert.Equal((90, 1, 0), (Wrenches, Record(Wheels)!.selectIndex, Blocks));
        Assert.True(Shows(Preview, "ctn_refitFirstContainer") && !UIKit.IsOpen(Options));
    }

    [Fact]
    public void A_preview_that_is_closed_under_flying_wrenches_takes_none()
    {
        OpenOptions(Wheels, wrenches: 100);
        game.Press(Options, "option_2");
        game.Tap(Options, "RestoreButton");
        // Closing the preview must take the options with it and call off the payment.
        UIKit.ClosePanel(Preview);
        game.Run(3);
        Assert.Equal((false, 100, (0, 0, 730), 0), (UIKit.IsOpen(Options), Wrenches, Stored, Blocks));
    }

    [Fact]
    public void An_option_that_has_left_its_place_is_shown_as_the_first_at_no_charge()
    {
        // No option has this id, so the panel falls back to the first one. The player did not
        // choose that, and with an empty purse no price may appear.
        game.Begin(steps: Height, wrenches: 0);
        (Record(Wheels)!.selectIndex, Record(Wheels)!.chooseId) = (2, "gone");
        TruckMultiSelectOnePanel.OpenFor(new("", Wheels, 1, isInPreview: true));
        Assert.True(Shows(Options, "option_1/on"));
        Assert.Null(Price);
    }
}
