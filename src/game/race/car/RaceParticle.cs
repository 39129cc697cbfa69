/*
 * Keeps the launch and shift effects switched off from creation until the launch, a shift or the
 * start scene's timed puffs call for them.
 */
namespace Race;

/// <summary>Switches a car's smoke and flames.</summary>
public sealed class RaceParticle : Component
{
    const int StartScenePuffs = 5;
    const float PuffSeconds = 2;

    /// <summary>These effects start at the launch.</summary>
    public List<SceneObject> nodes = [];

    /// <summary>These effects play anew at every shift.</summary>
    public List<SceneObject> shiftUpParticleNodes = [];

    Routine? startScene;

    protected override void OnCreate()
    {
        foreach (var node in nodes.Concat(shiftUpParticleNodes))
            node.SetActive(false);
    }

    public void ShowMoveParticle()
    {
        foreach (var node in nodes)
            node.SetActive(true);
    }

    public void ShiftUp()
    {
        foreach (var node in shiftUpParticleNodes.Where(static node => node.Transform.Parent!.Object.ActiveSelf))
        {
            node.SetActive(true);
            // Activating a node that is already active changes nothing, so the emitters are
            // restarted to make a second shift visible.
            foreach (var emitter in node.GetAllInChildren<Emitter3D>())
                emitter.Restart();
        }
    }

    public void ShowStartSceneParticle() => startScene = StartRoutine(Puff());

    public void StopStartSceneParticle() => StopRoutine(startScene);

    /// <summary>
    /// The puffs come at 0, 2, 4, 6 and 8 seconds. Stopping the routine prevents further puffs but
    /// leaves the nodes active.
    /// </summary>
    IEnumerator Puff()
    {
        for (int puff = 0; puff < StartScenePuffs; puff++)
        {
            ShiftUp();
            yield return Wait.Seconds(PuffSeconds);
        }
    }
}
