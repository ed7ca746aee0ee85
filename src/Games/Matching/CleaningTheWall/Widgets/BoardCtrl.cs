using PivranBase.Observer;

namespace Pivran.Game.CleaningTheWall;

/// <summary>The wall under the finger. It is rubbing that cleans: each step of the finger hits the topmost patch there.</summary>
public sealed class BoardCtrl : SprayArea, EventListener<StateDragChannel>
{
    /// <summary>In world units.</summary>
    const float ShortestStep = 0.1f;

    [Scene] ZurCharacterCtrl characterCtrl;

    Vector2 prePos;

    public void OnMMEvent(StateDragChannel eventType)
    {
        if (eventType.Status == StateDragStatus.StartDrag) IsCanDrag = true;
        if (eventType.Status == StateDragStatus.BlockDrag) IsCanDrag = false;
    }

    protected override void OnStart() => this.ObserverStartListening();

    protected override void OnDestroy() => this.ObserverStopListening();

    protected override void OnPressDown()
    {
        prePos = Finger;
        characterCtrl.SetAnimIdleToWaterSpray();
        WaterIcon.AppearWaterAnim();
        ObserverManager.TriggerEvent(new StateDragChannel(StateDragStatus.OnClickDown));
    }

    protected override void OnMove()
    {
        if (Vector2.Distance(prePos, Finger) < ShortestStep) return;
        prePos = Finger;
        DragIdleTimer.RestartAll();
        CleanDust();
    }

    protected override void OnLift()
    {
        characterCtrl.SetAnimWaterSprayToIdle();
        ObserverManager.TriggerEvent(new StateDragChannel(StateDragStatus.EndDrag));
    }

    void CleanDust() => Owner.GetAllInChildren<DustCtrl>()
        .LastOrDefault(dust => !dust.IsClear && dust.Owner.WorldBounds.Contains(Finger))?.CleaningDust();
}
