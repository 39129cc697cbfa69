namespace Pelvane.Tests;

/// <summary>This robot finds the hidden items of a picture, by dragging the magnifier over them.</summary>
static class Seeker
{
    public const string Magnifier = "img_normalMagnifierMask",
        StrongMagnifier = "img_plusMagnifierMask";

    const int MostItems = 5;

    /// <summary>Finds one item, which takes the magnifier away.</summary>
    public static void Search(RunningGame game, string magnifier)
    {
        // The magnifier shows nothing until it has been moved.
        game.Do($"drag {magnifier} 540,960");
        for (int item = 0; item < MostItems; item++)
            if (game.Try($"drag {magnifier} ctn_hidden_{item} 0.5"))
                break;
        game.Do("wait 2"); // An item counts as found after a moment under the magnifier.
    }
}
