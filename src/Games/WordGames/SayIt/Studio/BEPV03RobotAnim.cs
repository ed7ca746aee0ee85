namespace Pivran.Game.BEPV03;

public enum BEPV03RobotState { NORMAL, GUIDE, LISTEN, HAPPY_1, HAPPY_2, SAD }

public sealed class BEPV03RobotAnim : Component
{
    const string IDLE = "idle", GIO_THUOC_KE = "point", GIO_THUOC_KE_LOOP = "pointing", LANG_NGHE = "listen";
    const string LANG_NGHE_LOOP = "listening", CHUC_MUNG_1 = "celebrate", CHUC_MUNG_2 = "encourage", BUON = "sad";

    [Scene] SkeletonGraphic robotAnim;

    /// <param name="done">Comes when a gesture that is played once has ended.</param>
    public void SetState(BEPV03RobotState state, Action? done = null)
    {
        var (gesture, pose) = state switch
        {
            BEPV03RobotState.GUIDE => (GIO_THUOC_KE, GIO_THUOC_KE_LOOP),
            BEPV03RobotState.LISTEN => (LANG_NGHE, LANG_NGHE_LOOP),
            BEPV03RobotState.HAPPY_1 => (CHUC_MUNG_1, null),
            BEPV03RobotState.HAPPY_2 => (CHUC_MUNG_2, null),
            BEPV03RobotState.SAD => (BUON, null),
            _ => ((string?)null, (string?)IDLE),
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
