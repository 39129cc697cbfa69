namespace Pelvane.Server;

/// <summary>A game as its player remembers it; the latest twenty come with the question for the next deal.</summary>
internal sealed record PlayedGame(string LevelId, bool IsWin, int MaxCombo, int PassRatioDifficultyValue, int ComboCountDifficultyValue);

/// <summary>The game that ended last.</summary>
internal sealed record LastGame(string? LevelId, int IsWin, int PlayTime);
