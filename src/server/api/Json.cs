using System.Text.Encodings.Web;
using System.Text.Json;

namespace Pelvane.Server;

internal static class Json
{
    /// <summary>These options write non-ASCII letters without escaping them.</summary>
    public static readonly JsonSerializerOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
}
