using Pivran.Game.Helper;

namespace Pivran.Game.ZaradorIvovez;

public sealed record FalseDependency(
    List<HomeController> ListHomeController, MonsterController MonsterController,
    ListZaradorIvovezController ListZaradorIvovezController, AudioClip AudioFalse);

/// <summary>The house shakes, and the followers walk back to the field.</summary>
public sealed class ZaradorIvovezFalseState : GameState<FalseDependency, int>
{
    protected override async Task Visit(int home, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate False");
        Scene.MonsterController.CanMove = false;
        Scene.MonsterController.SetAnimIdle();
        PlayAudioHelper.PlayAudio(Scene.AudioFalse);
        Scene.ListHomeController[home].Shake();
        await Task.WhenAll(Scene.MonsterController.ReleaseFollowers().Select(
            penguin => Scene.ListZaradorIvovezController.MovePenguinBack(penguin).Await(visit)));
        Raise(new StateChannel(StateName.Status.FalseFinish));
    }
}
