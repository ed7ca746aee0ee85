using Pivran.Data.Models.ORM;
using Pivran.Data.UserData;
using Pivran.Game.SyncSystem.Helpers;

namespace Pivran.Tests.Data;

public sealed class LessonQueryTests : DataTest
{
    const int Level = 40;

    /// <summary>Progress in tenths for each lesson; the map as start marker and lessons, "o" open and "x" locked.</summary>
    [Theory]
    [InlineData(2, new[] { 10, 10, 5, 0 }, "xooox", 3)]
    [InlineData(2, new[] { 10, 10, 0, 0 }, "xooox", 3)]
    [InlineData(2, new[] { 10, 10, 10 }, "xooo", 3)]
    [InlineData(3, new[] { 0, 0, 0 }, "xoxx", 1)]
    [InlineData(1, new[] { 3, 0, 6 }, "xooo", 3)]
    [InlineData(1, new[] { 3, 10, 0 }, "xoox", 1)]
    [InlineData(1, new[] { 10, 0, 10, 0 }, "xoooo", 4)]
    [InlineData(4, new[] { 0, 5, 0 }, "xooo", 1)]
    [InlineData(4, new[] { 10, 5, 0 }, "xooo", 2)]
    [InlineData(4, new[] { 10, 10 }, "xoo", 1)]
    [InlineData(1, new int[0], "x", 1)]
    public void The_first_three_stages_open_lesson_by_lesson(int order, int[] tenths, string map, int current)
    {
        List<object> rows = [new LessonLevel { id = Level, orderBy = order }];
        foreach (var (place, done) in tenths.Index())
        {
            var id = 100 - place;
            rows.Add(new Lesson { id = id, levelId = Level, orderBy = place });
            rows.AddRange(Enumerable.Range(1, 10).Select(n => new LessonActivity { lessonId = id, activityId = n }));
            rows.Add(new LessonProgress
            {
                lessonId = id, profileId = An,
                actsLearned = $"[{string.Join(',', Enumerable.Range(1, done))}]"
            });
            rows.Add(new LessonProgress { lessonId = id, profileId = Binh, isCompleted = true });
        }

        stage.Insert(rows);
        SyncLessonHelper.Instance.SetCurrentLevel(Level);

        var lessons = new UserDataManager().GetLessonStageData();

        Assert.Equal(map, string.Concat(lessons.ListLessonItemData.Select(item => item.IsLock ? 'x' : 'o')));
        Assert.Equal((order, current), (lessons.StageOrder, lessons.CurrentLessonIndex));
        Assert.Equal(Enumerable.Range(0, map.Length), lessons.ListLessonItemData.Select(item => item.Index));
    }

    [Theory]
    [InlineData(4, "[3,7]", false, 0.5f)]
    [InlineData(4, "[3,7,9,11,13]", false, 1)]
    [InlineData(4, "[]", true, 1)]
    [InlineData(4, null, false, 0)]
    [InlineData(0, "[3]", false, 0)]
    public void A_lessons_progress_is_its_share_of_learned_activities(int activities, string? learned, bool completed,
        float progress)
    {
        stage.Insert([
            new LessonLevel { id = Level, orderBy = 1 }, new Lesson { id = 1, levelId = Level },
            new LessonProgress { lessonId = 1, profileId = An, actsLearned = learned, isCompleted = completed },
            .. Enumerable.Range(1, activities).Select(n => new LessonActivity { lessonId = 1, activityId = n })]);

        Assert.Equal(progress, Assert.Single(Repository.GetMapLessonDataByOrder(1)).progress);
    }

    [Fact]
    public void Every_level_counts_the_lessons_that_this_child_has_completed()
    {
        stage.Insert(
            new LessonLevel { id = 40, orderBy = 2 }, new LessonLevel { id = 41, orderBy = 1 },
            new Lesson { id = 1, levelId = 40 }, new Lesson { id = 2, levelId = 40 }, new Lesson { id = 3, levelId = 40 },
            new LessonProgress { lessonId = 1, profileId = An, isCompleted = true },
            new LessonProgress { lessonId = 2, profileId = An },
            new LessonProgress { lessonId = 3, profileId = Binh, isCompleted = true });

        Assert.Equal([(41, 0, 0), (40, 1, 3)],
            Repository.GetLevelProgresses().Select(level => (level.levelId, level.completedLessonCount, level.totalLessonCount)));
    }

    [Fact]
    public void An_unknown_level_is_stage_one_and_an_error_stage_zero()
    {
        Assert.Equal(1, Repository.GetCurrentStageOrder());

        stage.Database.Execute("DROP TABLE LessonLevel");
        Assert.Equal(0, Repository.GetCurrentStageOrder());
    }

    [Theory]
    [InlineData("[]", null, 0)]
    [InlineData("[20]", null, 2)]
    [InlineData("[10, x, 30 ]", 205, 3)]
    [InlineData("[10]", 207, 1)]
    public void A_story_resumes_after_the_last_learned_activity_of_its_course(string learned, int? course, int resumeAt)
    {
        stage.Insert(
            new StoryActivity { lessonId = 301, activityId = 10, orderBy = 3 },
            new StoryActivity { lessonId = 301, activityId = 20, orderBy = 2 },
            new StoryActivity { lessonId = 301, activityId = 30, orderBy = 1 },
            new StoryActivity { lessonId = 302, storyId = 301, activityId = 40 },
            new StoryProgress { storyId = 301, profileId = Binh, actsLearned = "[10]" },
            new StoryProgress { storyId = 301, profileId = An, actsLearned = learned },
            new ReadingChallengeStoryProgress { storyId = 301, profileId = An, actsLearned = "[30]" });

        var story = Repository.GetActivitiesByStoryId(301, course);

        Assert.Equal([30, 20, 10], story.activities.Select(activity => activity.id));
        Assert.Equal(resumeAt, story.currentIndex);
    }

    [Theory]
    [InlineData(An, 1)]
    [InlineData(Binh, 3)]
    [InlineData(Binh + 1, 0)]
    public void A_lessons_activity_list_shows_only_this_childs_progress(int child, int resumeAt)
    {
        stage.Insert([
            .. Enumerable.Range(1, 3).Select(n => new LessonActivity { lessonId = 1, activityId = n, orderBy = n }),
            new LessonProgress { lessonId = 1, profileId = Binh, actsLearned = "[1,2,3]" },
            new LessonProgress { lessonId = 1, profileId = An, actsLearned = "[1]" }]);
        SwitchTo(child);

        Assert.Equal(resumeAt, Repository.GetActivitiesByLessonId(1).currentIndex);
    }

    [Fact]
    public void A_story_activity_downloads_its_bundle_and_a_damaged_one_stays_in_the_list()
    {
        stage.Insert(
            new Pivran.Data.Models.ORM.Game { id = 9, name = "Shark" },
            new LessonActivity { lessonId = 1, activityId = 1, type = 1, gameId = 9, urlDownload = "1.zip" },
            new LessonActivity
            {
                lessonId = 1, activityId = 2, type = 2,
                storyDataJson = """{"name":"Hat","file_bundle":"hat"}"""
            },
            new LessonActivity { lessonId = 1, activityId = 3, type = 2, storyDataJson = "{", urlDownload = "3.zip" });

        Assert.Equal([("Shark", null, "1.zip"), ("", "Hat", "hat"), ("", null, "3.zip")],
            Repository.GetActivitiesByLessonId(1).activities.Select(item => (item.gameName, item.storyName, item.downloadPath)));
        stage.ExpectLogged("Error deserializing story data for activity 3: ");
    }
}
