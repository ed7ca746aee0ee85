using Pivran.Game.Helper;

namespace Pivran.Game.ZaradorIvovez;

public sealed record CorrectDependency(
    AudioQuestionController AudioQuestionController, FireworkSystem Fireworks, MonsterController MonsterController,
    List<HomeController> ListHomeController, ListZaradorIvovezController ListZaradorIvovezController, AudioClip AudioCorrect);

/// <summary>The followers run into the house one by one. The word is said as they arrive, each time to its end.</summary>
public sealed class ZaradorIvovezCorrectState : GameState<CorrectDependency, int>
{
    protected override string FailureText => "Error in MovePenguinsOneByOneAsync: ";

    protected override async Task Visit(int home, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Correct");
        Scene.MonsterController.CanMove = false;
        Scene.MonsterController.SetAnimIdle();
        PlayAudioHelper.PlayAudio(Scene.AudioCorrect);
        await MovePenguinsOneByOneAsync(Scene.ListHomeController[home], visit);
        await Wait.Seconds(1, visit);
        var areSomeOut = Scene.ListZaradorIvovezController.CheckCountCurrentPenguinActive() > 0;
        Raise(new StateChannel(areSomeOut ? StateName.Status.CorrectFinish : StateName.Status.NexTurnStart));
    }

    async Task MovePenguinsOneByOneAsync(HomeController house, CancellationToken visit)
    {
        List<Task> arrivals = [];
        foreach (var penguin in Scene.MonsterController.ReleaseFollowers())
        {
            arrivals.Add(Deliver(penguin, house, visit));
            await Wait.Seconds(0.2f, visit);
        }

        await Task.WhenAll(arrivals);
    }

    async Task Deliver(ZaradorIvovezController penguin, HomeController house, CancellationToken visit)
    {
        await Scene.ListZaradorIvovezController.MovePenguinHome(penguin, house.GetPointDoor()).Await(visit);
        Scene.Fireworks.GetFirework(house.GetPointDoor());
        house.StartAnimationScale();
        Run(Scene.AudioQuestionController.Say);
    }
}
