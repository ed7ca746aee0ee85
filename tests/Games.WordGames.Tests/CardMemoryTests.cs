using Pivran.Game.BEGV05Card;

namespace Pivran.Games.Tests;

public sealed class CardMemoryTests
{
    [Theory]
    [InlineData("""[{"question_data":["@cow","@pig","@hen","@fox","@owl","@dog","@cat"]}]""", 10)]
    [InlineData("""[{"question_data":["@cow","@pig","@hen"]},{"question_data":["@dog","@cat"]}]""", 4)]
    public void At_most_five_words_of_the_last_list_are_dealt_in_pairs(string data, int cards)
    {
        using var stage = Stage.Play("CardMemory", $$"""{"data":{{data}}}""");
        stage.ExpectState(GameEvent.Afk);

        Assert.Equal(cards, Playable(stage).Count);
        Assert.All(Playable(stage).GroupBy(card => card.Owner.Name), pair => Assert.Equal(2, pair.Count()));
    }

    [Fact]
    public void A_wrong_pair_turns_back_found_ones_stay_and_each_word_is_heard_again()
    {
        using var stage = Stage.Play("CardMemory", """{"data":[{"question_data":["@dog","@cat"]}]}""");
        stage.ExpectState(GameEvent.Afk);
        var pairs = Playable(stage).GroupBy(card => card.Owner.Name).Select(pair => pair.ToList()).ToList();

        Turn(stage, pairs[0][0], pairs[1][0]);
        stage.Advance(1);
        Assert.All([pairs[0][0], pairs[1][0]], card => Assert.False(card.IsPlayable, "It turned back before a child could see it."));
        stage.ExpectState(GameEvent.Afk);
        Assert.Equal(4, Playable(stage).Count);

        Turn(stage, [.. pairs[0]]);
        stage.ExpectState(GameEvent.StartGuiding);
        Assert.Equivalent(pairs[1].Select(card => card.Owner.Id), Playable(stage).Select(card => card.Owner.Id), strict: true);

        Turn(stage, [.. pairs[1]]);
        stage.ExpectState(GameEvent.StartReview);
        stage.Sounds.Clear();
        stage.ExpectEnd(completed: true);
        Assert.Equal(["cat", "dog"], stage.Sounds.Order());
    }

    [Fact]
    public void The_hand_points_at_the_partner_of_a_card_that_lies_open()
    {
        using var stage = Stage.Play("CardMemory", """{"data":[{"question_data":["@dog","@cat","@pig","@cow"]}]}""");
        stage.ExpectState(GameEvent.Afk);
        for (var pair = 0; pair < 4; pair++)
        {
            stage.Until(() => Playable(stage).Count > 0);
            Turn(stage, Playable(stage)[^1]);
            stage.Until(() => stage.Game.GetInChildren<PictureHand>()!.IsShown);
            var hand = stage.Game.GetInChildren<PictureHand>()!.Owner.Position;
            Turn(stage, Playable(stage).MinBy(card => Vector2.Distance(card.Owner.Position, hand))!);
            Assert.Equal(GameEvent.ChooseCorrect, stage.StateName);
            stage.Until(() => !stage.Game.GetInChildren<PictureHand>()!.IsShown);
        }
    }

    static List<BEGV05Card> Playable(Stage stage) => stage.Game.GetAllInChildren<BEGV05Card>().FindAll(card => card.IsOpen);

    static void Turn(Stage stage, params BEGV05Card[] cards)
    {
        stage.Advance(0.1);
        foreach (var card in cards) stage.Tap(card.Owner);
    }
}
