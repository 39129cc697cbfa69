namespace Pelvane;

/// <summary>
/// The line-breaking rules: after spaces and hyphens, and between ideographs unless punctuation would start or end a line wrongly.
/// </summary>
static class LineBreaks
{
    const string NotFirst = "、。，．・：；！？!?,.:;)]}）］｝〕〉》」』】’”…‥ー々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ％%";
    const string NotLast = "([{（［｛〔〈《「『【‘“$¥＄￥";
    const string PhraseEnds = "、。，．：；！？）］｝〕〉》」』】…‥";
    const string Particles = "はがをにでとのもへや",
        Prefixes = "おご";

    /// <summary>This adverb belongs to what follows it, as in もう一度.</summary>
    const string Adverb = "もう";

    /// <summary>The space, or the wide one that Japanese writes after ！ and ？.</summary>
    public static bool IsSpace(char c) => c is ' ' or '\u3000';

    public static bool Allowed(string text, int at, string language)
    {
        char before = text[at - 1],
            after = text[at];
        if (IsSpace(after) || NotFirst.Contains(after))
            return false; // This also holds after a space: French writes one before its question marks.
        if (IsSpace(before))
            return true;
        if (NotLast.Contains(before))
            return false;
        if (before is '-' or '\u00ad' or '\u200b')
            return char.IsLetter(after);
        return Ideograph(before, language) || Ideograph(after, language) || before == '…' && language == "ja";
    }

    /// <summary>
    /// Returns whether an allowed break is a good one. Japanese has no spaces, but a phrase ends after punctuation, or where hiragana give
    /// way to another script. A single hiragana that is no particle joins two parts of one word, as in 受け取る. A hyphen joins them as well.
    /// </summary>
    public static bool EndsPhrase(string text, int at, string language)
    {
        char before = text[at - 1];
        if (before == '-')
            return false;
        if (language != "ja" || IsSpace(before))
            return true;
        if (!Hiragana(before))
            return PhraseEnds.Contains(before);
        bool isOnlyOne = at < 2 || !Hiragana(text[at - 2]);
        return !Hiragana(text[at])
            && !Prefixes.Contains(before)
            && !text.AsSpan(0, at).EndsWith(Adverb)
            && (!isOnlyOne || Particles.Contains(before));
    }

    static bool Hiragana(char c) => c is >= 'ぁ' and <= 'ん';

    static bool Ideograph(char c, string language) =>
        c is >= '\u2e80' and <= '\u9fff' or >= '\uf900' and <= '\ufaff' or >= '\uff00' and <= '\uffef' or >= '\ud800' and <= '\ud8ff'
        || c is >= '\uac00' and <= '\ud7a3' && language != "ko"; // Korean breaks only at spaces.
}
