using System.Text.Json;

namespace Pelvane.Server;

/// <summary>One prop of a letter's attachment, under the names that games read.</summary>
internal sealed record Attachment(int attachid, int attachnum);

/// <summary>A letter in a player's mailbox.</summary>
/// <param name="Attachments">The JSON of a list of <see cref="Attachment"/>, or an empty text.</param>
/// <param name="Link">The JSON of an object with "linktype" and "linkdata", or an empty text.</param>
/// <param name="IsTranslated">Whether title and content are keys of letters.json, so that the letter follows the player's language.</param>
internal sealed record Letter(string Title, string Content, string Attachments, string Link, bool IsTranslated = false)
{
    public int Id { get; init; }
    public long Created { get; init; }
    public long Expires { get; init; }
    public bool IsRead { get; init; }
    public bool IsClaimed { get; init; }

    /// <summary>The ones digit is 1 once the letter was read. The tens digit is 1 while an attachment waits, and 2 once it is claimed.</summary>
    public int Status => (IsRead ? 1 : 0) + (Attachments == "" ? 0 : 10) + (IsClaimed ? 10 : 0);

    /// <summary>Whether the player still has something to do with it: to read it, or to collect its attachment.</summary>
    public bool Waits => !IsRead || (Attachments != "" && !IsClaimed);

    public static string ToJson(params Attachment[] attachments) => attachments is [] ? "" : JsonSerializer.Serialize(attachments);
}
