using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Zanth.Localization;

/// <summary>
/// Looks up localized strings by key. The language is the player's choice, else the system's, else English. Code that switches it must send
/// <see cref="HostGameFramework.Runtime.LocalizationSwitchLanguageEvent"/>.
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

    /// <summary>The current language. It is unKown until a language has been chosen or a text loaded.</summary>
    public static LanguageType_Zanth LanTypeZanth => table.Value.Language;

    public static LanguageType_Zanth GetCurrentLangageType_Zanth()
    {
        if (LanTypeZanth == LanguageType_Zanth.unKown)
            reloadLocalData_Zanth();
        return LanTypeZanth;
    }

    /// <summary>Returns the localized string, or the key itself when the language lacks it.</summary>
    public static string GetString_Zanth(string key)
    {
        if (!table.Value.IsLoaded)
            reloadLocalData_Zanth();
        return table.Value.Texts.GetValueOrDefault(key, key);
    }

    /// <summary>Formats the localized string of a key with these values.</summary>
    public static string Format(string key, params ReadOnlySpan<object?> values) => string.Format(GetString_Zanth(key), values);

    public static bool Has(string key) => GetString_Zanth(key) != key;

    public static string GetString_Zanth(int id) => GetString_Zanth(id.ToString());

    /// <summary>Returns the first key whose string is this text, or "" when there is none.</summary>
    [Unused]
    public static string GetKeyByContent_Zanth(string content) => table.Value.Texts.FirstOrDefault(text => text.Value == content).Key ?? "";

    /// <summary>Stores the choice and loads its texts. Visible texts only change when the caller sends the switch event.</summary>
    public static void SwitchLanguage_Zanth(LanguageType_Zanth language)
    {
        SetLocalLanguageType_Zanth(language);
        LoadLocalLanguageFile_Zanth(needInitLocalLanguageType: false);
    }

    public static void SetLocalLanguageType_Zanth(LanguageType_Zanth language)
    {
        Use(language);
        GameStorageTool.SaveString(Choice, $"{Choice}{(int)language}");
    }

    /// <summary>Chooses the language again and loads its texts.</summary>
    public static void reloadLocalData_Zanth() => LoadLocalLanguageFile_Zanth(needInitLocalLanguageType: true);

    /// <summary>Chooses the language: the player's, else the system's, else English.</summary>
    public static void InitLocalLanguageType_Zanth() =>
        Use(getLanguageTypeByName_Zanth(GameStorageTool.LoadString(Choice, "")) ?? OfSystem(Engine.Device.Language));

    static void Use(LanguageType_Zanth language)
    {
        table.Value.Language = language;
        Text.DefaultLanguage = CodeOf(language);
    }

    /// <summary>Returns the BCP 47 language tag, which font selection uses.</summary>
    public static string CodeOf(LanguageType_Zanth language) => language == LanguageType_Zanth.zh_tw ? "zh-TW" : language.ToString();

    [GeneratedRegex("[^0-9]+")]
    private static partial Regex NoDigits();

    /// <summary>Reads the number in a stored choice, such as "LanguageNew3". Returns null when no language has it.</summary>
    public static LanguageType_Zanth? getLanguageTypeByName_Zanth(string sLan) =>
        int.TryParse(NoDigits().Replace(sLan, ""), out int number) && Enum.IsDefined((LanguageType_Zanth)number)
            ? (LanguageType_Zanth)number
            : null;

    /// <summary>Returns the system's language, or English when the game lacks it. Every variant of Chinese maps to zh_tw.</summary>
    public static LanguageType_Zanth OfSystem(string language) =>
        language.Split('-')[0] switch
        {
            "zh" => LanguageType_Zanth.zh_tw,
            var code when Enum.TryParse(code, out LanguageType_Zanth known) && known >= LanguageType_Zanth.en && Enum.IsDefined(known) =>
                known,
            _ => LanguageType_Zanth.en,
        };

    /// <summary>
    /// Loads the language's texts. When the file is missing, the old texts stay and the next lookup retries; a damaged file is not retried.
    /// </summary>
    /// <param name="needInitLocalLanguageType">Whether the language is chosen again first.</param>
    public static void LoadLocalLanguageFile_Zanth(bool needInitLocalLanguageType)
    {
        if (needInitLocalLanguageType)
            InitLocalLanguageType_Zanth();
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
