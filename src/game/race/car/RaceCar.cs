using Zanth.Game;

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

    public void StartRace()
    {
        raceParticle.ShowMoveParticle();
        raceParticle.ShiftUp();
    }
}
