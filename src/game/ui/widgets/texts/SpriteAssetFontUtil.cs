namespace Pelvane;

/// <summary>Builds rich-text tags that draw numbers with the digits of a sprite sheet.</summary>
public static class SpriteAssetFontUtil
{
    public static string GetSpriteRichText(int index) => $"<sprite={index}>";

    /// <summary>Returns the sprite tags of a number. Zero and negative numbers get no digits.</summary>
    /// <param name="specialSign">The index of a sprite to put before the digits; -1 for none.</param>
    public static string GetCurIntNumRichText(int curNum, int specialSign)
    {
        string sign = specialSign == -1 ? "" : GetSpriteRichText(specialSign);
        return curNum <= 0 ? sign : sign + string.Concat(curNum.ToString().Select(static digit => GetSpriteRichText(digit - '0')));
    }
}
