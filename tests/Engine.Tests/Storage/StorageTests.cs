namespace Pivran.Engine.Tests;

public sealed class StorageTests : IDisposable
{
    readonly Stage stage = new();

    string PreferenceFile => Path.Combine(stage.DataFolder, "preferences.json");

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Preferences_save_themselves_and_keep_their_kind()
    {
        Preferences.SetString("/a/whole path", "12");
        Preferences.SetInt("level", -3);
        stage.Step();
        Assert.Contains("-3", File.ReadAllText(PreferenceFile));

        stage.Restart();

        Assert.Equal(("12", 7), (Preferences.GetString("/a/whole path"), Preferences.GetInt("/a/whole path", 7)));
        Assert.Equal((-3, "none"), (Preferences.GetInt("level"), Preferences.GetString("level", "none")));
    }

    [Fact]
    public void Preferences_that_cannot_be_written_say_so_once_and_are_saved_when_they_can_be()
    {
        Directory.CreateDirectory(PreferenceFile);
        Preferences.SetInt("level", 3);
        stage.Advance(5);
        Assert.Single(stage.Errors);

        Directory.Delete(PreferenceFile);
        stage.Advance(1.1);
        Assert.Contains("level", File.ReadAllText(PreferenceFile));
    }

    [Theory]
    [InlineData("{\"level\": 3")]
    [InlineData("[1]")]
    [InlineData("{\"level\": {}}")]
    public void A_damaged_preference_file_is_put_aside_with_an_error(string content)
    {
        File.WriteAllText(PreferenceFile, content);

        // Names of children, which are preferences, are hidden in the log.
        Log.Written += ReadPreferences;
        Assert.False(Preferences.Has("level"));
        Log.Written -= ReadPreferences;

        Assert.Contains("cannot be read", Assert.Single(stage.Errors));
        Assert.Equal(content, File.ReadAllText(PreferenceFile + ".damaged"));

        static void ReadPreferences(LogEntry entry) => Preferences.Has("name");
    }

    [Theory]
    [InlineData("")]
    [InlineData("{}")]
    [InlineData("\0\0\0\0")]
    public void The_copy_stands_in_for_a_lost_preference_file_without_what_was_deleted_and_mends_it(string content)
    {
        Preferences.SetInt("level", 3);
        Preferences.SetInt("deleted", 1);
        Preferences.Save();
        Preferences.Delete("deleted");
        stage.Restart();
        File.WriteAllText(PreferenceFile, content);

        Assert.Equal((3, false), (Preferences.GetInt("level"), Preferences.Has("deleted")));
        stage.Step();
        Assert.Contains("level", File.ReadAllText(PreferenceFile));
    }

    [Fact]
    public void A_device_without_room_is_told_from_one_that_cannot_be_written()
    {
        if (!OperatingSystem.IsLinux()) return;
        List<DiskFault> faults = [];
        Disk.WriteFailed += faults.Add;

        Assert.Throws<IOException>(() => Files.Write(PreferenceFile, _ => File.WriteAllText("/dev/full", "level")));

        Assert.Equal([DiskFault.Full], faults);
        Assert.Equal(DiskFault.NotWritable, Disk.Check("/proc/pivran"));
    }

    [Fact]
    public void A_write_that_fails_leaves_the_old_file_and_nothing_else()
    {
        var path = Path.Combine(stage.DataFolder, "new", "file.txt");
        Files.Write(path, "old");

        Assert.Throws<IOException>(() => Files.Write(path, stream =>
        {
            stream.WriteByte(1);
            throw new IOException("The disk is full.");
        }));

        Assert.Equal("old", File.ReadAllText(Assert.Single(Directory.GetFiles(Path.GetDirectoryName(path)!))));
    }

    [Fact]
    public void A_file_that_a_virus_scanner_reads_for_a_moment_is_replaced_all_the_same()
    {
        Files.Write(PreferenceFile, "old");
        var scanned = File.OpenRead(PreferenceFile);
        Task.Delay(100).ContinueWith(_ => scanned.Dispose(), TaskScheduler.Default);

        Files.Write(PreferenceFile, "new");

        Assert.Equal("new", File.ReadAllText(PreferenceFile));
    }

    [Theory]
    [InlineData("a/b.txt", true)]
    [InlineData("a/../b.txt", true)]
    [InlineData("../stories2/b.txt", false)]
    [InlineData("..\\b.txt", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("a\0b", false)]
    [InlineData(".", false)]
    [InlineData("", false)]
    public void A_name_from_outside_must_stay_inside_its_folder(string name, bool allowed) =>
        Assert.Equal(allowed, Files.TryWithin(Path.Combine(stage.DataFolder, "stories"), name, out _));
}
