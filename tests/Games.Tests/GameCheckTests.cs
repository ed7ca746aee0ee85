using Pivran.Game.Helper;
using Pivran.Model.Game.Play;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Games.Tests;

/// <summary>Plants faults in a tiny game, to see that the check over every game catches each.</summary>
public sealed class GameCheckTests
{
    public enum Fault
    {
        None, Listener, Tween, LooseObject, WaitWithoutToken, WaitWithForeignToken, NeverEnds, EndsTwice, Throws, PlaysNothing,
        TakesFirstTarget, JudgesLostPress, HelpEndsWithTap, HasDeafRim, PlaceEndsLow, HandPressesBeside, RefusesTwin,
        DropsAreSilent, TapsPutHandOff, TakesNoCarriedAnswer, HandStaysAway, SpeakerPutsHandOff, HeedsFirstFinger,
        CutsLine,
    }

    const string Words = """{"words":["@cat","@dog"]}""";

    [Fact]
    public void A_sound_game_passes() => CheckAll(Fault.None);

    [Theory]
    [InlineData(Fault.Listener, "PlantedState still listens")]
    [InlineData(Fault.Tween, "A tween of 3 s for no target still runs")]
    [InlineData(Fault.LooseObject, "The object Spark is still there")]
    [InlineData(Fault.WaitWithoutToken, "A wait in PlantedState.Visit has no token")]
    [InlineData(Fault.WaitWithForeignToken, "A wait in PlantedState.Visit goes on")]
    [InlineData(Fault.NeverEnds, "does not end: it is still in Play")]
    [InlineData(Fault.EndsTwice, "but raised [EndGame, EndGame]")]
    [InlineData(Fault.Throws, "A planted error")]
    [InlineData(Fault.PlaysNothing, "must raise CloseGame once, but raised []")]
    [InlineData(Fault.TakesFirstTarget, "brings [wrong, state Play]. In the middle it brings [right, state Play]")]
    [InlineData(Fault.JudgesLostPress, "A piece is judged though the system has taken the finger away")]
    [InlineData(Fault.DropsAreSilent, "A right drop, a wrong one and one that the system ends sound alike")]
    [InlineData(Fault.HelpEndsWithTap, "After a mere tap no help comes any more")]
    [InlineData(Fault.HasDeafRim, "% of what one sees of Planted/Piece is deaf")]
    [InlineData(Fault.PlaceEndsLow, "of the picture of Target brings [state Play]. In the middle of the place")]
    [InlineData(Fault.HandPressesBeside, "The hand presses where nothing answers")]
    [InlineData(Fault.RefusesTwin, "\"cat\" is right and wrong at once")]
    [InlineData(Fault.TapsPutHandOff, "A child who only taps is not shown again how to drag")]
    [InlineData(Fault.TakesNoCarriedAnswer, "An answer that is carried away brings [state Play]. A tapped one brings [tap, state Play]")]
    [InlineData(Fault.HandStaysAway, "A child who only waits in Play is not shown what to do")]
    [InlineData(Fault.SpeakerPutsHandOff, "A child who only taps the speaker in Play is not shown what to do")]
    [InlineData(Fault.HeedsFirstFinger, "(HoldsTablet) does not end")]
    [InlineData(Fault.CutsLine, "s the line three is cut off by three, 0.")]
    public void A_planted_fault_is_caught_and_named(Fault fault, string told) =>
        Assert.Contains(told, Assert.ThrowsAny<Exception>(() => CheckAll(fault)).Message);

    static void CheckAll(Fault fault)
    {
        var scene = $"""
            <Canvas namespace="Pivran.Games.Tests" with="PlantedManager PlantedSystem PlantedAdapter">
              <PlantedDependency fault="{fault}" clip="pop" line="three"/>
              <DropTarget name="Other" at="190 0" size="200"/>
              <Panel name="Target" at="400 0" size="200 {(fault == Fault.PlaceEndsLow ? 600 : 200)}" color="#FFD447"
                     with="DropTarget" dropBox="Low">
                <Object name="Low" size="200"/>
              </Panel>
              <Panel name="Piece" at="-400 0" size="200" color="#FF6B6B" with="PlantedPiece" fault="{fault}" right="right"
                     wrong="wrong" open="true">
                <Panel size="{(fault == Fault.HasDeafRim ? 260 : 100)}" color="#3B3358"/>
              </Panel>
              <Panel name="Word" repeat="2" at="-400 350" step="400 0" size="200" color="#3B3358" with="PlantedWord" open="true" tapSound="tap"
                     isCarried="{(fault == Fault.TakesNoCarriedAnswer ? "false" : "true")}">
                <KeyFrameAnimator duration="4" y="wave 12"/>
                <Text name="Label" size="200" fontSize="60"/>
              </Panel>
              <Include scene="SpeakerButton" at="400 -400" with="PlantedSpeaker" fault="{fault}" open="true"/>
              <Include scene="GuidingHand"/>
            </Canvas>
            """;
        using var stage = new Stage();
        stage.AddFiles(("Test/Planted.scene", scene));
        var check = new GameCheck(stage, "Test/Planted", Words) { Patience = 200 };
        check.PlaysToOneEnd(seed: 1);
        check.PlaysBesideThumb(seed: 1);
        check.ClosesCleanly(seed: 1);
        check.ClosesWithNothingToPlay();
        new FairnessCheck(stage, "Test/Planted", Words, seed: 1).Run();
        new SightCheck(stage, "Test/Planted", Words, seed: 1).Run();
        new DragHelpCheck(stage, "Test/Planted", Words, seed: 1).Run();
    }
}

public readonly record struct PlantedChannel;

public sealed class PlantedManager : GameManager<PlantedChannel>
{
    public override void OnMMEvent(PlantedChannel eventType) { }

    protected override void Begin() => Goto("Play");
}

public sealed class PlantedSystem : GameFSMSystem
{
    protected override void OnWake() => Add("Play", new PlantedState());
}

public sealed class PlantedAdapter : Adapter
{
    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var fault = Owner.Require<PlantedDependency>().Fault;
        if (fault == GameCheckTests.Fault.PlaysNothing) return;
        var words = model.Config<Dictionary<string, int[]>>()["words"].Select(model.Word).ToList();
        var right = words[0];
        foreach (var (button, word) in Owner.GetAllInChildren<PlantedWord>().Zip(words))
        {
            button.Label.Value = word.Text;
            button.IsCorrect = fault == GameCheckTests.Fault.RefusesTwin ? word == right : word.Text == right.Text;
        }
    }

    public override T GetData<T>(int turn) => default!;

    public override int GetMaxTurn() => 1;
}

public sealed class PlantedDependency : Dependency
{
    [Scene] public GameCheckTests.Fault Fault { get; set; }
    [Scene] public AudioClip Clip { get; set; }
    [Scene] public AudioClip Line { get; set; }

    public override T GetStateData<T>() => Serve<T>(() => this);
}

public sealed class PlantedWord : AnswerButton
{
    [Scene] bool isCarried;

    [Scene] public Text Label { get; set; }

    protected override bool CanBeCarried => isCarried;

    protected override void OnClick() { }

    /// <summary>The words float about, one after the other.</summary>
    protected override void OnStart() => Owner.Require<KeyFrameAnimator>().Phase = Owner.SiblingIndex / 4f;
}

public sealed class PlantedSpeaker : GameButton
{
    [Scene] GameCheckTests.Fault fault;

    protected override void OnClick()
    {
        if (fault == GameCheckTests.Fault.SpeakerPutsHandOff) DragIdleTimer.RestartAll();
    }
}

public sealed class PlantedPiece : DragPiece
{
    static readonly DropRule Rule = DropRule.AtLeast(10, ShareOf.Piece);

    [Scene] GameCheckTests.Fault fault;
    [Scene] DropTarget other, target;
    [Scene] AudioClip right, wrong;

    public bool IsPlaced => target.IsUsed;

    public bool WasTaken { get; private set; }

    protected override void OnPickUp() => WasTaken = true;

    protected override void OnDrop()
    {
        DropTarget[] targets = [other, target];
        var taker = fault switch
        {
            GameCheckTests.Fault.TakesFirstTarget => targets.FirstOrDefault(each => Rule.Accepts(this, each)),
            GameCheckTests.Fault.HeedsFirstFinger when Input.Touches is [{ Phase: < TouchPhase.Ended }, ..] => null,
            GameCheckTests.Fault.JudgesLostPress => targets.FirstOrDefault(each => each.DropBounds.Contains(Finger)),
            _ => Rule.Best(this, targets),
        };
        if (taker is not null && fault != GameCheckTests.Fault.DropsAreSilent) PlayAudioHelper.PlayAudio(taker == target ? right : wrong);
        if (taker == target) SnapTo(target, 0.1f, DestroyToken).Forget();
        else ReturnHome(0.3f, DestroyToken).Forget();
    }
}

public sealed class PlantedState : GameState<PlantedDependency>, EventListener<PlantedChannel>
{
    readonly IdleTimer idle = new(seconds: 7);
    readonly DragIdleTimer undragged = new(seconds: 7);

    PlantedPiece Piece => Scene.Owner.GetInChildren<PlantedPiece>()!;

    public override void OnUpdate()
    {
        if (Scene.Fault == GameCheckTests.Fault.HelpEndsWithTap && Piece.WasTaken) return;
        if (Scene.Fault == GameCheckTests.Fault.HandStaysAway) return;
        if (DragPiece.Held is not null) idle.Reset();
        if (!(Scene.Fault == GameCheckTests.Fault.TapsPutHandOff ? idle.Tick() : undragged.Tick())) return;
        PlayAudioHelper.PlayAudio(Scene.Clip);
        var from = Piece.Owner.Position - new Vector2(0, Scene.Fault == GameCheckTests.Fault.HandPressesBeside ? 2 : 0);
        var to = Scene.Owner.Find("Target")!.Position;
        Run(visit => Scene.Owner.GetInChildren<GuidingController>(includeInactive: true)!.ShowDrag(from, to, seconds: 1, visit));
    }

    public void OnMMEvent(PlantedChannel eventType) { }

    protected override async Task Visit(CancellationToken visit)
    {
        var fault = Scene.Fault;
        using var foreign = new CancellationTokenSource();
        if (fault == GameCheckTests.Fault.Listener) this.ObserverStartListening();
        if (fault == GameCheckTests.Fault.Tween) Tweens.After(3, null);
        if (fault == GameCheckTests.Fault.LooseObject) _ = new SceneObject("Spark");
        await PlayAudioHelper.PlayAudio(Scene.Clip, visit);
        if (fault == GameCheckTests.Fault.CutsLine)
        {
            PlayAudioHelper.PlayAudio(Scene.Line);
            await Wait.Seconds(0.2f, visit);
            PlayAudioHelper.PlayAudio(Scene.Line);
        }

        await Wait.Seconds(1, fault switch
        {
            GameCheckTests.Fault.WaitWithoutToken => CancellationToken.None,
            GameCheckTests.Fault.WaitWithForeignToken => foreign.Token,
            _ => visit,
        });
        await Wait.Until(() => Piece.IsPlaced, visit);

        if (fault == GameCheckTests.Fault.Throws) throw new InvalidOperationException("A planted error.");
        if (fault != GameCheckTests.Fault.NeverEnds) GameEnd.Announce(celebrate: true);
        if (fault == GameCheckTests.Fault.EndsTwice) GameEnd.Announce(celebrate: true);
    }
}
