using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;
using Counting = Pivran.Game.ZorezudOvozove;

namespace Pivran.Games.Tests;

public sealed class KitTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> told = [];
    readonly SceneObject canvas;
    readonly Piece left, right;

    public KitTests()
    {
        canvas = stage.OpenText("""
            <Canvas>
              <DropTarget name="Small" at="0 300" size="100"/>
              <DropTarget name="Big" at="500 300" size="400"/>
              <Include scene="GuidingHand" name="Hand"/>
            </Canvas>
            """);
        left = Add(new Piece(told), "Left", new(-400, -200));
        right = Add(new Piece(told), "Right", new(400, -200));
    }

    GuidingController Hand => canvas.GetInChildren<GuidingController>(includeInactive: true)!;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_second_finger_takes_nothing_and_the_first_is_heard_out_though_its_piece_was_closed()
    {
        stage.Press("Left", finger: 1);
        stage.Press("Right", finger: 2);
        stage.Press("Left", finger: 3);
        stage.Move(stage.PointOf("Big"), 0.1, finger: 2);
        stage.Release(finger: 3);
        left.IsOpen = false;
        stage.Move(stage.PointOf("Small"), 0.1, finger: 1);
        stage.Release(finger: 1);
        stage.Release(finger: 2);

        Assert.Equal(["Left up", "Left down"], told);
        Assert.Equal(right.Home, right.Owner.Position);
        Assert.True(left.WasCarried);

        stage.Tap("Right");
        Assert.Equal("Right down", told[^1]);
        Assert.False(right.WasCarried);
    }

    [Fact]
    public void A_finger_that_only_lies_on_a_piece_leaves_the_others_to_the_next()
    {
        stage.Press("Left", finger: 1);
        stage.Advance(1.5);
        stage.Drag("Right", onto: "Small");
        stage.Release(finger: 1);

        Assert.Equal(["Left up", "Left down", "Right up", "Right down"], told);
        Assert.Equal((true, false), (left.WasCancelled, right.WasCancelled));
    }

    [Fact]
    public void A_piece_stays_on_the_screen_and_gets_home_even_when_nobody_waits_for_it()
    {
        stage.Drag("Left", Vector2.One);
        Assert.Equal(0, Vector2.Distance(Screen.WorldRect.Min, left.DropBounds.Min), tolerance: 1e-3);

        using var visit = new CancellationTokenSource();
        var flight = left.ShakeAndReturn(0.3f, new(20), 0.3f, visit.Token);
        stage.Tap("Left");
        left.SettleHere();
        visit.Cancel();
        stage.Advance(1);

        Assert.True(flight.IsCanceled);
        Assert.Equal(new Vector2(-400, -200), left.Owner.LocalPosition);
        Assert.Equal(2, told.Count);
    }

    [Fact]
    public void Only_a_drag_to_a_free_place_puts_the_dragging_hand_off_and_one_that_was_cut_short_comes_back_soon()
    {
        stage.Shown("Small").Require<DropTarget>().IsUsed = true;
        var idle = new DragIdleTimer(seconds: 5);
        var due = new List<double>();
        var start = Clock.Time;
        stage.Stepped += () =>
        {
            if (idle.Tick()) due.Add(Clock.Time - start);
        };

        for (var taps = 0; taps < 3; taps++)
        {
            stage.Advance(1.5);
            stage.Tap("Left");
            stage.Drag("Left", stage.PointOf("Left") - new Vector2(0, 60));
            stage.Drag("Left", "Small");
        }

        Assert.Empty(due);
        stage.Advance(2);
        Assert.Equal(2, due.Count);

        stage.Drag("Left", "Big");
        stage.Advance(4.5);
        Assert.Equal(2, due.Count);

        stage.Advance(1);
        Assert.Equal(3, due.Count);
        stage.Await(Hand.ShowDrag(left.Owner.Position, right.Owner.Position, 1, default));
        due.Clear();
        stage.Advance(4.5);
        Assert.Empty(due);
    }

    [Fact]
    public void A_catchable_piece_is_taken_out_of_its_flight()
    {
        stage.Open("WidgetDragging");
        var apple = stage.Shown("Apple").Require<DragPiece>();
        apple.Owner.Position += Vector2.One;
        var flight = apple.ReturnHome(5, default);

        stage.Press("Apple");

        Assert.False(stage.Await(flight));
        Assert.True(apple.IsHeld);
    }

    // The piece is 200 wide. At 0 it covers all of Small with a quarter of itself; at 280, 40 % of it cover 10 % of Big.
    [Theory]
    [InlineData(0, ShareOf.Piece, 25, "Small", null)]
    [InlineData(0, ShareOf.Target, 60, "Small", "Small")]
    [InlineData(0, ShareOf.Both, 26, null, null)]
    [InlineData(0, ShareOf.Either, 60, "Small", "Small")]
    [InlineData(280, ShareOf.Piece, 40, "Big", null)]
    [InlineData(280, ShareOf.Target, 11, null, null)]
    [InlineData(-500, ShareOf.Piece, 0.1f, null, null)]
    public void A_rule_measures_the_share_that_it_names(float x, ShareOf share, float percent, string? atLeast, string? moreThan)
    {
        left.Owner.LocalPosition = new(x, 300);
        var targets = canvas.GetAllInChildren<DropTarget>();

        Assert.Equal(atLeast, DropRule.AtLeast(percent, share).Best(left, targets)?.Owner.Name);
        Assert.Equal(moreThan, DropRule.MoreThan(percent, share).Best(left, targets)?.Owner.Name);
    }

    [Fact]
    public void A_piece_belongs_to_the_target_that_it_covers_most_wherever_that_stands_in_the_list()
    {
        stage.Shown("Small").LocalPosition = new(260, 300);
        stage.Drag("Left", Screen.FromWorld(new(3.4f, 3)));
        var targets = canvas.GetAllInChildren<DropTarget>();
        var rule = DropRule.MoreThan(0, ShareOf.Piece);

        Assert.True(rule.Accepts(left, targets[0]));
        Assert.Equal("Big", rule.Best(left, targets)!.Owner.Name);
        Assert.Equal("Big", rule.Best(left, targets.AsEnumerable().Reverse())!.Owner.Name);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_that_the_system_ends_is_a_drop_beside_every_target(bool wasCarried)
    {
        stage.Shown("Big").LocalPosition = left.Owner.LocalPosition;
        stage.Press("Left");
        if (wasCarried) stage.Move(stage.PointOf("Big") + new Vector2(50), 0.1);
        Runtime.SetFocused(false);
        stage.Step();

        var targets = canvas.GetAllInChildren<DropTarget>();
        Assert.Equal(["Left up", "Left down"], told);
        Assert.True(left.WasCarried);
        Assert.Null(DropRule.UnderFinger.Best(left, targets) ?? DropRule.MoreThan(0, ShareOf.Piece).Best(left, targets));
    }

    [Fact]
    public void An_answer_that_is_carried_off_is_chosen_unless_the_finger_ends_on_another()
    {
        var answer = Add(new Answer(), "Answer", new(-700, 0));
        Add(new Answer(), "Other", new(-700, 300));

        stage.Drag("Answer", onto: "Other");
        Assert.False(answer.IsChosen);

        stage.Drag("Answer", onto: "Big");
        Assert.True(answer.IsChosen);
    }

    [Fact]
    public void A_closed_answer_is_pale_unless_it_is_the_chosen_one()
    {
        var chosen = Add(new Answer(), "Chosen", new(-700, 0));
        var other = Add(new Answer(), "Other", new(-700, 300));
        stage.Tap("Chosen");
        new[] { chosen, other }.SetOpen(false);
        stage.Advance(0.5);

        Assert.False(stage.CanTap("Chosen") || stage.CanTap("Other"));
        Assert.Equal(0, GreenAt("Chosen"), tolerance: 0.01);
        Assert.InRange(GreenAt("Other"), 0.3, 0.6);

        float GreenAt(string name) => stage.ColorAt(stage.PointOf(name).X, stage.PointOf(name).Y).G;
    }

    [Fact]
    public void A_closed_speaker_is_pale_but_while_somebody_speaks_it_is_in_colour_and_sends_out_waves()
    {
        var speaker = stage.OpenText("""
            <Canvas namespace="Pivran.Game.CactusJumble"><Include scene="SpeakerButton" name="Speaker" with="BtnSpeakCtrl"/></Canvas>
            """).Find("Speaker")!;
        var word = AudioClip.Decode(File.ReadAllBytes($"{TestServer.Repository}/library/words/animals/cat.ogg"), "cat");
        Assert.Equal((1, false), Look());

        canvas.Add<AudioSource>().PlayOneShot(word);
        stage.Advance(word.Length - 0.1);
        Assert.Equal((0, true), Look());

        stage.Advance(0.5);
        Assert.Equal((1, false), Look());

        (float, bool) Look() => (speaker.Require<CanvasGroup>().Paleness, speaker.Find("Waves")!.ActiveSelf);
    }

    [Theory]
    [InlineData(null, "wave")]
    [InlineData("jump", "jump")] // somebody tickles him meanwhile
    [InlineData("idle", "idle")] // as a part of what he acts
    public void A_mouth_moves_until_all_clips_of_a_line_are_said_and_then_the_friend_acts(string? interruption, string afterwards)
    {
        SoundListenner.EnsureInScene();
        var zur = stage.OpenText("""<SkeletonGraphic data="zur"/>""").Require<SkeletonGraphic>();
        var word = AudioClip.Decode(File.ReadAllBytes($"{TestServer.Repository}/library/words/animals/cat.ogg"), "cat");
        var line = PlayAudioHelper.Say([word, word, word], CancellationToken.None);
        zur.Talk(then: ["wave"], CancellationToken.None).Forget();

        stage.Advance(3 * word.Length - 0.1);
        Assert.Equal("talk", zur.CurrentAnimation);
        if (interruption is not null) zur.Play(interruption);

        stage.Await(line);
        stage.Advance(0.2);
        Assert.Equal(afterwards, zur.CurrentAnimation);
    }

    [Fact]
    public void A_friend_who_is_tickled_while_he_talks_talks_on()
    {
        stage.StartGame("FunQuizzesTwo");
        var ellise = stage.Shown("ElliseBody").Require<SkeletonGraphic>();
        stage.Until(() => ellise.CurrentAnimation == "talk");
        stage.Tap("Ellise");
        Assert.Equal("tap1", ellise.CurrentAnimation);

        stage.Until(() => ellise.CurrentAnimation != "tap1");
        stage.Step(2);
        Assert.True(Mixer.IsSpeaking);
        Assert.Equal("talk", ellise.CurrentAnimation);
    }

    [Fact]
    public void A_friend_whom_the_game_lets_rest_after_his_line_does_not_talk_on()
    {
        stage.StartGame("CleaningTheWall");
        stage.ExpectState("GamePlay");
        stage.Step(2);
        Assert.Equal("idle", stage.Shown("ZurBody").Require<SkeletonGraphic>().CurrentAnimation);
    }

    [Fact]
    public void A_mouth_moves_only_while_that_character_is_heard_and_the_body_does_what_it_did()
    {
        SoundListenner.EnsureInScene();
        var zur = stage.OpenText("""<SkeletonGraphic data="zur" animation="run" with="Mouth" lines="four"/>""")
            .Require<SkeletonGraphic>();
        foreach (var (line, looks) in new[] { ("four", 2), ("five", 1) })
        {
            var clip = Stage.Sources.Load<AudioClip>(line)!;
            PlayAudioHelper.PlayAudio(clip);
            Assert.Equal(looks, LooksOfMouth(during: clip.Length));
            stage.Advance(0.2);
            Assert.Equal(1, LooksOfMouth(during: 1));
        }

        Assert.Equal("run", zur.CurrentAnimation);

        int LooksOfMouth(float during)
        {
            var looks = new HashSet<Attachment?>();
            for (var end = Clock.Time + during; Clock.Time < end; stage.Step())
                looks.Add(zur.Skeleton.AttachmentOf(zur.Skeleton.FindBone("mouth")!));
            return looks.Count;
        }
    }

    [Fact]
    public void A_friend_who_talks_in_a_state_waits_for_its_line_and_moves_the_mouth_until_all_of_it_is_said()
    {
        stage.StartGame("FunQuizzesTwo");
        var ellise = stage.Shown("ElliseBody").Require<SkeletonGraphic>();
        stage.ExpectState("Intro");
        Assert.Equal("wave", ellise.CurrentAnimation);

        stage.Until(() => Mixer.IsSpeaking);
        for (; stage.StateName == "Intro"; stage.Step()) Assert.Equal("talk", ellise.CurrentAnimation);
        stage.Advance(0.2);
        Assert.Equal("idle", ellise.CurrentAnimation);
    }

    [Fact]
    public void An_answer_comes_back_to_its_place_size_and_colour_whatever_is_cut_short()
    {
        var answer = Add(new Answer(), "Answer", new(-700, 0));
        for (var round = 0; round < 3; round++)
        {
            answer.ShowVerdict(Color.White);
            answer.Pulse(1.3f, 0.3f);
            answer.Shake(0.5f, 90);
            stage.Advance(0.12);
        }

        answer.Bounce(0.8f, 0.1f);
        answer.ClearVerdict();
        stage.Advance(1);

        Assert.Equal(new Vector2(-700, 0), answer.Owner.LocalPosition);
        Assert.Equal(Vector2.One, answer.Owner.Scale);
        Assert.Equal(new Color(1, 0, 0), answer.Owner.Require<Panel>().Color);
    }

    [Fact]
    public void The_hand_carries_a_ghost_that_takes_no_touch_and_both_vanish_with_the_token()
    {
        stage.Step(); // from here on, awaits resume in the frame loop
        using var visit = new CancellationTokenSource();
        Hand.ShowDrag(left.Owner, stage.Shown("Big"), 1, visit.Token).Forget();
        stage.Until(() => Vector2.Distance(stage.PointOf("Ghost"), stage.PointOf("Big")) < 1);
        stage.Tap(stage.PointOf("Ghost"));
        Assert.Empty(told);
        Assert.Equal(left.Home, left.Owner.Position);

        visit.Cancel();
        Assert.False(Hand.IsLive);
        stage.Step(2);
        Assert.Null(canvas.Find("Ghost"));
    }

    [Fact]
    public void The_word_games_hand_takes_a_ghost_along()
    {
        var hand = stage.Open<PictureHand>("TappingHand", canvas);
        hand.PointAt(left.Owner.Position);
        var ghost = Ghost.Of(left.Owner, behind: hand.Owner);

        hand.Drag(ghost, right.Owner.Position, 1, Ease.Linear);
        stage.Advance(0.5);

        Assert.Equal(0, ghost.Position.X, tolerance: 0.2);
        Assert.Equal(left.Home, left.Owner.Position);
    }

    [Fact]
    public void In_a_corner_the_hand_comes_from_the_inside_and_taps_beside_the_middle()
    {
        left.Owner.LocalPosition = new(840, -420);

        stage.Await(Hand.ShowTap(left.Owner, default, taps: 2));

        Assert.Equal(-Vector2.One, Hand.Owner.Scale);
        Assert.True(left.DropBounds.Contains(Hand.Owner.Position));
        Assert.NotEqual(left.Owner.Position, Hand.Owner.Position);
        stage.Until(() => !Hand.IsLive, seconds: 1);
    }

    [Fact]
    public void The_hand_taps_a_word_so_far_inside_that_who_copies_it_may_slip()
    {
        left.Owner.Size = new(400, 140);
        stage.Await(Hand.ShowTap(left.Owner, default));
        Assert.True(left.DropBounds.Contains(Hand.Owner.Position - new Vector2(0, Input.TapSlip / 100)));
    }

    [Theory]
    [InlineData("The", "the", true)]
    [InlineData("moon.", "moon", true)]
    [InlineData("we’re", "We're", true)]
    [InlineData("we're", "were", false)]
    [InlineData("a_e", "ae", false)]
    [InlineData("?", "!", false)]
    public void Words_that_read_the_same_are_the_same(string one, string other, bool areSame)
    {
        Assert.Equal(areSame, WordComparer.ByText.Equals(one, other));
        Assert.Equal(areSame ? 1 : 2, new[] { one, other }.Distinct(WordComparer.ByText).Count());
    }

    [Fact]
    public void No_wrong_word_sounds_like_the_right_one_or_like_another()
    {
        var wrong = WrongWords.Beside("the", ["The", "cat", "the.", "Cat", "dog"], text => text);

        Assert.Equal(["cat", "dog"], wrong.Order());
    }

    [Fact]
    public void An_error_in_a_state_closes_the_game()
    {
        stage.StartGame("OpenQuestion");

        stage.Game.Require<FSMSystem>().GotoState("Init", data: "no topic");

        stage.ExpectLogged(
            "Pivran.Game.OpenQuestion.InitState needs a Pivran.Game.OpenQuestion.InitStateData, but was visited with System.String.");
        stage.ExpectEnd(completed: false);
    }

    [Fact]
    public void A_transition_that_fails_closes_the_game()
    {
        stage.StartGame("ZorezudOvozove");
        StaticValue.CurrentTurn = 99;

        ObserverManager.TriggerEvent(new Counting.StateChannel(Counting.StateName.Status.InitStart));

        stage.ExpectEnd(completed: false);
    }

    T Add<T>(T touchable, string name, Vector2 place) where T : Touchable
    {
        var thing = new SceneObject(name, canvas) { Size = new(200), LocalPosition = place };
        thing.Add(new Panel { Color = new(1, 0, 0) });
        thing.Add(touchable).IsOpen = true;
        return touchable;
    }

    sealed class Piece(List<string> told) : DragPiece
    {
        Piece() : this([]) { }

        protected override void OnPickUp() => told.Add($"{Owner.Name} up");

        protected override void OnDrop() => told.Add($"{Owner.Name} down");
    }

    sealed class Answer : AnswerButton
    {
        protected override void OnClick() { }
    }
}
