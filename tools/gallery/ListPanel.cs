using GameFramework.Runtime.Kits.UIKit;
using Zanth.Game.UI;

namespace Pelvane.Gallery;

/// <summary>This panel lists all templates by name and opens the one that is tapped.</summary>
sealed class ListPanel : UIPanel
{
    /// <summary>This row is cloned for each template.</summary>
    public ScaleAniBtn_Zanth_Zanth row = null!;

    /// <summary>This callback opens the chosen template.</summary>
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
