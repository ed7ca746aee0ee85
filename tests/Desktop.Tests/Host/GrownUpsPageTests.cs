using Pivran.Config;
using Pivran.Course;
using Pivran.Manager.Home;
using Pivran.Support.NativeBridge;
using Pivran.User;

namespace Pivran.Desktop.Tests;

public sealed class GrownUpsPageTests : IDisposable
{
    readonly WholeProgram program = WholeProgram.Booted();

    Stage Stage => program.Stage;

    public void Dispose() => program.Dispose();

    [Fact]
    public void Taps_on_the_cogwheel_do_not_add_up_to_a_long_press()
    {
        Stage.TapWhenThere("HostButton");
        for (var taps = 0; taps < 3; taps++)
            HoldCogwheel(LongPress.HoldSeconds / 2);

        Assert.Null(World.Find<HostSettings>());
        Stage.Shown("HostPanel/Hint");
    }

    [Fact]
    public void Switches_reach_the_module_and_stay_for_the_next_start()
    {
        Assert.True(CashbackData.IsParticipant && StoryConfig.StoryNewTransection);
        OpenPage();
        ScrollDown();
        Stage.Tap("journey");
        Stage.Tap("streak");
        Stage.Until(() => !CashbackData.IsParticipant && !StoryConfig.StoryNewTransection);
        Stage.ExpectAppState(StateName.HomeStoryV2);
        Stage.ExpectNoErrors();

        program.Boot();
        Assert.False(CashbackData.IsParticipant || StoryConfig.StoryNewTransection);
    }

    [Theory]
    [InlineData("  Bảo An ", "Bảo An")]
    [InlineData("นิรันดร์", "นิรันดร์")]
    [InlineData(" ", "Mai")]
    public void A_typed_name_is_that_childs_at_once_and_for_good(string typed, string name)
    {
        OpenPage();
        Stage.TapWhenThere("Actions/Children/Child1");
        Stage.Until(() => Stage.CanTap("Yes"));
        Stage.Shown("NameField").Require<TextField>().Value = "";
        Stage.Type(typed);
        Stage.PressKey(Key.Enter);
        Stage.TapWhenThere("CloseSettings");
        Stage.Advance(0.2);
        Assert.Equal((name, name), (UserData.ProfileName, Stage.Shown("Child1").Require<HostChoice>().Label));

        program.Boot();
        Assert.Equal((name, "Niran"), (UserData.ProfileName, Family.Children[1].Name));
    }

    [Fact]
    public void Children_can_be_added_until_the_panel_is_full_and_each_has_a_picture_of_its_own()
    {
        OpenPage();
        while (Family.Children.Count < Family.MostChildren)
        {
            Stage.TapWhenThere("Newcomer");
            Stage.Until(() => Stage.CanTap("Yes"));
            Stage.Tap("Yes");
            Stage.Type($"Child {Family.Children.Count + 1}");
            Stage.Tap("8");
            Stage.Tap("Yes");
            Stage.Advance(0.2);
        }

        Assert.False(Stage.CanTap("Newcomer"));
        Assert.Distinct(Family.Children.Select(child => child.Portrait));
        Stage.Tap("CloseSettings");
        Stage.TapWhenThere("Child6");
        Stage.Until(() => UserData.ProfileName == "Child 6");
        Assert.Equal((int)StoryLevel.E, (int?)program.Payloads("change_profile")[^1]["level_id"]);
    }

    [Fact]
    public void Samples_and_logs_stand_behind_a_row_that_only_testers_see()
    {
        OpenPage();
        Assert.Equal(
            ["full_screen", "music", "microphone", "pictures", "journey", "streak", "classic"], VisibleRows());

        program.Settings = program.Settings with { ForTesters = true };
        program.Boot();
        OpenPage();
        Assert.Equal("testers", VisibleRows()[^1]);
        ScrollDown();
        Stage.TapWhenThere("testers");
        Stage.Shown("Rows/log");
        Stage.Advance(0.5);
        Assert.True(Stage.CanTap("Rows/testers") && Stage.CanTap("Rows/look_back"));
        Assert.Contains("notifications", VisibleRows());
    }

    [Fact]
    public void The_claimed_medal_is_saved_as_a_picture_and_remembered_for_that_child_alone()
    {
        NativeBridgeHelper.Instance.OpenClaimCashbackForm();
        Stage.TapWhenThere("KeepMedal");
        Stage.TapWhenThere("No");
        Assert.True(CashbackData.HasSubmittedClaimCashbackForm);
        var picture = Texture.Decode(File.ReadAllBytes(Assert.Single(Directory.GetFiles(SharedFolder.Location, "Medal*.png"))));
        Assert.Equal(new Vector2(1360, 820), picture.Size);

        program.Boot();
        Assert.True(CashbackData.HasSubmittedClaimCashbackForm);
        Family.Child = Family.Children[1];
        program.Boot();
        Assert.False(CashbackData.HasSubmittedClaimCashbackForm);
    }

    string[] VisibleRows() => [.. Stage.Shown("Rows").Children.Where(row => row.ActiveSelf).Select(row => row.Name)];

    void OpenPage()
    {
        Stage.TapWhenThere("HostButton");
        program.Hold("Settings");
        Stage.Until(() => Stage.CanTap("CloseSettings"));
        Stage.Advance(0.4);
    }

    void ScrollDown()
    {
        Stage.Shown("Switches").Require<ScrollArea>().VerticalPosition = 0;
        Stage.Step();
    }

    void HoldCogwheel(double seconds)
    {
        Stage.Until(() => Stage.CanTap("Settings"));
        Stage.Press("Settings");
        Stage.Advance(seconds);
        Stage.Release();
    }
}
