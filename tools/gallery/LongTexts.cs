using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;
using Zanth.Localization;
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Gallery;

/// <summary>Lists the texts that are cut, or much smaller than their style says, because they are too long for their place.</summary>
sealed class LongTexts(Stage stage)
{
    /// <summary>A label may shrink to this fraction of its size. Below it, it needs a shorter text or a larger place.</summary>
    const float MostShrink = .8f;

    static readonly LanguageType_Zanth[] languages = [.. LanguageTable.All];

    readonly HashSet<string> found = [];

    public static int List(Stage stage)
    {
        var texts = new LongTexts(stage);
        foreach (string path in Templates.All().Where(static path => !path.StartsWith("sheets/"))) // no player sees the sample sheets
            texts.ReadPanel(path);
        texts.ReadJourneyTasks();
        return texts.found.Count > 0 ? 1 : 0;
    }

    void ReadPanel(string path)
    {
        foreach (var language in languages)
        {
            Localization_Zanth.SwitchLanguage_Zanth(language);
            if (stage.Open(path) == null)
                break; // This template is not a panel.
            stage.Run(.5f);
            Report(path, language);
        }
    }

    /// <summary>Reads the task of each level of the journey, which is a sentence put together for that level.</summary>
    void ReadJourneyTasks()
    {
        const string Sheet = "sheets/journey";
        var tasks = stage.Open(Sheet)!.Object.GetAllInChildren<PushMapTaskPanel>()[0];
        var journey = Tovak.Common.GameArchitecture.Interface.GetModel<PushMapActivityModel>()!;
        GameLevelController.instance.InitPushMapLevelCommand_Zanth();
        for (int level = 0; level < journey.PushMapLevelConfig!.data!.Count; level++)
        {
            journey.NowPushMapLevelIndex.Value = level;
            foreach (var language in languages)
            {
                Localization_Zanth.SwitchLanguage_Zanth(language);
                tasks.RefreshShow();
                stage.Run(.05f);
                Report($"{Sheet} level {level + 1}", language);
            }
        }
    }

    void Report(string place, LanguageType_Zanth language)
    {
        foreach (var text in UIKit.Root.Object.GetAllInChildren<Text>())
        {
            float shrink = text.Block.Size / text.Size;
            if (text.Value != "" && (text.IsCut || shrink < MostShrink - .001f) && found.Add($"{language} {text.Value}"))
                Console.WriteLine($"{place} {text.Name}, {language}: {(text.IsCut ? "cut" : $"{shrink:P0} of {text.Size}")}: {text.Value}");
        }
    }
}
