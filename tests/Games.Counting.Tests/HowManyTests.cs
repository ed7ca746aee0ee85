using Pivran.Game.HowMany;
using NumberKey = Pivran.Game.HowMany.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class HowManyTests
{
    [Theory]
    [InlineData(0, 3, 1)]
    [InlineData(2, 5, 2)]
    [InlineData(9, 10, 3)]
    public void Each_word_is_counted_in_its_turn_and_the_right_key_shows_its_amount(int kinds, int amount, int kindsShown)
    {
        using var stage = Stage.Play("HowMany", Config(kinds, amount));
        foreach (var word in (string[])["apples", "bananas", "eggs"])
        {
            stage.ExpectState("GamePlay");
            var pictures = stage.Game.GetAllInChildren<ButtonFruitController>();
            Assert.Equal(word, stage.Shown("Question").Require<Text>().Value);
            Assert.Equal(kindsShown * amount, pictures.Count);
            Assert.Equal(amount, pictures.Count(picture => picture.AudioFruit == Sign(stage).AudioQuestion));
            Assert.Equal(4, Keys(stage).Select(Label).Distinct().Count());
            Assert.Equal($"{amount}", Label(Key(stage, isCorrect: true)));
            stage.Tap(Key(stage, isCorrect: true).Owner);
        }

        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void The_fruits_stay_until_their_number_has_been_said()
    {
        using var stage = Stage.Play("HowMany", Config(kinds: 1, amount: 3));
        stage.ExpectState("GamePlay");
        stage.Tap(Key(stage, isCorrect: true).Owner);
        stage.Until(() => Mixer.IsSpeaking);
        stage.Until(() => !Mixer.IsSpeaking);
        Assert.Equal(3, stage.Game.GetAllInChildren<ButtonFruitController>().Count);
    }

    [Fact]
    public void A_right_answer_ends_the_question_that_is_just_being_repeated()
    {
        using var stage = Stage.Play("HowMany", Config(kinds: 1, amount: 3));
        stage.ExpectState("GamePlay");
        stage.Sounds.Clear();
        stage.Until(() => stage.Sounds.Contains("apples"));
        stage.Advance(0.2);
        stage.Tap(Key(stage, isCorrect: true).Owner);

        stage.ExpectState("NextTurn");
        Assert.DoesNotContain("HowMany/are-there", stage.Sounds);
    }

    [Fact]
    public void The_name_of_a_tapped_picture_is_heard_to_its_end_though_the_right_number_is_tapped_at_once()
    {
        using var stage = Stage.Play("HowMany", Config(kinds: 1, amount: 3));
        stage.ExpectState("GamePlay");
        stage.Tap(stage.Game.GetInChildren<ButtonFruitController>()!.Owner);
        stage.Until(() => Mixer.IsSpeaking);
        stage.Tap(Key(stage, isCorrect: true).Owner);
        stage.Advance(0.1);
        Assert.True(Mixer.IsSpeaking);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(11)]
    public void An_amount_that_cannot_be_spoken_closes_the_game(int amount)
    {
        using var stage = Stage.Play("HowMany", Config(kinds: 1, amount));
        stage.ExpectEnd(completed: false);
    }

    [Fact]
    public void Doing_nothing_repeats_the_question_and_only_the_third_wrong_answer_brings_the_hand()
    {
        using var stage = Stage.Play("HowMany", Config(kinds: 1, amount: 2));
        stage.ExpectState("GamePlay");
        stage.Advance(20.5);
        Assert.Equal(3, stage.Sounds.Count(sound => sound == "HowMany/how-many"));

        foreach (var isCorrect in (bool[])[false, false, true, false])
        {
            stage.ExpectState("GamePlay");
            Assert.DoesNotContain("hint", stage.Sounds);
            stage.Tap(Key(stage, isCorrect).Owner);
        }

        stage.ExpectState("Guiding");
        stage.Tap(stage.Game.GetInChildren<ButtonFruitController>()!.Owner);
        Assert.Equal(("GamePlay", "bananas"), (stage.StateName, stage.Sounds[^1]));
    }

    [Fact]
    public void Whoever_only_taps_pictures_is_asked_again_and_then_shown_the_number()
    {
        using var stage = Stage.Play("HowMany");
        stage.ExpectState("GamePlay");
        for (var tap = 0; tap < 9; tap++)
        {
            stage.Tap(stage.Game.GetInChildren<ButtonFruitController>()!.Owner);
            stage.Advance(3);
        }

        Assert.Equal(3, stage.Sounds.Count(sound => sound == "HowMany/how-many"));
        Assert.Equal("GamePlay", stage.StateName);
        stage.ExpectState("Guiding");
    }

    [Fact]
    public void A_picture_that_is_dragged_says_its_word_too()
    {
        using var stage = Stage.Play("HowMany", Config(kinds: 1, amount: 2));
        stage.ExpectState("GamePlay");
        stage.Drag(stage.PointOf(stage.Game.GetInChildren<ButtonFruitController>()!.Owner), Vector2.Zero);
        Assert.Equal("apples", stage.Sounds[^1]);
    }

    [Fact]
    public void A_key_that_is_held_since_the_last_turn_does_not_answer_in_the_next()
    {
        using var stage = Stage.Play("HowMany", Config(kinds: 1, amount: 2));
        stage.ExpectState("GamePlay");
        stage.Press(Key(stage, isCorrect: false).Owner, finger: 2);
        stage.Tap(Key(stage, isCorrect: true).Owner);
        stage.ExpectState("Init");
        stage.ExpectState("GamePlay");

        stage.Release(finger: 2);
        stage.Advance(1);

        Assert.Equal("GamePlay", stage.StateName);
        Assert.DoesNotContain("wrong", stage.Sounds);
    }

    [Fact]
    public void A_key_answers_wherever_it_is_released()
    {
        using var stage = Stage.Play("HowMany");
        stage.ExpectState("GamePlay");

        stage.Drag(Key(stage, isCorrect: true).Owner, stage.Shown("Sign"));

        Assert.Equal("right", stage.Sounds[^1]);
    }

    static string Config(int kinds, int amount) => $$"""
        {"data":[{
          "option":{
            "number_of_icon":{"minimum":{{kinds}},"maximum":{{kinds}} },
            "value_of_each_kind":{"minimum":{{amount}},"maximum":{{amount}} } },
          "data":[{"answers":["@plurals/apples","@plurals/bananas","@plurals/eggs"]}]}]}
        """;

    static BarQuestionController Sign(Stage stage) => stage.Game.GetInChildren<BarQuestionController>()!;

    static List<NumberKey> Keys(Stage stage) => stage.Game.GetAllInChildren<NumberKey>();

    static NumberKey Key(Stage stage, bool isCorrect) => Keys(stage).First(key => key.IsCorrect == isCorrect);

    static string Label(NumberKey key) => key.Owner.GetInChildren<Text>()!.Value;
}
