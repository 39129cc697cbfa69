namespace Zanth;

/// <summary>The configs that list the themes.</summary>
public static class ConfigName
{
    public const string ThemeBg = "themeBg";
    public const string ThemeCardBack = "themeCardBack";
    public const string ThemeCardFace = "themeCardFace";
}
