using Pivran.Course;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Server;
using Pivran.Support;

namespace Pivran.Desktop.Tests;

/// <summary>Damaged files and failing disks, met by the whole program.</summary>
public sealed class TroubleTests
{
    [Theory]
    [InlineData("cut short")]
    [InlineData("one changed byte")]
    public void An_asset_group_that_does_not_open_is_fetched_again(string damage)
    {
        using var program = WholeProgram.Booted();
        var bundle = Directory.GetFiles(Catalogue.GroupFolder, "story_*").Single();
        var sound = File.ReadAllBytes(bundle);
        var half = sound.Length / 2;
        File.WriteAllBytes(bundle,
            damage == "cut short" ? sound[..half] : [.. sound[..half], (byte)~sound[half], .. sound[(half + 1)..]]);

        program.Boot();

        program.Stage.Until(() => program.Stage.CanTap("Search"));
        Assert.Equal(sound, File.ReadAllBytes(bundle));
    }

    [Fact]
    public void An_empty_preference_file_loses_neither_level_child_nor_language()
    {
        using var program = new WholeProgram();
        (Family.Child, Family.Language) = (Family.Children[1], "th");
        program.Boot();
        SyncLessonHelper.Instance.SetCurrentLevel(43);
        Preferences.Save();
        File.WriteAllText(Path.Combine(program.Stage.DataFolder, "preferences.json"), "");

        program.Boot();

        Assert.Equal((43, "Niran", "th"),
            (SyncLessonHelper.Instance.GetCurrentLevel(), Family.Child.Name, Languages.Selected.Code));
    }

    [Theory]
    [InlineData("user_sqlite.bytes", Trouble.Database)]
    [InlineData("zips", Trouble.DiskNotWritable)]
    public void What_stands_in_the_way_of_the_boot_is_named_and_the_button_goes_on_once_it_is_gone(string name, Trouble trouble)
    {
        using var program = new WholeProgram();
        var obstacle = Path.Combine(program.Stage.DataFolder, name);
        Files.Write(trouble == Trouble.Database ? Path.Combine(obstacle, "a folder in its place") : obstacle, "a file");
        program.Start();

        ExpectPopup(program, trouble);
        Files.Delete(obstacle);
        program.Stage.Tap("RetryButton");

        program.ExpectBooted();
    }

    [Fact]
    public void Without_the_popup_that_offers_another_try_the_boot_tries_again_by_itself()
    {
        using var program = new WholeProgram();
        var obstacle = Path.Combine(program.Stage.DataFolder, "zips");
        Files.Write(obstacle, "a file");
        program.Start();
        program.Stage.AddFiles(("Damaged/PopupNetworkError.scene", "damaged"));
        program.Stage.Until(() => program.Stage.Errors.Any(error => error.Contains("Failed to load popup PopupNetworkError")));

        Files.Delete(obstacle);

        program.ExpectBooted();
    }

    [Fact]
    public void One_tap_retries_everything_that_the_disk_has_failed()
    {
        using var program = new WholeProgram();
        var dataFolder = program.Stage.DataFolder;
        Files.Delete(dataFolder);
        File.WriteAllText(dataFolder, "a file in its place");
        program.Start();

        ExpectPopup(program, Trouble.DiskNotWritable);
        program.Stage.Until(() => PopupHelper.Instance.GetPopupQueueCount() > 0);
        File.Delete(dataFolder);
        program.Stage.Tap("RetryButton");

        program.ExpectBooted();
    }

    [Fact]
    public void A_file_that_the_local_server_lacks_is_missing_media()
    {
        using var program = new WholeProgram();
        program.Server.Faults.Add(new Fault("/groups/") { Status = 404 });
        program.Start();

        ExpectPopup(program, Trouble.MissingMedia);
    }

    [Fact]
    public void A_media_folder_that_is_gone_is_named_though_the_server_cannot_start()
    {
        using var program = new WholeProgram(ownServer: true);
        program.Settings = program.Settings with { MediaFolder = Path.Combine(program.Stage.DataFolder, "gone") };
        program.Start();

        ExpectPopup(program, Trouble.MissingMedia);
    }

    [Fact]
    public void A_local_server_that_does_not_answer_is_not_the_internet_and_the_boot_goes_on_once_it_does()
    {
        using var program = new WholeProgram();
        program.Server.Stop();
        program.Start();

        ExpectPopup(program, Trouble.ServerStopped);
        program.Server.Start();

        program.ExpectBooted();
    }

    [Fact]
    public void Progress_that_meets_a_full_disk_is_told_and_the_child_may_play_on()
    {
        using var program = WholeProgram.Booted();
        var stage = program.Stage;
        stage.Database.QueryGeneric("PRAGMA max_page_count = 1");

        Assert.Contains(Enumerable.Range(1, 5000), story => !SyncStoryHelper.Instance.SetFavorite($"{story}", true));

        ExpectPopup(program, Trouble.DiskFull, button: "OkButton");
        stage.Tap("OkButton");
        SyncStoryHelper.Instance.SetFavorite("5001", true);
        stage.Advance(2);
        Assert.Null(World.Find<PopupNetworkError>());

        // But why a finished task has no tick is told at once, and once.
        ProgressWriter.Store(() => Enumerable.Range(6000, 500).ToList().ForEach(Complete));
        stage.Until(() => stage.CanTap("OkButton"), seconds: 10);
        stage.Tap("OkButton");
        stage.Advance(60);
        Assert.Null(World.Find<PopupNetworkError>());

        static void Complete(int story) => SyncStoryHelper.Instance.CompleteListening($"{story}");
    }

    [Fact]
    public void A_family_that_has_made_room_is_not_told_again()
    {
        using var program = WholeProgram.Booted();
        Troubles.Report(Trouble.DiskFull);
        ExpectPopup(program, Trouble.DiskFull, button: "OkButton");
        program.Stage.Tap("OkButton");

        // Before there was room, and too soon for another notice.
        Troubles.Report(Trouble.DiskFull);
        program.Stage.Advance(150);

        Assert.Null(World.Find<PopupNetworkError>());
    }

    [Fact]
    public void Without_its_own_assets_the_program_still_says_so()
    {
        using var program = new WholeProgram();
        Folders.Packaged = Path.Combine(program.Stage.DataFolder, "gone");
        program.Start();

        program.Stage.Until(() => World.Find<Text>()?.Value.Contains("install Pivran again") == true);
    }

    [Fact]
    public void Every_trouble_has_its_words_in_every_language()
    {
        using var program = new WholeProgram();
        string[] parts = ["title", "cause", "remedy"];

        foreach (var key in Enum.GetNames<Trouble>().SelectMany(name => parts.Select(part => $"{name}.{part}")))
        {
            Assert.Distinct(Family.LanguageCodes.Select(code =>
            {
                Languages.Select(code);
                return Languages.Read($"trouble.{key}");
            }));
        }
    }

    static void ExpectPopup(WholeProgram program, Trouble trouble, string button = "RetryButton")
    {
        program.Stage.Until(() => program.Stage.CanTap(button), seconds: 300);
        Assert.Equal(trouble, World.Find<PopupNetworkError>()!.Owner.GetInChildren<TroubleView>()!.Shown);
    }
}
