namespace Pivran.Game.LetMakeFirework;

/// <summary>The three shows: behind the title, over a right answer, and between the turns.</summary>
public sealed class ListAnimFireworkController : Component
{
    const int TIME_DELAY = 200, InGameMilliseconds = 1600;
    const float EndTurnTimeScale = 0.7f;

    [Scene] List<AnimFireworkController> listAnimFireworkIntro, listAnimFireworkInGame, listAnimFireworkEndTurn;
    [Scene] SceneObject transformAnimInGame;

    public void SetActiveListFireworkIntro(bool isActive) => SetActive(listAnimFireworkIntro, isActive);

    public void SetActiveListFireworkEndTurn(bool isActive) => SetActive(listAnimFireworkEndTurn, isActive);

    public void PlayAnimIntro() => HandlePlayAnimation(listAnimFireworkIntro, timeScale: 1);

    public void PlayAnimEndTurn() => HandlePlayAnimation(listAnimFireworkEndTurn, EndTurnTimeScale);

    public async Task PlayAnimInGame(Vector2 over, CancellationToken cancel)
    {
        transformAnimInGame.Position = transformAnimInGame.Position with { X = over.X };
        SetActive(listAnimFireworkInGame, true);
        listAnimFireworkInGame.ForEach(rocket => rocket.AddAnimationFirework());
        await Wait.Milliseconds(InGameMilliseconds, cancel);
        SetActive(listAnimFireworkInGame, false);
    }

    static void SetActive(List<AnimFireworkController> rockets, bool isActive) =>
        rockets.ForEach(rocket => rocket.SetActive(isActive));

    /// <summary>Sets them looping one after another, in a random order.</summary>
    void HandlePlayAnimation(List<AnimFireworkController> rockets, float timeScale)
    {
        SetActive(rockets, true);
        foreach (var (place, rocket) in Chance.Shuffled(rockets).Index())
            Tweens.After(place * TIME_DELAY / 1000f, () => rocket.PlayAnim(isLoop: true, timeScale)).For(Owner);
    }
}
