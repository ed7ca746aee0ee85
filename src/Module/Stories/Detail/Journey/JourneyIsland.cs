using Pivran.Game.Helper;
using Pivran.Tracking;

namespace Pivran.Manager.Story.Shared;

/// <summary>The island of one task. It is the task's button, and carries its lock, its tick and its burst of coins.</summary>
public sealed class JourneyIsland : Component
{
    const float CoinSpeed = 1.3f;

    [Scene] SkeletonGraphic figure, coins;
    [Scene] SceneObject padlock, tick;

    /// <summary>Tells the child that the island can be tapped.</summary>
    [Scene] SceneObject glow;

    [Scene] AnimationReference start, idle, coinIn, coinOut;

    [Scene] public TrackableButton Button { get; private set; }

    public void SetClickable(bool isClickable)
    {
        Button.interactable = isClickable;
        glow.SetActive(isClickable);
    }

    /// <summary>Gives the island its look for a new showing. A locked one stands still.</summary>
    public void Show(bool isOpen, bool isDone)
    {
        SetClickable(false);
        padlock.SetActive(!isOpen);
        tick.SetActive(isDone);
        coins.Owner.SetActive(false);
        figure.Reinitialize();
        if (isOpen)
            figure.Play(idle, loop: true);
    }

    public void Tick() => tick.SetActive(true);

    /// <summary>The figure cheers while coins burst out of it. Ends when the coins are gone.</summary>
    public async Task Celebrate(CancellationToken showing)
    {
        figure.Play(start);
        figure.Queue(idle, loop: true);

        coins.Owner.SetActive(true);
        coins.TimeScale = CoinSpeed;
        await SpineAnimationHelper.PlayAnimationAsync(coins, coinIn, cancellationToken: showing);
        coins.TimeScale = 1;
        await SpineAnimationHelper.PlayAnimationAsync(coins, coinOut, cancellationToken: showing);
        coins.Owner.SetActive(false);
    }
}
