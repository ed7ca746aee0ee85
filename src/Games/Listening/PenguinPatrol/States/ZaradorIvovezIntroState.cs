using Pivran.Game.Helper;

namespace Pivran.Game.ZaradorIvovez;

public sealed record IntroDependency(
    AudioQuestionController AudioQuestionController, List<HomeController> ListHomeController,
    MonsterController MonsterController, ListZaradorIvovezController ListZaradorIvovezController, ConfigSound Sounds);

/// <summary>The penguins pop out of two houses, the monster runs in, the words appear, and one of them is asked for.</summary>
public sealed class ZaradorIvovezIntroState : GameState<IntroDependency>
{
    const int DELAY_INSTANCE = 500;

    protected override string LeftEarlyWarning => "Task cancelled by CancellationToken.";

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Intro");
        var sounds = Scene.Sounds;
        PlayAudioHelper.PlayAudio(sounds.Ohno);
        AudioClip[] pops = [sounds.Pop1, sounds.Pop2, sounds.Pop3, sounds.Pop1, sounds.Pop2];
        foreach (var (index, pop) in pops.Index())
        {
            PlayAudioHelper.PlayAudio(pop);
            LetOut(index, Scene.ListHomeController[0]);
            LetOut(index + pops.Length, Scene.ListHomeController[1]);
            await Wait.Milliseconds(DELAY_INSTANCE, visit);
        }

        Scene.MonsterController.Owner.SetActive(true);
        await Scene.MonsterController.MoveMonsterStart(seconds: 3, visit);
        await Task.WhenAll(Scene.ListHomeController.Select(house => house.ScaleText().Await(visit)));
        await PlayAudioHelper.PlayAudio(sounds.CTA, visit);
        await PlayAudioHelper.PlayAudio(Scene.AudioQuestionController.AudioQuestion, visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    void LetOut(int penguin, HomeController house)
    {
        house.StartAnimationScale();
        Scene.ListZaradorIvovezController.LetOut(penguin, house.GetPointDoor());
    }
}
