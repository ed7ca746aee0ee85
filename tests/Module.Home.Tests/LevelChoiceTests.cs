using Pivran.Course;
using Pivran.Manager.Home;
using Pivran.Support;

namespace Pivran.Tests.Home;

public sealed class LevelChoiceTests : StoryHomeTest, ILevelSelectionHandler
{
    readonly List<int> chosen = [];

    static string Marked => string.Concat(PopupHelper.Instance.GetCurrentPopup()!.Owner.GetAllInChildren<LevelSelectionButton>()
        .Where(button => button.Owner.Find("SelectedIndicator")!.ActiveSelf).Select(button => button.levelInfo.DisplayName));

    void ILevelSelectionHandler.OnLevelSelected(LevelInfo level) => chosen.Add(level.Level);

    [Fact]
    public void A_level_narrows_the_shelves_and_the_switch_goes_between_it_and_all_levels()
    {
        Open(Enumerable.Range(1, 60).Select(id => Story(id, id % 2 == 0 ? LevelF : LevelA)));
        Tap("LevelMenu");
        Assert.Equal("ABCD", Marked);

        Tap("Stage 1", $"Level {LevelF}");
        ScrollToEnd();
        Assert.Equal(Enumerable.Range(1, 30).Select(n => 2 * n), Shelved);
        Assert.Equal("F", TextOf("Caption"));
        Assert.Contains("stories", Assert.Single(stage.Host.Events("qz_change_level")).ToString());

        Tap("LevelMenu");
        Assert.Equal("F", Marked);
        Tap("Stage 3");
        stage.Shown("Stage 1/SecondarySelectedLook");
        Tap("AllLevelToggle");
        Assert.Equal(Enumerable.Range(1, 20), Shelved);
        Assert.Equal(("All levels", 0), (TextOf("Caption"), Shelves.ScrollPosition));

        Tap("LevelMenu", "AllLevelToggle");
        Assert.Equal(("F", 2), (TextOf("Caption"), Shelved[0]));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_level_without_stories_says_so()
    {
        Open(Many(4));

        Tap("LevelMenu", "Level 5");

        Assert.Empty(Shelved);
        Assert.Equal("No stories here yet.", TextOf("NoStories"));
    }

    [Fact]
    public void Reading_about_the_levels_and_closing_changes_nothing()
    {
        Open(Many(4));

        Tap("LevelMenu", "InfoButton");
        Assert.False(stage.CanTap("Level 5"));
        Tap("Guide/CloseButton", "Card/CloseButton");

        Assert.Single(stage.Host.Events("qz_view_info_level"));
        Assert.Equal("All levels", TextOf("Caption"));
        Assert.True(stage.CanTap(Book(0)));
    }

    [Theory]
    [InlineData("vi", "Mọi cấp độ", "Truyện", "Chọn cấp độ")]
    [InlineData("th", "ทุกระดับ", "นิทาน", "เลือกระดับ")]
    public void Another_language_shows_at_once_and_leaves_a_levels_letter_alone(
        string languageId, string menu, string tab, string title)
    {
        Open(Many(4));
        Tap("LevelMenu");

        stage.HostSends("update_language", new { languageId });
        Assert.Equal((menu, tab, title), (TextOf("Caption"), TextOf("StoriesTab/Plate/Label"), TextOf("Banner/TitleText")));

        Tap("Level 6");
        stage.HostSends("update_language", new { languageId = "en" });
        Assert.Equal("C", TextOf("Caption"));
    }

    [Theory]
    [InlineData(0, 0, "Level 47", new[] { 47 })]
    [InlineData(47, 47, "AllLevelToggle", new[] { 0 })]
    [InlineData(0, 47, "AllLevelToggle", new[] { 47 })]
    [InlineData(0, 0, "AllLevelToggle", new[] { 46 })]
    [InlineData(0, 99, "AllLevelToggle", new int[0])]
    public void Both_other_popups_report_the_choice_and_close(int current, int last, string tap, int[] expected)
    {
        Open();
        List<LevelInfo> levels = [new() { Level = 46, DisplayName = "One" }, new() { Level = 47, DisplayName = "Two" }];
        var data = new LevelSelectionPopupData("", LearningModuleType.AudioBook, [new() { Levels = levels }], current)
        {
            LastRealSelectedLevel = last,
        };
        PopupHelper.Instance.ShowPopup<SimpleLevelSelectionPopup>(
            new() { ["LevelSelectionPopupData"] = data, ["Handler"] = this });
        PopupHelper.Instance.ShowPopup<StoryLevelSelectionPopupV2>(new() { ["LevelSelectionData"] = data, ["Handler"] = this });
        stage.Advance(0.8);

        Assert.Equal(current == 0 ? "OneTwo" : "Two", Marked);
        Tap(tap, tap);

        Assert.Equal([.. expected, .. expected], chosen);
        Assert.False(PopupHelper.Instance.HasActivePopup());
        Assert.All(stage.Host.Events("qz_change_level"), report => Assert.Contains("audiobooks", report.ToString()));
    }

    [Fact]
    public void A_double_tap_does_not_close_the_popup_that_comes_next()
    {
        Open(Many(4));
        Tap("LevelMenu");
        PopupHelper.Instance.ShowPopup<LearningModuleSelectionPopup>(new() { ["ActiveModule"] = LearningModuleType.Video });
        var choices = stage.Hear<LearningModuleSelectionChannel>();

        stage.Tap("Level 5");
        stage.Advance(0.2);
        Tap("Level 5");

        Assert.Equal("Videos", stage.Shown("Highlight").Parent!.Name);
        Tap("Modules/Lessons");
        Assert.Equal([new(LearningModuleType.Lesson)], choices);
        Assert.False(PopupHelper.Instance.HasActivePopup());
    }

    [Fact]
    public void A_double_tap_on_the_menu_opens_one_popup()
    {
        Open(Many(4));
        var menu = stage.PointOf("LevelMenu");

        stage.Tap(menu);
        stage.Tap(menu);
        stage.Advance(0.8);
        Tap("Level 5");

        Assert.False(PopupHelper.Instance.HasActivePopup());
    }

    [Fact]
    public void The_popup_does_not_follow_the_child_to_another_home()
    {
        Open(Many(4));
        Tap("LevelMenu");

        Leave();
        stage.Advance(0.8);
        Assert.False(PopupHelper.Instance.HasActivePopup());
    }

    [Fact]
    public void The_module_menu_offers_the_modules_with_the_stories_chosen_and_the_code_button_asks_for_the_scanner()
    {
        Open();
        var buttons = stage.Hear<ButtonChannel>();
        stage.OpenText("""
            <Canvas order="50">
              <Panel name="Scan" at="-200 0" size="100" with="Button QRButton"/>
              <Panel name="Switch" size="100" with="Button LearningModuleMenu"/>
            </Canvas>
            """);
        stage.Step(2);

        Tap("Scan", "Switch");

        Assert.Equal(TypeButton.QRButtonClicked, Assert.Single(buttons).TypeOfButton);
        Assert.Equal("Stories", stage.Shown("Highlight").Parent!.Name);
    }

    [Fact]
    public void The_menu_with_icons_keeps_its_icon_for_a_stage_that_has_none()
    {
        stage.OpenText("""
            <Canvas>
              <Panel name="Menu" size="400 100" with="Button TrackableButton">
                <LevelSelectionMenuV2 levelSelectionMenuText="Words" localizedSmartString="Words" levelSelectionMenuIcon="Plant">
                  <iconStageMappings><item stageIndex="2" icon="stage-3"/></iconStageMappings>
                </LevelSelectionMenuV2>
                <Image name="Plant" sprite="stage-1"/>
                <Text name="Words" with="LocalizedSmartString"/>
              </Panel>
            </Canvas>
            """);
        var menu = stage.Shown("Menu").Require<LevelSelectionMenuV2>();

        menu.SetIconByStageIndex(2);
        menu.SetIconByStageIndex(0);

        Assert.Contains("stage-3", stage.Shown("Plant").Require<Image>().Sprite!.Name);
    }

    void Tap(params string[] names)
    {
        foreach (var name in names)
        {
            stage.Tap(name);
            stage.Advance(0.8);
        }
    }
}
