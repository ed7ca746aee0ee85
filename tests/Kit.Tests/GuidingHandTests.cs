using PivranBase.Guiding;

namespace Pivran.Kit.Tests;

public sealed class GuidingHandTests : IDisposable
{
    static readonly Vector2 Piece = new(-3, 1), Goal = new(4, -2);

    readonly Stage stage = new();
    readonly List<string> calls = [];
    GuidingController hand;

    public GuidingHandTests() => hand = Shown("""<Include scene="GuidingHand"/>""");

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_tap_sounds_once_the_hand_is_in_and_reports_every_round_until_the_next_hint()
    {
        hand.Tap(Piece, Note("start"), Note("first"));
        Assert.Empty(stage.Sounds);
        stage.Until(() => calls.Count == 3);
        Assert.Equal(["start", "first", "first"], calls);
        Assert.Equal(["hint"], stage.Sounds);

        calls.Clear();
        hand.Tap(Goal, onFinish: () => hand.HideTap(() => calls.Add($"gone while shown: {hand.Owner.ActiveSelf}")));
        stage.Advance(5);
        Assert.Equal(["gone while shown: True"], calls);
        Assert.False(hand.Owner.ActiveSelf);
    }

    [Fact]
    public void A_drag_sounds_at_once_moves_only_after_taking_hold_and_hides_at_its_goal()
    {
        var places = new List<Vector2>();
        hand.Drag(Piece, Goal, 1, () => calls.Add($"start after {places.Count} moves"), places.Add, Note("finish"));
        Assert.Equal(["hint"], stage.Sounds);

        stage.Until(() => !hand.Owner.ActiveSelf);
        Assert.Equal(["start after 0 moves", "finish"], calls);
        Assert.True(Vector2.Distance(Goal, places[^1]) < 0.001f);
    }

    [Fact]
    public void A_hint_begun_from_the_end_of_a_drag_keeps_the_hand_shown()
    {
        hand.Drag(Piece, Goal, 0.2f, onFinish: () => hand.Tap(Piece));
        stage.Advance(5);
        Assert.True(hand.Owner.ActiveSelf);
    }

    [Theory]
    [InlineData(0.3, true)]
    [InlineData(1.1, false)]
    [InlineData(1.9, true)]
    public void Hiding_ends_a_drag_where_it_is_and_for_good(double after, bool isLogged)
    {
        hand.Drag(Piece, Goal, 1, onFinish: Note("finish"));
        stage.Advance(after);
        hand.SetActive(false);
        Assert.Equal(isLogged, stage.Logged.Any(entry => entry.Text == "[GuidingSpineController] Drag was canceled."));

        var place = hand.Owner.Position;
        hand.SetActive(true);
        stage.Advance(3);
        Assert.Equal((place, true), (hand.Owner.Position, hand.Owner.ActiveSelf));
        Assert.Empty(calls);
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_hidden_or_destroyed_hand_does_nothing_and_calls_nobody(bool destroyed)
    {
        if (destroyed) hand.Owner.DestroyNow();
        else hand.SetActive(false);

        hand.Tap(Piece, Note("tap"), Note("tap"));
        hand.Drag(Piece, Goal, 1, Note("drag"), onFinish: Note("drag"));
        hand.HideTap(Note("hide"));
        stage.Advance(3);
        Assert.Empty(calls.Concat(stage.Sounds).Concat(stage.Errors));
    }

    [Fact]
    public void A_drag_goes_on_past_a_missing_and_an_unknown_animation()
    {
        hand = Shown("""<Include scene="GuidingHand" dragStart="" dragFinish="juggle"/>""");
        hand.Drag(Piece, Goal, 0.2f, Note("start"), onFinish: Note("finish"));
        stage.Advance(0.3);
        Assert.Equal(["start", "finish"], calls);
        stage.ExpectLogged("[GuidingSpineController] Animation is null!");
        stage.ExpectLogged("[GuidingSpineController] Failed to play animation: juggle");
    }

    Action Note(string call) => () => calls.Add(call);

    GuidingController Shown(string include)
    {
        SoundListenner.EnsureInScene();
        var shown = stage.OpenText($"<Canvas>{include}</Canvas>").GetInChildren<GuidingController>(includeInactive: true)!;
        shown.SetActive(true);
        return shown;
    }
}
