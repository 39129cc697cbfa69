using System.Globalization;

namespace Pelvane;

/// <summary>The editing model of an input field: value, caret and selection. It knows nothing about rendering.</summary>
sealed class TextEditBuffer
{
    public string Value { get; private set; } = "";
    public int Caret { get; private set; }
    int anchor;

    /// <summary>What stood there before each edit of the player, and what he has taken back, the latest last.</summary>
    readonly Stack<(string Value, int Caret)> past = [],
        future = [];

    /// <summary>Where the letters that were typed in one go end.</summary>
    int typedUpTo = -1;

    /// <summary>The maximum length in UTF-16 code units.</summary>
    public int Limit = int.MaxValue;
    public bool HasLines;

    /// <summary>See <see cref="InputField.Accepts"/>.</summary>
    public Func<string, string, string>? Accepts;

    /// <summary>The range between caret and anchor. It is empty when nothing is selected.</summary>
    public (int From, int To) Selection => (Math.Min(Caret, anchor), Math.Max(Caret, anchor));
    public string SelectedText => Value[Selection.From..Selection.To];

    /// <summary>Replaces the value. A caret at the end stays there, so that the player goes on behind a text which is put into an empty field.</summary>
    public void Set(string text)
    {
        bool isAtEnd = Caret == Value.Length && anchor == Caret;
        Value = Truncate(Clean(text), Limit);
        Caret = isAtEnd ? Value.Length : Math.Min(Caret, Value.Length);
        anchor = isAtEnd ? Caret : Math.Min(anchor, Value.Length);
        past.Clear();
        future.Clear();
    }

    /// <summary>Takes the last edit back. Letters that were typed in one go count as one, up to a space.</summary>
    public void Undo() => Step(past, future);

    /// <summary>Brings back what <see cref="Undo"/> has taken.</summary>
    public void Redo() => Step(future, past);

    void Step(Stack<(string Value, int Caret)> from, Stack<(string Value, int Caret)> to)
    {
        if (!from.TryPop(out var other))
            return;
        to.Push((Value, Caret));
        Value = other.Value;
        typedUpTo = -1;
        MoveCaret(other.Caret);
    }

    /// <param name="extendSelection">True selects up to the new position; false clears the selection.</param>
    public void MoveCaret(int to, bool extendSelection = false)
    {
        Caret = Math.Clamp(to, 0, Value.Length);
        if (!extendSelection)
            anchor = Caret;
    }

    public void Select(int from, int to)
    {
        anchor = from;
        Caret = to;
    }

    /// <summary>Replaces the selection with as much of the text as the field takes.</summary>
    public void Insert(string text)
    {
        var (from, to) = Selection;
        string fitting = Truncate(Clean(text), Limit - Value.Length + to - from);
        Replace(from, to, Accepts == null ? fitting : Accepts(fitting, Value[..from] + Value[to..]));
    }

    /// <summary>Deletes the selection, or else one letter or word in the given direction.</summary>
    public void Remove(int direction, bool word)
    {
        var (from, to) = Selection;
        if (from != to)
            Replace(from, to, "");
        else if (direction < 0)
            Replace(Next(Caret, direction, word), Caret, "");
        else
            Replace(Caret, Next(Caret, direction, word), "");
    }

    void Replace(int from, int to, string text)
    {
        bool goesOn = from == to && from == typedUpTo && text is [not ' '];
        if (!goesOn && (from != to || text != ""))
        {
            past.Push((Value, Caret));
            future.Clear();
        }
        typedUpTo = text.Length == 1 ? from + 1 : -1;
        Value = Value[..from] + text + Value[to..];
        MoveCaret(from + text.Length);
    }

    /// <summary>Returns the caret index one letter or one word further in the given direction.</summary>
    public int Next(int from, int direction, bool word)
    {
        int at = from;
        do
        {
            if (direction > 0 ? at >= Value.Length : at <= 0)
                break;
            at = direction > 0 ? at + LetterAt(at) : Before(at);
        } while (word && !IsWordStart(at));
        return at;
    }

    bool IsWordStart(int at) => at > 0 && at < Value.Length && char.IsWhiteSpace(Value[at - 1]) && !char.IsWhiteSpace(Value[at]);

    int LetterAt(int index) => StringInfo.GetNextTextElementLength(Value.AsSpan(index));

    int Before(int index)
    {
        // Grapheme clusters can only be found going forwards, so the scan starts at the last space.
        int at = Math.Max(0, Value.AsSpan(0, index - 1).LastIndexOf(' '));
        while (at + LetterAt(at) < index)
            at += LetterAt(at);
        return at;
    }

    string Clean(string text)
    {
        if (!text.AsSpan().ContainsAnyInRange('\0', '\u001f'))
            return text;
        // A line that is copied as a whole brings its line break, which would leave a blank that nobody sees.
        text = HasLines ? text.ReplaceLineEndings("\n") : text.Trim('\r', '\n').ReplaceLineEndings(" ");
        text = text.Replace('\t', ' ');
        return string.Concat(text.Where(static c => c is '\n' or >= ' '));
    }

    /// <summary>Shortens a text without splitting a grapheme cluster.</summary>
    static string Truncate(string text, int maxLength)
    {
        if (text.Length <= maxLength)
            return text;
        int at = 0;
        for (int next; (next = at + StringInfo.GetNextTextElementLength(text.AsSpan(at))) <= maxLength; )
            at = next;
        return text[..at];
    }
}
