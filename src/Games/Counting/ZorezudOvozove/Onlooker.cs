using PivranBase.Observer;

namespace Pivran.Game.ZorezudOvozove;

/// <summary>A friend beside the stall who feels with the child. Scenery: no state waits for it.</summary>
public sealed class Onlooker : Component, EventListener<AnswerChannel>, EventListener<StateChannel>
{
    [Scene] SkeletonGraphic actor;
    
    /// <summary>The movements for each moment, played one after another.</summary>
    [Scene] string[] asking, right, wrong;

    /// <summary>Seconds from a tap to its verdict.</summary>
    [Scene] float verdictDelay = 0.3f;

    public void OnMMEvent(AnswerChannel eventType)
    {
        if (eventType.Data is not AnswerController { IsCorrect: var isCorrect }) Act(asking);
        else Tweens.After(verdictDelay, () => Act(isCorrect ? right : wrong)).For(this);
    }

    public void OnMMEvent(StateChannel eventType)
    {
        if (eventType.StatusOfState is StateName.Status.InitFinish or StateName.Status.GuidingStart) Act(asking);
    }

    protected override void OnEnable()
    {
        this.ObserverStartListening<AnswerChannel>();
        this.ObserverStartListening<StateChannel>();
    }

    protected override void OnDisable()
    {
        this.ObserverStopListening<AnswerChannel>();
        this.ObserverStopListening<StateChannel>();
    }

    void Act(string[] movements)
    {
        actor.Play(movements[0]);
        foreach (var movement in movements.Skip(1)) actor.Queue(movement);
        actor.Queue("idle", loop: true);
    }
}
