using System.CommandLine;

namespace Zanth.Localization;

/// <summary>The command-line option --language. Its help lists the languages that the game has.</summary>
public sealed class LanguageOption : Option<LanguageType_Zanth?>
{
    public LanguageOption()
        : base("--language")
    {
        Description = string.Join(", ", Languages.Select(Localization_Zanth.CodeOf));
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

    static IEnumerable<LanguageType_Zanth> Languages =>
        Enum.GetValues<LanguageType_Zanth>().Where(static language => language >= LanguageType_Zanth.en);
}
