/*
 * Checks how data gets into rows and back out: across a restart, through transactions and threads,
 * from JSON, and for AI stories per user. The tests start from the open, empty database of
 * DataTest, write through stage or a repository and compare what is read back; the one for story
 * activities looks at a converted row without storing it. Two tests restart the stage halfway, so
 * their assertions meet the reopened file.
 */
using Newtonsoft.Json;
using Pivran.Data;
using Pivran.Data.Models.DTO;
using Pivran.Data.Models.ORM;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Model;

namespace Pivran.Tests.Data;

public sealed class DatabaseTests : DataTest
{
    [Fact]
    public void Rows_outlive_a_restart()
    {
        stage.Insert(new Category { id = 1, name = "Động vật" });

        stage.Restart();
        stage.StartServices();

        Assert.Equal("Động vật", Assert.Single(Repository.GetCategories()).name);
        Assert.Equal(Path.Combine(stage.DataFolder, "user_sqlite.bytes"), stage.Database.WorkingPath);
    }

    [Fact]
    public void A_failing_transaction_takes_back_its_own_writes_and_no_others()
    {
        void Fail(int id) => Assert.Throws<IOException>(() => stage.Database.RunInTransaction(() =>
        {
            stage.Insert(new Category { id = id });
            throw new IOException();
        }));

        Fail(1);
        // The inner failure is caught inside the outer transaction, so only row 3 is undone and
        // the outer one still commits row 2.
        stage.Database.RunInTransaction(() =>
        {
            stage.Insert(new Category { id = 2 });
            Fail(3);
        });
        // Row 2 is already there, so the second insert fails and must take row 4 back with it.
        Assert.ThrowsAny<Exception>(() => stage.Database.InsertAll([new Category { id = 4 }, new Category { id = 2 }]));

        Assert.Equal([2], Repository.GetCategories().Select(category => category.id));
    }

    [Fact]
    public void A_query_on_a_worker_never_sees_half_a_transaction()
    {
        var repository = Repository.Repository;
        using var started = new ManualResetEventSlim();
        Task<int> count = null!;

        stage.Database.RunInTransaction(() =>
        {
            stage.Insert(new Category { id = 1 });
            // The worker starts when one of the two rows is written. Its query must wait for the
            // commit and count 2; a count of 1 would be half the transaction.
            count = Worker.Run(() =>
            {
                started.Set();
                return repository.GetCategories().Count;
            });
            started.Wait();

            // Time for the worker to go wrong; the right answer does not depend on it.
            Thread.Sleep(50);
            stage.Insert(new Category { id = 2 });
        });

        Assert.Equal(2, stage.Await(count));
    }

    [Fact]
    public void Repeated_progress_rows_of_an_old_database_shrink_to_the_last_one()
    {
        // The unique index would refuse a second row for An and story 1, so it has to go before
        // the insert.
        stage.Database.Execute("DROP INDEX idx_story_progress_unique");
        stage.Insert(Read(1), new StoryProgress { storyId = 1, profileId = An, isFavorite = true }, Read(1, Binh));

        stage.Restart();
        stage.StartDatabase();
        SyncStoryHelper.Instance.CompleteSpeaking("1");

        // An's two rows have become one and Binh's stays, which makes two. The later row's
        // favourite flag is kept, and speaking is added to that same row.
        Assert.Equal(2, stage.Database.Table<StoryProgress>().Count);
        Assert.True(SyncStoryHelper.Instance.GetLessonProgress("1") is { IsFavorite: true, IsCompletedSpeaking: true });
    }

    [Fact]
    public void A_story_of_the_bundle_becomes_a_row_with_its_first_level_and_the_given_order()
    {
        var dto = JsonConvert.DeserializeObject<StoryDto>("""
            {"id":301,"story_id":11,"name":"Hat","thumb":"hat.png","writent":1,"illustrated":2,"levels":[5,9],"categories":[],
             "file_bundle":"hat.bundle","order_by":1,"story_info":{"audio":"t.ogg","type":3,"sync_data":"[]"}}
            """)!;
        // The given 12 wins over the order_by of 1, the first of the levels 5 and 9 is taken, and
        // an empty category list gives 0. The second story has no story_info and must still
        // convert, with type 0.
        stage.Insert(new Story(dto, orderBy: 12), new Story(new StoryDto { Id = 302 }, orderBy: 13));

        Assert.Equivalent(
            new
            {
                storyId = 11,
                coverPath = "hat.png",
                writentAuthorId = 1,
                illustratedAuthorId = 2,
                levelId = 5,
                categoryId = 0,
                fileBundle = "hat.bundle",
                orderBy = 12,
                titleAudioPath = "t.ogg",
                type = 3,
                syncData = "[]",
            },
            stage.Database.Get<Story>(301));
        Assert.Equal(0, stage.Database.Get<Story>(302).type);
    }

    /// <summary>
    /// Broken text, a list holding null, a value that is no list and a start that is no number fall
    /// back to Hat. 99999999999 is beyond a 32-bit integer; 2000000000 fits, yet is refused as
    /// well.
    /// </summary>
    [Theory]
    [InlineData("\"[{broken\"", "Hat")]
    [InlineData("\"[null]\"", "Hat")]
    [InlineData("7", "Hat")]
    [InlineData("""{"w":"Cap"}""", "Hat")]
    [InlineData("""[{"w":"Cap","s":"soon"}]""", "Hat")]
    [InlineData("""[{"w":"Cap","s":99999999999}]""", "Hat")]
    [InlineData("""[{"w":"Cap","ts":2000000000,"te":2000000002}]""", "Hat")]
    [InlineData("""[{"w":"Cap","ts":0,"te":2}]""", "Cap")]
    public void A_story_with_bad_title_timings_stands_on_the_shelf_under_its_plain_title(string timings, string title)
    {
        var dto = JsonConvert.DeserializeObject<StoryDto>(
            $$$"""{"id":1,"name":"Hat","story_info":{"sync_data":{{{timings}}} }}""")!;
        stage.Insert(new Story(dto, orderBy: 1));

        var story = Service.Helper.DataMappingHelper.MapStoryItemToDataStory(Repository.GetStoryDetailById(1)!);

        Assert.Equal(title, story.GetDisplayTitle());
    }

    /// <summary>
    /// A story activity needs both type 2 and a story_data, and a file_bundle in it to be
    /// downloadable; with type 1 the story is dropped.
    /// </summary>
    [Theory]
    [InlineData("""{"type":2,"story_data":{"file_bundle":"hat.bundle"}}""", true, true)]
    [InlineData("""{"type":2,"story_data":{"name":"Hat"}}""", true, false)]
    [InlineData("""{"type":1,"story_data":{"file_bundle":"hat.bundle"}}""", false, false)]
    [InlineData("""{"type":2}""", false, false)]
    public void Only_a_story_activity_keeps_its_story(string json, bool isStory, bool isDownloadable)
    {
        var row = new LessonActivity(JsonConvert.DeserializeObject<ActivityDto>(json)!);

        Assert.Equal((isStory, isStory, isDownloadable),
            (row.storyDataJson != null, row.IsStoryActivity(), row.IsStoryDownloadable()));
    }

    [Fact]
    public void An_unknown_number_of_activities_is_not_stored_as_zero()
    {
        stage.Database.CreateTable<CashbackDailyProgress>();
        // TotalActivities is left unset and has to come back as null, since a 0 would read as a
        // known count.
        stage.Insert(CashbackDailyProgress.FromDomain(new() { StoryId = 1 }));

        var day = stage.Database.Table<CashbackDailyProgress>().Single().ToDomain();

        Assert.Equal((null, "2026-03-10"), (day.TotalActivities, day.ProgressDate));
    }

    [Fact]
    public void Completed_AI_stories_are_stored_once_and_belong_to_their_user()
    {
        // CreatedAt ends in the id, so b is newer than a and comes first in the pages, which run
        // from new to old.
        static AIGenStory Story(string? id, string status = "completed", string title = "") =>
            new() { Id = id, Status = status, CreatedAt = "2026-" + id, Title = title };
        var stories = AIGenStoryRepository.Instance;

        // Only a and b are counted: a null id, Completed with a capital and failed are passed
        // over.
        Assert.Equal(2,
            stories.UpsertStories([Story("a"), Story("b"), Story(null), Story("c", "Completed"), Story("d", "failed")], 7));
        stories.UpsertStories([Story("a", title: "Again")], 7);
        stories.UpsertStories([Story("e")], 8);

        Assert.Equal([("b", ""), ("a", "Again")], stories.GetStoriesByUser(7, 1, 10).Select(story => (story.Id!, story.Title!)));
        Assert.Equal("a", Assert.Single(stories.GetStoriesByUser(7, page: 2, limit: 1)).Id);
        // Only a goes: e belongs to user 8, and the quoted text must count as a plain id, for as
        // part of the query it could match b too.
        Assert.Equal(1, stories.DeleteStoriesByIds(7, ["", "a", null, "e", "') OR ('1' = '1"]));
        Assert.Equal("8", Assert.Single(stories.GetStoriesByUser(8, 1, 10)).UserId);
    }
}
