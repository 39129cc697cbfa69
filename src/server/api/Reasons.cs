namespace Pelvane.Server;

/// <summary>Holds the localized error text of each result code.</summary>
internal sealed class Reasons
{
    /// <summary>The key of the text for any reward that was claimed before.</summary>
    public const string RewardClaimed = nameof(ResultCode.RaceRewardClaimed);

    readonly LocalizedTexts texts = new("reasons.json");

    /// <param name="key">The text to use in place of the code's own.</param>
    public string GetText(ResultCode code, string language, string? key = null)
    {
        if (code == ResultCode.Success)
            return "";
        key ??= code.ToString();
        return texts.Get(texts.Has(key) ? key : "Failed", language);
    }
}
