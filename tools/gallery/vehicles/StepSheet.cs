using SkiaSharp;
using Zanth;

namespace Pelvane.Gallery;

/// <summary>This contact sheet has a row for each refit step: before, during and after it, and with each further option.</summary>
sealed class StepSheet(Stage stage, Workshop workshop)
{
    const int Width = 216,
        Height = 384,
        CaptionHeight = 26;

    /// <summary>The sheet waits these seconds for motion to end, and then for the shadow and the fine meshes to be drawn.</summary>
    const float Settling = .4f,
        Drawing = .06f;

    /// <summary>These seconds pass between the pictures of a running step.</summary>
    static readonly float[] moments = [.5f, .5f, .6f];

    readonly List<(string Caption, List<SKBitmap> Pictures)> rows = [];

    /// <param name="vehicle">The vehicle whose steps are shown; without one, the first step of every kind among all vehicles.</param>
    public static int Save(Stage stage, Workshop workshop, int? vehicle, string file)
    {
        var sheet = new StepSheet(stage, workshop);
        var kinds = new HashSet<TruckStepType>();
        foreach (int id in vehicle is { } one ? [one] : Enumerable.Range(1, TruckFunc.Instance.GetTotalTruckCount()))
        {
            workshop.Show(id);
            foreach (var step in workshop.Steps.Where(step => kinds.Add(step.type) || vehicle != null))
                sheet.Add(step.buildid);
        }
        sheet.Write(file);
        return Log.Errors > 0 ? 1 : 0;
    }

    void Add(int stepId)
    {
        workshop.GoTo(stepId);
        List<SKBitmap> pictures = [After(Settling)];
        rows.Add((workshop.Caption, pictures));
        workshop.Apply();
        pictures.AddRange(moments.Select(After));
        while (workshop.IsBusy)
            stage.Run(Settling);
        pictures.Add(After(Settling));
        workshop.GoTo(stepId);
        for (int option = 1; option < workshop.Options; option++)
        {
            workshop.Preview(option);
            pictures.Add(After(Settling));
        }
    }

    SKBitmap After(float seconds)
    {
        stage.Run(seconds - Drawing);
        workshop.IsSeen = true;
        stage.Run(Drawing);
        workshop.IsSeen = false;
        using var whole = stage.Capture();
        return whole.Resize(new SKSizeI(Width, Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    void Write(string file)
    {
        using var sheet = new SKBitmap(rows.Max(static row => row.Pictures.Count) * Width, rows.Count * (CaptionHeight + Height));
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont { Size = 18 };
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear(SKColors.Black);
        foreach (var (row, (caption, pictures)) in rows.Index())
        {
            int top = row * (CaptionHeight + Height) + CaptionHeight;
            canvas.DrawText(caption, 6, top - 7, SKTextAlign.Left, font, ink);
            foreach (var (column, picture) in pictures.Index())
                using (picture)
                    canvas.DrawBitmap(picture, column * Width, top, SKSamplingOptions.Default);
        }
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
    }
}
