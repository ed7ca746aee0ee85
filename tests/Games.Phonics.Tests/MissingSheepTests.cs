using Pivran.Game.RadoriruZeder;

namespace Pivran.Games.Tests;

public sealed class MissingSheepTests
{
    const string Address = "RadoriruZeder", Prompt = "MissingSheep/which-sound";

    [Fact]
    public void A_split_phonic_gets_two_sheep_and_lights_both_its_letters()
    {
        using var stage = Stage.Play(Address, Cake(missing: "k"));
        stage.ExpectState("GamePlay");
        var row = stage.Game.GetAllInChildren<SheepQuestionController>().OrderBy(sheep => sheep.Owner.Position.X);
        Assert.Equal("c a ? e", string.Join(' ', row.Select(sheep => sheep.IsCover ? "?" : sheep.Question.Value)));

        stage.Tap(Answers(stage, right: true)[0].Owner);
        stage.ExpectState("Review");
        stage.Until(() => stage.Sounds[^1] == "a_e");
        Assert.Equal("c<color=#F0483E>a</color>k<color=#F0483E>e</color>", stage.Shown("TextReview").Require<Text>().Value);
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void Two_wrong_sheep_bring_the_hand_only_until_the_first_right_answer()
    {
        using var stage = Stage.Play(Address);
        stage.ExpectState("GamePlay");
        Answers(stage, right: false).ForEach(sheep => stage.Tap(sheep.Owner));
        stage.ExpectState("Guiding");
        stage.ExpectState("GamePlay");
        Assert.DoesNotContain(Answers(stage, right: false), sheep => sheep.IsOpen);

        stage.Tap(Answers(stage, right: true)[0].Owner);
        stage.ExpectState("Intro");
        stage.ExpectState("GamePlay");
        Answers(stage, right: false).ForEach(sheep => stage.Tap(sheep.Owner));
        stage.Advance(6);
        Assert.Single(stage.Sounds, "hint");
    }

    [Fact]
    public void Silence_brings_the_question_again_and_a_sheep_cuts_it_before_the_word()
    {
        using var stage = Stage.Play(Address);
        stage.ExpectState("GamePlay");
        stage.Sounds.Clear();
        stage.Advance(6.8);
        Assert.Empty(stage.Sounds);
        stage.Advance(0.4);
        stage.Tap("Speaker");
        Assert.Equal([Prompt], stage.Sounds);

        stage.Tap(Answers(stage, right: false)[0].Owner);
        stage.Advance(5);
        Assert.DoesNotContain("hen", stage.Sounds);
    }

    [Fact]
    public void Who_only_taps_the_speaker_hears_the_question_to_its_end_and_then_sees_the_hand()
    {
        using var stage = Stage.Play(Address);
        stage.ExpectState("GamePlay");
        for (var tap = 0; tap < 4; tap++)
        {
            stage.Advance(5);
            stage.Tap("Speaker");
        }

        stage.ExpectState("Guiding");
        Assert.Equal("hen", stage.Sounds[^1]);
    }

    [Fact]
    public void A_sheep_that_is_carried_into_the_gap_is_chosen()
    {
        using var stage = Stage.Play(Address);
        stage.ExpectState("GamePlay");
        stage.Drag(Answers(stage, right: true)[0].Owner, stage.Shown("Gap"));
        stage.ExpectState("Review");
    }

    [Fact]
    public void A_missing_phonic_that_no_sheep_carries_closes_the_game()
    {
        using var stage = Stage.Play(Address, Cake(missing: "a_e"));

        stage.ExpectEnd(completed: false);
        stage.ExpectLogged("No sheep");
    }

    [Fact]
    public void One_wrong_sheep_is_enough()
    {
        using var stage = Stage.Play(Address, """
            {"data":[{"question_data":"@animals/hen","phonics":["@phonics/h","@phonics/e","@phonics/n"],
                      "phonic_right":"@phonics/e","phonic_wrong":["@phonics/a"]}]}
            """);
        stage.ExpectState("GamePlay");

        Assert.Equal(2, stage.Game.GetAllInChildren<SheepAnswerController>().Count);
        stage.Tap(Answers(stage, right: true)[0].Owner);
        stage.ExpectEnd(completed: true);
    }

    static string Cake(string missing) => $$"""
        {"data":[{"question_data":"@food/cake","phonics":["@phonics/c","@phonics/a_e","@phonics/k"],
                  "phonic_right":"@phonics/{{missing}}","phonic_wrong":["@phonics/m","@phonics/t"]}]}
        """;

    static List<SheepAnswerController> Answers(Stage stage, bool right) =>
        stage.Game.GetAllInChildren<SheepAnswerController>().FindAll(sheep => sheep.IsCorrect == right);
}
