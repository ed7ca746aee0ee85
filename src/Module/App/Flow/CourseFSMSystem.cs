using Pivran.Config;
using static Pivran.Course.StateName;

namespace Pivran.Course;

/// <summary>Owns every app state for the whole run, and enters the one that <see cref="CourseManager"/> names.</summary>
public sealed class CourseFSMSystem : FSMSystem
{
    static readonly TaggedLog log = new("[CourseFSMSystem]");

    sealed record Recipe(Func<FSMState> Create, Func<Dependency, object?>? Record);

    readonly Dictionary<StateName, Recipe> recipes = [];
    readonly Dictionary<StateName, FSMState> states = [];

    /// <summary>The name under which the running state is kept: a home of the second layout has its own.</summary>
    public StateName CurrentStateName => states.FirstOrDefault(entry => entry.Value == currentState).Key;

    protected override void OnWake()
    {
        Add<CheckInitSystemState>(CheckInitSystem);
        Add<GetDataFlutterState>(GetDataFlutter);
        Add<CheckUpdateDataState, CheckUpdateDataStateDependency>(CheckUpdateData);
        Add<HomeStoryState, HomeStoryDependency>(HomeStory);
        Add<HomeVideoState, HomeVideoDependency>(HomeVideo);
        Add<HomeAudioBookState, HomeAudioBookDependency>(HomeAudioBook);
        Add<HomeLessonState, HomeLessonDependency>(HomeLesson);
        Add<HomeSearchState, HomeSearchDependency>(HomeSearch);
        Add<HomeDownloadedState, HomeDownloadedDependency>(HomeDownloaded);
        Add<PrepareLessonState, PrepareLessonDependency>(LessonPrepareData);
        Add<LearingLessonState>(LessonLearning);
        Add<ListActivityLessonState>(LessonListActivity);
        Add<StoryDetailState, StoryDetailDependency>(StoryDetail);
        Add<StoryLearningState, LearningStoryDependency>(StoryLearning);
        Add<ListActivityStoryState>(StoryListActivity);
        Add<VideoPlayingState, VideoPlayingDependency>(VideoPlaying);
        Add<InteractiveVideoPlayingState, InteractiveVideoPlayingDependency>(InteractiveVideoPlaying);
        Add<CourseAudioBookPlayingState, AudioPlayingDependency>(AudioBookPlaying);
        Add<ReadingChallengeState, ReadingChallengeDependency>(ReadingChallenge);
        Add<CourseHomeStoryStateV2, CourseHomeStoryStateDependency>(HomeStoryV2);
        Add<CourseHomeVideoStateV2, CourseHomeVideoStateDependency>(HomeVideoV2);
        Add<CourseHomeAIGenStoryState, CourseHomeAIGenStoryStateDependency>(AIGenStoryHome);
        Add<AIGenStoryDetailState>(AIGenStoryDetail);
    }

    /// <summary>Makes a state known. All are created at once, except the lesson map, which each data boot builds anew.</summary>
    public void Add(StateName name, Func<FSMState> create, Func<Dependency, object?>? record = null)
    {
        recipes[name] = new Recipe(create, record);
        if (name != HomeLesson)
            Create(name);
    }

    public override void SetupStateData<T>(T data)
    {
        foreach (var name in states.Keys)
            SetUp(name, data);
    }

    public void CreateHomeLessonState(object? data)
    {
        if (!recipes.ContainsKey(HomeLesson))
            return;

        states.GetValueOrDefault(HomeLesson)?.OnDestroy();
        Create(HomeLesson);
        SetUp(HomeLesson, data);
    }

    /// <inheritdoc cref="AppState.HasToLoad"/>
    public bool HasToLoad(StateName name, object? data) =>
        (states.GetValueOrDefault(InPresentLayout(name)) as AppState)?.HasToLoad(data) == true;

    public override void GotoState(string eventName, object? data)
    {
        var name = InPresentLayout(Enum.Parse<StateName>(eventName));
        if (name is None or DeepLinkNavigation)
            return;

        if (!states.TryGetValue(name, out var state))
            log.Warning($"There is no state {name} to enter");
        else if (name is CheckInitSystem or GetDataFlutter or CheckUpdateData)
            GotoState(state);
        else
            GotoState(state, data);
    }

    static StateName InPresentLayout(StateName name) => name switch
    {
        HomeStory => HomeConfig.StoryHome,
        HomeVideo => HomeConfig.VideoHome,
        _ => name,
    };

    void Add<TState>(StateName name) where TState : FSMState, new() => Add(name, () => new TState());

    void Add<TState, TRecord>(StateName name) where TState : FSMState, new() =>
        Add(name, () => new TState(), dependency =>
            dependency.GetStateData<TRecord>() ?? throw new InvalidOperationException(
                $"{dependency.GetType().Name} makes no {typeof(TRecord).Name} for the state {name}."));

    void Create(StateName name)
    {
        var state = states[name] = recipes[name].Create();
        (state as AppState)?.Name = name;
    }

    void SetUp(StateName name, object? data)
    {
        if (data is Dependency dependency && recipes[name].Record is { } record)
            states[name].SetUp(record(dependency)!);
    }
}
