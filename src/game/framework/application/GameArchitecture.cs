/*
 * Registers ConfigModel, which loads when Interface is first used.
 */
using Zanth.Common;

namespace Tovak.Common;

/// <summary>The game's application object.</summary>
public sealed class GameArchitecture : Architecture<GameArchitecture>
{
    protected override void Init()
    {
        RegisterModel(new ConfigModel());
    }
}
