namespace Pivran.Game.CleaningTheWall;

/// <summary>Zur with his sprayer.</summary>
public sealed class ZurCharacterCtrl : Component
{
    [Scene] SkeletonGraphic skeletonGraphic;

    /// <summary>Aims his arm while he sprays.</summary>
    [Scene] BoneTarget boneTarget;

    [Scene] string animIdle, animYeah, animWrongAnswer, animCorrectAnswer;
    [Scene] string animIdleToWaterSpray, animWaterSpray, animWaterSprayToIdle;

    public void SetAnimIdle() => skeletonGraphic.Play(animIdle, loop: true);

    public void SetAnimYeah() => skeletonGraphic.Play(animYeah, loop: true);

    public void SetAnimIdleToWaterSpray()
    {
        boneTarget.Enabled = true;
        skeletonGraphic.Play(animIdleToWaterSpray);
        skeletonGraphic.Queue(animWaterSpray, loop: true);
    }

    public void SetAnimWaterSprayToIdle()
    {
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

    protected override void OnStart() => boneTarget.Enabled = false;
}
