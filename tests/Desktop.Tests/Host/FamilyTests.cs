using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home;
using Pivran.User;

namespace Pivran.Desktop.Tests;

public sealed class FamilyTests
{
    [Theory]
    [InlineData("Nguyễn Bảo Linh", "5", StoryLevel.A)]
    [InlineData("ด.ญ. ใบเตย", "6", StoryLevel.B)]
    [InlineData("Linh", "7", StoryLevel.E)]
    public void The_first_start_asks_who_is_learning_and_greets_that_child(string name, string age, StoryLevel level)
    {
        using var program = new WholeProgram(withTours: true, withFamily: false);
        var stage = program.Stage;
        program.Start();

        stage.TapWhenThere("vi");
        stage.Type(name);
        stage.Tap(age);
        stage.Tap("Yes");
        program.ExpectBooted();
        stage.Until(() => stage.CanTap("NextButton"));

        Assert.Equal((name, int.Parse(age)), (UserData.ProfileName, UserData.Profile.ChildAge));
        Assert.Equal((int)level, SyncStoryHelper.Instance.GetCurrentLevel());
        Assert.StartsWith($"Chào {name}!", stage.Shown("Greeting").Require<Text>().Value);
        stage.ExpectNoErrors();

        program.Boot();
        Assert.Equal(name, UserData.ProfileName);
    }

    [Fact]
    public void The_first_question_never_shows_more_ticks_than_choices()
    {
        using var program = new WholeProgram(withFamily: false);
        program.Start();

        program.Stage.Until(() => World.Find<HostChildForm>() is not null);

        var choices = World.FindAll<Image>().Where(image => image.Owner.Name == "Tick").Select(tick => tick.Owner.Parent!.Name);
        Assert.Equal(["5", "en"], choices);
    }

    [Fact]
    public void A_family_that_passes_over_the_question_is_greeted_without_a_name()
    {
        using var program = new WholeProgram(withTours: true, withFamily: false);
        program.Start();

        program.Stage.TapWhenThere("No");
        program.ExpectBooted();
        program.Stage.Until(() => program.Stage.CanTap("NextButton"));

        Assert.StartsWith("Hello, friend!", program.Stage.Shown("Greeting").Require<Text>().Value);
        program.Stage.ExpectNoErrors();
    }

    [Fact]
    public void A_family_from_before_the_question_keeps_its_children()
    {
        using var program = new WholeProgram(withFamily: false);
        Preferences.SetString("host_since", "1700000000");
        Preferences.SetString("host_name_2", "Bảo An");
        Preferences.SetInt("host_child", 2);

        program.Boot();

        Assert.Equal((2, "Bảo An", 7), (UserData.ProfileID, UserData.ProfileName, UserData.Profile.ChildAge));
        Assert.Equal("Mai", Family.Children[0].Name);
    }
}
