using Pivran.Game.JumbledWords;

namespace Pivran.Games.Tests;

public sealed class JumbledWordsLinesTests
{
    [Fact]
    public void A_long_sentence_takes_two_lines_on_which_no_two_words_share_a_place()
    {
        using var stage = Stage.Play("JumbledWords", """
            {"data":[{"question_data":"@games/word-machine/the-cat-and-the-dog-see-the-big-red-ball-in-the-garden",
                      "high_light":[]}]}
            """);
        stage.ExpectState("GamePlay");
        stage.Advance(0.5);
        var sentence = stage.Game.GetInChildren<SentenceController>()!;
        foreach (var things in (IEnumerable<Component>[])[sentence.ListWordNoneColor, sentence.ListWordColor])
        {
            var boxes = things.Select(thing => thing.Owner.WorldBounds).ToList();
            Assert.Equal(2, boxes.DistinctBy(box => MathF.Round(box.Center.Y, 2)).Count());
            Assert.All(boxes, box => Assert.Single(boxes, box.Overlaps));
        }
    }
}
