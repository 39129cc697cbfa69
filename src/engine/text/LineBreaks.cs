namespace Pelvane;

/// <summary>
/// The line-breaking rules: after spaces and hyphens, and between ideographs unless punctuation would start or end a line wrongly.
/// </summary>
static class LineBreaks
{
    const string NotFirst = "、。，．・：；！？!?,.:;)]}）］｝〕〉》」』】’”…‥ー々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ％%";
    const string NotLast = "([{（［｛〔〈《「『【‘“$¥＄￥";

    public static bool Allowed(string text, int at, string language)
    {
        char before = text[at - 1],
            after = text[at];
        if (before == ' ')
            return after != ' ';
        if (after == ' ' || NotFirst.Contains(after) || NotLast.Contains(before))
            return false;
        if (before is '-' or '\u00ad' or '\u200b')
            return char.IsLetter(after);
        return Ideograph(before, language) || Ideograph(after, language);
    }

    static bool Ideograph(char c, string language) =>
        c is >= '\u2e80' and <= '\u9fff' or >= '\uf900' and <= '\ufaff' or >= '\uff00' and <= '\uffef' or >= '\ud800' and <= '\ud8ff'
        || c is >= '\uac00' and <= '\ud7a3' && language != "ko"; // Korean breaks only at spaces.
}
