using PivranBase.Observer;

namespace Pivran.Game.RadoriruZeder;

/// <summary>A sheep that offers a phonic. It can be tried once in a turn.</summary>
public sealed class SheepAnswerController : AnswerButton
{
    const string Jump = "jump", Wrong = "wrong";

    [Scene] Text answer;
    [Scene] SkeletonGraphic skeletonGraphic;

    /// <summary>From 3 on, it jumps in front of the word's sheep.</summary>
    [Scene] int index;

    /// <summary>In front of the barn, where it jumps first.</summary>
    [Scene] SceneObject pointJumpOne;

    Vector2 originPos;

    public AudioClip? AudioLetter { get; private set; }

    public bool WasTried { get; private set; }

    public bool JumpsInFront => index >= 3;

    public void SetAnswer(Answer offered)
    {
        answer.Value = offered.Letter;
        AudioLetter = offered.AudioLetter;
        IsCorrect = offered.IsCorrect;
        WasTried = IsChosen = false;
        Owner.LocalPosition = originPos;
        Owner.SetActive(true);
        SetActiveAnswer(true);
        PlayRun();
    }

    public void StayAway()
    {
        IsCorrect = false;
        Owner.SetActive(false);
    }

    public void SetFontSizeForAnswer(float size) => answer.FontSize = size;

    public void MarkTried()
    {
        WasTried = IsChosen = true;
        IsOpen = false;
    }

    public void PlayIdle() => skeletonGraphic.Play("idle", loop: true);

    public Task JumpIntoTheBarn(CancellationToken cancel)
    {
        skeletonGraphic.Play(Jump);
        return Move(pointJumpOne.Position, Jump, cancel);
    }

    /// <summary>It has lost its phonic, and trots back to its place.</summary>
    public async Task MoveBack(CancellationToken cancel)
    {
        SetActiveAnswer(false);
        skeletonGraphic.Act(Wrong, "wrong_idle");
        await Move(Owner.Parent!.ToWorld(originPos), Wrong, cancel);
        IsChosen = false;
    }

    public async Task JumpToTarget(Vector2 finish, int hops, CancellationToken cancel)
    {
        var start = Owner.Position;
        for (var hop = 1; hop <= hops; hop++)
        {
            skeletonGraphic.Play(Jump);
            await Move(Vector2.Lerp(start, finish, (float)hop / hops), Jump, cancel);
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        originPos = Owner.LocalPosition;
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Answer, this));

    void SetActiveAnswer(bool isActive) => answer.Owner.SetActive(isActive);

    void PlayRun() => skeletonGraphic.Play("run", loop: true);

    Task Move(Vector2 position, string during, CancellationToken cancel) =>
        Owner.MoveTo(position, skeletonGraphic.DurationOf(during)).Eased(Ease.Linear).Await(cancel);
}
