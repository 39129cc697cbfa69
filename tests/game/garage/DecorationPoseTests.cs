using System.Numerics;
using static Pelvane.Tests.GarageGame;

namespace Pelvane.Tests;

/// <summary>These tests compare the camera tables with the built models, which are changed apart from each other.</summary>
public sealed class DecorationPoseTests
{
    /// <summary>The picker and the counters cover these many points at the bottom and the top of the screen.</summary>
    const float PickerHeight = 790,
        CountersHeight = 124;

    /// <summary>Above these heights in metres a decoration is only a cord or a pipe to the roof, which may leave the picture.</summary>
    static readonly Dictionary<int, float> tops = new()
    {
        [500] = 3,
        [501] = 3,
        [503] = 3.5f,
        [801] = 1.8f,
    };

    static readonly Vector2[] windows = [new(540, 960), new(960, 540), new(540, 1260)];

    [Fact]
    public void Every_decoration_is_whole_above_the_picker_in_every_window()
    {
        using var game = Start();
        var camera = Manager.garageCamera;
        foreach (var (id, row) in GarageFunc.Instance.GetAllDecorationData().Where(static row => row.Value.prefab != ""))
        {
            Manager.SetDecoration(row.point[0], id);
            var pose = GarageFunc.Instance.GetGarageCameraData(id)!;
            camera.Transform.Position = pose.position;
            camera.Transform.Rotation = pose.rotation;
            Vector3[] corners = [.. Corners(id, row.point[0]).Where(corner => corner.Y < tops.GetValueOrDefault(id, float.MaxValue))];
            Assert.NotEmpty(corners);
            foreach (var window in windows)
            {
                Engine.Resize(window);
                var places = Array.ConvertAll(corners, camera.ToScreen);
                Vector3 low = places.Aggregate(Vector3.Min),
                    high = places.Aggregate(Vector3.Max);
                Assert.True(
                    low.X > 0
                        && high.X < Engine.Screen.Width
                        && low.Y > PickerHeight
                        && high.Y < Engine.Screen.Height - CountersHeight
                        && low.Z > camera.Near,
                    $"in a window of {window}, decoration {id} reaches from {low} to {high}"
                );
            }
        }
        game.AssertAllIsWell();
    }

    static IEnumerable<Vector3> Corners(int decorationId, int pointId) =>
        Manager
            .houseRoot.Find($"{pointId}_{decorationId}/Body")!
            .Object.GetAllInChildren<MeshRenderer>()
            .SelectMany(static renderer =>
                renderer.Mesh!.Vertices.ToArray().Select(vertex => renderer.Transform.ToWorldPoint(vertex.Position))
            );
}
