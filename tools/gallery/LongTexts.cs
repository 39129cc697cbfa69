using Zanth.Localization;
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Gallery;

/// <summary>Lists the texts that are much smaller than their style says, because they are too long for their place.</summary>
static class LongTexts
{
    /// <summary>A label may shrink to this fraction of its size. Below it, it needs a shorter text or a larger place.</summary>
    const float MostShrink = .8f;

    public static int List(Stage stage)
    {
        var found = new HashSet<string>();
        foreach (string path in Templates.All())
        foreach (var language in Enum.GetValues<LanguageType_Zanth>().Where(static l => l >= LanguageType_Zanth.en))
        {
            Localization_Zanth.SwitchLanguage_Zanth(language);
            if (stage.Open(path) == null)
                break; // This template is not a panel.
            stage.Run(.5f);
            foreach (var text in UIKit.Root.Object.GetAllInChildren<Text>())
            {
                float shrink = text.Block.Size / text.Size;
                if (text.Value != "" && shrink < MostShrink - .001f && found.Add($"{language} {text.Value}"))
                    Console.WriteLine($"{path} {text.Name}, {language}: {shrink:P0} of {text.Size}: {text.Value}");
            }
        }
        return found.Count > 0 ? 1 : 0;
    }
}
