using Pivran.Game.Helper;

namespace Pivran.Game.DozurudaDerOvover;

public sealed record FalseDependency(
    DragonController DragonController, ZurController ZurController, ListButtonAnswerController ListButtonAnswerController,
    ConfigSound Sounds);

/// <summary>The wrong sound flies into Zur's face, and the dragon laughs.</summary>
public sealed class DozurudaDerOvoverFalseState : GameState<FalseDependency>
{
    const int TIME_DELAY_FACEWIPE = 400, TIME_START_LAUGH = 1000, TIME_FINISH_LAUGH = 1500, TIME_FALSE_STATE = 500;

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        var button = Scene.ListButtonAnswerController.Current[((FalseData)data!).IndexbuttonFalse];
        var zur = Scene.ZurController.AnimZurController;
        var dragon = Scene.DragonController.AnimDragonController;
        var playPlace = button.Owner.Position;

        button.ChangeColorTextWrong();
        PlayAudioHelper.PlayAudio(Scene.Sounds.Wrong);
        await button.Owner.MoveTo(Scene.ZurController.GetPointFace(), 0.3f).Await(visit);
        PlayAudioHelper.PlayAudio(Scene.Sounds.Hit);
        button.Owner.Position = playPlace;
        zur.AnimZurWrong();
        await Wait.Milliseconds(TIME_DELAY_FACEWIPE, visit);
        PlayAudioHelper.PlayAudio(Scene.Sounds.FaceWipe);
        await Wait.Milliseconds(TIME_START_LAUGH, visit);

        zur.AnimZurIdle();
        dragon.Def1();
        PlayAudioHelper.PlayAudio(Scene.Sounds.Laugh);
        await Wait.Milliseconds(TIME_FINISH_LAUGH, visit);
        dragon.AnimDragonIdle();
        button.ChangeColorTextOriginal();
        await Wait.Milliseconds(TIME_FALSE_STATE, visit);
        Raise(new StateChannel(StateName.Status.FalseFinish));
    }
}
