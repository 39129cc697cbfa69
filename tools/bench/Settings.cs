namespace Pelvane.Bench;

sealed record Settings(int Width, int Height, int Frames, string Content, IReadOnlyList<string> Words)
{
    public static Settings Parse(string[] words)
    {
        var (size, frames, content, names) = (new System.Numerics.Vector2(540, 960), 300, "artifacts/content", new List<string>());
        var rest = new Arguments(words);
        while (rest.Read(out string word))
            switch (word)
            {
                case "--size":
                    size = rest.Pair('x');
                    break;
                case "--frames":
                    frames = int.Parse(rest.Value());
                    break;
                case "--content":
                    content = rest.Value();
                    break;
                default:
                    names.Add(word);
                    break;
            }
        return new((int)size.X, (int)size.Y, frames, content, names);
    }
}
