using Pivran.PivranGo.BERS01BrickLayer;

namespace Pivran.Games.Tests;

public sealed class BrickLayerTests
{
    static readonly string Like = Turn("i-like-noodles", "@little-words/like");

    [Fact]
    public void After_one_wrong_answer_later_turns_offer_the_right_word_and_the_second_wrong_one()
    {
        using var stage = Play(Like, Like);
        Pick(stage, "hat");
        Assert.Equal(3, Bricks(stage).Count);
        Pick(stage, "like");

        Assert.Equal(["bed", "like"], Bricks(stage).Select(brick => brick.Data.Text).Order());
    }

    [Fact]
    public void The_fifth_wrong_answer_of_the_game_makes_the_right_brick_wobble()
    {
        using var stage = Play(Like, Like);
        var events = stage.Hear<BERS01Event>();
        foreach (var word in "hat hat like bed bed".Split(' '))
        {
            stage.Advance(6); // the hint that comes meanwhile leaves the count alone
            Pick(stage, word);
        }

        Assert.DoesNotContain(events, IsCatch);

        Pick(stage, "bed");
        Assert.Single(events, IsCatch);

        static bool IsCatch(BERS01Event heard) => heard.Data is BERS01EventData { ObjectName: PlayEvent.GuideCatch };
    }

    [Fact]
    public void The_hint_repeats_after_the_opening_and_a_quick_right_answer_ends_both()
    {
        using (var idle = Play(Like))
        {
            idle.Advance(19);
            Assert.Equal(2, idle.Sounds.Count(sound => sound.Contains("guiding")));
        }

        using var stage = Play(Like);
        stage.Drag(Brick(stage, "like").Owner, stage.Shown("Lower").Find("Gap")!);
        stage.ExpectEnd(completed: true);
        Assert.DoesNotContain(stage.Sounds, sound => sound.Contains("guiding"));
        Assert.Equal(2, stage.Sounds.Count(sound => sound.EndsWith("i-like-noodles")));
    }

    [Fact]
    public void A_brick_can_be_set_on_the_wall_above_the_gap_for_Zur_to_hammer_in()
    {
        using var stage = Play(Like);
        var like = Brick(stage, "like");
        var gap = stage.Shown("Lower").Find("Gap")!;
        stage.Drag(stage.PointOf(like.Owner), Screen.FromWorld(gap.Position + new Vector2(0, gap.WorldBounds.Height)));
        Assert.Equal(BERS01Event.Checking, stage.StateName);
    }

    [Fact]
    public void Who_lets_bricks_go_beside_the_gap_hears_the_hint_and_sees_the_right_one_wobble()
    {
        using var stage = Play(Like);
        var right = Brick(stage, "like").Owner.Find("Brick")!;
        var (rest, hasWobbled) = (right.LocalPosition, false);
        stage.Stepped += () => hasWobbled |= right.LocalPosition != rest;
        for (var drops = 0; drops < 4; drops++)
        {
            stage.Drag(Brick(stage, "hat").Owner, stage.Shown("Mixer"));
            stage.Until(() => Brick(stage, "hat").IsOpen);
            stage.Advance(2);
        }

        Assert.Contains(stage.Sounds, sound => sound.Contains("guiding"));
        Assert.True(hasWobbled);
    }

    [Fact]
    public void The_game_ends_after_its_closing_film()
    {
        using var stage = Play(Like);
        stage.Tap(Brick(stage, "like").Owner);

        stage.ExpectEnd(completed: true);
        string[] film = ["yahoo", "finale", "fish-water", "fish-jump", "group-wow"];
        Assert.Equal(film, stage.Sounds.Select(sound => sound.Split('/')[^1]).Where(film.Contains));
    }

    [Theory]
    [InlineData("the-cat-and-the-dog-see-the-big-red-ball", "@little-words/the", "The cat and the dog see|big, red ball.")]
    [InlineData("ice-cream-please", "@games/bricklayer/ice-cream", "please!")]
    public void The_last_match_is_the_gap_and_is_marked_while_a_tap_reads_the_sentence(string name, string right, string shown)
    {
        using var stage = Play(Turn(name, right));
        var wall = stage.Shown("Lower");
        Assert.Equal(shown, string.Join('|', wall.GetAllInChildren<Text>().Select(text => text.Value)));

        stage.Tap("ClickHandler");
        stage.Until(() => stage.Game.Find("GapLight")!.ActiveSelf, seconds: 4);
        stage.Tap(Bricks(stage).First(brick => brick.IsCorrect).Owner);

        Assert.False(stage.Game.Find("GapLight")!.ActiveSelf);
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void A_long_sentence_takes_two_lines_on_its_bricks_and_one_on_the_girder()
    {
        var turn = Turn("the-cat-and-the-dog-see-the-big-red-ball-in-the-garden", "@toys/ball");
        using var stage = Play(turn.Replace("bricklayer", "word-machine"));
        var texts = stage.Shown("Lower").GetAllInChildren<Text>();
        Assert.All(texts, text => Assert.Equal(2, text.Lines.Count));
        Assert.InRange(texts[0].FontSize, 30, 48);

        stage.Tap(Brick(stage, "ball").Owner);
        stage.Until(() => stage.Sounds.Count(sound => sound.Contains("garden")) == 2, seconds: 20);

        Assert.All(stage.Shown("Lower").GetAllInChildren<Text>(), text => Assert.Single(text.Lines));
    }

    [Fact]
    public void A_tap_on_the_wall_during_a_replay_begins_it_again_instead_of_silencing_it()
    {
        using var stage = Play(Turn("the-cat-and-the-dog-see-the-big-red-ball", "@little-words/big"));
        stage.Drag(Brick(stage, "hat").Owner, stage.Shown("Mixer"));
        stage.Sounds.Clear();

        stage.Tap("ClickHandler");
        UntilOpen(stage);
        stage.Tap("ClickHandler");

        Assert.Equal(2, stage.Sounds.Count(sound => sound.EndsWith("red-ball")));
    }

    [Fact]
    public void Who_taps_the_wall_as_soon_as_possible_hears_its_sentence_to_the_end()
    {
        using var stage = Play(Like, Turn("the-cat-and-the-dog-see-the-big-red-ball", "@little-words/big"));
        stage.Tap(Brick(stage, "like").Owner);
        stage.Until(() => !stage.CanTap("ClickHandler"));

        stage.TapWhenThere("ClickHandler");
        stage.Advance(2.5);

        Assert.EndsWith("red-ball", SoundManager.Instance.LastSpoken!.Name);
        Assert.True(Mixer.IsSpeaking);
    }

    [Fact]
    public void A_sentence_that_lacks_its_answer_is_skipped()
    {
        using var stage = Play(Turn("i-like-noodles", "@animals/cat"), Like);

        stage.ExpectLogged("is skipped");
        Assert.True(Brick(stage, "like").IsCorrect);
    }

    static string Turn(string sentence, string right) => $$"""
        {"question_data":"@games/bricklayer/{{sentence}}","answer_rights":["{{right}}"],
         "answer_wrong":["@home/hat","@home/bed"]}
        """;

    static Stage Play(params string[] turns)
    {
        var stage = Stage.Play("BrickLayer", $$"""{"data":[{{string.Join(',', turns)}}]}""");
        UntilOpen(stage);
        return stage;
    }

    static void Pick(Stage stage, string word)
    {
        stage.Tap(Brick(stage, word).Owner);
        UntilOpen(stage);
    }

    static void UntilOpen(Stage stage) => stage.Until(() => Bricks(stage).Exists(brick => brick.IsOpen));

    static BERS01Answer Brick(Stage stage, string word) => Bricks(stage).First(brick => brick.Data.Text == word);

    static List<BERS01Answer> Bricks(Stage stage) => stage.Game.GetAllInChildren<BERS01Answer>();
}
