using Pivran.Game.Helper;

namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02CorrectStateObjectDependency(Color CorrectButtonColor, AudioClip CorrectSfx);

public sealed class MGMC02CorrectState : GameState<MGMC02CorrectStateObjectDependency, MGMC02AnswerButton>
{
    protected override async Task Visit(MGMC02AnswerButton button, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(button.ButtonAudio);
        button.ShowVerdict(Scene.CorrectButtonColor);
        await PlayAudioHelper.PlayAudio(Scene.CorrectSfx, visit);
        Raise(new MGMC02GameEvent(GameEvent.FinishChooseCorrect, button));
    }
}

public sealed record MGMC02WrongStateObjectDependency(Color WrongButtonColor, AudioClip WrongSfx);

/// <summary>A wrong word is not spoken.</summary>
public sealed class MGMC02WrongState : GameState<MGMC02WrongStateObjectDependency, MGMC02AnswerButton>
{
    protected override async Task Visit(MGMC02AnswerButton button, CancellationToken visit)
    {
        button.ShowVerdict(Scene.WrongButtonColor);
        await PlayAudioHelper.PlayAudio(Scene.WrongSfx, visit);
        Raise(new MGMC02GameEvent(GameEvent.FinishChooseWrong, button));
    }
}
