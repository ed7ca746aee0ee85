using Pivran.Game.Helper;

namespace Pivran.Game.ZaradorIvovez;

public sealed record IntroDependency(
    AudioQuestionController AudioQuestionController, List<HomeController> ListHomeController,
    MonsterController MonsterController, ListZaradorIvovezController ListZaradorIvovezController, AudioClip AudioOhno,
    AudioClip AudioCTA, AudioClip AudioPop1, AudioClip AudioPop2, AudioClip AudioPop3);

/// <summary>
/// The penguins pop out of two houses, the monster runs in while the task is said, the words appear, and one of them is asked for.
/// </summary>
public sealed class ZaradorIvovezIntroState : GameState<IntroDependency>
{
    const int DELAY_INSTANCE = 500;

    protected override string LeftEarlyWarning => "Task cancelled by CancellationToken.";

    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Intro");
        var line = PlayAudioHelper.Say([Scene.AudioOhno, Scene.AudioCTA], visit);
        await Task.WhenAll(SetUpZaradorIvovezLeft(visit), SetUpZaradorIvovezRight(visit));
        await SetUpMonster(visit);
        await Task.WhenAll(SetTextHome(visit), line);
        await PlayAudioHelper.PlayAudio(Scene.AudioQuestionController.AudioQuestion, visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    Task SetUpZaradorIvovezLeft(CancellationToken visit) => SetUpZaradorIvovezAsync(
        first: 0, Scene.ListHomeController[0],
        [Scene.AudioPop1, Scene.AudioPop2, Scene.AudioPop3, Scene.AudioPop1, Scene.AudioPop2], visit);

    /// <summary>Without sounds, because the penguins on the left pop up at the same moments with theirs.</summary>
    Task SetUpZaradorIvovezRight(CancellationToken visit) =>
        SetUpZaradorIvovezAsync(first: 5, Scene.ListHomeController[1], new AudioClip?[5], visit);

    /// <summary>Lets out one penguin for each sound.</summary>
    async Task SetUpZaradorIvovezAsync(int first, HomeController house, AudioClip?[] pops, CancellationToken visit)
    {
        foreach (var (index, pop) in pops.Index())
        {
            house.StartAnimationScale();
            if (pop is not null) PlayAudioHelper.PlayAudio(pop);
            Scene.ListZaradorIvovezController.InitZaradorIvovez(first + index, house.GetPointDoor());
            await Wait.Milliseconds(DELAY_INSTANCE, visit);
        }
    }

    Task SetUpMonster(CancellationToken visit)
    {
        Scene.MonsterController.SetActiveMonster(true);
        return Scene.MonsterController.MoveMonsterStart(seconds: 3, visit);
    }

    Task SetTextHome(CancellationToken visit) =>
        Task.WhenAll(Scene.ListHomeController.Select(house => house.ScaleText().Await(visit)));
}
