using Pivran.Game.Helper;

namespace Pivran.Game.DAVIdovizev;

/// <summary>The saucer. Its lamps run on a track of their own.</summary>
public sealed class UFOController : Component
{
    const int LampTrack = 1;
    const float ShotSpeed = 1.8f, SecondsBetweenShots = 0.4f;

    [Scene] SkeletonGraphic ufo;
    [Scene] SceneObject pointCenter, pointTop, pointBottom, pointLeft, pointReviewAnswer, pointGamePlay;

    /// <summary>A shot for each answer, from left to right.</summary>
    [Scene] List<string> listAttack;

    Tween? moving;

    public void PlayAnimHappy() => ufo.Act("happy");

    public void PlayAnimAngry() => ufo.Act("angry");

    public void PlayAnimLight() => ufo.Act("ufoLight");

    public void PlayAnimListAttack(int wordCount, AudioClip sound)
    {
        ufo.State.ClearTrack(LampTrack);
        ufo.TimeScale = ShotSpeed;
        var shots = new Sequence();
        foreach (var shot in listAttack.TakeLast(wordCount)) shots.Then(() => Shoot(shot, sound)).Wait(SecondsBetweenShots);
        shots.For(Owner).OnComplete(Hover);
    }

    public void MoveCenter(float seconds) => Move(pointCenter, seconds);

    public void MovePointGamePlay(float seconds) => Move(pointGamePlay, seconds);

    public void MoveAndScaleToReview(float scale, float seconds)
    {
        Move(pointReviewAnswer, seconds);
        Owner.ScaleTo(scale, seconds).Eased(Ease.Linear);
    }

    /// <summary>Leaves at the top, and then waits below the screen.</summary>
    public void MoveTop(float seconds) => Move(pointTop, seconds).OnComplete(() => Owner.Position = pointBottom.Position);

    public void SetPositionLeft(float scale)
    {
        Owner.Position = pointLeft.Position;
        Owner.Scale = new(scale);
    }

    public void MoveToThePlanet(Vector2 end, Vector2 middle, float seconds)
    {
        Owner.MoveAlong([middle, end], seconds).Eased(Ease.InOutSine);
        Owner.ScaleTo(0, seconds).Eased(Ease.Linear);
    }

    protected override void OnStart() => Hover();

    void Hover()
    {
        ufo.TimeScale = 1;
        PlayAnimIdle();
        PlayAnimCircular();
    }

    void PlayAnimIdle() => ufo.Play("idle", loop: true);

    void PlayAnimCircular() => ufo.State.SetAnimation(LampTrack, "circular", loop: true);

    void Shoot(string shot, AudioClip sound)
    {
        ufo.Play(shot);
        PlayAudioHelper.PlayAudio(sound);
    }

    Tween Move(SceneObject point, float seconds)
    {
        moving?.Kill();
        return moving = Owner.MoveTo(point.Position, seconds).Eased(Ease.OutCubic);
    }
}
