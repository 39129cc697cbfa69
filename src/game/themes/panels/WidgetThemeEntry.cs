namespace Zanth;

/// <summary>The card table's entry to the themes.</summary>
public sealed class WidgetThemeEntry : Component
{
    public void OnClickThemeEntry()
    {
        UIKit.OpenPanel(UICfg.ThemePanel);
        new ThemeOpenTAEvent { opentype = ThemeOpenTAEvent.ByEntry }.Track();
    }
}
