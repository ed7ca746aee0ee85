using Pivran.PivranGo.BERS02WordMachine;

namespace Pivran.Games.Tests;

public sealed class WordMachineTests
{
    const string Long = "the-cat-and-the-dog-see-the-big-red-ball-in-the-garden";

    [Theory]
    [InlineData("pip-likes-bread", "@food/bread", "Pip likes|bread|.")]
    [InlineData("the-tortoise-is-slow-but-he-wins", "@little-words/slow", "The tortoise is|slow|, but he wins.")]
    [InlineData(Long, "@little-words/the", "|The|cat and the dog see the big, red ball in the garden.")]
    public void The_first_match_is_the_gap_and_the_sentence_keeps_its_capitals_and_marks(string name, string right, string parts)
    {
        using var stage = Play(name, right);
        var row = stage.Shown("SENTENCE_DATA");
        var labels = row.GetAllInChildren<Text>(includeInactive: true);
        Assert.Equal(parts, string.Join('|', labels.Select(label => label.Value)));
        Assert.False(labels[1].Enabled);
        Assert.True(row.WorldBounds.Width < Screen.WorldRect.Width);
        Assert.Equal(labels[1].Owner.Position.X, stage.Shown("Pipe").Position.X, 0.01);

        stage.Drag(Box(stage, isRight: true), stage.Shown("MountPipe"));
        stage.Advance(0.3);
        stage.Tap(stage.PointOf(row));

        stage.ExpectEnd(completed: true);
        Assert.True(labels[1].Enabled);
    }

    [Theory]
    [InlineData("wrong wrong wrong", true)]
    [InlineData("wrong miss wrong", false)]
    [InlineData("miss miss miss", true)]
    [InlineData("wrong wrong tap wrong", true)]
    [InlineData("picture picture picture tap tap tap", true)]
    [InlineData("picture picture picture sentence picture", false)]
    public void Three_wrong_drops_or_three_taps_on_what_was_heard_before_bring_the_hand_at_once(string moves, bool bringsHand)
    {
        using var stage = Play("pip-likes-bread", "@food/bread");
        foreach (var move in moves.Split(' '))
        {
            var wrong = Box(stage, isRight: false);
            if (move is "wrong" or "miss") stage.Drag(wrong, stage.Shown(move == "wrong" ? "MountPipe" : "Robot"));
            else stage.Tap(move == "tap" ? wrong : stage.Shown(move == "picture" ? "Screen" : "SENTENCE_DATA"));
            stage.ExpectState(Events.Guiding);
        }

        stage.Advance(0.3);
        Assert.Equal(bringsHand, stage.Game.GetInChildren<PictureHand>()!.IsShown);
    }

    [Theory]
    [InlineData("Funnel", 90)]
    [InlineData("Underline", 0)]
    [InlineData("Pipe", 0)]
    public void A_word_is_also_taken_above_the_funnel_and_where_it_belongs(string place, float above)
    {
        using var stage = Play("pip-likes-bread", "@food/bread");

        stage.Drag(stage.PointOf(Box(stage, isRight: true)), stage.PointOf(place) + new Vector2(0, above * Screen.Size.Y / 1080));

        Assert.Equal(Events.DragDone, stage.StateName);
    }

    [Fact]
    public void Quick_wrong_drops_bring_the_hand_but_listening_to_each_word_does_not()
    {
        using var stage = Play("pip-likes-bread", "@food/bread");
        var hand = stage.Game.GetInChildren<PictureHand>()!;
        foreach (var box in stage.Game.GetAllInChildren<BERS02WordMachineDragAnswer>())
        {
            stage.Tap(box.Owner);
            stage.ExpectState(Events.Guiding);
        }

        stage.Advance(0.3);
        Assert.False(hand.IsShown);
        for (var drop = 1; drop <= 3; drop++)
        {
            stage.Until(() => stage.CanTap(Box(stage, isRight: false)));
            stage.Drag(Box(stage, isRight: false), stage.Shown("MountPipe"));
        }

        stage.Until(() => hand.IsShown, seconds: 1);
    }

    [Fact]
    public void A_word_that_is_held_over_the_funnel_falls_in()
    {
        using var stage = Play("pip-likes-bread", "@food/bread");
        stage.Drag(stage.PointOf(Box(stage, isRight: true)), stage.PointOf("PointTopMountPipe") - new Vector2(0, 10));
        Assert.Equal(Events.DragDone, stage.StateName);
    }

    [Fact]
    public void Hints_repeat_and_the_first_fifth_and_sixth_are_spoken()
    {
        using var stage = Play("pip-likes-bread", "@food/bread");
        var hand = stage.Game.GetInChildren<PictureHand>()!;
        List<int> spoken = [];
        for (var hint = 1; hint <= 7; hint++)
        {
            stage.Sounds.Clear();
            stage.Until(() => hand.IsShown, seconds: 5.5);
            stage.Until(() => !hand.IsShown);
            if (stage.Sounds.Exists(sound => sound.Contains("call-"))) spoken.Add(hint);
        }

        Assert.Equal([1, 5, 6], spoken);
    }

    static Stage Play(string sentence, string right)
    {
        var stage = Stage.Play("WordMachine", $$"""
            {"data":[{"question_data":"@games/word-machine/{{sentence}}","answer_rights":["{{right}}"],
                      "answer_wrong":["@home/hat","@home/bed"]}]}
            """);
        stage.ExpectState(Events.Guiding);
        return stage;
    }

    static SceneObject Box(Stage stage, bool isRight) =>
        stage.Game.GetAllInChildren<BERS02WordMachineDragAnswer>().First(box => box.IsCorrect == isRight).Owner;
}
