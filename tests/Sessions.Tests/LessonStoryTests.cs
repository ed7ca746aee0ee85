using Pivran.Config;
using Pivran.Course;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Story.Shared;
using Pivran.Service.Helper;
using Pivran.UI.Lesson;
using PivranBase.Observer;

namespace Pivran.Sessions.Tests;

/// <summary>A story as the first or the last activity of the third lesson on the map.</summary>
public sealed class LessonStoryTests : StoryTest
{
    const int LessonIndex = 3;

    readonly Map map = new();
    readonly int lessonId = TestServer.Library.Main.Lessons.First(lesson => lesson.Activity.Length > 1).Id;
    readonly List<StateChannel> requests;

    public LessonStoryTests()
    {
        stage.App.Add(StateName.LessonPrepareData, () => new Elsewhere());
        stage.App.Add(StateName.HomeLesson, () => new Elsewhere());
        stage.App.CreateHomeLessonState(null);
        requests = stage.Hear<StateChannel>();
    }

    [Fact]
    public void Read_through_it_fills_the_lesson_on_the_map_and_the_strip_leads_to_the_next_activity()
    {
        var lesson = Read(asLast: false);
        stage.Until(() => World.Find("TransitionEndActivity") is not null);
        Assert.False(stage.CanTap("BackButton") || stage.CanTap("CloseButton"));
        stage.ExpectAppState(StateName.LessonPrepareData);

        Assert.Equal(1, Assert.IsType<PrepareLearningLesson>(requests[^1].Data).ActivityIndexSelected);
        Assert.True(SyncLessonHelper.Instance.IsActivityCompleted($"{lessonId}", lesson.ActivityID));
        Assert.Equal(1f / lesson.ListActivity.Count, map.Lessons[LessonIndex].Progress);
        Assert.True(map.Lessons[LessonIndex + 1].IsLock);
        Assert.Equal(["lessons 0 100"], Events("qz_learn_activity", "lesson_type", "activity_order", "completed"));
        Assert.Empty(Events("qz_learn_stories_task_v2"));
        Assert.DoesNotContain(World.Roots, root => root.Name is "CanvasGamePlay" or "StoryDetailScreenCanvas");
    }

    [Fact]
    public void As_the_last_activity_it_completes_the_lesson_and_unlocks_the_next()
    {
        Read(asLast: true);

        Assert.Equal(StateName.HomeLesson, State);
        Assert.True(SyncLessonHelper.Instance.IsLessonFullyCompleted($"{lessonId}"));
        Assert.False(map.Lessons[LessonIndex + 1].IsLock);
        Assert.Equal(LessonIndex + 1, map.Current);
    }

    [Fact]
    public void With_the_window_closed_on_its_last_page_it_still_moves_the_lesson_on()
    {
        var lesson = Open(asLast: false);
        stage.Until(() => World.Find<PictureBookController>() is not null && !IsBehindTransition);
        var book = World.Find<PictureBookController>()!;
        while (!book.IsAtLastPage())
        {
            stage.Until(() => !Sounding.Any() && !book.Book.IsTurning);
            Swipe();
            stage.Advance(1);
        }

        program.CloseWindow();

        Assert.True(SyncLessonHelper.Instance.IsActivityCompleted($"{lessonId}", lesson.ActivityID));
        Assert.Equal(["lessons 0 100"], Events("qz_learn_activity", "lesson_type", "activity_order", "completed"));
        Assert.Empty(Events("qz_learn_stories_task_v2"));
    }

    [Fact]
    public void Closed_early_it_counts_for_nothing_and_back_leads_to_the_lessons_list()
    {
        Open(asLast: true);
        stage.TapWhenThere("MenuButton");
        stage.Advance(1);
        stage.TapWhenThere("EndButton");
        stage.TapWhenThere("BackButton");

        stage.Until(() => stage.CanTap("PopupIntroduction/CloseButton"));
        Assert.Equal($"Lesson {LessonIndex}", stage.Shown("PopupIntroduction/Sign/Title").Require<Text>().Value);
        stage.Tap("PopupIntroduction/CloseButton");
        Assert.Equal(StateName.HomeLesson, State);
        Assert.Empty(Events("qz_learn_activity"));
        Assert.Equal(0, map.Lessons[LessonIndex].Progress);
    }

    LearningLesson Open(bool asLast)
    {
        var story = Download(WithGames);
        var activities = DataRepositoryHelper.Instance.GetActivitiesByLessonId(lessonId).activities;
        var position = asLast ? activities.Count - 1 : 0;
        map.Lessons[LessonIndex].ID = lessonId;
        var lesson = new LearningLesson(lessonId, LessonIndex, activities, activities[position].id, position, null, map, 0);

        // The journey would hide the Read button.
        StoryConfig.SetStoryNewTransection(true);
        ObserverManager.TriggerEvent(
            new StateChannel(StateName.StoryDetail, StateStatus.Start, new StoryDetailFromLessonPrepareData(story, lesson)));
        stage.TapWhenThere("ReadButton");
        return lesson;
    }

    LearningLesson Read(bool asLast)
    {
        var lesson = Open(asLast);
        ReadToTheEnd();
        return lesson;
    }

    sealed class Elsewhere : AsyncFSMState;

    sealed class Map : ILessonMap
    {
        public List<LessonItemData> Lessons { get; } =
            [.. Enumerable.Range(0, 6).Select(index => new LessonItemData { IsLock = index > LessonIndex })];

        public int Current { get; private set; } = LessonIndex;

        public LessonItemData? GetLessonItemData(int lessonIndex) => Lessons.ElementAtOrDefault(lessonIndex);

        public ILessonNode? GetLessonItem(int lessonIndex) => null;

        public void SetButtonPreAndNext(LessonItemData? lesson, int lessonIndex) => Current = lessonIndex;

        public void SetPosXCurrentLesson() { }

        public void RefreshActiveCellViews() { }
    }
}
