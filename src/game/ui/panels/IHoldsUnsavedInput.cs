namespace Zanth;

/// <summary>A panel in which the player writes or makes something that a restart of the game would take away.</summary>
public interface IHoldsUnsavedInput
{
    bool HasUnsavedInput => true;
}
