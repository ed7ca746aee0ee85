using Pivran.Game.Helper;

namespace Pivran.Game.DozurudaDerOvover;

public sealed record FalseDependency(
    DragonController DragonController, ZurController ZurController, ListButtonAnswerController ListButtonAnswerController,
    AudioClip Wrong, AudioClip Hit, AudioClip FaceWipe, AudioClip Laugh);

/// <summary>The wrong sound flies into Zur's face, and the dragon laughs.</summary>
public sealed class DozurudaDerOvoverFalseState : GameState<FalseDependency, FalseData>
{
    const int TIME_DELAY_FACEWIPE = 400, TIME_START_LAUGH = 1000, TIME_FINISH_LAUGH = 1500, TIME_FALSE_STATE = 500;

    protected override async Task Visit(FalseData data, CancellationToken visit)
    {
        try
        {
            await Mock(Scene.ListButtonAnswerController.Current[data.IndexbuttonFalse], visit);
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            DebugPivran.LogError(() => $"DozurudaDerOvoverFalseState encountered an error: {failure}");
            throw;
        }
    }

    protected override void OnLeftEarly(OperationCanceledException reason) =>
        DebugPivran.Log(() => "DozurudaDerOvoverFalseState operation was cancelled.");

    async Task Mock(ButtonAnswerController buttonAnswerController, CancellationToken visit)
    {
        var playPlace = buttonAnswerController.GetPosition();
        buttonAnswerController.ChangeColorTextWrong();
        PlayAudioHelper.PlayAudio(Scene.Wrong);
        await buttonAnswerController.MoveToFaceZur(Scene.ZurController.GetPointFace(), seconds: 0.3f).Await(visit);
        PlayAudioHelper.PlayAudio(Scene.Hit);
        buttonAnswerController.Owner.Position = playPlace;
        Scene.ZurController.MaxWrong();
        await Wait.Milliseconds(TIME_DELAY_FACEWIPE, visit);
        PlayAudioHelper.PlayAudio(Scene.FaceWipe);
        await Wait.Milliseconds(TIME_START_LAUGH, visit);

        Scene.ZurController.AnimZurController.AnimZurIdle();
        Scene.DragonController.Def1();
        PlayAudioHelper.PlayAudio(Scene.Laugh);
        await Wait.Milliseconds(TIME_FINISH_LAUGH, visit);
        Scene.DragonController.AnimDragonController.AnimDragonIdle();
        buttonAnswerController.ChangeColorTextOriginal();
        await Wait.Milliseconds(TIME_FALSE_STATE, visit);
        Raise(new StateChannel(StateName.Status.FalseFinish));
    }
}
