using GameFramework.Runtime.Kits.UIKit;
using Zanth.Game.UI;

namespace Pelvane.Gallery;

/// <summary>All templates by name; a tap opens one.</summary>
sealed class ListPanel : UIPanel
{
    /// <summary>Copied for each template.</summary>
    public ScaleAniBtn_Zanth_Zanth row = null!;

    /// <summary>Who opens the chosen one.</summary>
    public static Action<string>? Chosen { get; set; }

    protected override void OnInit(IUIData? uiData)
    {
        foreach (string path in Templates.All())
        {
            var made = row.Instantiate(row.Transform.Parent);
            made.Object.Name = path;
            made.Object.GetInChildren<Text>(inactive: true)!.Value = path;
            made.AddOnClickListener(() => Chosen?.Invoke(path));
            made.Object.SetActive(true);
        }
    }
}
