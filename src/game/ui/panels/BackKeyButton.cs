namespace Zanth;

/// <summary>Marks a panel's close button, which the back key presses unless the panel is an <see cref="IBackKeyHandler"/>.</summary>
public sealed class BackKeyButton : Component
{
    public ScaleAniBtn_Zanth_Zanth button = null!;
}
