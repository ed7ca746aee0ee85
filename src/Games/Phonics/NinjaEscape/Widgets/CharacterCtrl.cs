using PivranBase.Observer;

namespace Pivran.Game.NinjaEscape;

/// <summary>The ninja. The moments of his movements that have a sound are reported on the bus.</summary>
public sealed class CharacterCtrl : Component
{
    static readonly Dictionary<string, EventAudio> Cues = new()
    {
        ["drum"] = EventAudio.Drum,
        ["front_flip"] = EventAudio.Front_flip,
        ["sword_swing"] = EventAudio.Sword_swing,
        ["throw_bomb"] = EventAudio.Throw_bomb,
    };

    [Scene] SkeletonGraphic spineCharacter;
    [Scene] SceneObject posOutSideCharacter;

    Vector2 posCharInSide;

    public void SetAnimAppear() => spineCharacter.Play("introPath1");

    public Task SetAnimJumpInGround(CancellationToken cancel) => spineCharacter.Perform("introPath2", cancel);

    public void SetAnimRun() => PlayAndRunOn("startRun");

    /// <summary>Calls back when the fright is over, unless another movement cuts it short.</summary>
    public void SetAnimScare(Action then) => PlayAndRunOn("scare").Completed += _ => then();

    public void SetAnimSwing() => PlayAndRunOn("splash");

    public void SetAnimOuttro()
    {
        spineCharacter.Play("outtro");
        spineCharacter.Queue("celebrate", loop: true);
    }

    /// <summary>The points share his parent.</summary>
    public void PathsMove(List<SceneObject> points, float seconds) =>
        Owner.MoveAlong(points.ConvertAll(point => point.LocalPosition), seconds, Space.Local).Eased(Ease.Linear);

    /// <summary>Makes where he is his running place.</summary>
    public void SetPosCharInSide() => posCharInSide = Owner.LocalPosition;

    public Tween MoveCharOutSide(float speed) => RunTo(posOutSideCharacter.LocalPosition, speed);

    public Tween MoveCharInSide(float speed) => RunTo(posCharInSide, speed);

    protected override void OnWake() => spineCharacter.State.Event += (_, moment) =>
    {
        if (Cues.TryGetValue(moment.Name, out var cue)) ObserverManager.TriggerEvent(new EventAudioChannel(cue));
    };

    Tween RunTo(Vector2 place, float speed) => Owner.MoveLocalTo(place, speed).BySpeed().Eased(Ease.Linear);

    TrackEntry PlayAndRunOn(string movement)
    {
        var entry = spineCharacter.Play(movement)!;
        spineCharacter.Queue("run", loop: true);
        return entry;
    }
}
