/*
 * Shows a hint for as long as the state lasts. EventFor packs a firefly into the event that starts
 * it, and the visit then repeats an idle wait, a sound and the hand's drag. It raises no event
 * itself; leaving the state hides the hand.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.BERV08.CatchingFireflies;

/// <param name="ObjectToGuiding">Without a firefly there is no hint.</param>
public sealed record BERV08GuidingStateData(BERV08Firefly? ObjectToGuiding, bool IsWaitForGuiding)
{
    public static BERV08Event EventFor(BERV08Firefly? firefly, bool isWaitForGuiding = true) =>
        new(BERV08StateEvent.GUIDING_STATE_START, new BERV08GuidingStateData(firefly, isWaitForGuiding));
}

public sealed record BERV08GuidingStateDependency(
    BERV08ConfigAsset ConfigSO, List<BERV08Jars> ListJars, BERV08HandGuiding HandGuiding);

/// <summary>The hand carries a firefly to its jar, again and again.</summary>
public sealed class BERV08GuidingState : GameState<BERV08GuidingStateDependency, BERV08GuidingStateData>
{
    /// <summary>
    /// Built at first use and kept for later visits. A configured delay of 1000 gives a pause of
    /// 5000 ms, so 5 seconds here.
    /// </summary>
    DragIdleTimer Idle => field ??= new(PauseMilliseconds / 1000f);

    int PauseMilliseconds => 5 * Scene.ConfigSO.delay1000MiliSecond;

    public override void OnExit()
    {
        Scene.HandGuiding.Hide();
        base.OnExit();
    }

    protected override async Task Visit(BERV08GuidingStateData data, CancellationToken visit)
    {
        var (firefly, waitsFirst) = data;
        if (firefly is null) return;

        // Takes the last match in list order, and throws when no active jar takes the firefly.
        var jar = Scene.ListJars.Last(jar => jar.Owner.ActiveSelf && jar.Takes(firefly));
        while (true)
        {
            // False makes the first drag start without the idle wait, and later rounds skip it
            // too.
            if (waitsFirst) await Idle.Due(visit);
            PlayAudioHelper.PlayAudio(Scene.ConfigSO.guideAppearSfx, isShareAudioSource: true);
            await Scene.HandGuiding.DoAnimationDrag(firefly.Owner, jar.GetGuidePosition(), visit);
            await Wait.Milliseconds(PauseMilliseconds, visit);
        }
    }
}
