using Pivran.XQ5.BEMC05FillSoundInWord;

namespace Pivran.Games.Tests;

public sealed class FillTheSoundTests
{
    const string Game = "FillTheSound";

    [Theory]
    [InlineData("fish", "sh", new[] { 2, 3 })]
    [InlineData("cake", "a_e", new[] { 1, 3 })]
    [InlineData("banana", "a", new[] { 1 })]
    [InlineData("papa", "a_a", new[] { 1, 3 })]
    [InlineData("cake", "e_a", new[] { 3 })]
    [InlineData("cake", "_a", new[] { 1 })]
    [InlineData("Cat", "c", new[] { 0 })]
    [InlineData("cat", "C", new[] { 0 })]
    public void The_missing_letters_are_the_first_that_fit(string word, string phonic, int[] places) =>
        Assert.Equal(places, BEMC05FSIWAdapter.GetPhonicIndexes(word, phonic));

    [Fact]
    public void In_the_reading_each_letter_belongs_to_the_first_sound_that_claims_it()
    {
        List<BEMC05FSIWPPhonic> sounds =
            [new("p", null, false), new("a", null, true), new("p", null, false), new("a_", null, false)];

        Assert.Equal([[0], [1], [2], [3]], BEMC05FSIWText.GetIdListPhonic("Papa", sounds, missing: [1]));
    }

    [Fact]
    public void A_split_sound_fills_two_boxes_and_the_word_is_sounded_out()
    {
        using var stage = Stage.Play(Game, Cake(right: "a_e"));
        stage.ExpectState("PlayGame");
        Assert.Equal(2, stage.Game.GetAllInChildren<BEMC05FSIWDashBox>().Count);

        stage.Tap("Answer 'a_e'");
        stage.ExpectState("EndTurnGame");
        stage.Sounds.Clear();
        stage.ExpectEnd(completed: true);

        Assert.Equal(["c", "a_e", "k", "cake"], stage.Sounds);
    }

    [Fact]
    public void Any_number_of_answers_stays_on_the_screen()
    {
        var wrong = string.Join(',', Enumerable.Repeat("\"@phonics/o_e\"", 9));
        using var stage = Stage.Play(Game, Cake(right: "a_e").Replace("\"@phonics/o\"", wrong));
        stage.ExpectState("PlayGame");

        Assert.All(stage.Game.GetAllInChildren<BEMC05FSIWAnswerButton>(),
            answer => Assert.True(Screen.WorldRect.Contains(answer.Owner.WorldBounds.Min)));
    }

    [Fact]
    public void The_hand_comes_at_once_after_every_third_wrong_tap()
    {
        using var stage = Stage.Play(Game, Cake(right: "a_e"));
        stage.ExpectState("PlayGame");

        foreach (var isHandDue in new[] { false, false, true, false })
        {
            stage.Tap("Answer 'o'");
            stage.ExpectState("PlayGame");
            stage.Advance(0.5);
            Assert.Equal(isHandDue, stage.Shown("Hand").Require<PictureHand>().IsShown);
        }
    }

    [Fact]
    public void A_word_that_lacks_its_sound_is_skipped_but_not_for_a_capital_letter()
    {
        using var stage = Stage.Play(Game, """
            {"data":[{"question_data":"@food/cake","phonic_right":"@phonics/sh","phonic_wrong":["@phonics/o"],"phonics":[]},
                     {"question_data":"@friends/fin","phonic_right":"@phonics/f","phonic_wrong":["@phonics/o"],"phonics":[]}]}
            """);

        stage.ExpectLogged("lacks its sound");
        stage.ExpectState("PlayGame");
        Assert.True(stage.CanTap("Answer 'f'"));
    }

    static string Cake(string right) => $$"""
        {"data":[{"question_data":"@food/cake","phonic_right":"@phonics/{{right}}","phonic_wrong":["@phonics/o"],
        "phonics":["@phonics/c","@phonics/a_e","@phonics/k"]}]}
        """;
}
