namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

/// <summary>The ship. Between its movements it idles and blinks in turn; the events in them make its sounds.</summary>
public sealed class BEPS01RFSSpaceship : Component
{
    [Scene] SkeletonGraphic skeletonGraphic;
    [Scene] string idleState, blinkState, homeState;

    Dictionary<string, AudioClip> sounds = [];
    double movementStart, movementSeconds;

    /// <summary>The sound that its movement has made last, until its end.</summary>
    public Task LastSound { get; private set; } = Task.CompletedTask;

    public void InitState(BEPS01RFSSkeletonConfig config) => sounds = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Spaceship Fly 1"] = config.sfxSpaceshipFly_1,
        ["Spaceship Fly 2"] = config.sfxSpaceshipFly_2,
        ["Spaceship Fly 3"] = config.sfxSpaceshipFly_3,
        ["Spaceship On"] = config.sfxSpaceshipOn,
        ["Spaceship Off"] = config.sfxSpaceshipOff,
        ["Impact"] = config.sfxImpact,
        ["Magic"] = config.sfxMagic,
        ["Cheer"] = config.sfxCheer,
    };

    /// <summary>Shows that many cats in its windows.</summary>
    public void Seat(int cats) => skeletonGraphic.SetSkin($"cats{cats}");

    public async Task Perform(string movement, CancellationToken cancel)
    {
        movementStart = Clock.Time;
        movementSeconds = skeletonGraphic.DurationOf(movement);
        await skeletonGraphic.Perform(movement, cancel);
        PlayIdle();
    }

    /// <summary>Waits for that share of the latest movement.</summary>
    public Task UntilProgress(float share, CancellationToken cancel) =>
        Wait.Until(() => Clock.Time >= movementStart + share * movementSeconds, cancel);

    public void StayOnEarth() => skeletonGraphic.Play(homeState, loop: true);

    protected override void OnStart() => skeletonGraphic.State.Event += (_, moment) =>
    {
        if (sounds.TryGetValue(moment.Name, out var clip)) LastSound = GameSounds.PlayOver(clip, DestroyToken);
    };

    void PlayIdle() => skeletonGraphic.Play(idleState)!.Completed += _ => PlayBlink();

    void PlayBlink() => skeletonGraphic.Play(blinkState)!.Completed += _ => PlayIdle();
}
