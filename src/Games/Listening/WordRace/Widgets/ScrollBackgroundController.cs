using PivranBase.Observer;

namespace Pivran.Game.DizeduvOzaruvazUvur;

/// <summary>The stadium that passes behind the runners. It reports each screen of the track that has gone by.</summary>
public sealed class ScrollBackgroundController : Component
{
    /// <summary>Seconds in which one screen's width passes.</summary>
    const float TimeMoveAudience = 8, TimeMoveRaceback = 3, TimeMoveFinish = 2;

    [Scene] EndlessScenery audience, raceback;
    [Scene] SceneObject course, racebackStart, racebackEnd;

    Tween? reporting;

    float CanvasWidth => Owner.Width;

    public void ActiveBackgroundStart() => course.SetActive(true);

    public void ActiveBackgroundEnd()
    {
        course.SetActive(false);
        racebackEnd.SetActive(true);
    }

    public void MoveOutBackgroundStart()
    {
        audience.Speed = CanvasWidth / TimeMoveAudience;
        raceback.Speed = CanvasWidth / TimeMoveRaceback;
        racebackStart.MoveLocalXTo(-CanvasWidth, TimeMoveRaceback).Eased(Ease.Linear);
        ReportNextScreen();
    }

    /// <summary>The track keeps pace with the line, and everything stops when that has arrived.</summary>
    public void BringFinishLine()
    {
        raceback.Speed = CanvasWidth / TimeMoveFinish;
        racebackStart.LocalPosition = racebackStart.LocalPosition with { X = CanvasWidth };
        racebackStart.MoveLocalXTo(0, TimeMoveFinish).Eased(Ease.Linear).OnComplete(KillTransition);
    }

    void KillTransition()
    {
        audience.Speed = raceback.Speed = 0;
        reporting?.Kill();
    }

    void ReportNextScreen() => reporting = Tweens.After(TimeMoveRaceback, () =>
    {
        ReportNextScreen();
        ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.MoveDone));
    }).For(Owner);
}
