namespace Pelvane;

/// <summary>Gives the words of buttons beside each other the same letters, as large as the longest of them allows.</summary>
public sealed class SameLetterSize : Component
{
    /// <summary>The name of the texts that count, where others stand among them.</summary>
    public string only = "";

    int seen;

    protected override void OnLateUpdate()
    {
        // Before its first layout a text has no room, which must not make the others' letters tiny.
        var texts = Object.GetAllInChildren<Text>().Where(text => text.Rect.Width > 0 && (only == "" || text.Object.Name == only)).ToList();
        var look = new HashCode();
        foreach (var text in texts)
            look.Add((text.Value, text.Language, text.Rect.Size));
        if (look.ToHashCode() == seen)
            return;
        seen = look.ToHashCode();
        for (float share = float.MaxValue, least; ; share = least)
        {
            foreach (var text in texts)
                text.SizeLimit = text.Size * share;
            // A text that took two lines may shrink onto one at the new size, and then the others have to follow.
            least = texts.Select(static text => text.Block.Size / text.Size).DefaultIfEmpty(1).Min();
            if (least > share * .99f)
                break;
        }
    }
}
