using GameFramework.Runtime.Kits.UIKit;

namespace Pelvane.Gallery;

/// <summary>Carries sample sheets. Fingers lie on what is named "pressed".</summary>
sealed class SheetPanel : UIPanel
{
    protected override void OnShow()
    {
        long finger = 0;
        foreach (var control in Object.GetAllInChildren<Control>())
            if (control.Name == "pressed") Engine.Input.Add(new(InputKind.PointerDown, new(control.Transform.Position.X, control.Transform.Position.Y), ++finger));
    }
}
