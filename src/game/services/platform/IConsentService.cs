namespace Zanth.Common;

/// <summary>Asks for consent to personalised adverts where the law demands it. <see cref="LocalConsent"/> is the one that ships.</summary>
public interface IConsentService
{
    /// <summary>Whether this player has a form, and so a choice to change.</summary>
    bool HasForm { get; }
    ConsentStatus Status { get; }

    /// <summary>In test mode every player has a form.</summary>
    void SetTestMode(bool isTest);

    /// <summary>Shows the form if it is needed and has not been answered.</summary>
    void Update();

    void PresentForm();

    /// <summary>Forgets the player's answer.</summary>
    void Reset();
}

public enum ConsentStatus
{
    Unknown,
    NotRequired,

    /// <summary>Consent is needed, and the player has not given it.</summary>
    Required,
    Obtained,
}
