namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02InitStateObjectDependency(
    List<MGMC02AnswerButton> AnswerButtons, List<SceneObject> TwoAnswerButtonsPosition,
    List<SceneObject> ThreeAnswerButtonsPosition);

/// <summary>Lays the turn's buttons out, still unseen.</summary>
public sealed class MGMC02InitState : GameState<MGMC02InitStateObjectDependency, MGMC02InitStateData>
{
    const float LargestFont = 125;

    protected override Task Visit(MGMC02InitStateData data, CancellationToken visit)
    {
        DebugPivran.Log(() => "GO TO InitState");
        var (words, correct) = data;
        DebugPivran.Log(() => $"count Word data{words.Count}");
        DebugPivran.Log(() => $"count answerButtons{Scene.AnswerButtons.Count}");
        DebugPivran.Log(() => $" numberOfAnswerButtons {words.Count}");
        var places = words.Count == 2 ? Scene.TwoAnswerButtonsPosition : Scene.ThreeAnswerButtonsPosition;
        foreach (var (index, button) in Scene.AnswerButtons.Index())
        {
            var isShown = index < words.Count;
            DebugPivran.Log(() => isShown ? "activeTrueButton" : "activeFalseButton");
            button.Owner.SetActive(isShown);
            button.Owner.Scale = Vector2.Zero;
            if (!isShown) continue;

            button.SetContent(words[index]);
            button.IsCorrect = words[index].text == correct.text;
            button.Position = index == words.Count - 1 ? Position.Right : (Position)index;
            button.Owner.Position = places[index].Position;
        }

        Scene.AnswerButtons.GetRange(0, words.Count).ConvertAll(button => button.TextAnswer).ShareSmallestSize(LargestFont);
        Raise(new MGMC02GameEvent(GameEvent.FinishInit));
        return Task.CompletedTask;
    }
}
