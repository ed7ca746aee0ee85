using Pivran.PivranGo.BERS01BrickLayer;

namespace Pivran.Games.Tests;

/// <summary>How Bricklayer and Word machine find their gap.</summary>
public sealed class GapQuestionTests
{
    [Theory]
    [InlineData("Cat.", "cat", true)]
    [InlineData(" dog .", "dog's", true)]
    [InlineData("box", "boxes", true)]
    [InlineData("run", "running", true)]
    [InlineData("make", "making", true)]
    [InlineData("baby", "babies", true)]
    [InlineData("knife", "knives", true)]
    [InlineData("fe", "ves", false)]
    [InlineData("dont", "don't", false)]
    [InlineData("ice cream", "icecream", false)]
    [InlineData("heart-shaped", "heart", false)]
    [InlineData("?!", "?!", false)]
    public void Words_are_compared_without_case_marks_and_endings(string one, string other, bool alike)
    {
        Assert.Equal(alike, FlowBuilder.createFlow().SuperSoftCompareString(one, other));
        Assert.Equal(alike, FlowBuilder.createFlow().SuperSoftCompareString(other, one));
    }

    [Theory]
    [InlineData("I think it is big.", "is", new[] { 3 })]
    [InlineData("The cat and the dog.", "the", new[] { 0, 3 })]
    [InlineData("Two dogs run.", "dog", new[] { 1 })]
    public void A_word_that_is_spelt_like_the_answer_goes_before_one_that_resembles_it(string text, string answer,
        int[] places) =>
        Assert.Equal(places, FlowBuilder.createFlow().PlacesOf(answer, text.Split(' ')));

    [Theory]
    [InlineData("I like ice cream.", "I|like|ice cream.")]
    [InlineData("Ice cream, please!", "ice cream,|please!")]
    [InlineData("An ice cream! I like it.", "An|ice cream!")]
    [InlineData("I like ice creams and ice cream.", "I|like|ice creams|and|ice cream.")]
    [InlineData("Nice cream!", "Nice|cream!")]
    public void An_answer_of_several_words_stays_on_one_brick(string sentence, string bricks) =>
        Assert.Equal(bricks, string.Join('|', BERS01Adapter.SplitSentence(sentence, "ice cream")));

    [Fact]
    public void An_earlier_answer_of_several_words_does_not_cut_a_longer_word() =>
        Assert.Equal(["ice", "creams", "or", "ice cream?"], BERS01Adapter.Split("ice creams  or ice cream?", ["ice cream"]));

    [Theory]
    [InlineData("a b c d e", 1, "1 2 3 4 5")]
    [InlineData("a b c d e f", 0, "0 1 2 3 4 5")]
    [InlineData("abcde fghi x abc def ghi jk l m n", 2, "0 2 3")]
    [InlineData("x b c d e f g h", 0, "0 1")]
    [InlineData("a b c d e f g x", 7, "0 6")]
    [InlineData("aaa bbb ccc ddd eee fff x y", 6, "0 5 6")]
    [InlineData("a x bbb ccc ddd eee fff ggg", 1, "0 1 2")]
    public void Words_share_the_seven_bricks(string sentence, int gap, string firstBricks) =>
        Assert.Equal(firstBricks, string.Join(' ', WallPlan.Of([.. sentence.Split(' ')], gap, 7).Select(run => run.FirstBrick)));

    [Fact]
    public void A_scene_singleton_is_made_once_and_not_again_after_its_end()
    {
        using var stage = new Stage();
        var first = FlowBuilder.Instance!;
        var second = new SceneObject("Second").Add<FlowBuilder>();
        stage.Step();
        Assert.Same(first, FlowBuilder.Instance);
        Assert.True(second.IsDestroyed);

        first.Owner.DestroyNow();
        Assert.Null(FlowBuilder.Instance);
    }
}
