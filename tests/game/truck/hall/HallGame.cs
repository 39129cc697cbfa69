using System.Net;

namespace Pelvane.Tests;

/// <summary>The whole game in its hall, with a fake network that serves only files. <see cref="FeatureGame"/> has the real server.</summary>
sealed class HallGame : RunningGame
{
    const string Host = "http://127.0.0.1:9";

    /// <summary>While false, every download fails.</summary>
    public bool HasFiles;

    /// <param name="before">Sets up the player's progress, just before the hall is entered.</param>
    public HallGame(Action? before = null, bool hasFiles = true, IRenderer? renderer = null)
        : base(Host)
    {
        HasFiles = hasFiles;
        Install(options => options with { Network = new FakeNetwork(ServeFile), Renderer = renderer });
        EnterHall(before);
    }

    HttpResponseMessage ServeFile(HttpRequestMessage request) =>
        HasFiles && Path.Join(BuiltContent, request.RequestUri!.AbsolutePath.Replace("/static/", "/")) is var file && File.Exists(file)
            ? FakeNetwork.Reply(File.ReadAllBytes(file))
            : FakeNetwork.Reply([], HttpStatusCode.NotFound);

    void EnterHall(Action? before)
    {
        RunUntil(static () => ProcedureManager.Instance.CurrentState is ProcedureTruckEnter);
        Model<ConfigModel>().Version = new() { cdnhost = Host };
        before?.Invoke();
        RunUntil(static () => Hall.GetTruckMainPanelScript() != null && !Shows("RollerDoorPanel/root"));
    }

    /// <summary>Kills the game and starts it again.</summary>
    public void Kill(Action? before = null)
    {
        World.Kill();
        EnterHall(before);
    }

    protected override void StepFrame()
    {
        World.Frame();
        World.Until(static () => Engine.Transfers.Count == 0);
    }

    /// <summary>Takes a vehicle on, and does all its steps but the last ones.</summary>
    public static void Work(int truckId, int stepsLeft)
    {
        Career.BeginTickedOff(truckId, TruckFunc.Instance.GetTruckStepCountByTruckId(truckId) - stepsLeft);
        Career.Commands.ClearTruckNeedEnterCommand(truckId);
    }

    /// <summary>Makes a vehicle the current one, already driven in and with no steps done.</summary>
    public static void Own(int truckId)
    {
        Career.Commands.SetTruckIndexCommand(truckId);
        Career.Commands.ClearTruckNeedEnterCommand(truckId);
    }

    public static TruckManager Hall => TruckManager.InstanceZanth;
    public static TruckMainPanel Panel => Hall.GetTruckMainPanelScript()!;
    public static CameraPose Pose => Hall.truckRoot!.Rig.Pose;

    /// <summary>The vehicles that stand in the hall.</summary>
    public static int[] OnPlate =>
        [.. Hall.truckRoot!.CarEntity.GetAllInChildren<Truck>(inactive: true).Select(static truck => truck.TruckId)];

    /// <returns>Where the camera's picture shows the lowest point of the vehicle, as a share of the picture's height.</returns>
    public static float LowestPoint(Truck truck, Camera camera) =>
        (
            from mesh in truck.Object.GetAllInChildren<MeshRenderer>()
            where mesh.CastsShadow
            from vertex in mesh.Mesh!.Vertices.ToArray()
            select camera.ToViewport(mesh.Transform.ToWorldPoint(vertex.Position)).Y
        ).Min();
}
