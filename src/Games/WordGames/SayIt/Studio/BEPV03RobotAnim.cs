namespace Pivran.Game.BEPV03;

public enum BEPV03RobotState { NORMAL, GUIDE, LISTEN, HAPPY_1, HAPPY_2, SAD }

public sealed class BEPV03RobotAnim : Component
{
    [Scene] SkeletonGraphic robotAnim;

    /// <param name="done">Comes when a gesture that is played once has ended.</param>
    public void SetState(BEPV03RobotState state, Action? done = null)
    {
        var (gesture, pose) = state switch
        {
            BEPV03RobotState.GUIDE => ("point", "pointing"),
            BEPV03RobotState.LISTEN => ("listen", "listening"),
            BEPV03RobotState.HAPPY_1 => ("celebrate", null),
            BEPV03RobotState.HAPPY_2 => ("encourage", null),
            BEPV03RobotState.SAD => ("sad", null),
            _ => ((string?)null, (string?)"idle"),
        };
        if (gesture is null)
        {
            robotAnim.Play(pose, loop: true);
            return;
        }

        robotAnim.Play(gesture)!.Completed += _ => done?.Invoke();
        if (pose is not null) robotAnim.Queue(pose, loop: true);
    }
}
