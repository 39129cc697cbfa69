// Controllers that answer nothing yet. Whoever builds one moves its class to a file of its own.

public sealed class WebShareController : ServerController;

namespace Zanth
{
    public sealed class GameController : ServerController;
}

namespace Zanth.Block
{
    public sealed class WebBlockController : ServerController;
}

namespace Game.Controller
{
    public sealed class InnerLinkController : ServerController;
}
