/*
 * Renders the pictures of each vehicle and writes them below the content folder. Run takes the
 * list pictures first, then the sign-up pictures, and changes the hall's light and the car's
 * position only for the icons at the end. All steps share the one vehicle that the workshop shows,
 * so each method calls Show to start afresh before it moves to a build step. Both Save methods end
 * in the same PNG writer.
 */
using Race;
using SkiaSharp;
using Zanth;

namespace Pelvane.Gallery;

/// <summary>The studio renders the vehicle pictures that are committed as content: list pictures, sign-up pictures and part icons.</summary>
sealed class Studio(Workshop workshop)
{
    /// <summary>This colour matrix turns a locked vehicle into a silhouette in the list's green.</summary>
    static readonly float[] ghost = [.15f, .42f, .05f, 0, .13f, .14f, .40f, .05f, 0, .30f, .14f, .39f, .05f, 0, .27f, 0, 0, 0, .9f, 0];

    static TruckFunc Content => TruckFunc.Instance;

    /// <summary>
    /// Returns 1 as soon as one error was logged, else 0, which suits a process exit code.
    /// </summary>
    public int Run()
    {
        foreach (var vehicle in Content.TruckRegionListData)
            TakeListPictures(vehicle.id);
        foreach (int truckId in RaceDataQuery.InstanceZanth.GetSupportTrucks().Where(Content.HaveTargetTruck))
            TakeSignUpPictures(truckId);
        // The new probe and position stay in place, so list and sign-up pictures must be taken
        // before this.
        workshop.Hall.turntable.Object.Get<AmbientLight>()!.Probe = LightTent.Make();
        workshop.Hall.CarEntity.Transform.Position = new(0, 2, 0); // near the floor, reflections are dark
        foreach (var vehicle in Content.TruckRegionListData)
            TakeIcons(vehicle.id);
        return Log.Errors > 0 ? 1 : 0;
    }

    /// <summary>
    /// The first portrait must be taken before ShowFinished changes the shared vehicle. The locked
    /// picture is made from the finished one, so it needs no third rendering.
    /// </summary>
    void TakeListPictures(int truckId)
    {
        workshop.Show(truckId);
        using var doing = Portrait();
        ShowFinished(truckId);
        using var done = Portrait();
        using var locked = Ghost(done);
        Save(truckId, "trucklistIcon/doing", doing);
        Save(truckId, "trucklistIcon/done", done);
        Save(truckId, "trucklistIcon/locked", locked);
    }

    void TakeSignUpPictures(int truckId)
    {
        workshop.Show(truckId);
        Take(TruckListItemState.UnComplete);
        ShowFinished(truckId);
        Take(TruckListItemState.Completed);

        // Renders the vehicle as it stands, so the caller must bring it into the given state
        // first; the state itself only selects the path. The picture is released once its pixels
        // are saved.
        void Take(TruckListItemState state)
        {
            workshop.Truck.raceComponent.Init();
            var picture = RaceTruckPictures.RenderPicture(workshop.Truck)!;
            Save(RaceTruckPictures.BuiltInPath(truckId, state), picture.Pixels!);
            picture.Release();
        }
    }

    void TakeIcons(int truckId)
    {
        foreach (
            var step in Content
                .GetTruckAllStepConfigData(truckId)
                .Values.Where(static step => step.type == TruckStepType.ModelInstallationMultiple)
        )
        foreach (var (option, part) in step.relateModel.Index())
        {
            // The player chooses before later steps plate or paint the part.
            workshop.Show(truckId);
            // The vehicle was just shown anew for this option, because PartIcon.Take rearranges it
            // and leaves it unfit for the next one.
            workshop.GoTo(step.buildid);
            workshop.Truck.CheckMoveCameraRefreshViewByParam(step.buildid, option);
            using var icon = PartIcon.Take(workshop.Truck, step, part);
            Save(truckId, "modelIcon/" + Content.GetTruckPartConfigData(truckId, part).iconName, icon);
        }
    }

    /// <summary>
    /// Goes to the last build step, so the workshop must have at least one step for this vehicle.
    /// </summary>
    void ShowFinished(int truckId)
    {
        workshop.Show(truckId);
        workshop.GoTo(workshop.Steps[^1].buildid);
    }

    /// <summary>
    /// Waits for the result here, because the portrait is disposed on return and must not go away
    /// while it is still composing. The caller owns the bitmap.
    /// </summary>
    SKBitmap Portrait()
    {
        using var portrait = new TruckPortrait(
            Engine.Renderer!.Meshes,
            workshop.Truck.Transform,
            Content.GetTexRenderCameraParam(workshop.Truck.TruckId)
        );
        return portrait.ComposeAsync().Result;
    }

    /// <summary>
    /// Returns a new bitmap, which the caller disposes, and leaves the given one as it is. By the
    /// matrix, black becomes (.13, .30, .27), white becomes (.75, .89, .85), and alpha is scaled to
    /// .9.
    /// </summary>
    static SKBitmap Ghost(SKBitmap picture)
    {
        var shade = new SKBitmap(picture.Info);
        using var canvas = new SKCanvas(shade);
        using var filter = SKColorFilter.CreateColorMatrix(ghost);
        // Src stores the filtered pixels as they are, with their reduced alpha, instead of
        // blending them with the bitmap below.
        using var paint = new SKPaint { ColorFilter = filter, BlendMode = SKBlendMode.Src };
        using var image = SKImage.FromBitmap(picture);
        canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, paint);
        return shade;
    }

    static void Save(int truckId, string name, SKBitmap picture) =>
        Save(TruckFunc.GetTruckFilePath(truckId, $"texture/{name}.png"), picture);

    /// <summary>Saves a picture with six bits a channel, which looks the same and halves the file.</summary>
    static void Save(string assetPath, SKBitmap picture)
    {
        // PNG stores colour that is not multiplied by alpha, so the pixels are converted before
        // their channels are rounded.
        using var plain = new SKBitmap(picture.Info.WithAlphaType(SKAlphaType.Unpremul));
        using (var source = picture.PeekPixels())
            source.ReadPixels(plain.Info, plain.GetPixels(), plain.RowBytes);
        // The top two bits also fill the lowest two, so the ends of the range survive: 0 stays 0
        // and 255 stays 255, while 100 becomes 101. Alpha is treated alike, so opaque pixels stay
        // opaque.
        foreach (ref byte channel in plain.GetPixelSpan())
            channel = (byte)(channel & 0xfc | channel >> 6);
        // The path is relative to the working directory, and an existing picture is overwritten.
        string file = Path.Combine("content", assetPath);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var pixels = plain.PeekPixels();
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 9))!;
        File.WriteAllBytes(file, png.ToArray());
        Console.WriteLine(file);
    }
}
