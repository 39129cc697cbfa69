using System.Net.Http.Headers;

namespace Pelvane;

/// <summary>The ordered fields of a POST request. They are URL-encoded, or sent as multipart when one is a file.</summary>
public sealed class Form
{
    readonly List<KeyValuePair<string, string>> texts = [];
    readonly List<(string Name, byte[] Bytes, string File, string Type)> files = [];

    public Form Add(string name, string value)
    {
        texts.Add(new(name, value));
        return this;
    }

    public Form Add(string name, byte[] bytes, string file, string type = "application/octet-stream")
    {
        files.Add((name, bytes, file, type));
        return this;
    }

    /// <summary>Creates the request body. Each request needs a new one, because sending consumes it.</summary>
    internal HttpContent ToContent()
    {
        if (files.Count == 0)
            return new FormUrlEncodedContent(texts);
        var parts = new MultipartFormDataContent();
        foreach (var (name, value) in texts)
            parts.Add(new StringContent(value), name);
        foreach (var (name, bytes, file, type) in files)
            parts.Add(new ByteArrayContent(bytes) { Headers = { ContentType = MediaTypeHeaderValue.Parse(type) } }, name, file);
        return parts;
    }
}
