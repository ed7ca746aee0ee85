/*
 * Checks what the database recovers at start when its file, the progress copy beside it, or both
 * are damaged or out of date. The constructor fills the open database; RestartWith then restarts
 * the stage, damages the file's bytes, lets the test change either file through a callback and
 * opens the database again. Files may be changed only between stage.Restart and
 * stage.StartDatabase, because recovery runs on what lies there at the start. The assertions then
 * read the reopened database.
 */
using System.Buffers.Binary;
using Pivran.Data;
using Pivran.Data.Models.ORM;
using Pivran.Game.SyncSystem.Core;
using Pivran.Game.SyncSystem.Helpers;

namespace Pivran.Tests.Data;

/// <summary>Two children have finished 300 lessons each, and then the database is damaged.</summary>
public sealed class DamagedDatabaseTests : DataTest
{
    /// <summary>
    /// Page finds a page in the raw file by PageSize, so it has to equal the page size the database
    /// is written with.
    /// </summary>
    const int PageSize = 4096, Lessons = 600;

    readonly string path, copy;

    public DamagedDatabaseTests()
    {
        (path, copy) = (stage.Database.WorkingPath, Path.Combine(stage.DataFolder, ProgressCopy.FileName));
        // Even ids go to An, odd ones to Binh. The 41 characters of actsLearned make 24,600 over
        // 600 rows, more than six pages, so the table's root page has to point to other pages,
        // which RestartWith relies on.
        stage.Insert(Enumerable.Range(1, Lessons).Select(id => new LessonProgress
        {
            lessonId = id,
            profileId = id % 2 == 0 ? An : Binh,
            isCompleted = true,
            actsLearned = "[1000001,1000002,1000003,1000004,1000005]",
        }));
        SyncHelper.Instance.SetSyncVersion($"{An}", 3);
    }

    static SyncStoryHelper Stories => SyncStoryHelper.Instance;

    int LessonsKept => stage.Database.Table<LessonProgress>().Count(row => row.isCompleted);

    [Theory]
    [InlineData("a page of rows")]
    [InlineData("the table's first page")]
    [InlineData("the first 16 bytes")]
    [InlineData("the list of tables")]
    [InlineData("half")]
    [InlineData("emptied")]
    [InlineData("deleted")]
    public void The_last_good_copy_fills_in_what_cannot_be_read(string damage)
    {
        RestartWith(damage);

        Assert.Equal((Lessons, 3), (LessonsKept, SyncHelper.Instance.GetSyncVersion($"{An}")));
        // Lesson 2 is An's, being even. The count after this write shows that no completed row was
        // added or lost by it.
        Assert.True(SyncLessonHelper.Instance.CompleteActivity("2", 7));
        Assert.Equal(Lessons, LessonsKept);
    }

    /// <summary>Both files lie on the same failing disk.</summary>
    [Theory]
    [InlineData(false, 600)]
    [InlineData(true, 300)]
    public void Flipped_bits_change_no_row_while_the_copy_is_sound_and_cost_few_rows_otherwise(bool hitsCopy, int leastKept)
    {
        var before = Fingerprint();
        RestartWith("none", meanwhile: () =>
        {
            FlipBits(path, seed: 1);
            if (hitsCopy) FlipBits(copy, seed: 2);
        });

        Assert.InRange(LessonsKept, leastKept, Lessons);
        // With a sound copy the range above is 600 to 600, and the contents must match too; a
        // count alone would miss a changed value.
        if (!hitsCopy) Assert.Equal(before, Fingerprint());
    }

    [Theory]
    [InlineData(null)]
    [InlineData(0)]
    [InlineData(PageSize)]
    public void One_flipped_bit_in_the_copy_of_a_lost_database_costs_few_rows_and_the_copy_is_kept(int? sizeOfDatabase)
    {
        stage.Restart();
        var sound = File.ReadAllBytes(copy);
        List<int> kept = [];
        for (var place = PageSize; place < sound.Length; place += sound.Length / 20)
        {
            sound[place] ^= 0x10;
            File.WriteAllBytes(copy, sound);
            // Flipping the same bit again mends the array, so the next round's copy has one wrong
            // bit and not two.
            sound[place] ^= 0x10;
            File.Delete(path);
            if (sizeOfDatabase is { } size) File.WriteAllBytes(path, new byte[size]);
            stage.StartDatabase();
            kept.Add(LessonsKept);
            // The constructor stored version 3, but rows from a damaged copy may be incomplete, so
            // the version must not come back with them.
            Assert.Equal(-1, SyncHelper.Instance.GetSyncVersion($"{An}"));
            Assert.True(File.Exists(stage.Database.LostProgress));
            Assert.False(stage.Database.MustTellOfLoss());
            stage.Restart();
        }

        Assert.True(kept.Min() > 500, string.Join(' ', kept));
    }

    [Fact]
    public void Progress_that_is_beyond_reading_is_reported_with_the_file_that_is_kept()
    {
        RestartWith("emptied", meanwhile: () =>
        {
            File.WriteAllBytes(path, new byte[PageSize * 20]);
            File.WriteAllBytes(copy, new byte[PageSize]);
        });

        Assert.Equal(0, LessonsKept);
        Assert.True(File.Exists(stage.Database.LostProgress));
    }

    [Theory]
    [InlineData("a page of rows", false)]
    [InlineData("a page of rows", true)]
    [InlineData("the first 16 bytes", false)]
    public void Without_a_usable_copy_every_row_that_can_be_read_is_kept(string damage, bool hasDamagedCopy)
    {
        var lost = RestartWith(damage, meanwhile: () =>
        {
            // 5000 bytes hold the first page and 904 bytes of the second, so the copy breaks off
            // inside a page.
            if (hasDamagedCopy) File.WriteAllBytes(copy, File.ReadAllBytes(copy)[..5000]);
            else File.Delete(copy);
        });

        Assert.Equal(Lessons - lost, LessonsKept);
    }

    [Fact]
    public void What_a_child_has_removed_stays_removed_also_after_a_kill()
    {
        Stories.SetFavorite("1", true);
        ReadingChallengeStoryHelper.Instance.CompleteListening("2");
        stage.Advance(0.1);
        Stories.SetFavorite("1", false);
        SyncDataManager.Instance.DeleteReadingChallengeStoryProgress(2, An);
        stage.Advance(0.1);
        // Read before the restart, so it is the copy as a kill would leave it; the callback puts
        // it back over whatever the restart made of it.
        var leftByKill = File.ReadAllBytes(copy);

        RestartWith("the list of tables", meanwhile: () => File.WriteAllBytes(copy, leftByKill));

        Assert.False(Stories.GetLessonProgress("1")!.IsFavorite);
        Assert.Empty(stage.Database.Table<ReadingChallengeStoryProgress>());
    }

    [Theory]
    [InlineData("none")]
    [InlineData("a page of rows")]
    public void A_copy_that_is_behind_changes_nothing_that_can_be_read(string damage)
    {
        Stories.SetFavorite("1", true);
        ReadingChallengeStoryHelper.Instance.CompleteListening("2");
        ReadingChallengeStoryHelper.Instance.CompleteListening("3");
        stage.Advance(0.1);
        // This copy still has story 1 as a favourite and challenge story 3, both undone below;
        // neither may return from it.
        var older = File.ReadAllBytes(copy);
        Stories.SetFavorite("1", false);
        SyncDataManager.Instance.DeleteReadingChallengeStoryProgress(3, An);
        SyncLessonHelper.Instance.CompleteActivity("2", 7);

        RestartWith(damage, meanwhile: () => File.WriteAllBytes(copy, older));

        Assert.False(Stories.GetLessonProgress("1")!.IsFavorite);
        Assert.Equal(2, Assert.Single(stage.Database.Table<ReadingChallengeStoryProgress>()).storyId);
        Assert.Equal((Lessons, true), (LessonsKept, SyncLessonHelper.Instance.IsActivityCompleted("2", 7)));
    }

    [Fact]
    public void A_database_that_has_lost_its_last_writes_gets_them_back()
    {
        Stories.SetFavorite("1", true);
        stage.Restart();
        // Here the database file is the one behind: it still says favourite, while the later
        // change has to come from the copy.
        var older = File.ReadAllBytes(path);
        stage.StartDatabase();
        Stories.SetFavorite("1", false);

        RestartWith("none", meanwhile: () => File.WriteAllBytes(path, older));

        Assert.False(Assert.Single(stage.Database.Table<StoryProgress>()).isFavorite);
    }

    string Fingerprint() => string.Join('\n', stage.Database.Table<LessonProgress>().OrderBy(row => row.lessonId)
        .Select(row => $"{row.lessonId} {row.profileId} {row.isCompleted} {row.actsLearned}"));

    static void FlipBits(string file, int seed)
    {
        // The seed repeats the same flips for a file of the same length. Offsets begin at 100,
        // which spares SQLite's file header.
        var (bytes, random) = (File.ReadAllBytes(file), new Random(seed));
        for (var i = 0; i < 50; i++) bytes[random.Next(100, bytes.Length)] ^= (byte)(1 << random.Next(8));
        File.WriteAllBytes(file, bytes);
    }

    /// <returns>How many rows lay in the page of rows, if that is the damage.</returns>
    int RestartWith(string damage, Action? meanwhile = null)
    {
        var root = stage.Database.QueryGeneric("SELECT rootpage FROM sqlite_master WHERE name = 'LessonProgress'")[0]
            .SafeInt("rootpage");
        stage.Restart();

        // The table's first page points to its pages of rows; each of those counts its rows in its fourth and fifth byte.
        var bytes = File.ReadAllBytes(path);
        // In an inner page of a SQLite table the two-byte cell pointers start at byte 12, so byte
        // 14 has the second. The cell it leads to begins with the four-byte number of a child
        // page.
        var secondPointer = BinaryPrimitives.ReadUInt16BigEndian(Page(root)[14..]);
        var leaf = BinaryPrimitives.ReadInt32BigEndian(Page(root)[secondPointer..]);
        var rowsInLeaf = BinaryPrimitives.ReadUInt16BigEndian(Page(leaf)[3..]);
        // These are slices of bytes and not copies, so clearing one changes what is written below;
        // the other damages clear nothing.
        var zeroed = damage switch
        {
            "a page of rows" => Page(leaf),
            "the table's first page" => Page(root),
            "the first 16 bytes" => Page(1)[..16],
            "the list of tables" => Page(1),
            _ => [],
        };
        zeroed.Clear();
        File.WriteAllBytes(path, damage switch { "half" => bytes[..(bytes.Length / 2)], "emptied" => [], _ => bytes });
        if (damage == "deleted") File.Delete(path);

        // Runs after the damage is on disk, so a test can also replace the damaged file itself.
        meanwhile?.Invoke();
        stage.StartDatabase();
        return damage == "a page of rows" ? rowsInLeaf : 0;

        // SQLite counts pages from 1, so page 3 starts at byte 8192.
        Span<byte> Page(int number) => bytes.AsSpan((number - 1) * PageSize, PageSize);
    }
}
