namespace Pivran.Game.MultipleChoiceQuestion;

/// <summary>Two groups of friends, of which one comes up to cheer.</summary>
public sealed class AnimCorrectController : Component
{
    [Scene] SceneObject animCorrect, pointStart, pointEnd, anim1, anim2;
    [Scene] SkeletonGraphic animZur, animCassi, animPip, animElise, animFin;
    [Scene] AnimationReference correctZur, correctCassi, correctPip, correctElise, correctFin;
    [Scene] ParticleEffect animEffect1, animEffect2;

    public void RandomAnimCorrect(float duration)
    {
        var isSecond = Chance.Range(0, 2) == 1;
        anim1.SetActive(!isSecond);
        anim2.SetActive(isSecond);
        MoveInAnim(duration).OnComplete(isSecond ? StartAnimCorrect2 : StartAnimCorrect1);
    }

    public Tween MoveInAnim(float duration)
    {
        animCorrect.Position = pointStart.Position;
        return animCorrect.MoveTo(pointEnd.Position, duration);
    }

    public Tween MoveOut(float duration) => animCorrect.MoveTo(pointStart.Position, duration).OnComplete(() =>
    {
        anim1.SetActive(false);
        anim2.SetActive(false);
    });

    public void StartAnimCorrect1()
    {
        animZur.Play(correctZur, loop: true);
        animCassi.Play(correctCassi, loop: true);
        animPip.Play(correctPip, loop: true);
        animEffect1.Play();
    }

    public void StartAnimCorrect2()
    {
        animElise.Play(correctElise, loop: true);
        animFin.Play(correctFin, loop: true);
        animEffect2.Play();
    }
}
