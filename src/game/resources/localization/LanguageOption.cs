/*
 * Turns the code given after --language into a language while the command line is parsed, or into
 * a parse error that lists the valid codes.
 */
using System.CommandLine;
using System.CommandLine.Parsing;

namespace Zanth.Localization;

/// <summary>The command-line option --language.</summary>
public sealed class LanguageOption : Option<LanguageType_Zanth?>
{
    public LanguageOption()
        : base("--language")
    {
        Description = "The game's language, such as de or zh-TW; an unknown code lists them all";
        HelpName = "code";
        Arity = ArgumentArity.ExactlyOne;
        CustomParser = Parse;
    }

    static LanguageType_Zanth? Parse(ArgumentResult result)
    {
        // The arity set in the constructor ensures that there is one token here.
        string code = result.Tokens[0].Value;
        // Drops unKown (-2) and des (-1), since en is 0.
        var languages = Enum.GetValues<LanguageType_Zanth>().Where(static language => language >= LanguageType_Zanth.en).ToArray();
        // Case is ignored and "_" counts as "-", so "zh_tw" is compared as "zh-tw".
        foreach (var language in languages)
            if (Localization_Zanth.CodeOf(language).Equals(code.Replace('_', '-'), StringComparison.OrdinalIgnoreCase))
                return language;
        result.AddError(
            $"--language {code}: there is no such language. Choose one of {string.Join(", ", languages.Select(Localization_Zanth.CodeOf))}."
        );
        return null;
    }
}
