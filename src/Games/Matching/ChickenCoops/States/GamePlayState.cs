using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.RurazirAzEdor;

public sealed record GamePlayDependency(
    List<HomeController> ListHome, ChickenManager ChickenManager, List<LongGaController> ListLongGa, ZurController Zur,
    FireworkSystem FireworkSystem, GamePlayConfig GamePlayConfig, SceneObject CanvasGamePlay);

/// <summary>Judges each drop until every coop is full. No hen can be taken while a drop is being answered.</summary>
public sealed class GamePlayState : GameState<GamePlayDependency, AnswerChannel?>, EventListener<AnswerChannel>
{
    const int TIME_DELAY = 700;
    const float ShakeSeconds = 0.5f, ShakeStrength = 30;

    static readonly DropRule OnCoop = DropRule.MoreThan(0, ShareOf.Piece);

    readonly DragIdleTimer idle = new(seconds: 15);

    GamePlayConfig Sounds => Scene.GamePlayConfig;

    IEnumerable<HomeController> OpenHomes => Scene.ListHome.Where(home => home.Owner.ActiveSelf && !home.IsFull);

    public override void OnUpdate()
    {
        if (Scene.ChickenManager.AreOpen && idle.Tick()) Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        var hen = eventType.Data;
        switch (eventType.TypeEvent)
        {
            case AnswerChannel.Type.PointerDown: PickUp(hen); break;
            case AnswerChannel.Type.BeginDrag: Carry(hen); break;
            case AnswerChannel.Type.PointerUp: Run(visit => LetGo(hen, visit)); break;
        }
    }

    protected override Task Visit(AnswerChannel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        if (data is AnswerChannel touch) OnMMEvent(touch);
        return Task.CompletedTask;
    }

    void PickUp(ChickenController hen)
    {
        hen.Hold();
        Scene.ChickenManager.SetInteractableChickensActive(except: hen, isOpen: false);
        Scene.ListLongGa.First(feathers => feathers.Type == hen.Type).PlayAnimation(hen.Owner);
        Scene.Zur.PlayAnimHaoHuc();
        PlayAudioHelper.PlayAudio(hen.AudioWord);
    }

    void Carry(ChickenController hen)
    {
        PlayAudioHelper.PlayAudio(Sounds.SfxDrag);
        hen.Lift(Scene.CanvasGamePlay);
    }

    async Task LetGo(ChickenController hen, CancellationToken visit)
    {
        if (hen.WasCarried) await CheckOverLap(hen, visit);
        else OnComplete(hen);

        if (OpenHomes.Any()) Scene.ChickenManager.SetInteractableChickensActive(except: null, isOpen: true);
        else await Celebrate(visit);
    }

    async Task CheckOverLap(ChickenController hen, CancellationToken visit)
    {
        var home = OnCoop.Best(hen, Scene.ListHome);
        if (home is null) Run(_ => SendBack(hen, hen.ReturnHome(hen.SecondsToLane, hen.DestroyToken)));
        else if (home.ChickenType == hen.Type) await MoveIn(hen, home, visit);
        else await TurnAway(hen, visit);
    }

    async Task MoveIn(ChickenController hen, HomeController home, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Sounds.AudioCorrect);
        Scene.FireworkSystem.GetFirework(home.SetActivePotholeItem().Position);
        hen.Owner.SetActive(false);
        Scene.ChickenManager.AddNewChickenActive(hen);
        Scene.Zur.PlayAnimRight();
        PlayAudioHelper.PlayAudio(Sounds.ZurCorrect);
        if (!home.IsFull) return;

        foreach (var point in home.PointsFirework) Scene.FireworkSystem.GetFirework(point.Position);
        await Wait.Milliseconds(2 * TIME_DELAY, visit);
    }

    async Task TurnAway(ChickenController hen, CancellationToken visit)
    {
        hen.IsOpen = false;
        PlayAudioHelper.PlayAudio(Sounds.AudioWrong);
        PlayAudioHelper.PlayAudio(Sounds.MaxWrong);
        Scene.Zur.PlayAnimWrong();
        Run(_ => SendBack(hen, hen.ShakeAndReturn(ShakeSeconds, new(ShakeStrength, 0), hen.SecondsToLane, visit)));
        await Wait.Milliseconds(4 * TIME_DELAY, visit);
    }

    async Task SendBack(ChickenController hen, Task flight)
    {
        await flight;
        OnComplete(hen);
    }

    void OnComplete(ChickenController hen)
    {
        if (DragPiece.Held is null && OpenHomes.Any()) Scene.Zur.PlayAnimIdle();
        hen.RunOn();
    }

    async Task Celebrate(CancellationToken visit)
    {
        Scene.Zur.PlayAnimAnMung();
        await PlayAudioHelper.PlayAudio(Sounds.ZurCelebration, visit);
        Raise(new StateChannel(StateName.Status.PlayFinish));
    }
}
