/*
 * Creates the single application object on first use and routes all access to models, systems,
 * utilities, commands, queries and events through it. Startup has a fixed order: the subclass
 * registers its members in Init, then the waiting models are initialised, then the waiting
 * systems. Members registered after that are initialised at once. Commands and queries are given
 * this object before they run, so they can reach the same members.
 */
namespace GameFramework.Runtime.Base.Architecture;

/// <summary>
/// The application object: one per program, holding its models, systems, utilities and event bus. <typeparamref name="T"/> is the subclass.
/// </summary>
public abstract class Architecture<T> : IArchitecture
    where T : Architecture<T>, new()
{
    static readonly PerRun<T?> mArchitecture = new(() => null);

    readonly IOCContainer mContainer = new();
    readonly TypeEventSystem mTypeEventSystem = new();
    /// <summary>
    /// This list and mSystems only hold members that wait for startup to initialise them; lookups
    /// go through mContainer.
    /// </summary>
    readonly List<IModel> mModels = [];
    readonly List<ISystem> mSystems = [];
    readonly List<IController> mControllers = [];
    /// <summary>
    /// Decides in Register whether a member waits or starts immediately.
    /// </summary>
    bool mInited;

    /// <summary>The application object. The first use creates it and initialises all models and systems.</summary>
    public static IArchitecture Interface => mArchitecture.Value ?? MakeSureArchitecture();

    static T MakeSureArchitecture()
    {
        var made = new T();
        // If this came after the loading, a model that reads Interface would find null and start
        // building another object, again and again.
        mArchitecture.Value = made; // Models use Interface while they load.
        made.Init();
        // Counts by index because a model may register another one in its Init. That one joins the
        // end of the list and gets its turn, whereas a foreach would throw. Models go first so
        // that systems find them loaded.
        for (int i = 0; i < made.mModels.Count; i++)
            Start(made.mModels[i], static m => m.Init());
        for (int i = 0; i < made.mSystems.Count; i++)
            Start(made.mSystems[i], static s => s.Init());
        made.mModels.Clear();
        made.mSystems.Clear();
        made.mInited = true;
        return made;
    }

    /// <summary>Registers the program's models, systems, utilities and controllers.</summary>
    protected abstract void Init();

    /// <summary>
    /// Does nothing unless a subclass overrides it.
    /// </summary>
    public virtual void ClearGame() { }

    public void RegisterModel<TModel>(TModel model)
        where TModel : class, IModel => Register(model, mModels, static m => m.Init());

    public void RegisterSystem<TSystem>(TSystem system)
        where TSystem : class, ISystem => Register(system, mSystems, static s => s.Init());

    public void RegisterUtility<TUtility>(TUtility utility)
        where TUtility : class, IUtility
    {
        // Utilities have no Init step, so they are ready as soon as they are registered.
        utility.SetArchitecture(this);
        mContainer.Register(utility);
    }

    public void RegisterController<TController>(TController controller)
        where TController : class, IController
    {
        // Controllers are kept outside the container, so they cannot be looked up by type. Init
        // runs right here, even during startup, and an exception from it reaches the caller.
        controller.SetArchitecture(this);
        mControllers.Add(controller);
        controller.Init();
    }

    void Register<TMember, TRole>(TMember member, List<TRole> waiting, Action<TRole> init)
        where TMember : class, TRole
        where TRole : class, ICanSetArchitecture
    {
        member.SetArchitecture(this);
        // The key is the static type TMember: a model registered as ConfigModel is found under
        // ConfigModel, not under a base type or interface. A second registration under the same
        // type replaces the first.
        mContainer.Register(member);
        // Before startup ends, an instance registered under two types waits only once and is
        // therefore initialised once.
        if (mInited)
            Start(member, init);
        else if (!waiting.Contains(member))
            waiting.Add(member);
    }

    /// <summary>
    /// Initialises one member. An exception is logged and the others still load: one model with default values is better than no game.
    /// </summary>
    static void Start<TRole>(TRole member, Action<TRole> init)
        where TRole : class
    {
        try
        {
            init(member);
        }
        catch (Exception e)
        {
            Log.Error($"{member.GetType().Name} did not load", e);
        }
    }

    public TModel GetModel<TModel>()
        where TModel : class, IModel => mContainer.Get<TModel>()!;

    public TSystem GetSystem<TSystem>()
        where TSystem : class, ISystem => mContainer.Get<TSystem>()!;

    public TUtility GetUtility<TUtility>()
        where TUtility : class, IUtility => mContainer.Get<TUtility>()!;

    public void SendCommand(ICommand command) => ExecuteCommand(command);

    public TResult SendCommand<TResult>(ICommand<TResult> command) => ExecuteCommand(command);

    public TResult SendQuery<TResult>(IQuery<TResult> query) => DoQuery(query);

    public void SendWebCommand(IWebCommand command)
    {
        // Set before sending, as the command may use its architecture. A type other than Get or
        // Post sends nothing.
        command.SetArchitecture(this);
        if (command.Type == WebCommandType.Get)
            WebManage.Instance.Get(command);
        else if (command.Type == WebCommandType.Post)
            WebManage.Instance.Post(command);
    }

    /// <summary>
    /// Both void and result commands pass through such an overridable method. A pooled command has
    /// returned to its pool when Execute ends, so do not touch it afterwards.
    /// </summary>
    protected virtual void ExecuteCommand(ICommand command)
    {
        command.SetArchitecture(this);
        command.Execute();
    }

    protected virtual TResult ExecuteCommand<TResult>(ICommand<TResult> command)
    {
        command.SetArchitecture(this);
        return command.Execute();
    }

    protected virtual TResult DoQuery<TResult>(IQuery<TResult> query)
    {
        query.SetArchitecture(this);
        return query.Do();
    }

    public IUnRegister RegisterEvent<TEvent>(Action<TEvent> onEvent) => mTypeEventSystem.Register(onEvent);

    public void UnRegisterEvent<TEvent>(Action<TEvent> onEvent) => mTypeEventSystem.UnRegister(onEvent);

    public void SendEvent<TEvent>()
        where TEvent : new() => mTypeEventSystem.Send<TEvent>();

    public void SendEvent<TEvent>(TEvent e) => mTypeEventSystem.Send(e);
}
