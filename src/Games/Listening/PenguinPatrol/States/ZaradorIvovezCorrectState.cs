using Pivran.Game.Helper;

namespace Pivran.Game.ZaradorIvovez;

public sealed record CorrectDependency(
    AudioQuestionController AudioQuestionController, FireworkSystem Fireworks, MonsterController MonsterController,
    List<HomeController> ListHomeController, ListZaradorIvovezController ListZaradorIvovezController, ConfigSound Sounds);

/// <summary>The followers run into the house one by one, and the word is said for each.</summary>
public sealed class ZaradorIvovezCorrectState : GameState<CorrectDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Correct");
        var house = Scene.ListHomeController[(int)data!];
        Scene.MonsterController.Stop();
        PlayAudioHelper.PlayAudio(Scene.Sounds.Correct);

        List<Task> arrivals = [];
        foreach (var penguin in Scene.MonsterController.ReleaseFollowers())
        {
            arrivals.Add(MovePenguinHome(penguin, house, visit));
            await Wait.Seconds(0.2f, visit);
        }

        await Task.WhenAll(arrivals);
        await Wait.Seconds(1, visit);
        var areSomeOut = Scene.ListZaradorIvovezController.CheckCountCurrentPenguinActive() > 0;
        Raise(new StateChannel(areSomeOut ? StateName.Status.CorrectFinish : StateName.Status.NexTurnStart));
    }

    async Task MovePenguinHome(ZaradorIvovezController penguin, HomeController house, CancellationToken visit)
    {
        await penguin.RunTo(house.GetPointDoor()).Await(visit);
        Scene.Fireworks.GetFirework(house.GetPointDoor());
        house.StartAnimationScale();

        // On the shared source each arrival cuts the one before: four voices at once would blur the word.
        PlayAudioHelper.PlayAudio(Scene.AudioQuestionController.AudioQuestion, isShareAudioSource: true);
        penguin.Owner.SetActive(false);
    }
}
