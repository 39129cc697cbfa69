namespace Pelvane.Server;

/// <summary>One finished game from the player's history. The request for the next deal carries the latest twenty.</summary>
internal sealed record PlayedGame(string LevelId, bool IsWin, int MaxCombo, int PassRatioDifficultyValue, int ComboCountDifficultyValue);

/// <summary>The game that ended last.</summary>
internal sealed record LastGame(string? LevelId, int IsWin, int PlayTime);
