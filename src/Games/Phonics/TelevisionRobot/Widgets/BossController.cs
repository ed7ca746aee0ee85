namespace Pivran.Game.VADiz;

/// <summary>The big robot into which the televisions fuse. It carries the word on its chest.</summary>
public sealed class BossController : Component
{
    [Scene] Text word;
    [Scene] SkeletonGraphic boss;

    public void SetWord(string text) => word.Value = text;

    public void Appear(float seconds)
    {
        Owner.Scale = Vector2.Zero;
        Owner.SetActive(true);
        Owner.ScaleTo(1, seconds).Eased(Ease.Linear);
        PlayAnimIdle();
        PlayRocket();
    }

    public void PlayRight()
    {
        boss.Play("right");
        boss.Queue("rightIdle", loop: true);
    }

    public void PlayWrong() => boss.Act("wrong");

    void PlayAnimIdle() => boss.Play("idle", loop: true);

    void PlayRocket() => boss.State.SetAnimation(1, "rocket", loop: true);
}
