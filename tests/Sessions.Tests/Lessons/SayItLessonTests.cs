using Pivran.Course;
using Pivran.Desktop;
using Pivran.Support;

namespace Pivran.Sessions.Tests;

/// <summary>A lesson that begins with "Say it", in a family that has not allowed the microphone yet.</summary>
public sealed class SayItLessonTests() : LessonTest(firstGame: SayIt)
{
    const int SayIt = 1059;

    [Fact]
    public void A_microphone_that_is_refused_and_then_allowed_in_the_settings_hears_the_child()
    {
        stage.Speak(Stranger.Says("apple"));
        OpenMap();
        stage.Tap(Node(1));
        stage.TapWhenThere("Answers/No");

        // A child may knock at the grown-ups' door, and go away again.
        stage.TapWhenThere("OpenSettingButton");
        stage.Advance(1);
        Assert.Null(World.Find<PopupMicroPermission>());
        stage.TapWhenThere("Answers/No");
        stage.TapWhenThere("OpenSettingButton");
        program.Hold("Answers/Held");
        stage.TapWhenThere("microphone");
        Assert.Equal(0, Clock.TimeScale);
        stage.Advance(0.5);
        stage.Tap("CloseSettings");

        stage.Until(() => Microphone.IsRecording);
        Assert.Null(PopupHelper.Instance.GetCurrentPopup());
    }

    [Fact]
    public void Without_the_scoring_server_the_lesson_goes_on_and_the_game_stays_to_be_played()
    {
        Consents.Set(Consents.Microphone, allowed: true);
        stage.Speak(Stranger.Says("apple"));
        OpenMap();
        var lesson = Map.GetLessonItemData(1)!;
        stage.Tap(Node(1));
        ExpectGame();
        program.Server.Stop();

        stage.ExpectAppState(StateName.LessonListActivity);
        Assert.Equal(0, lesson.Progress);
    }
}
