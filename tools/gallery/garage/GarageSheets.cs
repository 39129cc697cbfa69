/*
 * Saves three PNG sheets of the garage: whole furnishings, close-ups of the decorations, and the
 * camera views without and with the vehicle. Save prepares the hall, and the pictures are then
 * made by setting decorations or the camera, letting frames run in Take and capturing. The garage
 * and its camera are shared, so a picture inherits what the one before it left, and the order in
 * Save matters.
 */
using Garage;
using SkiaSharp;
using Zanth;

namespace Pelvane.Gallery;

/// <summary>These sheets show the garage: each decoration from its own camera pose, whole furnishings, and the poses of the view mode.</summary>
sealed class GarageSheets(Stage stage, Workshop workshop)
{
    /// <summary>The decorations' pictures end where the picker begins, at this share of the screen's height.</summary>
    const float AbovePicker = 1 - 790f / 1920;

    /// <summary>Each furnishing lists the options of the eight points. The close-ups of other options are taken in the first.</summary>
    static readonly int[][] furnishings =
    [
        [0, 0, 0, 0, 0, 0, 0, 0],
        [2, 1, 1, 1, 1, 2, 4, 4],
        [1, 2, 4, 2, 3, 4, 1, 1],
        [4, 4, 2, 4, 4, 3, 3, 3],
        [3, 3, 3, 3, 2, 1, 2, 2],
    ];

    readonly GarageManager garage = workshop.Hall.garage!;

    static GarageFunc Tables => GarageFunc.Instance;

    public int Save(string folder)
    {
        Directory.CreateDirectory(folder);
        Engine.Quality.Samples = 4;
        workshop.Hall.WarehouseActive(false);
        workshop.Truck.Object.SetActive(false);
        garage.InitDecoration();
        garage.room.SetActive(true);
        // The furnishings come first, before CloseUp and Views move the camera they are seen from.
        Write(Path.Combine(folder, "furnishings.png"), [.. furnishings.Select(Furnished)], furnishings.Length);
        var decorations = Tables.GetAllDecorationData().Keys.Order();
        Write(Path.Combine(folder, "decorations.png"), [.. decorations.Select(CloseUp)], furnishings.Length);

        // The close-ups leave the decorations of the last one behind, so a known furnishing is set
        // for both rows of views.
        Furnish(furnishings[1]);
        var views = Views();
        workshop.Truck.Object.SetActive(true);
        // With as many columns as there are views, each view without the vehicle stands right
        // above the same view with it.
        Write(Path.Combine(folder, "views.png"), [.. views, .. Views()], views.Count);
        return Log.Errors > 0 ? 1 : 0;
    }

    void Furnish(int[] options)
    {
        // Points count from 1 and an id is point times 100 plus option: option 4 at index 2 gives
        // decoration 304 at point 3.
        foreach (var (index, option) in options.Index())
            garage.SetDecoration(index + 1, (index + 1) * 100 + option);
    }

    SKBitmap Furnished(int[] options)
    {
        Furnish(options);
        return Take();
    }

    /// <summary>Shows a decoration in the furnishing that holds it.</summary>
    SKBitmap CloseUp(int id)
    {
        // Id 304 splits into point 3 and option 4, which the third furnishing holds. An option
        // that none holds is put into the first one by the SetDecoration call below.
        int point = id / 100;
        Furnish(Array.Find(furnishings, options => options[point - 1] == id % 100) ?? furnishings[0]);
        garage.SetDecoration(point, id);
        Look(Tables.GetGarageCameraData(id)!);
        using var whole = Take();
        // The subset shares its pixels with the whole picture; Skia counts the references, so they
        // outlive its disposal.
        var top = new SKBitmap();
        whole.ExtractSubset(top, SKRectI.Create(whole.Width, (int)(whole.Height * AbovePicker)));
        return top;
    }

    List<SKBitmap> Views()
    {
        var pictures = new List<SKBitmap>();
        // The number of pictures doubles as the index of the next pose, so the first index without
        // a pose ends the loop.
        while (Tables.GetGarageViewCameraData(pictures.Count) is { } pose)
        {
            Look(pose);
            pictures.Add(Take());
        }
        return pictures;
    }

    void Look(GarageCameraData pose)
    {
        garage.garageCamera.Transform.Position = pose.position;
        garage.garageCamera.Transform.Rotation = pose.rotation;
    }

    SKBitmap Take()
    {
        stage.Run((float)DetailChoice.RestSeconds + .1f);
        return stage.Capture();
    }

    /// <summary>
    /// Takes over the pictures and disposes them as it draws. The list must not be empty, since the
    /// first picture sets the cell size.
    /// </summary>
    static void Write(string file, List<SKBitmap> pictures, int columns)
    {
        const int gap = 6;
        int width = pictures[0].Width + gap,
            height = pictures[0].Height + gap;
        // Rows are rounded up: 11 pictures in 5 columns give (11 + 4) / 5 = 3. One gap is taken
        // off, as none follows the last cell.
        using var sheet = new SKBitmap(columns * width - gap, (pictures.Count + columns - 1) / columns * height - gap);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Black);
        foreach (var (i, picture) in pictures.Index())
            using (picture)
                canvas.DrawBitmap(picture, i % columns * width, i / columns * height, SKSamplingOptions.Default);
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
        Console.WriteLine(file);
    }
}
