/*
 * Shows one scenario picked at random and passes playback on to it. Activation picks,
 * PlayAnimation plays the pick and deactivation hides it, with currentEndGame carrying the choice
 * between the calls. The first list entry stands in when the pick is missing.
 */
namespace PivranBase.EndGame;

/// <summary>Draws one of its scenarios at each activation; its template is Celebration.</summary>
public sealed class EndGameSpineController : EndGameController
{
    [Scene] List<EndGameScenarioHandler?> listEndGame;

    EndGameScenarioHandler? currentEndGame;

    EndGameScenarioHandler? Fallback => listEndGame.FirstOrDefault().OrNull();

    public override void Scale(Vector2 scale) => Owner.Scale = scale;

    public override void SetPosition(Vector2 position) => Owner.Position = position;

    public override void SetParent(SceneObject parent) => Owner.SetParent(parent);

    public override void SetActive(bool isActive)
    {
        // Deactivation must not pick again, or it could hide a different scenario from the one on
        // show. An empty list gives null without a draw.
        if (isActive) currentEndGame = listEndGame.Count > 0 ? Chance.Pick(listEndGame) : null;
        if (currentEndGame.IsMissing())
        {
            DebugPivran.LogError(() => "EndGameSpineController: currentEndGame is null. Cannot set active state.");
            currentEndGame = Fallback;
        }
        currentEndGame?.SetActive(isActive);
        Owner.SetActive(isActive);
    }

    public override void PlayAnimation(Action? onStart, Action? onComplete)
    {
        // Playing without an earlier activation is possible: the first entry is then used, though
        // nothing here makes it visible.
        currentEndGame = currentEndGame.OrNull() ?? Fallback;
        if (currentEndGame != null)
        {
            currentEndGame.PlayAnimation(onStart, onComplete);
            return;
        }

        DebugPivran.LogError(() =>
            "EndGameSpineController: currentEndGame is null and listEndGame[0] is also null. Cannot play animation.");
        // The lesson waits for this call.
        onComplete?.Invoke();
    }
}
