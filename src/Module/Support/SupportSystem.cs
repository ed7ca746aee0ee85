namespace Pivran.Support;

/// <summary>The service host: creates every service of the module when it wakes, and hands them out by id.</summary>
public sealed class SupportSystem : Component
{
    static readonly TaggedLog log = new("[SupportSystem]");

    [Flags]
    public enum ServiceIDs
    {
        None = 0,
        UpdateService = 1 << 1,
        AddressableService = 1 << 2,
        AssetbundleService = 1 << 3,
        DownloadService = 1 << 4,
        PopupService = 1 << 5,
        FeatureTheme = 1 << 6,
        NativeBridge = 1 << 7,
        APIService = 1 << 8,
        GameService = 1 << 9,
        DownloadServiceVer2 = 1 << 10,
        APIServiceVer2 = 1 << 11,
        PermissionService = 1 << 12,
        WebSocket = 1 << 13,
        Microphone = 1 << 14,
        Database = 1 << 15,
        ImageService = 1 << 16,
        LoadingScreenService = 1 << 17,
        ScreenViewService = 1 << 18,
        TooltipManager = 1 << 19,
        NotificationService = 1 << 20,
        Everything = -1,
    }

    public enum ServicesStatus { None, Inited, Started, Stopped }

    /// <summary>By full name, descending: that puts the update service before those that register with it.</summary>
    static readonly Type[] ServiceClasses =
        [.. SceneTypes.DerivedFrom(typeof(ServiceBase)).OrderByDescending(type => type.FullName, StringComparer.Ordinal)];

    /// <summary>Creates only the services whose full class name contains the name of a selected id.</summary>
    [Scene] public bool enableSelectedService;
    [Scene] public ServiceIDs selectedServices;

    readonly List<string> selectedServiceNames = [];
    readonly Dictionary<int, IService> listServices = [];
    readonly Dictionary<Type, ServiceIDs> dictServices = [];

    static SupportSystem() => Runtime.OnReset(() => Instance = null!);

    /// <summary>Null until the first host wakes: ask <see cref="HasInstance"/>, or use <see cref="Find"/>.</summary>
    public static SupportSystem Instance { get; private set; }

    public static bool HasInstance => !Instance.IsMissing();

    public IService? this[int id] => Get(id);

    public IService? this[ServiceIDs id] => Get((int)id);

    public IService? Get(int id) => listServices.GetValueOrDefault(id);

    /// <summary>Looks a service up by its own class; an interface finds nothing.</summary>
    public static T? Get<T>() where T : class =>
        HasInstance && Instance.dictServices.TryGetValue(typeof(T), out var id) ? Instance[id] as T : null;

    /// <summary>The service with this id, or null without a host, without such a service, or if it is no T.</summary>
    public static T? Find<T>(ServiceIDs id) where T : class => HasInstance ? Instance[id] as T : null;

    /// <summary>As <see cref="Find"/>, for callers that cannot work without the service.</summary>
    public static T Require<T>(ServiceIDs id) where T : class =>
        Find<T>(id) ?? throw new InvalidOperationException($"The service {id} is not running.");

    protected override void OnWake()
    {
        if (HasInstance)
        {
            Remove();
            return;
        }

        Instance = this;
        Owner.KeepAcrossScenes = true;
        if (enableSelectedService)
            selectedServiceNames.AddRange(
                from id in Enum.GetValues<ServiceIDs>() where (id & selectedServices) > 0 select $"{id}");

        foreach (var type in ServiceClasses)
        {
            if (enableSelectedService && !selectedServiceNames.Any(type.FullName!.Contains))
                log.Info($"Skip {type.FullName}");
            else
                Create(type);
        }
    }

    void Create(Type type)
    {
        var home = new SceneObject(type.Name, Owner);
        var service = (ServiceBase)home.Add(type);
        var id = (ServiceIDs)service.GetServiceID();
        home.Name = id.ToString();

        service.InitService(this);
        service.StartService();
        listServices.Add((int)id, service);
        dictServices.Add(type, id);
    }
}
