using Pivran.Context;
using Pivran.Course;
using Pivran.Support.NativeBridge;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Desktop.Tests;

public sealed class PanelTests
{
    [Fact]
    public void Child_and_language_reach_the_module_and_stay_for_the_next_start()
    {
        using var program = WholeProgram.Booted();
        var stage = program.Stage;

        stage.TapWhenThere("HostButton");
        stage.TapWhenThere("th");
        stage.Until(() => PivranStoryContext.CountryCode == "th");
        Assert.False(FlutterHelper.Instance.IsTarnelVisible);
        Assert.Equal("วันนี้ใครจะเล่นเอ่ย", stage.Shown("HostPanel/Title").Require<Text>().Value);

        stage.Tap("Child2");
        stage.Until(() => UserData.Profile.ChildAge == 7 && stage.CanTap("HostButton"));
        Assert.True(FlutterHelper.Instance.IsTarnelVisible);
        stage.ExpectNoErrors();

        program.Boot();
        Assert.Equal((2, "Niran", "th"), (UserData.ProfileID, UserData.ProfileName, Languages.Selected.Code));
    }

    [Fact]
    public void A_destination_is_offered_once_its_state_exists_and_waits_for_a_boot_under_way()
    {
        using var program = WholeProgram.Booted();
        var stage = program.Stage;
        stage.App.Add(StateName.HomeDownloaded, () => new BareState());
        var states = stage.Hear<CourseStateChangedChannel>();

        NativeBridgeHelper.Instance.OpenListProfile();
        NativeBridgeHelper.Instance.OpenListProfile();
        stage.Until(() => stage.CanTap("ClosePanel"));
        Assert.Single(World.FindAll<HostPanel>());
        Assert.All(stage.Shown("Destinations").Children,
            tile => Assert.True(FlutterToTarnelHandlers.TryMapDestination(tile.Name, out _)));

        stage.Tap("vi");
        stage.Tap("home_downloaded");
        stage.ExpectAppState(StateName.HomeDownloaded);

        Assert.Equal(
            [StateName.GetDataFlutter, StateName.CheckUpdateData, StateName.HomeStoryV2, StateName.HomeDownloaded],
            states.Select(change => change.StateName));
        Assert.Equal(Family.FirstDestination, Family.Destination);
    }

    [Fact]
    public void The_corner_button_leaves_the_window_to_a_story()
    {
        using var program = WholeProgram.Booted();
        program.Stage.Until(() => program.Stage.CanTap("HostButton"));

        ObserverManager.TriggerEvent(new CourseStateChangedChannel(StateName.StoryLearning));
        program.Stage.Step();

        Assert.False(program.Stage.CanTap("HostButton"));
    }

    sealed class BareState : AsyncFSMState;
}
