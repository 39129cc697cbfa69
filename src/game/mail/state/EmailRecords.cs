using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Game.UI.common;

/// <summary>Reads a letter's status code. Its ones digit says whether the letter was read, and its tens digit what became of the attachment.</summary>
static class EmailStatus
{
    public static bool IsUnread(int status) => status % 10 == 0;

    public static bool HasAttachmentWaiting(int status) => status % 100 / 10 == 1;

    public static bool IsClaimed(int status) => status % 100 / 10 == 2;
}

/// <summary>A letter as the list shows it.</summary>
public class EmailSummary
{
    public int mailid,
        status;
    public string? title,
        sendname;

    /// <summary>The Unix time at which the letter was sent.</summary>
    public long createat;

    /// <summary>The seconds until the letter expires.</summary>
    public long expireat;

    public string FormatDate() => LocalTimes.Day(createat);
}

/// <summary>A whole letter.</summary>
public sealed class WidgetEmailItemData : EmailSummary
{
    /// <summary>The only <see cref="mailtype"/> that may carry a link.</summary>
    public const int TypeWithLink = 1;

    public int mailtype;
    public string? content;

    [JsonConverter(typeof(JsonInTextConverter))]
    public List<EmailAttachment>? attachment;

    [JsonConverter(typeof(JsonInTextConverter))]
    public JObject? linkextra;
}

/// <summary>One prop of an attachment. The number is a duration for a timed prop.</summary>
public readonly record struct EmailAttachment(int attachid, int attachnum)
{
    /// <summary>Lists the rewards, without the placeholder that stands for no attachment.</summary>
    public static List<AwardPropInfo> ToRewards(List<EmailAttachment>? attachments) =>
        [
            .. (attachments ?? [])
                .Select(static one => new AwardPropInfo((GamePropId)one.attachid, one.attachnum))
                .Where(static reward => reward.GamePropId != GamePropId.Unknown),
        ];
}

public sealed record EmailClaimResult(int status, long expireat, List<EmailAttachment> attachment);

public sealed class WebMailListResult : WebResult
{
    public int startmailid;
    public List<EmailSummary>? data;
}

/// <summary>Reads a member whose value is a text that holds JSON. An empty text gives null.</summary>
sealed class JsonInTextConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => true;

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        serializer.Deserialize<string>(reader) is { Length: > 0 } text ? JsonConvert.DeserializeObject(text, objectType) : null;

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(JsonConvert.SerializeObject(value));
}
