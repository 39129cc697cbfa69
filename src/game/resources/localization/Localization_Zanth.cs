using System.Text.RegularExpressions;
using AssetBundles.Runtime.ResLoad;
using Newtonsoft.Json;
using Zanth.Utils;

namespace Zanth.Localization;

/// <summary>
/// The texts of the present language by their keys. The player's choice decides, else the machine's language, else English. Whoever
/// switches tells the others with <see cref="HostGameFramework.Runtime.LocalizationSwitchLanguageEvent"/>.
/// </summary>
public static partial class Localization_Zanth
{
    const string ConfigPath_Zanth = "language/{0}.json",
        Choice = "LanguageNew";

    sealed class Table
    {
        public LanguageType_Zanth Language = LanguageType_Zanth.unKown;
        public Dictionary<string, string> Texts = [];
        public bool IsLoaded;
    }

    static readonly PerRun<Table> table = new(static () => new());

    /// <summary>As it stands; nothing is decided by asking.</summary>
    public static LanguageType_Zanth LanTypeZanth => table.Value.Language;

    public static LanguageType_Zanth GetCurrentLangageType_Zanth()
    {
        if (LanTypeZanth == LanguageType_Zanth.unKown)
            reloadLocalData_Zanth();
        return LanTypeZanth;
    }

    /// <summary>The key itself when the language has no such text.</summary>
    public static string GetString_Zanth(string key)
    {
        if (!table.Value.IsLoaded)
            reloadLocalData_Zanth();
        return table.Value.Texts.GetValueOrDefault(key, key);
    }

    /// <summary>The text of a key, with these values in the places of its {0}, {1} and so on.</summary>
    public static string Format(string key, params ReadOnlySpan<object?> values) => string.Format(GetString_Zanth(key), values);

    public static string GetString_Zanth(int id) => GetString_Zanth(id.ToString());

    /// <summary>The first key with this text; "" without one.</summary>
    public static string GetKeyByContent_Zanth(string content) => table.Value.Texts.FirstOrDefault(text => text.Value == content).Key ?? "";

    /// <summary>Remembers the choice. Texts that are shown change with the event, which is the caller's to send.</summary>
    public static void SwitchLanguage_Zanth(LanguageType_Zanth language)
    {
        SetLocalLanguageType_Zanth(language);
        Load();
    }

    public static void SetLocalLanguageType_Zanth(LanguageType_Zanth language)
    {
        Use(language);
        GameStorageTool.SaveString(Choice, $"{Choice}{(int)language}");
    }

    /// <summary>Decides the language again and reads its texts.</summary>
    public static void reloadLocalData_Zanth()
    {
        Use(Chosen() ?? OfDevice());
        Load();
    }

    static void Use(LanguageType_Zanth language)
    {
        table.Value.Language = language;
        Text.DefaultLanguage = CodeOf(language);
    }

    /// <summary>As fonts know it.</summary>
    public static string CodeOf(LanguageType_Zanth language) => language == LanguageType_Zanth.zh_tw ? "zh-TW" : $"{language}";

    [GeneratedRegex("[^0-9]+")]
    private static partial Regex NoDigits();

    /// <summary>Null when nothing, or no language of the game, is stored.</summary>
    static LanguageType_Zanth? Chosen() =>
        int.TryParse(NoDigits().Replace(GameStorageTool.LoadString(Choice, ""), ""), out int number)
        && Enum.IsDefined((LanguageType_Zanth)number)
            ? (LanguageType_Zanth)number
            : null;

    /// <summary>There is one Chinese for all.</summary>
    static LanguageType_Zanth OfDevice() =>
        Engine.Device.Language.Split('-')[0] switch
        {
            "zh" => LanguageType_Zanth.zh_tw,
            var code when Enum.TryParse(code, out LanguageType_Zanth known) && known >= LanguageType_Zanth.en && Enum.IsDefined(known) =>
                known,
            _ => LanguageType_Zanth.en,
        };

    /// <summary>Without the file, the texts of before stay, and the next question tries again. A broken one is not tried twice.</summary>
    static void Load()
    {
        var now = table.Value;
        now.IsLoaded = false;
        if (ResourcesLoad.GetAsset<TextAsset>(string.Format(ConfigPath_Zanth, now.Language), AssetBundleRes.LanguageAb) is not { } file)
            return;
        now.IsLoaded = true;
        try
        {
            now.Texts = JsonUtils_Zanth.FormJson_Zanth<Dictionary<string, string>>(file.Text);
        }
        catch (JsonException e)
        {
            Log.Error($"Texts of the language {now.Language}", e);
        }
    }
}
