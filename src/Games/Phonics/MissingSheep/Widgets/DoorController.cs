namespace Pivran.Game.RadoriruZeder;

public sealed class DoorController : Component
{
    [Scene] SkeletonGraphic door;

    public void PlayAnimationOpenDoor()
    {
        door.Play("openDoor");
        door.Queue("idleOpen");
    }

    public void PlayAnimationCloseDoor()
    {
        door.Play("closeDoor");
        door.Queue("idleClose");
    }
}
