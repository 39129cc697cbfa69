using System.Numerics;

namespace Pelvane;

/// <summary>A text input with caret, selection, clipboard and input method (IME) composition for Japanese, Chinese and Korean.</summary>
public class InputField : Control, IKeyboardTarget, IDrag, IWheel
{
    const float DoubleTapSeconds = .4f;

    readonly TextEditBuffer buffer = new();
    string composing = "";
    float lastPress = float.MinValue;
    int pressedAt,
        presses;
    Vector2 home;
    TextCursor? cursor;

    /// <summary>The text that shows the value. It scrolls inside its parent when it is too long.</summary>
    public Text Text = null!;

    /// <summary>The graphic that is shown while the field is empty.</summary>
    [Optional]
    public Graphic? Placeholder;

    /// <summary>The face's sprite while the field has the focus.</summary>
    public Sprite? SelectedSprite { get; set; }

    /// <summary>The maximum length in UTF-16 code units. 0 means no limit.</summary>
    public int Limit { get; set; }

    /// <summary>Returns what the field takes of a new text, given what else stands in it. Null takes everything.</summary>
    public Func<string, string, string>? Accepts { get; set; }

    /// <summary>Whether the field is multiline, so that Enter inserts a line break.</summary>
    public bool HasLines { get; set; }

    /// <summary>Whether the value is shown as dots and cannot be copied, as for a passphrase.</summary>
    public bool IsSecret { get; set; }

    public Signal<string> Changed { get; } = new();

    /// <summary>Raised when Enter is pressed in a single-line field.</summary>
    public Signal<string> Submitted { get; } = new();

    public string Value
    {
        get => buffer.Value;
        set => Edit(() => buffer.Set(value));
    }

    /// <summary>The caret's index in the value.</summary>
    [Runtime]
    public int Position
    {
        get => buffer.Caret;
        set => Edit(() => buffer.MoveCaret(value));
    }

    public bool IsSelected => Engine.Input.Selected == this;

    public override PointerCursor CursorAt(PointerEvent mouse) => Interactable ? PointerCursor.Text : PointerCursor.Arrow;

    public void Select() => Engine.Input.Selected = this;

    public void SelectAll() => Edit(() => buffer.Select(0, Value.Length));

    protected override void OnCreate()
    {
        Text.Tags = false;
        Text.Fits = false;
        Text.Wraps = HasLines;
        if (HasLines)
            Text.AlignY = AlignY.Top;
        home = Text.Rect.At;
        Text.Transform.Parent?.Object.GetOrAdd<ClipArea>().Padding = new(-TextCursor.Width / 2); // At an edge, half of the caret lies outside.
        cursor = new SceneObject("cursor", Text.Transform).Add<TextCursor>();
        cursor.Field = this;
        cursor.Rect.Pivot = Text.Rect.Pivot;
        cursor.Rect.Stretch();
        Edit(() => buffer.Set(Value));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (IsSelected)
            Engine.Input.Selected = null;
    }

    /// <summary>Applies an edit, updates the visuals, and raises <see cref="Changed"/> if the value differs.</summary>
    void Edit(Action edit)
    {
        buffer.Limit = Limit > 0 ? Limit : int.MaxValue;
        buffer.HasLines = HasLines;
        buffer.Accepts = Accepts;
        string before = buffer.Value;
        edit();
        if (IsTemplate)
            return;
        Refresh();
        if (buffer.Value != before)
            Changed.Raise(buffer.Value);
    }

    // ---- typing ----

    void IKeyboardTarget.OnText(string text)
    {
        composing = "";
        Edit(() => buffer.Insert(text));
    }

    void IKeyboardTarget.OnComposing(string text)
    {
        composing = text;
        Refresh();
    }

    void ISelectionListener.OnSelect(bool selected)
    {
        if (selected || composing == "")
            Refresh();
        else
            ((IKeyboardTarget)this).OnText(composing);
        Show();
    }

    void IKeyboardTarget.OnKey(KeyPress key)
    {
        if (composing == "")
            Edit(() => HandleKey(key)); // During a composition the input method handles the keys.
    }

    void HandleKey(KeyPress key)
    {
        var (from, to) = buffer.Selection;
        int caret = buffer.Caret;
        var places = Text.Layout;
        switch (key.Key)
        {
            case Key.Left or Key.Right:
                bool isForward = key.Key == Key.Right;
                int edge = isForward ? to : from;
                buffer.MoveCaret(from != to && !key.Shift ? edge : buffer.Next(caret, isForward ? 1 : -1, key.Control), key.Shift);
                break;
            case Key.Up when HasLines:
                buffer.MoveCaret(places.IndexAt(places.CaretPosition(caret) + new Vector2(0, Text.Block.LineHeight * 1.5f)), key.Shift);
                break;
            case Key.Down when HasLines:
                buffer.MoveCaret(places.IndexAt(places.CaretPosition(caret) - new Vector2(0, Text.Block.LineHeight / 2)), key.Shift);
                break;
            case Key.PageUp or Key.PageDown when HasLines:
                float page = key.Key == Key.PageUp ? Text.Rect.Height : -Text.Rect.Height;
                buffer.MoveCaret(places.IndexAt(places.CaretPosition(caret) + new Vector2(0, page + Text.Block.LineHeight / 2)), key.Shift);
                break;
            case Key.Home or Key.Up:
                buffer.MoveCaret(key.Control ? 0 : places.StartOf(places.LineOf(caret)), key.Shift);
                break;
            case Key.End or Key.Down:
                buffer.MoveCaret(key.Control ? int.MaxValue : places.EndOf(places.LineOf(caret)), key.Shift);
                break;
            case Key.C or Key.Insert when key.Control:
                Copy();
                break;
            case Key.X when key.Control:
            case Key.Delete when key.Shift && from != to && !IsSecret:
                if (Copy())
                    buffer.Insert("");
                break;
            case Key.V when key.Control:
            case Key.Insert when key.Shift:
                if (Engine.Device.Clipboard is not "" and var pasted)
                    buffer.Insert(pasted);
                break;
            case Key.Back:
                buffer.Remove(-1, key.Control);
                break;
            case Key.Delete:
                buffer.Remove(1, key.Control);
                break;
            case Key.Enter when HasLines:
                buffer.Insert("\n");
                break;
            case Key.Enter:
                if (!key.IsRepeated)
                    Submitted.Raise(Value);
                break;
            case Key.Tab:
                SelectNext(key);
                break;
            case Key.Escape:
                Engine.Input.Selected = null;
                if (Value == "")
                    Engine.Input.GoBack(key); // Nobody has to leave a field first in which nothing is written.
                break;
            case Key.A when key.Control:
                buffer.Select(0, Value.Length);
                break;
            case Key.Y when key.Control:
            case Key.Z when key.Control && key.Shift:
                buffer.Redo();
                break;
            case Key.Z when key.Control:
                buffer.Undo();
                break;
        }
    }

    /// <returns>Whether anything has been copied.</returns>
    bool Copy()
    {
        if (IsSecret || buffer.SelectedText == "")
            return false;
        Engine.Device.Clipboard = buffer.SelectedText;
        return true;
    }

    /// <summary>Moves the focus to the next of the usable fields that share this one's parent, or else from the last one to what follows it.</summary>
    void SelectNext(KeyPress tab)
    {
        var fields = Transform.Parent?.Object.GetAllInChildren<InputField>().Where(static field => field.Interactable).ToList() ?? [];
        int next = fields.IndexOf(this) + (tab.Shift ? -1 : 1);
        if (next >= 0 && next < fields.Count)
        {
            fields[next].Select();
            return;
        }
        Engine.Input.Selected = null;
        Engine.Input.Choice.GoOnFrom(Object, tab);
    }

    // ---- pointer ----

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!Interactable)
            return;
        int at = Text.Layout.IndexAt(e.In(Text.Rect));
        if (!IsSelected)
            buffer.MoveCaret(at); // The field would otherwise scroll to where the caret was, away from what has been clicked.
        Select();
        // What a click marks would be replaced by the word that the input method has not finished.
        bool isComposing = composing != "";
        presses = !isComposing && e.PressTime - lastPress < DoubleTapSeconds && at == pressedAt ? presses + 1 : 1;
        pressedAt = at;
        lastPress = e.PressTime;
        Edit(() =>
        {
            buffer.MoveCaret(at, extendSelection: e.Shift && presses == 1 && !isComposing);
            if (presses == 2)
                SelectWord(at);
            else if (presses > 2)
                SelectParagraph(at);
        });
    }

    void SelectWord(int at)
    {
        if (string.IsNullOrWhiteSpace(Value[Math.Max(0, at - 1)..Math.Min(at + 1, Value.Length)]))
            return; // An empty line holds no word.
        int from = buffer.Next(Math.Min(at + 1, Value.Length), -1, word: true),
            to = buffer.Next(at, 1, word: true);
        while (to > from + 1 && IsBesideWords(Value[to - 1]))
            to--;
        while (from < to - 1 && IsBesideWords(Value[from]))
            from++;
        buffer.Select(from, to);
        static bool IsBesideWords(char c) => char.IsWhiteSpace(c) || char.IsPunctuation(c);
    }

    void SelectParagraph(int at)
    {
        int end = Value.IndexOf('\n', at);
        buffer.Select(Value[..at].LastIndexOf('\n') + 1, end < 0 ? Value.Length : end);
    }

    public void OnDrag(PointerEvent e)
    {
        // The mouse moves a little during a double click, which must not take the marked word apart.
        bool isTremor = presses > 1 && Vector2.Distance(e.Position, e.PressPosition) < Text.Block.LineHeight / 2;
        if (IsSelected && !isTremor && composing == "")
            Edit(() => buffer.MoveCaret(Text.Layout.IndexAt(e.In(Text.Rect)), extendSelection: true));
    }

    public void OnWheel(PointerEvent e)
    {
        float room = Text.Block.Height - Text.Rect.Height;
        if (!HasLines || room <= 0)
            Input.Send<IWheel>(Transform.Parent?.Object, e, static (h, e) => h.OnWheel(e));
        else
            Text.Rect.At = home with { Y = home.Y + Math.Clamp(Text.Rect.At.Y - home.Y - e.Wheel * Text.Block.LineHeight * 2, 0, room) };
    }

    // ---- visuals ----

    /// <summary>The caret's index in the displayed text, which includes the IME composition.</summary>
    internal int ShownCaret => composing == "" ? buffer.Caret : buffer.Selection.From + composing.Length;
    internal (int From, int To) Selection => composing == "" ? buffer.Selection : default;

    /// <summary>The range of the uncommitted IME composition in the displayed text.</summary>
    internal (int From, int To) Composed => (buffer.Selection.From, buffer.Selection.From + composing.Length);

    Rect? IKeyboardTarget.Caret
    {
        get
        {
            var at = Text.Transform.ToWorldPoint(new(Text.Layout.CaretPosition(ShownCaret), 0));
            return new(at.X, at.Y, 2, Text.Block.LineHeight);
        }
    }

    protected override void Show()
    {
        base.Show();
        if (IsSelected && Face.IsAlive())
            Face.SpriteOverride = SelectedSprite;
    }

    void Refresh()
    {
        if (cursor == null)
            return;
        var (from, to) = buffer.Selection;
        string shown = composing == "" ? Value : Value[..from] + composing + Value[to..];
        Text.Value = IsSecret ? new string('•', shown.Length) : shown;
        if (Placeholder.IsAlive())
            Placeholder.Object.SetActive(Text.Value == "");
        cursor.RestartBlink();
        Text.Rect.At = home + (IsSelected ? ScrollToCaret(Text.Rect.At - home) : Vector2.Zero);
    }

    /// <summary>Returns the scroll offset nearest to the current one that keeps the caret visible.</summary>
    Vector2 ScrollToCaret(Vector2 now)
    {
        var caret = Text.Layout.CaretPosition(ShownCaret) + now;
        var box = Text.Rect.Area;
        float line = Text.Block.LineHeight;
        if (HasLines)
        {
            float wanted = now.Y + Math.Max(0, box.Min.Y - caret.Y) - Math.Max(0, caret.Y + line - box.Max.Y);
            // A text that has become shorter leaves no empty room below it while lines above are hidden.
            return new(0, Math.Clamp(wanted, 0, Math.Max(0, Text.Block.Height - Text.Rect.Height)));
        }
        // A text that has become shorter leaves no empty room beside it while letters on the other side are hidden.
        float filled =
            Text.Block.Width <= box.Width
                ? 0
                : Math.Max(Math.Min(now.X, box.Min.X - Text.Layout.LeftOf(0)), box.Max.X - Text.Layout.RightOf(0));
        float at = Text.Layout.CaretPosition(ShownCaret).X + filled; // Behind spaces at the end, which don't count for the width.
        return new(filled - Math.Max(0, at - box.Max.X) + Math.Max(0, box.Min.X - at), 0);
    }
}
