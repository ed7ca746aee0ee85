using static Pivran.XQ5.BEMC05FillSoundInWord.BEMC05FSIWHandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed record BEMC05FSIWEndTurnStateDataEvent(BEMC05FSIWAnswerButton ObjectCorrect);

public sealed record BEMC05FSIWEndTurnStateData(AudioClip? AudioWord, BEMC05FSIWEndTurnStateDataEvent? DataEvent = null);

public sealed record BEMC05FSIWEndTurnStateObjectDependency(
    SceneObject TransformPlaceCenter, BEMC05FSIWAnswerButton ButtonAnswer, List<BEMC05FSIWDashBox> DashBoxList,
    List<BEMC05FSIWAnswerButton> AnswersList, CanvasGroup UiQuestion, BEMC05FSIWText TextWord, List<LetterRun> PointTextList,
    List<Component> AllItemList, SceneObject UiItems, CanvasGroup UiContentTextQuestion, BEMC05FSIWColor ColorNormal);

/// <summary>The right sound flies into its gap, the word closes up, and it is read sound by sound and then whole.</summary>
public sealed class BEMC05FSIWEndTurnState : GameState<BEMC05FSIWEndTurnStateObjectDependency, BEMC05FSIWEndTurnStateData>
{
    const int timeDelay = 200;
    const float FlightSeconds = 0.75f, FadeSeconds = 0.2f, CloseUpSeconds = 0.35f;

    protected override async Task Visit(BEMC05FSIWEndTurnStateData turn, CancellationToken visit)
    {
        var tapped = turn.DataEvent!.ObjectCorrect;
        await FillBoxes(Scene.DashBoxList.Count < 2 ? [tapped] : await Split(tapped, visit), visit);
        await CloseUp(visit);
        await Task.WhenAll(Scene.AnswersList.Select(
            answer => answer.Group.FadeTo(0, FadeSeconds).Eased(Ease.Linear).Await(visit)));
        await Wait.Milliseconds(timeDelay, visit);
        var height = Scene.TransformPlaceCenter.Position.Y;
        await Scene.UiQuestion.Owner.MoveYTo(height, FlightSeconds).Eased(Ease.InOutCubic).Await(visit);
        await Wait.Milliseconds(timeDelay, visit);

        if (Scene.TextWord.IsPhonic)
        {
            DebugPivran.Log(() => "HasPhonic");
            await Scene.TextWord.PlaySyncTextPhonic(visit);
        }

        await PlayOver(turn.AudioWord, visit);
        await Wait.Milliseconds(5 * timeDelay, visit);
        TriggerFinishState(BEMC05FSIWState.NextTurnGame);
    }

    /// <summary>A sound such as a_e turns into one button for each of its parts.</summary>
    async Task<List<BEMC05FSIWAnswerButton>> Split(BEMC05FSIWAnswerButton tapped, CancellationToken visit)
    {
        List<BEMC05FSIWAnswerButton> pieces = [];
        foreach (var part in tapped.DataAnswer.text.Split('_'))
        {
            var piece = SpawnItem(Scene.ButtonAnswer, Scene.UiItems);
            piece.InitData(part);
            piece.SetColor(Scene.ColorNormal);
            piece.IsChosen = true;
            piece.Owner.Position = tapped.Owner.Position;
            piece.Group.Alpha = 0;
            piece.Group.FadeTo(1, FadeSeconds).Eased(Ease.InCubic);
            pieces.Add(piece);
        }

        tapped.ResetShadowFade();
        tapped.Group.FadeTo(0, FadeSeconds).Eased(Ease.OutCubic);
        await Wait.Milliseconds(timeDelay, visit);
        return pieces;
    }

    async Task FillBoxes(List<BEMC05FSIWAnswerButton> pieces, CancellationToken visit)
    {
        await Task.WhenAll(pieces.Zip(Scene.DashBoxList, (piece, box) =>
            piece.Owner.MoveTo(box.Owner.Position, FlightSeconds).Eased(Ease.InOutCubic).Await(visit)));
        pieces.ForEach(piece => piece.ResetShadowFade());
        await Wait.Milliseconds(timeDelay, visit);

        foreach (var box in Scene.DashBoxList)
        {
            box.Fade(0, FadeSeconds);
            box.ReloadUIEndTurn();
        }

        await Task.WhenAll(pieces.Select(piece => piece.Group.FadeTo(0, FadeSeconds).Eased(Ease.Linear).Await(visit)));
        await Wait.Milliseconds(timeDelay, visit);
    }

    /// <summary>Every piece moves to its letters' place in the whole word, which then takes their place.</summary>
    async Task CloseUp(CancellationToken visit)
    {
        await Task.WhenAll(Scene.AllItemList.Zip(Scene.PointTextList, (item, run) => item.Owner
            .MoveXTo(Scene.TextWord.Label.BoxOf(run.First, run.Letters.Length).Center.X, CloseUpSeconds)
            .Eased(Ease.InOutCubic).Await(visit)));
        Scene.TextWord.Label.Alpha = 1;
        Scene.UiContentTextQuestion.Alpha = 0;
    }
}
