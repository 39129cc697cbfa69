/*
 * Reuses loaders by keeping returned ones on a stack, and has the subclass create one only when
 * none is idle.
 */
namespace Tovak.Framework.Audio;

/// <summary>A pool of audio loaders for the audio players.</summary>
public interface IAudioLoaderPool
{
    IAudioLoader AllocateLoader();
    void RecycleLoader(IAudioLoader loader);
}

public abstract class AbstractAudioLoaderPool : IAudioLoaderPool
{
    readonly Stack<IAudioLoader> idle = new(16);

    public virtual IAudioLoader AllocateLoader() => idle.TryPop(out var loader) ? loader : CreateLoader();

    /// <summary>
    /// The loader is not reset here, so a clip that was not unloaded stays referenced while it is
    /// idle.
    /// </summary>
    public virtual void RecycleLoader(IAudioLoader loader) => idle.Push(loader);

    protected abstract IAudioLoader CreateLoader();
}

public sealed class DefaultAudioLoaderPool : AbstractAudioLoaderPool
{
    protected override IAudioLoader CreateLoader() => new DefaultAudioLoader();
}
