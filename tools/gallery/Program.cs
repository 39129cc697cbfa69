using System.Numerics;
using Pelvane;
using SkiaSharp;

using var window = new SdlWindow("Gallery", 540, 960, new(9, 16), offscreen: true, waitsForDisplay: false);
using var renderer = new GlRenderer(window.Gl, window);
Engine.Start(new() { Renderer = renderer, Assets = new FolderBundles(args[0]) });
Engine.Screen.PixelsPerPoint = window.Picture.Width / Engine.Screen.Width;
var root = new SceneObject("Canvas", null, true);
root.Add<Canvas>();
Engine.Assets.Load<SceneObject>(args[1])!.Instantiate(root.Transform);
for (int i = 0; i < 3; i++) Engine.Frame();
var watch = System.Diagnostics.Stopwatch.StartNew();
long before = GC.GetAllocatedBytesForCurrentThread();
for (int i = 0; i < 100; i++) Engine.Frame();
Console.WriteLine($"{watch.Elapsed.TotalMilliseconds / 100:F3} ms, {(GC.GetAllocatedBytesForCurrentThread() - before) / 100} bytes a frame; {Engine.Painter.Current.Commands.Length} calls");
using var picture = renderer.Capture();
using (var file = File.Create(args[2])) picture.Encode(file, SKEncodedImageFormat.Png, 90);
Engine.Stop();
