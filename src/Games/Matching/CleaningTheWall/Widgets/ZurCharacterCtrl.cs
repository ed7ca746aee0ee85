namespace Pivran.Game.CleaningTheWall;

/// <summary>Zur with his sprayer.</summary>
public sealed class ZurCharacterCtrl : Component
{
    [Scene] SkeletonGraphic skeletonGraphic;

    /// <summary>Aims his arm while he sprays.</summary>
    [Scene] BoneTarget boneTarget;

    [Scene] string animIdle, animYeah, animWrongAnswer, animCorrectAnswer;
    [Scene] string animIdleToWaterSpray, animWaterSpray, animWaterSprayToIdle;

    Action? actFn;

    public void SetAnimIdle() => skeletonGraphic.Play(animIdle, loop: true);

    public void SetAnimYeah() => skeletonGraphic.Play(animYeah, loop: true);

    /// <param name="action">Comes at the end of the first round of spraying, unless he has stopped by then.</param>
    public void SetAnimIdleToWaterSpray(Action action)
    {
        actFn = action;
        boneTarget.Enabled = true;
        skeletonGraphic.Play(animIdleToWaterSpray);
        skeletonGraphic.Queue(animWaterSpray, loop: true);
    }

    public void SetAnimWaterSprayToIdle()
    {
        actFn = null;
        boneTarget.Enabled = false;
        skeletonGraphic.Act(animWaterSprayToIdle);
    }

    public Task SetAnimSelectCorrectAnswer(CancellationToken cancel)
    {
        skeletonGraphic.Act(animCorrectAnswer);
        return Wait.Seconds(skeletonGraphic.DurationOf(animCorrectAnswer), cancel);
    }

    public void SetAnimSelectWrongAnswer() => skeletonGraphic.Act(animWrongAnswer);

    public float GetTimeAnimWrongAnswer() => skeletonGraphic.DurationOf(animWrongAnswer);

    protected override void OnStart()
    {
        boneTarget.Enabled = false;
        skeletonGraphic.State.Completed += entry =>
        {
            if (entry.Animation.Name != animWaterSpray) return;
            actFn?.Invoke();
            actFn = null;
        };
    }
}
