using GameFramework.Runtime.Kits.UIKit;

namespace Pelvane.Gallery;

/// <summary>Carries sample sheets.</summary>
sealed class SheetPanel : UIPanel
{
    /// <summary>Lays a finger on each control that is named "pressed".</summary>
    public void Press()
    {
        long finger = 0;
        foreach (var control in Object.GetAllInChildren<Control>())
            if (control.Name == "pressed")
                Engine.Input.Add(new(InputKind.PointerDown, new(control.Transform.Position.X, control.Transform.Position.Y), ++finger));
    }
}
