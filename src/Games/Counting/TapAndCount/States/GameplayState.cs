/*
 * Runs the counting: each tapped picture is marked, numbered and counted aloud, until all are done
 * and PlayFinish is raised. The state is entered with fresh pictures from InitState, or again
 * after a hint with the picture that was tapped meanwhile or with nothing. An idle timer of 5
 * seconds calls that hint.
 */
using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.LetCount;

public sealed record GameplayStateDependency(
    BarQuestionController BarQuestionController, SceneObject PointBarQuestionOut, GameplayConfig GameplayConfig,
    AudioNumber AudioNumber);

/// <summary>Gives each tapped picture the next number. Its data is a turn's pictures, a tapped picture or nothing.</summary>
public sealed class GameplayState : GameState<GameplayStateDependency, object?>, EventListener<AnswerChanel>
{
    readonly IdleTimer timer = new(seconds: 5);

    /// <summary>
    /// Kept between visits, because the return from a hint does not bring the list again and the
    /// count has to go on.
    /// </summary>
    List<ImageQuestionController> pictures = [];

    public override void OnUpdate()
    {
        if (timer.Tick()) Raise(new StateChanel(StateName.Status.GuidingMiniTurnOneStart));
    }

    public void OnMMEvent(AnswerChanel eventType)
    {
        if (eventType.Data is ImageQuestionController picture) HandleClick(picture);
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        if (data is List<ImageQuestionController> fresh)
        {
            pictures = fresh;
            pictures.SetOpen(true);
        }

        // This tap ended the hint and was heard there, not here, so it is counted now.
        if (data is ImageQuestionController tapped) HandleClick(tapped);
        return Task.CompletedTask;
    }

    void HandleClick(ImageQuestionController picture)
    {
        timer.Reset();
        // Marked before the count, so that the picture includes itself: with two already marked,
        // this one gets 3.
        picture.IsClick = true;
        var number = pictures.Count(each => each.IsClick);
        picture.SetNumber($"{number}");
        picture.SetActiveNumber();
        HandlePlayAudioNumber.PlayAudioNumber($"{number}", Scene.AudioNumber);
        // The first count sends the question away, so later taps leave the banner alone.
        if (number == 1)
        {
            Scene.BarQuestionController.SlideTo(Scene.PointBarQuestionOut.Position, Ease.Linear);
            PlayAudioHelper.PlayAudio(Scene.GameplayConfig.Sfx_BoardOut);
        }

        if (number == pictures.Count) Raise(new StateChanel(StateName.Status.PlayFinish));
    }
}
