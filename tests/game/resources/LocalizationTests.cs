/*
 * Checks how the game picks its language and how texts on the screen follow a change. Each world
 * gets a device with a given language and a shipped bundle of small JSON tables, so the outcome
 * depends on the stored preference, the device and the tables alone. The tests then ask
 * Localization_Zanth directly, or watch labels that hold a key and are refreshed by an event.
 */
namespace Pelvane.Tests;

public class LocalizationTests
{
    sealed class Machine(string language) : DesktopDevice
    {
        public override string Language => language;
    }

    static GameWorld World(string device = "en")
    {
        var world = new GameWorld(o => o with { Device = new Machine(device) });
        // French is left out and Turkish is cut off on purpose: the theory below needs one table
        // that is missing and one that cannot be parsed.
        world.Ship(
            "language.ab",
            ("language/en", """{"common_ok":"OK","12":"twelve"}"""),
            ("language/de", """{"common_ok":"Gut"}"""),
            ("language/zh_tw", """{"common_ok":"好"}"""),
            ("language/tr", "{broken")
        );
        world.ShipManifest(("language.ab", []));
        return world;
    }

    /// <summary>
    /// A region is dropped (de-AT gives de), but a longer word is not cut down to a known one (des
    /// gives en). A stored number beats the device: LanguageNew2 gives de on a Dutch machine. A
    /// number out of range or none at all is ignored, and the device decides again.
    /// </summary>
    [Theory]
    [InlineData("de-AT", "", LanguageType_Zanth.de, "Gut")]
    [InlineData("zh-CN", "", LanguageType_Zanth.zh_tw, "好")]
    [InlineData("nl", "", LanguageType_Zanth.en, "OK")]
    [InlineData("des", "", LanguageType_Zanth.en, "OK")]
    [InlineData("nl", "LanguageNew2", LanguageType_Zanth.de, "Gut")]
    [InlineData("de", "LanguageNew0", LanguageType_Zanth.en, "OK")]
    [InlineData("de", "LanguageNew99", LanguageType_Zanth.de, "Gut")]
    [InlineData("de", "LanguageNew", LanguageType_Zanth.de, "Gut")]
    [InlineData("fr", "", LanguageType_Zanth.fr, "common_ok")] // its file is missing
    [InlineData("tr", "", LanguageType_Zanth.tr, "common_ok")] // its file is broken
    public void The_choice_decides_then_the_machine_then_English(string device, string stored, LanguageType_Zanth language, string ok)
    {
        using var world = World(device);
        // Must be stored before the first question about the language below.
        if (stored != "")
            Engine.Preferences.Set("LanguageNew", stored);
        Assert.Equal(language, Localization_Zanth.GetCurrentLangageType_Zanth());
        Assert.Equal(ok, Localization_Zanth.GetString_Zanth("common_ok"));
        // Finding the language does not write it down, so an unset or useless preference stays as
        // it was.
        Assert.Equal(stored, Engine.Preferences.GetText("LanguageNew"));
    }

    [Fact]
    public void A_start_that_fails_can_say_so_in_every_language()
    {
        var languages = LanguageTable.All;
        string[] said = [.. languages.Select(static language => StartTexts.Format(language, "running", "/home/june"))];
        Assert.Equal(languages.Count, said.Distinct().Count());
        Assert.All(said, static words => Assert.Contains("/home/june", words));
    }

    [Fact]
    public void Texts_follow_a_switch_once_it_is_told()
    {
        using var world = World();
        var label = TestWorld.Canvas().Add<LocalizationText_Zanth>();
        label.ChangeKey_Zanth("common_ok");
        var written = TestWorld.Canvas().Add<LocalizationText_Zanth>();
        // This label gets a text but no key, so the language event below must leave it alone.
        written.Value = "Mia";
        // The number 12 is looked up as the key "12", and an unknown key comes back as its own
        // text.
        Assert.Equal(
            ("OK", "twelve", "nowhere"),
            (label.Value, Localization_Zanth.GetString_Zanth(12), Localization_Zanth.GetString_Zanth("nowhere"))
        );

        Localization_Zanth.SwitchLanguage_Zanth(LanguageType_Zanth.zh_tw);
        // The switch takes effect at once for new texts, while the label keeps its old one until
        // the event is sent.
        Assert.Equal(("OK", "zh-TW"), (label.Value, Text.DefaultLanguage));
        GameArchitecture.Interface.SendEvent<LocalizationSwitchLanguageEvent>();
        Assert.Equal(("好", "Mia"), (label.Value, written.Value));

        label.LanguageTypeZanth = LanguageType_Zanth.de; // It switches the whole game at the next update.
        label.UpdateText_Zanth();
        written.ChangeKey_Zanth("common_ok");
        Assert.Equal(("Gut", "Gut"), (label.Value, written.Value));
        Localization_Zanth.SwitchLanguage_Zanth(LanguageType_Zanth.zh_tw);

        // The device says "en", so Chinese after the restart can only come from the stored choice.
        world.Restart();
        Assert.Equal("好", Localization_Zanth.GetString_Zanth("common_ok"));
    }
}
