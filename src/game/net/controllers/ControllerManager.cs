using System.ComponentModel;

namespace Tovak.Common;

/// <summary>Holds the controllers that send requests to the server.</summary>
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

    /// <summary>Recreates all controllers. Each old one unregisters its event listeners before its replacement registers.</summary>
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

    /// <summary>
    /// Registers the type converter. It must run before any JSON is parsed, because the serializer caches each type's converter.
    /// </summary>
    public static void RegisterVector2IntConverter()
    {
        if (TypeDescriptor.GetConverter(typeof(Vector2Int)) is not Vector2IntTypeConverter)
            TypeDescriptor.AddAttributes(typeof(Vector2Int), new TypeConverterAttribute(typeof(Vector2IntTypeConverter)));
    }
}
