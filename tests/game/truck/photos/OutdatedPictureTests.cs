/*
 * Checks that the result panel uses the stored picture of a vehicle only while its parts are
 * unchanged. A stored picture 8 pixels wide serves as the mark, and Receive changes the progress
 * through a cloud copy.
 */
using SkiaSharp;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class OutdatedPictureTests
{
    [Fact]
    public void The_result_shows_the_vehicle_only_as_it_is()
    {
        using var game = TableInGame.Start();
        using var picture = new SKBitmap(8, 8);
        Zanth.Utils.FileUtils_Zanth.SafeWriteAllBytes_Zanth(TruckRenderTexCaptureManager.PathOf(1), new Texture(picture).Encode());
        var panel = (GameNewResultPanel)UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = true });
        bool ShowsOwn() => panel.img_truck.Sprite!.Texture.Width == 8;
        Assert.True(ShowsOwn());

        Receive(static copy => copy.Data.DealNum++);
        Assert.True(ShowsOwn());

        // The entry means vehicle 1, step 1, option 2. Another choice of part outdates the
        // picture, while the further deal above does not.
        Receive(static copy => copy.Data.RefitData[0] = "10102|0");
        Assert.False(ShowsOwn());
    }

    /// <summary>Applies the progress of another computer that was ahead.</summary>
    static void Receive(Action<CloudCopy> playedThere)
    {
        var copy = SynchroniesController.BuildCopy();
        playedThere(copy);
        SynchroniesController.Instance.SynCloudData(
            JsonUtils_Zanth.FormJson_Zanth<Dictionary<string, object>>(copy.ToJson().ToJsonString())
        );
    }
}
