namespace Pivran.Game.LetMakeFirework;

/// <summary>The three shows: behind the title, over a right answer, and between the turns.</summary>
public sealed class ListAnimFireworkController : Component
{
    const int TIME_DELAY = 200, InGameMilliseconds = 1600;

    [Scene] List<AnimFireworkController> listAnimFireworkIntro, listAnimFireworkInGame, listAnimFireworkEndTurn;
    [Scene] SceneObject transformAnimInGame;

    public void SetActiveListFireworkIntro(bool isActive) => SetActive(listAnimFireworkIntro, isActive);

    public void SetActiveListFireworkInGame(bool isActive) => SetActive(listAnimFireworkInGame, isActive);

    public void SetActiveListFireworkEndTurn(bool isActive) => SetActive(listAnimFireworkEndTurn, isActive);

    public void PlayAnimIntro() => HandlePlayAnimation(listAnimFireworkIntro, isLoop: true);

    public void PlayAnimEndTurn() => HandlePlayAnimation(listAnimFireworkEndTurn, isLoop: true);

    public Task PlayAnimInGame(Vector2 over, CancellationToken cancel)
    {
        transformAnimInGame.Position = transformAnimInGame.Position with { X = over.X };
        listAnimFireworkInGame.ForEach(rocket => rocket.AddAnimationFirework());
        return Wait.Milliseconds(InGameMilliseconds, cancel);
    }

    protected override void OnStart() => listAnimFireworkEndTurn.ForEach(rocket => rocket.SetTimeScaleAnim());

    static void SetActive(List<AnimFireworkController> rockets, bool isActive) =>
        rockets.ForEach(rocket => rocket.SetActive(isActive));

    /// <summary>Lets them off one after another, in a random order.</summary>
    void HandlePlayAnimation(List<AnimFireworkController> rockets, bool isLoop)
    {
        SetActive(rockets, true);
        foreach (var (place, rocket) in Chance.Shuffled(rockets).Index())
            Tweens.After(place * TIME_DELAY / 1000f, () => rocket.PlayAnim(isLoop)).For(Owner);
    }
}
