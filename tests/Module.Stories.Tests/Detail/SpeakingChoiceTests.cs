using Pivran.Course;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Support;

namespace Pivran.Manager.Story.Tests;

public sealed class SpeakingChoiceTests : DetailTest
{
    const long Required = 524_288_000;

    static PopupBase? Popup => PopupHelper.Instance.GetCurrentPopup();

    [Theory]
    [InlineData("NormalSpeakingButton", 0, StoryMode.Speaking, 1)]
    [InlineData("SpeakingWithNarrationButton", Required + 1, StoryMode.SpeakingWithNarration, 2)]
    [InlineData("SpeakingWithoutNarrationButton", Required + 1, StoryMode.SpeakingWithoutNarration, 2)]
    public void Only_a_filmed_mode_needs_storage_and_a_second_permission(string choice, long free, StoryMode mode, int questions)
    {
        Choose(choice, () => free);

        Assert.Equal([mode], Opened);
        Assert.Equal(questions, parent.Questions.Count);
    }

    [Fact]
    public void Two_quick_taps_ask_for_the_mode_once()
    {
        Show(Done.Read);
        var screen = World.Find<StoryDetailScreenController>()!;
        screen.OpenSpeakingModeSelectionPopup();
        stage.Step();
        screen.OpenSpeakingModeSelectionPopup();
        stage.Until(() => Popup is PopupSpeakingModeSelection);

        PopupHelper.Instance.CloseCurrentPopup();

        stage.Advance(1);
        Assert.Null(Popup);
    }

    [Theory]
    [InlineData(false, "ContinueButton", 1)]
    [InlineData(false, "ConfirmButton", 0)]
    [InlineData(true, "ContinueButton", 1)]
    public void Too_little_or_unknown_storage_warns_first(bool queryFails, string answer, int opened)
    {
        Choose("SpeakingWithNarrationButton", () => queryFails ? throw new IOException() : Required);
        stage.Until(() => Popup is PopupNotMeetRequirements);
        Assert.Empty(Opened);

        stage.TapWhenThere(answer);

        Assert.Equal(opened, Opened.Length);
    }

    [Fact]
    public void A_refused_photo_permission_is_explained_and_opens_nothing()
    {
        parent.Allows = permission => permission == Permissions.RecordAudio;

        Choose("SpeakingWithoutNarrationButton", () => long.MaxValue);

        stage.Until(() => Popup is PopupAddToPhotoPermission);
        Assert.Empty(Opened);
    }

    [Theory]
    [InlineData(false, "SpeakButton", false)]
    [InlineData(true, "SpeakIsland", true)]
    public void A_refused_microphone_is_explained_at_the_latest_on_the_second_tap_and_speaking_still_opens(
        bool journey, string button, bool atOnce)
    {
        parent.Allows = _ => false;
        Show(Done.All, journey);

        stage.Tap(button);
        stage.Advance(1);
        Assert.Equal(atOnce, Popup is PopupMicroPermission);
        if (!atOnce)
        {
            Assert.Equal([StoryMode.Speaking], Opened);
            Return(Done.All);
            stage.Tap(button);
        }

        stage.Until(() => Popup is PopupMicroPermission);
        Assert.Empty(Opened);
        stage.TapWhenThere("CloseButton");
        Assert.Equal([StoryMode.Speaking], Opened);
    }

    [Fact]
    public void A_video_story_speaks_without_a_choice()
    {
        story.StoryType = StoryType.Video;
        Show(Done.Read);

        stage.Tap("SpeakButton");
        stage.Advance(1);

        Assert.Equal([StoryMode.Speaking], Opened);
        Assert.Null(Popup);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_answer_that_comes_after_the_child_has_left_shows_nothing(bool isGranted)
    {
        parent.Hesitates = true;
        parent.Allows = _ => isGranted;
        Show(Done.All, journey: true);
        stage.Tap("SpeakIsland");

        Screens.HideScreen(screen);
        parent.Answer!();
        stage.Advance(1);

        Assert.Empty(Opened);
        Assert.Null(Popup);
    }

    void Choose(string choice, Func<long> freeBytes)
    {
        Show(Done.Read);
        screen.QueryFreeBytes = freeBytes;
        stage.Tap("SpeakButton");
        stage.TapWhenThere(choice);
    }
}
