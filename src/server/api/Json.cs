using System.Text.Encodings.Web;
using System.Text.Json;

namespace Pelvane.Server;

internal static class Json
{
    /// <summary>Leaves letters of all languages as they are.</summary>
    public static readonly JsonSerializerOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
}
