using Pivran.Game.VADiz;
using Card = Pivran.Game.VADiz.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class TelevisionRobotTests
{
    const string Address = "VADiz", TapIt = "TelevisionRobot/tap-the-television", Find = "TelevisionRobot/find";

    [Fact]
    public void Six_sounds_wake_in_order_on_the_screen_and_a_word_of_seven_is_skipped()
    {
        using var stage = Play("a b c d e f g", "b a n a n a");
        stage.Until(() => stage.CanTap("TV1"));
        Assert.False(stage.CanTap("TV2"));
        Assert.Equal(6, Televisions(stage).Count(each => Screen.WorldRect.Contains(each.Owner.WorldBounds.Max)));

        SwitchAllOn(stage);
        Assert.Equal("banana", string.Concat(stage.Sounds.Where(sound => sound.Length == 1)));
        Tap(stage, right: true);
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void The_speaker_asks_for_a_tap_only_while_a_television_waits_for_one_and_the_hand_shows_it()
    {
        using var stage = Play("p");
        stage.Until(() => stage.CanTap("TV1"));
        stage.Advance(6.8);
        Assert.Equal("Intro", stage.StateName);
        stage.Advance(0.4);
        Assert.Equal("Guiding", stage.StateName);

        stage.Tap("Speaker");
        Assert.Equal(("Intro", TapIt), (stage.StateName, stage.Sounds[^1]));
        stage.ExpectState("Guiding");
        stage.Tap("TV1");
        stage.Advance(2);
        stage.Tap("Speaker");
        Assert.Equal("pig", stage.Sounds[^1]);
        stage.ExpectState("GamePlay");
    }

    [Fact]
    public void Wrong_pictures_add_up_across_turns_and_the_question_follows_the_hint()
    {
        using var stage = Play("p", "");
        SwitchAllOn(stage);
        Tap(stage, right: false);
        Tap(stage, right: false);
        Tap(stage, right: true);
        Assert.DoesNotContain("pig", stage.Sounds);
        stage.ExpectState("Intro");
        stage.ExpectState("GamePlay");

        Tap(stage, right: false);
        Assert.Equal("Guiding", stage.StateName);
        stage.ExpectState("GamePlay");
        stage.Sounds.Clear();
        stage.Tap("Speaker");
        stage.Advance(5);
        Assert.Equal(["pig"], stage.Sounds);
        stage.Tap("Speaker");
        Assert.Equal(Find, stage.Sounds[^1]);

        stage.Until(() => stage.Sounds[^1] == "pig");
        stage.Advance(6.9);
        Assert.Equal(("GamePlay", "pig"), (stage.StateName, stage.Sounds[^1]));
        stage.ExpectState("Guiding");
    }

    [Fact]
    public void The_big_screen_does_not_say_the_word_anew_while_the_speaker_says_it()
    {
        using var stage = Play("p");
        SwitchAllOn(stage);
        Tap(stage, right: true);
        stage.ExpectState("Review");
        stage.Sounds.Clear();
        stage.Advance(1.5);
        stage.Tap("Speaker");
        stage.ExpectState("EndGame");

        Assert.Single(stage.Sounds, "pig");
    }

    /// <summary>Every turn asks for the pig, with the given sounds.</summary>
    static Stage Play(params string[] turns)
    {
        var entries =
            from sounds in turns
            let phonics = sounds.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(sound => $"\"@phonics/{sound}\"")
            select $$"""
                {"question_data":"@animals/pig","phonics":[{{string.Join(',', phonics)}}],
                 "answers":["@animals/pig","@animals/cat","@animals/dog"]}
                """;
        return Stage.Play(Address, $$"""{"data":[{{string.Join(',', entries)}}]}""");
    }

    static List<ButtonTelevisionController> Televisions(Stage stage) => stage.Game.GetAllInChildren<ButtonTelevisionController>();

    static void SwitchAllOn(Stage stage)
    {
        stage.ExpectState("Intro");
        foreach (var television in Televisions(stage)) stage.TapWhenThere(television.Owner.Name);
        stage.ExpectState("GamePlay");
    }

    static void Tap(Stage stage, bool right)
    {
        stage.Tap(stage.Game.GetAllInChildren<Card>().Find(card => card.IsCorrect == right)!.Owner);
        stage.Advance(1.1);
    }
}
