using Pivran.Game.Helper;

namespace Pivran.Game.MagicE;

public sealed record ResultPlayStateDependency(
    List<SceneObject> ListPointTextAnswer, List<ButtonStarController> ListButtonStar, TextAnswerController TextAnswer,
    AnimStar AnimStar, ResultGamePlayConfig ResultGamePlayConfig, SceneObject PointOutTop, SceneObject PointOutBottom,
    BackgroundController Background);

/// <summary>The letters fly together into the long word, and the stars jump away.</summary>
public sealed class ResultPlayState : GameState<ResultPlayStateDependency, int>
{
    const float FlightSeconds = 0.5f;

    ResultGamePlayConfig Config => Scene.ResultGamePlayConfig;

    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        var hasMoreTurns = ++StaticValue.CurrentTurn < maxTurn;
        await Wait.Milliseconds(Config.Delay500, visit);
        foreach (var (star, point) in Scene.ListButtonStar.Zip(Scene.ListPointTextAnswer))
            star.SendLetterTo(point.Position, FlightSeconds);

        await (hasMoreTurns ? HandleEndStar(visit) : Celebrate(visit));
        Raise(new StateChanel(hasMoreTurns ? StateName.Status.IntroStart : StateName.Status.EndGameStart));
    }

    async Task HandleEndStar(CancellationToken visit)
    {
        await Wait.Milliseconds(3 * Config.Delay200, visit);
        await ShowLongWord(visit);
        await Wait.Milliseconds(Config.Delay1000, visit);
        Scene.TextAnswer.FadeTextAnswer(0, 0.5f);

        await OneAfterAnother(Chance.Shuffled(Scene.ListButtonStar), Scene.AnimStar.JumpOut, loop: false, visit);
        await Wait.Milliseconds(7 * Config.Delay200, visit);
        Scene.Background.MoveOutBackground(Scene.PointOutTop.Position, Scene.PointOutBottom.Position);
        Scene.ListButtonStar.ForEach(star => star.ResetButtonStar());
        await Wait.Milliseconds(Config.Delay1000, visit);
    }

    async Task Celebrate(CancellationToken visit)
    {
        await Wait.Seconds(FlightSeconds, visit);
        await ShowLongWord(visit);
        await Wait.Milliseconds(Config.Delay1000, visit);
        Scene.TextAnswer.FadeTextAnswer(0, 0.5f);

        await OneAfterAnother(Scene.ListButtonStar, Scene.AnimStar.End, loop: true, visit);
        PlayAudioHelper.PlayAudio(Config.SfxWin);
        PlayAudioHelper.PlayAudio(Config.SfxOutro);
        await Wait.Milliseconds(Config.Delay1000, visit);
        await OneAfterAnother(Scene.ListButtonStar, Scene.AnimStar.JumpOut, loop: false, visit);
        await Wait.Milliseconds(Config.Delay1000, visit);
    }

    async Task ShowLongWord(CancellationToken visit)
    {
        await Scene.TextAnswer.FadeTextAnswer(1, 0.1f).Await(visit);
        await PlayAudioHelper.PlayAudio(Scene.TextAnswer.AudioAnswer, visit);
    }

    async Task OneAfterAnother(List<ButtonStarController> stars, string movement, bool loop, CancellationToken visit)
    {
        foreach (var star in stars)
        {
            star.PlayAnimation(movement, loop);
            await Wait.Milliseconds(Config.Delay200, visit);
        }
    }
}
