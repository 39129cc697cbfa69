/*
 * Builds two scenes for each vehicle, worn and finished, and shows the vehicle in place of the one
 * that stands in the hall. Turn reaches the hall, hides that vehicle, creates the wanted one under
 * the same parent, prints its triangle counts and hands the motion over to TruckScenes.Orbit.
 */
using Pelvane.Gallery;
using Zanth;
using Zanth.Game;

namespace Pelvane.Bench;

/// <summary>These benchmark scenes turn each vehicle in the hall, as it arrives and as it leaves, and print its triangles.</summary>
static class FleetScenes
{
    public static readonly BenchScene[] All =
    [
        .. from truckId in Enumerable.Range(1, Career.Vehicles)
        from isFinished in (bool[])[false, true]
        select new BenchScene(
            $"fleet {truckId}, {(isFinished ? "finished" : "worn")}",
            play => Turn(play, truckId, isFinished),
            IsGame: true
        ),
    ];

    static Action<int> Turn(Play play, int truckId, bool isFinished)
    {
        GameScenes.ToHall(play);
        Downloads.Install();
        var standing = TruckManager.InstanceZanth.CurTruck!.Object;
        standing.SetActive(false);

        // A record without steps gives the worn vehicle. The finished one gets an entry for each
        // step key but the last.
        var record = new TruckPerVehicleData { truckId = truckId };
        if (isFinished)
            foreach (int stepId in TruckFunc.Instance.GetTruckAllStepConfigData(truckId).Keys.SkipLast(1))
                record.truckPerStepDatasDic.Add(stepId, new() { buildId = stepId });
        // Creation leaves out the initialisation, so that InitTruck can apply the record made
        // here.
        var truck = TruckFunc.Instance.CreateTruck(truckId, standing.Transform.Parent!, withInit: false)!;
        truck.InitTruck(record);

        var renderers = truck.Object.GetAllInChildren<MeshRenderer>().FindAll(static renderer => renderer.Mesh != null);
        // Three indices make a triangle, and a mesh without a coarse form counts in full in both
        // sums.
        int fine = renderers.Sum(static renderer => renderer.Mesh!.Indices.Length) / 3,
            coarse = renderers.Sum(static renderer => (renderer.Coarse ?? renderer.Mesh!).Indices.Length) / 3;
        Console.WriteLine($"    {fine} triangles, {coarse} in motion, in {renderers.Count} meshes:");
        return TruckScenes.Orbit();
    }
}
