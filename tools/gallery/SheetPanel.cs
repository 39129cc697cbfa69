using GameFramework.Runtime.Kits.UIKit;

namespace Pelvane.Gallery;

/// <summary>This panel is the root of the sample sheets.</summary>
sealed class SheetPanel : UIPanel
{
    /// <summary>Sends a pointer-down to each control named "pressed", so that the sheet shows that state.</summary>
    public void Press()
    {
        long finger = 0;
        foreach (var control in Object.GetAllInChildren<Control>())
            if (control.Name == "pressed")
                Engine.Input.Add(new(InputKind.PointerDown, new(control.Transform.Position.X, control.Transform.Position.Y), ++finger));
    }
}
