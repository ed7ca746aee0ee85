using Pivran.Tools;

namespace Pivran.Desktop.Tests;

public sealed class SceneBrowserTests
{
    [Fact]
    public void A_card_opens_its_scene_and_escape_leads_back_to_the_same_shelf()
    {
        using var stage = new Stage();
        stage.Await(SceneBrowser.Start());

        stage.Tap("Widgets");
        stage.Tap("WidgetCast");
        stage.Until(() => !stage.CanTap("Widgets"));
        var scene = World.Roots.Single(root => root.Name == "WidgetCast");

        stage.PressKey(Key.Escape);

        Assert.True(scene.IsDestroyed);
        Assert.True(stage.CanTap("WidgetCast"));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_toast_stands_in_its_place_and_closing_it_leads_back_to_the_list()
    {
        using var stage = new Stage();
        stage.PackageManifest(version: "");

        stage.Await(SceneBrowser.Start("NotificationNoMicrophone"));
        stage.Until(() => stage.CanTap("CloseToast"));
        stage.Advance(1);
        stage.Tap("CloseToast");

        stage.Until(() => stage.CanTap("Widgets"));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_game_opened_by_name_plays_its_sample()
    {
        using var stage = new Stage();

        stage.Await(SceneBrowser.Start("OpenQuestion"));

        stage.Until(() => stage.Sounds.Contains("which-animal"));
        stage.TapWhenThere("Next");

        stage.Until(() => stage.Sounds.Contains("cheer"));
        stage.Until(() => World.Find<GameManager>() is null);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_reader_reads_its_sample_and_closing_the_book_leads_back_to_the_list()
    {
        using var stage = new Stage();
        _ = TestServer.Library;
        SceneBrowser.MediaFolder = TestServer.LibraryFolders.Media;
        stage.PackageManifest(version: "");

        stage.Await(SceneBrowser.Start("StaticStoryScreenCanvas"));
        stage.Until(() => stage.Sounds.Count > 0);
        stage.Tap("MenuButton");
        stage.Advance(0.4);
        stage.Tap("EndButton");

        stage.Until(() => stage.CanTap("Widgets"));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void The_journey_runs_to_its_cup_and_finishing_leads_back_to_the_list()
    {
        using var stage = new Stage();
        _ = TestServer.Library;
        SceneBrowser.MediaFolder = TestServer.LibraryFolders.Media;
        stage.PackageManifest(version: "");

        stage.Await(SceneBrowser.Start("StoryJourney"));
        stage.TapWhenThere("ButtonFinish");

        stage.Until(() => stage.CanTap("Widgets"));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_wrong_name_shows_the_list_with_the_nearest_right_one()
    {
        using var stage = new Stage();

        stage.Await(SceneBrowser.Start("OpenQuestoin"));

        Assert.EndsWith("Did you mean 'OpenQuestion'?", stage.Shown("Problem").Require<Text>().Value);
    }
}
