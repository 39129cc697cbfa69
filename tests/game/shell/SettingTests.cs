/*
 * Checks that the settings and language panels, the stored settings and the systems they control
 * agree with each other. Most steps tap an item by its path and then compare Stored, which reads
 * the user data, with Shown, which reads the switch on the open panel. Sound is also compared with
 * AudioKit and picture quality with Engine.Quality, to show that a change acts without a further
 * step.
 */
namespace Pelvane.Tests;

public sealed class SettingTests : IDisposable
{
    const string Panel = UICfg.MainSettingPanel;

    readonly ShellGame game = new();

    public void Dispose() => game.Dispose();

    static bool Stored(SetType setting) => CardGame.Model<UserModel>().userData.userSetData[setting];

    /// <summary>
    /// Finds the item by the number of its setting, so the panel has to be open. It tells what the
    /// switch displays, which need not equal the stored value.
    /// </summary>
    static bool Shown(SetType setting) => ShellGame.Find(Panel, $"MainSettingItem_{(int)setting}").Object.Get<SettingItem>()!.toggle!.IsOn;

    [Fact]
    public void A_switch_counts_at_once_and_shows_what_is_stored()
    {
        game.Open<MainSettingPanel>(Panel);
        foreach (var setting in new[] { SetType.Sound, SetType.Music, SetType.RightHand, SetType.QuickPlay })
        {
            bool before = Stored(setting);
            game.Tap(Panel, $"MainSettingItem_{(int)setting}/Toggle");
            // The switch for the right hand displays the opposite of what is stored: if false was
            // stored, a tap stores true and the switch shows off. The setting is part of the tuple
            // so that a failure names it.
            Assert.Equal((setting, !before, setting == SetType.RightHand ? before : !before), (setting, Stored(setting), Shown(setting)));
        }
        Assert.False(AudioKit.Settings.IsSoundOn.Value || AudioKit.Settings.IsMusicOn.Value);
    }

    [Fact]
    public void Another_volume_switches_on_what_was_off_and_a_look_at_the_volume_does_not()
    {
        var audio = AudioKit.Settings;
        audio.SoundVolume.Value = .25f;
        game.Open<MainSettingPanel>(Panel);
        game.Tap(Panel, "MainSettingItem_2/Toggle");
        UIKit.ClosePanel(Panel);
        // Opening the panel puts the slider at the stored .25. That must not pass for a move by
        // the player, which would switch the sound on.
        game.Open<MainSettingPanel>(Panel);
        Assert.False(audio.IsSoundOn.Value);

        game.Tap(Panel, "MainSettingItem_2/slider"); // A tap in the middle.
        Assert.Equal(
            (.5f, true, true, true),
            (audio.SoundVolume.Value, audio.IsSoundOn.Value, Stored(SetType.Sound), Shown(SetType.Sound))
        );
        // A second tap at the same place changes no volume and must leave the sound on.
        game.Tap(Panel, "MainSettingItem_2/slider");
        Assert.True(audio.IsSoundOn.Value);
    }

    [Fact]
    public void A_volume_that_is_turned_down_to_nothing_switches_off_and_the_switch_brings_it_back()
    {
        var audio = AudioKit.Settings;
        game.Open<MainSettingPanel>(Panel);
        var slider = ShellGame.Find(Panel, "MainSettingItem_2/slider").Object.Get<Slider>()!;
        slider.Value = 0;
        Assert.Equal((0, false, false), (audio.SoundVolume.Value, audio.IsSoundOn.Value, Shown(SetType.Sound)));
        // Switching on at volume 0 would still be silent, so the switch must also bring back a
        // volume above 0.
        game.Tap(Panel, "MainSettingItem_2/Toggle");
        Assert.Equal((true, true), (audio.SoundVolume.Value > 0, audio.IsSoundOn.Value));
    }

    /// <summary>
    /// At full volume the knob stands at the end of its track. The grip is 5 units inside its outer
    /// edge, and the drag goes 100 to the left. A knob that was missed would leave the volume at 1,
    /// above the range; one that jumped too far would fall below .5.
    /// </summary>
    [Fact]
    public void The_knob_of_a_volume_can_be_held_at_its_outer_edge()
    {
        var volume = AudioKit.Settings.SoundVolume;
        volume.Value = 1;
        game.Open<MainSettingPanel>(Panel);
        var knob = ShellGame.Find(Panel, "MainSettingItem_2/slider/knob");
        var edge = knob.ToWorldPoint(new(knob.Area.Max.X - 5, knob.Area.Centre.Y, 0)).AsVector2();
        new Hand(game.Frame).Drag(edge, edge - new Vector2(100, 0));
        Assert.InRange(volume.Value, .5f, .9f);
    }

    [Fact]
    public void The_list_stands_where_it_was_after_a_look_at_the_record()
    {
        // Fetches the panel anew at each call, because it is closed and opened again before the
        // check.
        static float Place() => UIKit.GetPanel(Panel)!.Object.GetInChildren<ScrollView>()!.ScrollFraction.Y;
        var panel = game.Open<MainSettingPanel>(Panel);
        panel.Object.GetInChildren<ScrollView>()!.ScrollFraction = new(0, .2f);
        panel.OnStatisticsBtnClick();
        // Without this check the test would also pass if the settings had stayed open and never
        // had to restore their place.
        Assert.False(UIKit.IsOpen(Panel));
        ((MainStatisticsPanel)UIKit.GetPanel(UICfg.MainStatisticsPanel)!).OnClickClose();
        game.Run(1);
        Assert.Equal(.2f, Place(), .01f);
    }

    [Fact]
    public void What_a_picture_may_cost_is_asked_in_the_hall_and_acts_at_once()
    {
        game.Open<MainSettingPanel>(Panel);
        Assert.Equal((false, false), (ShellGame.Shows(Panel, "MainSettingItem_15"), ShellGame.Shows(Panel, "MainSettingItem_19")));
        UIKit.ClosePanel(Panel);

        Engine.Scenes.LoadNow(SceneRes.Truck);
        // Sets the picture up first, so that there are values to compare with. Afterwards the two
        // clicks alone must change them, with no second call.
        GameQuality.InstanceZanth.Set3DRender();
        var (samples, scale) = (Engine.Quality.Samples, Engine.Quality.RenderScale);
        var panel = game.Open<MainSettingPanel>(Panel);
        Assert.Equal((true, true), (ShellGame.Shows(Panel, "MainSettingItem_15"), ShellGame.Shows(Panel, "MainSettingItem_19")));
        panel.OnClickSetItem(SetType.AntiAliasing);
        panel.OnClickSetItem(SetType.RenderQuality);
        Assert.NotEqual(samples, Engine.Quality.Samples);
        Assert.NotEqual(scale, Engine.Quality.RenderScale);
    }

    [Fact]
    public void Another_rule_can_be_dealt_now_where_there_is_a_table()
    {
        game.NewDeal(GameMode.PushMap);
        // Listening starts after the first deal, so the list counts just those that follow.
        var deals = CardGame.Listen<KlondikeDealCardsEventArgs>();
        game.Open<MainSettingPanel>(Panel);
        // The rule starts off, and each tap turns it over. These two taps happen without the main
        // panel: they ask nothing and leave the rule off. With the main panel open, a tap that
        // sets a rule other than that of the running deal brings the question, and a tap back to
        // it does not.
        game.Tap(Panel, "MainSettingItem_3/Toggle");
        Assert.False(UIKit.IsOpen(UICfg.MainDrawThreeTipPanel));
        game.Tap(Panel, "MainSettingItem_3/Toggle");
        UIKit.ClosePanel(Panel);
        game.Open<MainPanel>(UICfg.MainPanel);
        game.Open<MainSettingPanel>(Panel);
        game.Tap(Panel, "MainSettingItem_3/Toggle");
        UIKit.ClosePanel(UICfg.MainDrawThreeTipPanel);
        game.Tap(Panel, "MainSettingItem_3/Toggle");
        Assert.False(UIKit.IsOpen(UICfg.MainDrawThreeTipPanel)); // The running deal has that rule.
        game.Tap(Panel, "MainSettingItem_3/Toggle");
        game.Tap(UICfg.MainDrawThreeTipPanel, "btn_deal");
        // Five taps and two questions lead to one deal, the one that was accepted, and it uses the
        // new rule.
        Assert.Single(deals);
        Assert.True(CardGame.Game.isDraw3);
        Assert.False(UIKit.IsOpen(Panel) || UIKit.IsOpen(UICfg.MainDrawThreeTipPanel));
    }

    [Theory]
    [InlineData("btn_ok", LanguageType_Zanth.ja)]
    [InlineData("close", LanguageType_Zanth.en)]
    public void A_language_counts_when_the_player_says_so(string end, LanguageType_Zanth expected)
    {
        // Set before the listening starts, so that this switch is not counted among the events.
        Localization_Zanth.SwitchLanguage_Zanth(LanguageType_Zanth.en);
        var told = CardGame.Listen<LocalizationSwitchLanguageEvent>();
        game.Open<CommonLanguagePanel>(UICfg.CommonLanguagePanel);
        var items = UIKit.GetPanel(UICfg.CommonLanguagePanel)!.Object.GetAllInChildren<LanguageItem>();
        Assert.Equal("English", Assert.Single(items, static item => item.toggle.IsOn).text_language.Value);
        // The new name gives Tap a path that leads to this one item.
        items.Single(static item => item.text_language.Value == "日本語").Object.Name = "japanese";
        game.Tap(UICfg.CommonLanguagePanel, "japanese");
        game.Tap(UICfg.CommonLanguagePanel, end);
        // Choosing an item is not enough: after close the language is still English and nobody was
        // told, while btn_ok switches it with exactly one event.
        Assert.Equal((expected, expected == LanguageType_Zanth.en ? 0 : 1), (Localization_Zanth.GetCurrentLangageType_Zanth(), told.Count));
    }
}
