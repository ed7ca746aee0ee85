using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed record BEMC05FSIWEndTurnStateDataEvent(BEMC05FSIWAnswerButton ObjectCorrect);

public sealed record BEMC05FSIWEndTurnStateData(AudioClip? AudioWord, BEMC05FSIWEndTurnStateDataEvent? DataEvent = null);

public sealed record BEMC05FSIWEndTurnStateObjectDependency(
    SceneObject TransformPlaceCenter, QuestionRow UiQuestion, AnswerRow UiItems, BEMC05FSIWColor ColorNormal);

/// <summary>The right sound flies into its gap, the word closes up, and it is read sound by sound and then whole.</summary>
public sealed class BEMC05FSIWEndTurnState : GameState<BEMC05FSIWEndTurnStateObjectDependency>
{
    const int timeDelay = 200;
    const float FlightSeconds = 0.75f, FadeSeconds = 0.2f;

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        var turn = (BEMC05FSIWEndTurnStateData)data!;
        var question = Scene.UiQuestion;
        var tapped = turn.DataEvent!.ObjectCorrect;
        await FillBoxes(question.DashBoxList.Count < 2 ? [tapped] : await Split(tapped, visit), visit);

        await question.CloseUp(visit);
        await Task.WhenAll(Scene.UiItems.AnswersList.Select(
            answer => answer.Group.FadeTo(0, FadeSeconds).Eased(Ease.Linear).Await(visit)));
        await Wait.Milliseconds(timeDelay, visit);
        await question.Owner.MoveYTo(Scene.TransformPlaceCenter.Position.Y, FlightSeconds).Eased(Ease.InOutCubic).Await(visit);
        await Wait.Milliseconds(timeDelay, visit);

        if (question.TextWord.IsPhonic)
        {
            DebugPivran.Log(() => "HasPhonic");
            await question.TextWord.PlaySyncTextPhonic(visit);
        }

        await PlayOver(turn.AudioWord, visit);
        await Wait.Milliseconds(5 * timeDelay, visit);
        BEMC05FSIWHandleData.TriggerFinishState(BEMC05FSIWState.NextTurnGame);
    }

    /// <summary>A sound such as a_e turns into one button for each of its parts.</summary>
    async Task<List<BEMC05FSIWAnswerButton>> Split(BEMC05FSIWAnswerButton tapped, CancellationToken visit)
    {
        var pieces = tapped.DataAnswer.text.Split('_').Select(part => Scene.UiItems.NewButton(part, Scene.ColorNormal)).ToList();
        foreach (var piece in pieces)
        {
            piece.IsChosen = true;
            piece.Owner.Position = tapped.Owner.Position;
            piece.Group.Alpha = 0;
            piece.Group.FadeTo(1, FadeSeconds).Eased(Ease.InCubic);
        }

        tapped.ResetShadowFade();
        tapped.Group.FadeTo(0, FadeSeconds).Eased(Ease.OutCubic);
        await Wait.Milliseconds(timeDelay, visit);
        return pieces;
    }

    async Task FillBoxes(List<BEMC05FSIWAnswerButton> pieces, CancellationToken visit)
    {
        var boxes = Scene.UiQuestion.DashBoxList;
        await Task.WhenAll(pieces.Zip(boxes, (piece, box) =>
            piece.Owner.MoveTo(box.Owner.Position, FlightSeconds).Eased(Ease.InOutCubic).Await(visit)));
        pieces.ForEach(piece => piece.ResetShadowFade());
        await Wait.Milliseconds(timeDelay, visit);

        foreach (var box in boxes)
        {
            box.Fade(0, FadeSeconds);
            box.ReloadUIEndTurn();
        }

        await Task.WhenAll(pieces.Select(piece => piece.Group.FadeTo(0, FadeSeconds).Eased(Ease.Linear).Await(visit)));
        await Wait.Milliseconds(timeDelay, visit);
    }
}
