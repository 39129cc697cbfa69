using System.Text;

namespace Pelvane.Server;

/// <summary>
/// Puts vowels and their tones together. One of the Vietnamese keyboards sends them apart, and its users could not sign in with another one.
/// The framework's normalisation does nothing in a program without culture data.
/// </summary>
static class VietnameseTones
{
    const string Vowels = "aăâeêioôơuưyAĂÂEÊIOÔƠUƯY";

    /// <summary>Each tone, and the vowels with it in the order of <see cref="Vowels"/>.</summary>
    static readonly (char Tone, string WithTone)[] tones =
    [
        ('\u0300', "àằầèềìòồờùừỳÀẰẦÈỀÌÒỒỜÙỪỲ"),
        ('\u0301', "áắấéếíóốớúứýÁẮẤÉẾÍÓỐỚÚỨÝ"),
        ('\u0303', "ãẵẫẽễĩõỗỡũữỹÃẴẪẼỄĨÕỖỠŨỮỸ"),
        ('\u0309', "ảẳẩẻểỉỏổởủửỷẢẲẨẺỂỈỎỔỞỦỬỶ"),
        ('\u0323', "ạặậẹệịọộợụựỵẠẶẬẸỆỊỌỘỢỤỰỴ"),
    ];

    public static string Compose(string text)
    {
        var composed = new StringBuilder();
        foreach (char letter in text)
            if (
                composed.Length > 0
                && Vowels.IndexOf(composed[^1]) is >= 0 and var vowel
                && Array.Find(tones, known => known.Tone == letter).WithTone is { } withTone
            )
                composed[^1] = withTone[vowel];
            else
                composed.Append(letter);
        return composed.ToString();
    }
}
