using Pivran.Game.Helper;

namespace Pivran.Game.BreakTheEgg;

public sealed record IntroStateDependency(
    List<ButtonEggController> ButtonEggControllers, IntroConfig IntroConfig, SceneObject TargetPoint, List<Image> ListImageBack,
    List<Image> ListImageFront, SceneObject ParentAnswer);

/// <summary>Shows the eggs in their nests and sends one to the middle. Play begins while it is still in the air.</summary>
public sealed class IntroState : GameState<IntroStateDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        Scene.ButtonEggControllers.ForEach(egg => egg.Owner.SetActive(true));
        foreach (var nest in Scene.ListImageBack.Concat(Scene.ListImageFront)) nest.Owner.SetActive(true);
        await Wait.Milliseconds(Scene.IntroConfig.TimeDelay, visit);

        var first = Chance.Pick(Scene.ButtonEggControllers);
        first.JumpToMiddle(Scene.TargetPoint, Scene.ParentAnswer);
        PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxJump);
        PlayAudioHelper.PlayAudio(Scene.IntroConfig.InstructionCTA);
        Raise(new StateChanel(StateName.Status.IntroFinish, first));
    }
}
