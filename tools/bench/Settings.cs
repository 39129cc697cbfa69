namespace Pelvane.Bench;

sealed record Settings(int Width, int Height, int Frames, string Content, IReadOnlyList<string> Words)
{
    public static Settings Parse(string[] args)
    {
        var (width, height, frames, content, words) = (540, 960, 300, "artifacts/content", new List<string>());
        for (int i = 0; i < args.Length; i++)
            switch (args[i])
            {
                case "--size": var size = args[++i].Split('x'); (width, height) = (int.Parse(size[0]), int.Parse(size[1])); break;
                case "--frames": frames = int.Parse(args[++i]); break;
                case "--content": content = args[++i]; break;
                default: words.Add(args[i]); break;
            }
        return new(width, height, frames, content, words);
    }
}
