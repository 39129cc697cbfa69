namespace Zanth;

/// <summary>A panel that handles the back key, usually as if the player had declined or closed it.</summary>
public interface IBackKeyHandler
{
    /// <summary>Whether the panel wants the back key at the moment.</summary>
    bool HandlesBackKey => true;
    void OnBackKey();
}
