namespace HostGameFramework.Runtime;

/// <summary>Sent when the questionnaire's reward has been paid, so that its entries stop showing it.</summary>
public sealed record QuestionnaireEntryRefreshEvent;
