using Zanth.Localization;

namespace Pelvane.Desktop;

/// <summary>A reason why the game cannot start, which the player is told in a plain sentence. The exception's own message is English.</summary>
/// <param name="text">The name of its text in <see cref="StartTexts"/>.</param>
sealed class StartException(string text, params object[] values) : Exception(StartTexts.Format(LanguageType_Zanth.en, text, values))
{
    public string In(LanguageType_Zanth language) => StartTexts.Format(language, text, values);
}
