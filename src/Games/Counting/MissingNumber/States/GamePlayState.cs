using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.NumberChallenge;

public sealed record GamePlayStateDependency(
    List<ButtonAnswerController> ListButtonAnswer, List<BarNumberController> ListBarNumber, GamePlayConfig GamePlayConfig);

/// <summary>Waits for a block to be carried and let go.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, AnswerChanel?>, EventListener<AnswerChanel>
{
    readonly DragIdleTimer timer = new(seconds: 7);

    public override void OnUpdate()
    {
        if (timer.Tick()) Raise(new StateChanel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChanel eventType)
    {
        if (eventType.TypeEvent == AnswerChanel.Type.PointerDown) HandlePointerDown(eventType.Data);
        if (eventType.TypeEvent == AnswerChanel.Type.PointerUp) HandlePointerUp(eventType.Data);
    }

    protected override Task Visit(AnswerChanel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        if (data is AnswerChanel touch) OnMMEvent(touch);
        else Scene.ListButtonAnswer.SetOpen(true);
        return Task.CompletedTask;
    }

    void HandlePointerDown(ButtonAnswerController button)
    {
        HandleBlockRaycast(button);
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxTap);
    }

    void HandlePointerUp(ButtonAnswerController button)
    {
        var gap = Scene.ListBarNumber.First(bar => bar.IsHidden).Gap;
        var overlap = CalculateOverlapOfTwoObjects(button, gap);
        Raise(new StateChanel(StateName.Status.PlayFinish, new DataTransform(button, overlap)));
    }

    void HandleBlockRaycast(ButtonAnswerController held) =>
        Scene.ListButtonAnswer.Where(button => button != held).SetOpen(false);

    /// <summary>In percent of the smaller of the two.</summary>
    static float CalculateOverlapOfTwoObjects(ButtonAnswerController button, DropTarget gap) =>
        button.WasCancelled ? 0 : DropRule.Percent(button, gap, ShareOf.Either);
}
