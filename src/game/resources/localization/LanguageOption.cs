using System.CommandLine;

namespace Zanth.Localization;

/// <summary>The command-line option --language. Its help lists the languages that the game has.</summary>
public sealed class LanguageOption : Option<LanguageType_Zanth?>
{
    public LanguageOption()
        : base("--language")
    {
        List<string> codes = [];
        foreach (var language in Languages)
            codes.Add(Localization_Zanth.CodeOf(language));
        Description = string.Join(", ", codes);
        HelpName = "code";
        Arity = ArgumentArity.ExactlyOne;
        CustomParser = static result =>
        {
            string code = result.Tokens[0].Value;
            foreach (var language in Languages)
                if (Localization_Zanth.CodeOf(language).Equals(code.Replace('_', '-'), StringComparison.OrdinalIgnoreCase))
                    return language;
            result.AddError($"--language {code}: there is no such language.");
            return null;
        };
    }

    /// <summary>The languages that the game has. LINQ over an enum would be compiled at every start, which takes 10 ms.</summary>
    static IEnumerable<LanguageType_Zanth> Languages
    {
        get
        {
            foreach (LanguageType_Zanth language in Enum.GetValues(typeof(LanguageType_Zanth)))
                if (language >= LanguageType_Zanth.en)
                    yield return language;
        }
    }
}
