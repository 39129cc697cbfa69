namespace Zanth;

/// <summary>The in-game log console: it shows the latest lines over the whole screen, the newest on top. A tap closes it.</summary>
public sealed class LogConsole : Component, IPointerClick
{
    public Text text = null!;
    int shown = -1;

    public void OnPointerClick(PointerEvent e) => Object.SetActive(false);

    protected override void OnUpdate()
    {
        if (shown == Log.Count)
            return;
        shown = Log.Count;
        text.Value = string.Join(
            '\n',
            Log.Latest.Reverse()
                .Select(static line =>
                    line.Kind switch
                    {
                        LogKind.Error => $"<color=#FF8A80>{line.Text}\n{line.Stack}</color>",
                        LogKind.Warning => $"<color=#F4B73F>{line.Text}</color>",
                        _ => line.Text,
                    }
                )
        );
    }
}
