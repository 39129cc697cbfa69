namespace Zanth;

/// <summary>A panel that the back key ends, as if the player had declined or closed it.</summary>
public interface IAnswersBack
{
    /// <summary>False while there is nothing to end.</summary>
    bool HearsBack => true;
    void OnBackKey();
}
