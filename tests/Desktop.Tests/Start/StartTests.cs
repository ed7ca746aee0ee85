using System.Diagnostics;
using Pivran.Config;
using Pivran.Course;
using Pivran.Data.Models.ORM;
using Pivran.Manager.Loading;
using Pivran.Manager.Story.Shared;
using Pivran.Server;
using Pivran.User;

namespace Pivran.Desktop.Tests;

public sealed class StartTests
{
    [Fact]
    public void With_nothing_configured_it_starts_its_server_and_boots_behind_a_moving_bar()
    {
        using var program = new WholeProgram(ownServer: true);
        List<float> bar = [];

        program.Start();
        program.Stage.Until(() => World.Find<LoadingScreenService>() is not null);
        World.Find<LoadingScreenService>()!.OnProgressUpdated += bar.Add;
        program.ExpectBooted();

        Assert.True(bar is [< 0.2f, _, _, .., 1]);
        Assert.True(HomeConfig.IsHomeV2);
        Assert.Equal(("Mai", 5), (UserData.ProfileName, UserData.Profile.ChildAge));
        Assert.DoesNotContain(program.Stage.Logged, entry => entry.Text.Contains(UserData.Token));
        Assert.DoesNotContain(program.Stage.Logged, entry => entry.Level >= LogLevel.Warning);
    }

    [Fact]
    public void A_second_start_is_the_same_device_and_downloads_no_group_again()
    {
        using var program = WholeProgram.Booted();
        program.Stage.Advance(1);
        var (device, requests) = (UserData.ContextApp.DeviceId, program.Server.Requests.Count);

        program.Boot();

        Assert.Equal(device, UserData.ContextApp.DeviceId);
        Assert.DoesNotContain(program.Server.Requests.Skip(requests), request => request.Path.Contains("/groups/"));
        program.Stage.ExpectNoErrors();
    }

    [Fact]
    public void The_film_about_my_stories_is_the_one_that_came_with_this_program()
    {
        using var program = new WholeProgram(ownServer: true);
        var film = Path.Combine(program.Settings.MediaFolder, MediaLayout.MyStoriesTutorial);
        var kept = Path.Combine(StaticStorage.AIGenStoryTutorial.Videos, Path.GetFileName(film));
        Files.Write(kept, "an earlier program's film");

        program.Boot();

        Assert.Equal(File.ReadAllBytes(film), File.ReadAllBytes(kept));
    }

    [Fact]
    public void After_a_newer_program_the_stories_are_this_ones_own_again_and_what_was_read_stays()
    {
        using var program = new WholeProgram();
        var stories = TestServer.Library.Main.Stories;
        program.Server.Publish(TestServer.Library.Main with
        {
            Stories = [.. stories.Select(story => story with { FileBundle = $"newer-{story.FileBundle}" })],
        });
        program.Boot();
        var progress = StoryLearningHelperProvider.GetHelper(TYPE_PLAY_STORY.STORY_MAIN);
        progress.CompleteListening($"{stories[0].Id}");

        program.Settings = program.Settings with { Server = null };
        program.Boot();

        Assert.Equal(
            stories.Select(story => story.FileBundle).Order(),
            program.Stage.Database.Table<Story>().Select(story => story.fileBundle).Order());
        Assert.True(progress.IsListeningCompleted($"{stories[0].Id}"));
    }

    [Fact]
    public void A_server_that_cannot_start_gives_the_error_popup_until_its_button_succeeds()
    {
        using var program = new WholeProgram(ownServer: true);
        var stage = program.Stage;
        var obstacle = Path.Combine(stage.DataFolder, "Server");
        File.WriteAllText(obstacle, "a file where the server wants its folder");
        program.Start();

        stage.TapWhenThere("RetryButton");
        stage.Until(() => stage.Errors.Count(error => error.Contains("cannot start")) == 2);
        File.Delete(obstacle);
        stage.TapWhenThere("RetryButton");

        program.ExpectBooted();
    }

    [Fact]
    public void A_server_that_dies_gives_the_error_popup_whose_button_brings_it_back_for_the_same_account()
    {
        using var program = new WholeProgram(ownServer: true);
        var stage = program.Stage;
        program.Boot();
        var keeper = program.Session.Server!;

        using (var server = Process.GetProcessById(keeper.ProcessId!.Value))
            server.Kill();
        using (PendingWork.Begin())
            stage.Until(() => keeper.ProcessId is null);
        stage.TapWhenThere("RetryButton");
        stage.Until(() => keeper.ProcessId is not null);

        var sync = new Uri($"{EnvironmentConfig.ApiBaseUrl}api/v7/sync/sync-profile?profile_id=1");
        var call = new HttpCall(HttpMethod.Get, sync) { Headers = new Dictionary<string, string> { ["token"] = UserData.Token } };
        Assert.Equal(200, stage.Await(call.Send()).Response?.Status);
        Assert.Null(World.Find<PopupNetworkError>());
    }

    [Fact]
    public void A_second_start_calls_the_open_window_and_ends_when_that_is_in_front()
    {
        using var stage = new Stage();
        using var first = DataFolderLock.Take(stage.DataFolder, out _);
        Runtime.SetFocused(false);
        var isOtherInFront = false;
        var second = Task.Run(() => DataFolderLock.Take(stage.DataFolder, out isOtherInFront));
        while (!Directory.EnumerateFiles(stage.DataFolder, "knock").Any())
            Thread.Sleep(10);
        stage.Advance(2);
        Assert.False(second.IsCompleted);

        Runtime.SetFocused(true);
        stage.Advance(1);
        using (PendingWork.Begin())
            Assert.Null(stage.Await(second));
        Assert.True(isOtherInFront);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_second_start_takes_over_from_a_program_that_is_closing_but_not_from_one_that_hangs(bool isClosing)
    {
        using var stage = new Stage();
        using var first = DataFolderLock.Take(stage.DataFolder, out _);
        using var closing = new Timer(_ => first!.Dispose(), null, isClosing ? 300 : Timeout.Infinite, Timeout.Infinite);

        using var second = DataFolderLock.Take(stage.DataFolder, out var isOtherInFront);

        Assert.Equal((isClosing, false), (second is not null, isOtherInFront));
    }

    [Fact]
    public void A_second_start_that_cannot_knock_is_told_that_the_program_is_open()
    {
        using var stage = new Stage();
        using var first = DataFolderLock.Take(stage.DataFolder, out _);
        Directory.CreateDirectory(Path.Combine(stage.DataFolder, "knock")); // no file can be written there

        using var second = DataFolderLock.Take(stage.DataFolder, out var isOtherInFront);

        Assert.Equal((false, false), (second is not null, isOtherInFront));
    }

    [Fact]
    public void Other_users_of_the_computer_are_kept_out_of_the_childrens_data()
    {
        if (OperatingSystem.IsWindows())
            return;

        using var stage = new Stage();
        var open = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute | UnixFileMode.GroupRead
            | UnixFileMode.GroupExecute | UnixFileMode.OtherRead | UnixFileMode.OtherExecute;
        File.SetUnixFileMode(stage.DataFolder, open);

        using var program = DataFolderLock.Take(stage.DataFolder, out _);

        Assert.Equal(
            UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(stage.DataFolder));
    }

    [Fact]
    public void Another_program_can_be_the_host_and_an_endless_line_of_it_is_refused()
    {
        if (OperatingSystem.IsWindows())
            return;

        using var program = new WholeProgram();
        var script = Path.Combine(program.Stage.DataFolder, "host");
        File.WriteAllText(script, """
            #!/bin/sh
            while read -r line; do
              case "$line" in *get_config_content*)
                head -c 5000000 /dev/zero | tr '\0' x; echo
                echo '{"id":"a","type":"change_profile","payload":{"id":'$PIVRAN_USER',"name":"Bảo"}}' ;;
              esac
            done
            """);
        File.SetUnixFileMode(script, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        program.Settings = program.Settings with { HostProgram = script };

        program.Start();
        using (PendingWork.Begin())
            program.Stage.Until(() => UserData.ProfileID != 0);

        Assert.Equal((TestServer.UserId, "Bảo"), (UserData.ProfileID, UserData.ProfileName));
        Assert.Single(program.Stage.Errors, error => error.Contains("is refused"));
    }

    [Fact]
    public void Faults_outlast_the_rest_of_the_log_however_often_one_of_them_comes()
    {
        using var stage = new Stage();
        Family.Keep(new(1, "Mai", 5, ""));
        Family.Keep(new(2, "Niran", 7, ""));
        using (new ProgramLog())
        {
            Log.Error("the first fault: parent@home.example is no address of Mai and Niran");
            for (var i = 0; i < 2 * LogFile.FullAtBytes / LogFile.LongestLine; i++)
            {
                Log.Info(new string('-', LogFile.LongestLine));
                Log.Warning(new string('!', LogFile.LongestLine / 2));
            }
        }

        var logs = Directory.GetFiles(LogFile.Folder).ToLookup(path => Path.GetFileName(path).Split('.')[0], File.ReadAllText);
        Assert.DoesNotContain(logs["program"], text => text.Contains("the first fault"));
        var errors = Assert.Single(logs["errors"]);
        Assert.Equal(2, errors.Split('\n', StringSplitOptions.RemoveEmptyEntries).Length);
        Assert.DoesNotMatch("parent@|Mai|Niran", errors);
    }

    [Fact]
    public void A_log_that_could_not_be_written_goes_on_later()
    {
        using var stage = new Stage();
        var path = Path.Combine(LogFile.Folder, "some.log");
        Directory.CreateDirectory(path);
        using (var log = new LogFile("some.log"))
        {
            log.Write("lost");
            log.Write("lost");
            Directory.Delete(path);
            stage.Advance(LogFile.SecondsBetweenTries);
            log.Write("kept");
        }

        Assert.EndsWith("kept", Assert.Single(File.ReadAllLines(path)));
        Assert.Single(stage.Logged, entry => entry.Text.Contains("some.log cannot be written"));
    }

    [Theory]
    [InlineData(null, "cannot be started")]
    [InlineData("exit 3", "ended with code 3")]
    public void A_host_program_that_is_missing_or_crashes_leaves_its_reason(string? command, string reason)
    {
        if (OperatingSystem.IsWindows())
            return;

        using var program = new WholeProgram();
        var script = Path.Combine(program.Stage.DataFolder, "host");
        if (command is not null)
        {
            File.WriteAllText(script, $"#!/bin/sh\n{command}\n");
            File.SetUnixFileMode(script, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        }

        program.Settings = program.Settings with { HostProgram = script };

        program.Start();
        using (PendingWork.Begin())
            program.Stage.Until(() => program.Session.Host.Failure is not null);

        Assert.Contains(reason, program.Session.Host.Failure);
    }

    [Theory]
    [InlineData("https://stories.example.test", "12", true)]
    [InlineData("https://stories.example.test/", "12", true)]
    [InlineData("https://stories.example.test", "twelve", false)]
    [InlineData("file:///etc", "12", false)]
    [InlineData("stories.example.test", "12", false)]
    public void Another_server_is_named_by_a_web_address_and_an_account(string address, string user, bool isSound)
    {
        Dictionary<string, string> variables =
            new() { ["PIVRAN_SERVER"] = address, ["PIVRAN_USER"] = user, ["PIVRAN_TOKEN"] = "t" };

        if (isSound)
            Assert.Equal(new("https://stories.example.test", 12, "t"), Settings.Read(variables.GetValueOrDefault).Server);
        else
            Assert.Throws<FormatException>(() => Settings.Read(variables.GetValueOrDefault));
    }
}
