using Pivran.Data;
using Pivran.Manager;
using Pivran.Support.NativeBridge;

namespace Pivran.Course;

/// <summary>What the module's scene gives the app flow, and the share of it that each state gets.</summary>
public sealed class CourseDependency : Dependency
{
    [Scene] public Camera MainCamera { get; private set; }
    [Scene] public ProfileManager ProfileManager { get; private set; }
    [Scene] public UserManager UserManager { get; private set; }
    [Scene] public AIGenStoryProgressManager AIGenStoryProgressManager { get; private set; }
    [Scene] public AudioClip BackgroundMusic { get; private set; }

    /// <summary>Without it the reading challenge plays the music of the homes.</summary>
    [Scene] public AudioClip? ReadingChallengeBackgroundMusic { get; private set; }

    public CourseDataManager CourseDataManager { get; private set; }
    public GameConfigSO GameConfigSO => field ??= GameConfigSO.Gather();

    public override T GetStateData<T>() => Records().OfType<Func<T>>().FirstOrDefault() is { } create ? create() : default!;

    protected override void OnWake() => CourseDataManager = new CourseDataManager();

    protected override void OnDestroy() => CourseDataManager.Dispose();

    /// <summary>One for each state that needs something from outside.</summary>
    Delegate[] Records() =>
    [
        () => new CheckUpdateDataStateDependency(AIGenStoryProgressManager, UserManager),
        () => new HomeStoryDependency(CourseDataManager, ProfileManager, FlutterToTarnelHandlers.TryOpenPendingAIGenStory),
        () => new HomeVideoDependency(CourseDataManager, ProfileManager),
        () => new HomeAudioBookDependency(CourseDataManager, ProfileManager, AIGenStoryProgressManager),
        () => new HomeLessonDependency(ProfileManager, AIGenStoryProgressManager),
        () => new HomeSearchDependency(CourseDataManager, ProfileManager),
        () => new HomeDownloadedDependency(CourseDataManager),
        () => new PrepareLessonDependency(MainCamera, GameConfigSO),
        () => new StoryDetailDependency(CourseDataManager),
        () => new LearningStoryDependency(MainCamera, GameConfigSO),
        () => new VideoPlayingDependency(CourseDataManager),
        () => new InteractiveVideoPlayingDependency(GameConfigSO),
        () => new AudioPlayingDependency(CourseDataManager),
        () => new ReadingChallengeDependency(),
        () => new CourseHomeStoryStateDependency(
            CourseDataManager, ProfileManager, AIGenStoryProgressManager, FlutterToTarnelHandlers.TryOpenPendingAIGenStory),
        () => new CourseHomeVideoStateDependency(CourseDataManager, ProfileManager, AIGenStoryProgressManager),
        () => new CourseHomeAIGenStoryStateDependency(AIGenStoryProgressManager, UserManager, ProfileManager),
    ];
}
