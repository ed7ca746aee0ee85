namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed record BEMC05FSIWPlayStateData(int ClickWrongTurn);

public sealed record BEMC05FSIWPlayStateObjectDependency(
    BEMC05FSIWGuiding Guiding, List<BEMC05FSIWAnswerButton> AnswersList, BEMC05FSIWButtonImage ImageQuestion);

/// <summary>Waits for a tap. After every third wrong one the hand comes at once.</summary>
public sealed class BEMC05FSIWPlayState : WordGameState<BEMC05FSIWPlayStateObjectDependency, BEMC05FSIWPlayStateData>
{
    protected override Task Visit(BEMC05FSIWPlayStateData data, CancellationToken visit)
    {
        Scene.AnswersList.SetOpen(true);
        Scene.ImageQuestion.Enable(true);
        var waitsFirst = data.ClickWrongTurn < BEMC05FSIWHandleData.MAX_CLICK_WRONG;
        return Scene.Guiding.StartGuiding(waitsFirst, visit);
    }
}
