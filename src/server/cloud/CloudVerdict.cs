using Zanth;

namespace Pelvane.Server;

/// <summary>What becomes of a copy that a game has sent. By default, the server has taken it.</summary>
/// <param name="Cover">0, <see cref="SynchroniesConst.ServerCopyWins"/> or <see cref="SynchroniesConst.ServerCopyIsUnseen"/>.</param>
/// <param name="Copy">The stored copy, which the game gets in the other two cases.</param>
internal readonly record struct CloudVerdict(int Cover, CloudCopy? Copy);
