using Pivran.Server;

namespace Pivran.Sessions.Tests;

/// <summary>A family that says no to the microphone, and every lesson in which a child is to speak, cut down to that game.</summary>
public sealed class RefusedMicrophoneTests() : LessonTest(OnlySpeaking)
{
    const int SayIt = 1059;

    [Fact]
    public void Every_lesson_with_Say_it_is_played_to_its_medal_and_nobody_is_recorded()
    {
        stage.Speak(Stranger.Says("apple"));
        stage.Stepped += () => Assert.False(Microphone.IsRecording);
        OpenMap();
        for (var lesson = 1; lesson < Map.GetTotalLessonCount(); lesson++)
        {
            stage.Until(() => stage.CanTap(Node(lesson)), what: $"lesson {lesson}");
            stage.Tap(Node(lesson));
            if (lesson == 1)
                stage.TapWhenThere("Answers/No");
            stage.TapWhenThere("Card/CloseButton");
            ExpectGame();
            ExpectMap();
            stage.Until(() => Look(lesson) == "Medal", seconds: 5);
        }
    }

    static CourseContent OnlySpeaking(CourseContent course)
    {
        var games = course.Lessons.SelectMany(lesson => lesson.Activity).Where(game => game.GameMainId == SayIt).ToList();
        Assert.NotEmpty(games);
        return course with
        {
            Lessons = [.. games.Select((game, place) => course.Lessons[0] with
            {
                Id = FirstLessonId + place,
                OrderBy = place + 1,
                Levels = [40],
                Activity = [game with { ActivityId = place + 1, LessonId = FirstLessonId + place, OrderBy = 1 }],
            })],
        };
    }
}
