namespace Race;

/// <summary>What is seen of one car in the race.</summary>
public sealed class RaceCar : Component
{
    /// <summary>The car's front. Its z is the car's position on the strip.</summary>
    public Transform head = null!;
    public Truck truck = null!;
    public RaceParticle raceParticle = null!;

    /// <summary>These objects are not shown in a race.</summary>
    public List<SceneObject> hidePart = [];

    /// <summary>The head lies this many metres before the car's origin.</summary>
    public float HeadOffset { get; private set; }

    public void Init()
    {
        HeadOffset = head.Position.Z - Transform.Position.Z;
        foreach (var part in hidePart)
            part.SetActive(false);
        truck.raceComponent.Init();
    }

    /// <summary>
    /// Leaves only the large, plain parts in the shadow map. The small ones hold most triangles, which a software renderer cannot afford
    /// to draw twice.
    /// </summary>
    public void SimplifyShadow()
    {
        const int triangleBudget = 7000;
        int triangles = 0;
        var casters = truck.Object.GetAllInChildren<MeshRenderer>().Where(static part => part is { CastsShadow: true, Mesh: not null });
        foreach (var part in casters.OrderByDescending(static part => SideArea(part.Mesh!.Bounds.Size) / TrianglesOf(part)).ToList())
        {
            triangles += TrianglesOf(part);
            part.CastsShadow = triangles <= triangleBudget;
        }

        static int TrianglesOf(MeshRenderer part) => (part.Coarse ?? part.Mesh!).Indices.Length / 3;
        static float SideArea(Vector3 size) => size.Y * (size.X + size.Z);
    }

    public void StartRace()
    {
        raceParticle.ShowMoveParticle();
        raceParticle.ShiftUp();
    }
}
