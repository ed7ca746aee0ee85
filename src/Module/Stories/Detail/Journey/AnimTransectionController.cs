using Pivran.Game.Helper;

namespace Pivran.Manager.Story.Shared;

/// <summary>The places of the journey at which Zur rests.</summary>
public enum JourneyStop { Start, Book, Console, Microphone, End }

/// <summary>
/// Zur on the journey: his walks and poses, and how far he has come. That outlasts a visit to the story, so that no walk is
/// made twice. The islands are numbered: 1 is the book, 2 the console and 3 the microphone.
/// </summary>
public sealed class AnimTransectionController : Component
{
    const float MOVE_DURATION = 2.2f, DELAY_AFTER = 1;
    const float SecondsToEnd = 1.5f, SecondsOfEndPose = 2;
    const float WalkingScale = 0.7f;

    /// <summary>One point for each <see cref="JourneyStop"/>.</summary>
    [Scene] SceneObject[] listTransformZur;

    /// <summary>The book's and the microphone's point for a story without games.</summary>
    [Scene] SceneObject[] listTransformZur2;

    [Scene] SceneObject pointZurCup;
    [Scene] SkeletonGraphic animZur, animCup;
    [Scene] AnimationReference zurMove, zurIdle, zurHappy, zurSee, zurEnd, cupEffect;

    /// <summary>The island that Zur last walked to.</summary>
    JourneyStop reached;

    public bool PointZurCurrent1 => reached == JourneyStop.Book;

    public bool PointZurCurrent2 => reached == JourneyStop.Console;

    public bool PointZurCurrent3 => reached == JourneyStop.Microphone;

    /// <summary>Zur has set out for the microphone, and the cup has not been shown since.</summary>
    public bool IsShowCupEnd { get; private set; }

    /// <summary>Whether the way leads over the console's island.</summary>
    public bool HasActivities { get; set; }

    SceneObject Zur => animZur.Owner;

    public void ActiveAnimZur(bool isShown) => Zur.SetActive(isShown);

    public void ResetIslandState()
    {
        reached = JourneyStop.Start;
        IsShowCupEnd = false;
    }

    public void ResetPosZur() => PlaceZur(JourneyStop.Start);

    public void PlaceZur(JourneyStop stop)
    {
        Zur.Position = PointOf(stop);
        Zur.Scale = new(WalkingScale);
        animZur.Play(zurIdle, loop: true);
    }

    public Task PlayZurHappy(CancellationToken showing) => PlayOnce(zurHappy, showing);

    public Task MoveToIsland1(CancellationToken showing) => MoveToIsland(JourneyStop.Start, JourneyStop.Book, showing);

    public Task MoveToIsland2(CancellationToken showing) => MoveToIsland(JourneyStop.Book, JourneyStop.Console, showing);

    public Task MoveToIsland3(CancellationToken showing)
    {
        IsShowCupEnd = true;
        return MoveToIsland(HasActivities ? JourneyStop.Console : JourneyStop.Book, JourneyStop.Microphone, showing);
    }

    public Task MoveToEnd(CancellationToken showing) =>
        Walk(JourneyStop.Microphone, JourneyStop.End, SecondsToEnd).Eased(Ease.InOutElastic).Await(showing);

    public void PlayAnimShowCup() => animCup.Play(cupEffect, loop: true);

    /// <summary>Zur takes his place beside the cup. Ends when the child has had a moment to look.</summary>
    public Task PlayAnimZurEnd(CancellationToken showing)
    {
        IsShowCupEnd = false;
        Zur.Position = pointZurCup.Position;
        Zur.Scale = Vector2.One;
        animZur.Play(zurEnd, loop: true);
        return Wait.UnscaledSeconds(SecondsOfEndPose, showing);
    }

    /// <summary>Zur walks over, looks around and rests for a moment.</summary>
    async Task MoveToIsland(JourneyStop from, JourneyStop to, CancellationToken showing)
    {
        await Walk(from, to, MOVE_DURATION).Await(showing);
        await PlayOnce(zurSee, showing);
        reached = to;
        animZur.Play(zurIdle, loop: true);
        await Wait.UnscaledSeconds(DELAY_AFTER, showing);
    }

    Tween Walk(JourneyStop from, JourneyStop to, float seconds)
    {
        PlaceZur(from);
        animZur.Play(zurMove, loop: true);
        return Zur.MoveTo(PointOf(to), seconds);
    }

    async Task PlayOnce(AnimationReference animation, CancellationToken showing)
    {
        animZur.Reinitialize();
        await SpineAnimationHelper.PlayAnimationAsync(animZur, animation, cancellationToken: showing);
    }

    Vector2 PointOf(JourneyStop stop) => (stop switch
    {
        JourneyStop.Book when !HasActivities => listTransformZur2[0],
        JourneyStop.Microphone when !HasActivities => listTransformZur2[1],
        _ => listTransformZur[(int)stop],
    }).Position;
}
