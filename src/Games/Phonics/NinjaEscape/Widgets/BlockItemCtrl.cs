namespace Pivran.Game.NinjaEscape;

/// <summary>One endless layer of the road, which takes its speed from the bus.</summary>
public sealed class BlockItemCtrl : ChannelListener<EventSpeedMoveChannel>
{
    public const float SPEED_MOVE_BLOCK_ROAD = 900;

    EndlessScenery Layer => Owner.Require<EndlessScenery>();

    public void SetSpeedMoveInSide(float speed) => Layer.Speed = speed;

    public void ResetSpeedMove() => Layer.Speed = SPEED_MOVE_BLOCK_ROAD;

    public void StopBlock() => Layer.Speed = 0;

    public override void OnMMEvent(EventSpeedMoveChannel eventType)
    {
        switch (eventType.Event)
        {
            case EventSpeedMove.moveInSide: SetSpeedMoveInSide(eventType.Data); break;
            case EventSpeedMove.moveNormal: ResetSpeedMove(); break;
        }
    }
}
