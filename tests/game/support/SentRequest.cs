using System.Collections.Specialized;
using System.Text.Json.Nodes;

namespace Pelvane.Tests;

/// <summary>A request that the game has sent, whether or not it reached the server.</summary>
/// <param name="Fields">The query of a GET, or the URL-encoded form of a POST.</param>
sealed record SentRequest(string Path, NameValueCollection Fields, int Frame)
{
    /// <summary>The server's JSON envelope, even if the game never got it. It is null for files and until the server has answered.</summary>
    public JsonNode? Response { get; set; }
}
