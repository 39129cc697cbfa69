using System.ComponentModel;
using Game.Controller;
using Zanth;
using Zanth.Block;
using Zanth.Utils;

namespace Tovak.Common;

/// <summary>Holds the controllers that speak with the server.</summary>
public sealed class ControllerManager : MonoSingleton<ControllerManager>
{
    public ConfigController ConfigController { get; private set; } = null!;
    public GameController GameController { get; private set; } = null!;
    public WebCommonController WebCommonController { get; private set; } = null!;
    public WebAdController WebAdController { get; private set; } = null!;
    public WebBlockController WebBlockController { get; private set; } = null!;
    public WebShareController WebShareController { get; private set; } = null!;
    public WebLevelController WebLevelController { get; private set; } = null!;
    public InnerLinkController InnerLinkController { get; private set; } = null!;

    protected override void OnCreate() => Init();

    /// <summary>Replaces all of them, one by one: the old one is silent before the new one listens.</summary>
    public void Init()
    {
        ConfigController = Renew(ConfigController);
        GameController = Renew(GameController);
        WebCommonController = Renew(WebCommonController);
        WebAdController = Renew(WebAdController);
        WebBlockController = Renew(WebBlockController);
        WebShareController = Renew(WebShareController);
        WebLevelController = Renew(WebLevelController);
        InnerLinkController = Renew(InnerLinkController);
    }

    static T Renew<T>(T? old)
        where T : ServerController, new()
    {
        old?.RemoveEvent();
        return new();
    }

    /// <summary>Before anything is read: JSON remembers what it learns about a type.</summary>
    public static void RegisterVector2IntConverter()
    {
        if (TypeDescriptor.GetConverter(typeof(Vector2Int)) is not Vector2IntTypeConverter)
            TypeDescriptor.AddAttributes(typeof(Vector2Int), new TypeConverterAttribute(typeof(Vector2IntTypeConverter)));
    }
}
