using Pivran.XQ5.BEPS02FlyingOwls;

namespace Pivran.Games.Tests;

public sealed class FlyingOwlsTests
{
    const string Game = "FlyingOwls";

    // "Look, the cat and the dog are in the garden!" and "I can ride my bike."
    const string TenWords =
        """{"audio_nature":"@games/flying-owls/cat-and-dog","words":["@cat"],"jump_down":["@little-words/the","@animals/dog"]}""";
    const string Short = """{"audio_nature":"@games/flying-owls/ride-my-bike","words":[],"jump_down":["@little-words/i"]}""";

    [Fact]
    public void In_the_longest_sentence_a_repeated_word_fits_each_of_its_places()
    {
        using var stage = Play(TenWords);
        var owls = Owls(stage).ToList();
        Assert.Equal("Look, the cat and the dog are in the garden!", string.Join(' ', owls.Select(owl => owl.Label.Value)));
        Assert.All(owls, owl => Assert.True(owl.Label.PreferredWidth <= owl.Label.Owner.Width + 1));
        Assert.All(owls, owl => Assert.InRange(Math.Abs(owl.Owner.Position.X) + owl.Owner.WorldBounds.Width / 2, 0, 9.6f));
        var strays = owls.FindAll(owl => owl.IsDragObject);
        Assert.Equal([owls[1], owls[4], owls[5], owls[8]], strays);

        Drop(stage, owls[1], onPlaceOf: owls[5]);
        Assert.Contains("wrong", stage.Sounds);
        Drop(stage, owls[1], onPlaceOf: owls[4]);
        Assert.Contains("right", stage.Sounds);
        strays.Remove(owls[1]);
        foreach (var owl in strays) Drop(stage, owl, onPlaceOf: owl);

        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void An_owl_may_take_its_place_while_a_wrong_one_still_stands_there()
    {
        using var stage = Play(TenWords);
        var (the, dog) = (Owls(stage)[1], Owls(stage)[5]);

        stage.Drag(the.Owner, dog.Place.Shadow.Owner);
        stage.Drag(dog.Owner, dog.Place.Shadow.Owner);

        Assert.False(dog.IsDragObject);
    }

    [Theory]
    [InlineData(0, 2.2f)]
    [InlineData(-0.7f, 0.5f)]
    [InlineData(0.7f, 1)]
    public void An_owl_that_is_let_go_in_the_air_above_its_place_lands_there(float aside, float above)
    {
        using var stage = Play(TenWords);
        var dog = Owls(stage)[5];
        var face = dog.Owner.WorldBounds.Center;
        var way = dog.Place.Owner.Position + new Vector2(aside, above) - dog.Owner.Position;

        stage.Drag(Screen.FromWorld(face), Screen.FromWorld(face + way));
        stage.Until(() => !dog.IsPlaying);

        Assert.False(dog.IsDragObject);
    }

    [Fact]
    public void An_owl_that_is_only_nudged_is_not_judged()
    {
        using var stage = Play(TenWords);

        foreach (var owl in Owls(stage).Where(owl => owl.IsDragObject).ToList())
        {
            var brow = owl.Owner.Position + new Vector2(0, 0.8f * owl.Owner.WorldBounds.Height);
            stage.Drag(Screen.FromWorld(brow), Screen.FromWorld(brow + new Vector2(0, 0.4f)));
            stage.Until(() => !owl.IsPlaying);
        }

        Assert.DoesNotContain(stage.Sounds, sound => sound is "right" or "wrong");
    }

    [Fact]
    public void The_third_wrong_drop_shows_the_owls_shadow_and_the_hand_at_once()
    {
        using var stage = Play(TenWords);
        var owls = Owls(stage).ToList();

        foreach (var isHelpDue in new[] { false, false, true, false })
        {
            Drop(stage, owls[1], onPlaceOf: owls[5]);
            stage.Advance(0.6);
            Assert.Equal(isHelpDue, stage.Shown("Hand").Require<PictureHand>().IsShown);
            Assert.Equal(isHelpDue, owls[1].Place.Shadow.Owner.GetInChildren<Image>()!.Alpha > 0);
        }
    }

    [Fact]
    public void The_hand_carries_a_likeness_of_the_owl_to_its_place()
    {
        using var stage = Play(Short.Replace("little-words/i", "little-words/my"));
        var owl = Owls(stage)[3];
        stage.Until(() => stage.Game.Find("Ghost") is not null);
        var ghost = stage.Shown("Ghost");
        Assert.Equal(Look(owl.Owner), Look(ghost));

        stage.Until(() => Vector2.Distance(ghost.Position, owl.Place.Owner.Position) < 0.01f);
        stage.Tap(owl.Owner);

        Assert.Null(stage.Game.Find("Ghost"));

        static string Look(SceneObject owl) => owl.GetInChildren<SkeletonGraphic>()!.GetCurrentSkinName();
    }

    [Fact]
    public void A_seated_owl_that_is_held_for_longer_than_its_word_speaks_again()
    {
        using var stage = Play(TenWords);
        var cat = Owls(stage)[2].Owner;

        stage.Press(cat);
        stage.Advance(3);
        stage.Release();
        stage.Tap(cat);

        Assert.Equal(2, stage.Sounds.Count(sound => sound == "cat"));
    }

    [Fact]
    public void A_word_that_stays_as_it_is_written_does_not_fly_off_with_its_small_letters()
    {
        const string The = "@games/refuel-the-spaceship/the-capital";
        using var stage = Play(
            $$"""{"audio_nature":"@games/word-machine/the-cat-is-in-the-bath","words":["{{The}}"],"jump_down":["@little-words/the"]}""");

        Assert.Equal(["the"], Owls(stage).Where(owl => owl.IsDragObject).Select(owl => owl.Label.Value));
    }

    [Theory]
    [InlineData("@games/flying-owls/cat-and-dog", "@little-words/my")]
    [InlineData("@questions/which-toy", "@little-words/i")]
    public void A_sentence_is_left_out_if_no_owl_flies_off_or_the_perch_is_too_short(string sentence, string stray)
    {
        using var stage = Play($$"""{"audio_nature":"{{sentence}}","words":[],"jump_down":["{{stray}}"]}""", Short);

        Assert.Equal(["Wooden_3", "Wooden_7"], new[] { 0, 4 }.Select(word => Owls(stage)[word].Place.Owner.Name));
    }

    static Stage Play(params string[] sentences)
    {
        var stage = Stage.Play(Game, $$"""{"data":[{{string.Join(',', sentences)}}]}""");
        stage.ExpectState("PlayGame");
        return stage;
    }

    static List<BEPS02OwlDrag> Owls(Stage stage) => stage.Game.GetInChildren<Perch>()!.ListOwls;

    static void Drop(Stage stage, BEPS02OwlDrag owl, BEPS02OwlDrag onPlaceOf)
    {
        stage.Drag(owl.Owner, onPlaceOf.Place.Shadow.Owner);
        stage.Until(() => stage.StateName is "PlayGame" or "NextTurnGame");
    }
}
