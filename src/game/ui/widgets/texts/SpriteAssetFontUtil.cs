namespace Pelvane;

/// <summary>Numbers drawn with the digits of a sprite sheet, as tags for a text.</summary>
public static class SpriteAssetFontUtil
{
    public static string GetSpriteRichText(int index) => $"<sprite={index}>";

    /// <summary>Nothing for 0 and less.</summary>
    /// <param name="specialSign">A picture that stands before the digits; -1 for none.</param>
    public static string GetCurIntNumRichText(int curNum, int specialSign)
    {
        string sign = specialSign == -1 ? "" : GetSpriteRichText(specialSign);
        return curNum <= 0 ? sign : sign + string.Concat(curNum.ToString().Select(static digit => GetSpriteRichText(digit - '0')));
    }
}
