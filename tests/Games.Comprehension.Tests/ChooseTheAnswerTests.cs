using Pivran.Game.MultipleChoiceQuestion;

namespace Pivran.Games.Tests;

public sealed class ChooseTheAnswerTests
{
    [Theory]
    [InlineData("", 1)]
    [InlineData("pig", 2)]
    [InlineData("pig cow hen duck", 3)]
    public void The_first_right_answer_and_up_to_two_wrong_ones_are_read_in_their_order(string wrong, int count)
    {
        using var stage = Play(wrong);
        var written = Answers(stage).ConvertAll(answer => answer.Owner.GetInChildren<Text>()!.Value);

        Assert.Equal(count, written.Count);
        Assert.DoesNotContain("dog", written);
        Assert.Equal(written, stage.Sounds.TakeLast(count).Select(Path.GetFileName));

        stage.Tap(Answers(stage).Single(answer => answer.IsCorrect).Owner);
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void Wrong_answers_bring_no_hint_and_hearing_the_question_again_puts_it_off()
    {
        using var stage = Play("pig");
        for (var taps = 0; taps < 4; taps++)
        {
            stage.Tap(Answers(stage).Single(answer => !answer.IsCorrect).Owner);
            stage.Advance(2);
            Assert.Equal("GamePlay", stage.StateName);
        }

        stage.Advance(6);
        stage.Tap("Question");
        stage.Advance(9);
        Assert.Equal("GamePlay", stage.StateName);
        Assert.Equal("which-animal", Path.GetFileName(stage.Sounds[^1]));

        stage.ExpectState("Guiding");
        stage.Tap(Answers(stage).Single(answer => answer.IsCorrect).Owner);
        Assert.Equal("CheckAnswer", stage.StateName);
    }

    static Stage Play(string wrong)
    {
        var animals = wrong.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var ids = string.Join(',', animals.Select(word => $"\"@animals/{word}\""));
        var stage = Stage.Play("MultipleChoiceQuestion", $$"""
            {"data":[{"question_data":"@questions/which-animal",
                      "answer_right":["@animals/cat","@animals/dog"],"answer_wrong":[{{ids}}]}]}
            """);
        stage.ExpectState("GamePlay");
        return stage;
    }

    static List<AnswerController> Answers(Stage stage) => stage.Game.GetAllInChildren<AnswerController>();
}
