/*
 * Opens a turn: title or short pause, then stars, jars and music, then the fireflies and the
 * spoken task. It relies on the star and jar numbers that the init state has set, and ends by
 * raising the guiding event.
 */
using Pivran.Game.Helper;
using Pivran.XQ5;

namespace Pivran.Game.BERV08.CatchingFireflies;

public sealed record BERV08IntroStateDependency(
    BERV08ConfigAsset ConfigSO, GameMusic Music, List<BERV08Firefly> ListFireflies, List<BERV08Jars> ListJars,
    BERV08IntrolNameGame IntrolNameGame, BERV08Stars Stars);

/// <summary>Shows stars and jars, and lets the fireflies in while the task is spoken.</summary>
public sealed class BERV08IntroState : GameState<BERV08IntroStateDependency>
{
    const float TitlePause = 0.2f, PauseBetweenTurns = 0.5f;

    /// <summary>
    /// Cleared only once the title has been read, so a first visit cancelled before that leaves the
    /// title to be read again.
    /// </summary>
    bool isFirst = true;

    protected override string? LeftEarlyWarning => isFirst ? "Intro OnEnter was cancelled." : null;

    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "GO TO STATE INTRO");
        if (isFirst) await Scene.IntrolNameGame.ReadAndLeave(Scene.ConfigSO.nameGame, TitlePause, visit);
        else await Wait.Seconds(PauseBetweenTurns, visit);
        isFirst = false;

        Scene.Stars.SetUpUiStar();
        // NumberJar is the number of words, so just the jars that were given one appear.
        foreach (var jar in Scene.ListJars.Take(Scene.Stars.NumberJar)) jar.Owner.SetActive(true);
        Scene.Music.Play();
        await Wait.Milliseconds(Scene.ConfigSO.delay500MiliSecond, visit);

        Scene.ListFireflies.ForEach(firefly => firefly.PlayFirefly());
        await PlayAudioHelper.PlayAudio(Scene.ConfigSO.GetRandomAudioCTA(), visit, isShareAudioSource: true);
        // Waits for the awaited audio, so the fireflies open after they have been let in.
        Scene.ListFireflies.SetOpen(true);
        Raise(BERV08GuidingStateData.EventFor(Scene.ListFireflies[0]));
    }
}
