using Pivran.Course;
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Lesson;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;
using Pivran.Support;
using Pivran.Tools;
using PivranBase.Observer;

namespace Pivran.Manager.Home;

/// <summary>
/// Stands in for the app's states: fills the homes with mock content, and follows their tabs and the lesson screens.
/// </summary>
public sealed class MockHome : Component, INeedsServer,
    EventListener<ButtonChannel>, EventListener<LessonTypeSelectedEvent>, EventListener<LessonListBackEvent>
{
    [Scene] HomeScreenController shell;
    [Scene] StoryScreenController stories;
    [Scene] VideoScreenController videos;
    [Scene] AudioBookScreenController audioBooks;
    [Scene] LessonTypeSelectionScreenController lessonTypes;
    [Scene] LessonListScreenController lessonList;

    static IScreenService Screens => SupportSystem.Require<IScreenService>(SupportSystem.ServiceIDs.ScreenViewService);

    public void OnMMEvent(ButtonChannel button)
    {
        if (button is not (TypeButton.GotoHome, TypeHome home))
            return;

        ObserverManager.TriggerEvent(new LearningModuleSelectionChannel(home switch
        {
            TypeHome.VideoHome => LearningModuleType.Video,
            TypeHome.AudioBookHome => LearningModuleType.AudioBook,
            TypeHome.LessonHome => LearningModuleType.Lesson,
            _ => LearningModuleType.Story,
        }));
    }

    public void OnMMEvent(LessonTypeSelectedEvent selection)
    {
        Screens.ShowScreen(lessonList);
        lessonList.InitializeForType(selection.LessonType);
    }

    public void OnMMEvent(LessonListBackEvent back) => Screens.HideScreen(lessonList);

    protected override void OnWake()
    {
        DevelopmentRun.SignIn();
        this.ObserverStartListening<ButtonChannel>();
        this.ObserverStartListening<LessonTypeSelectedEvent>();
        this.ObserverStartListening<LessonListBackEvent>();
    }

    protected override void OnStart()
    {
        var content = DataProvider.Instance;
        stories.Grid.LoadData(content.StoryService.allStories, headerTitle: null);
        videos.Grid.LoadData(content.VideoService.allVideos, headerTitle: null);
        audioBooks.Grid.LoadData(content.AudioBookService.allAudioBooks, headerTitle: null);
        lessonTypes.Initialize();
        lessonList.Initialize();
        shell.Initialize();
        Screens.ShowScreen(shell);
    }

    protected override void OnDestroy()
    {
        this.ObserverStopListening<ButtonChannel>();
        this.ObserverStopListening<LessonTypeSelectedEvent>();
        this.ObserverStopListening<LessonListBackEvent>();
    }
}
