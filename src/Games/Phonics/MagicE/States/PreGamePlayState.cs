using Pivran.Game.Helper;

namespace Pivran.Game.MagicE;

public sealed record PreGamePlayStateDependency(
    PreGamePlayConfig PreGamePlayConfig, AnimStar AnimStar, FireworkSystem FireworkSystem);

/// <summary>
/// The letter stars land and sound the short word out; the last star falls flat. Each keeps its colours while it speaks.
/// </summary>
public sealed class PreGamePlayState : GameState<PreGamePlayStateDependency, DataTransfer>
{
    const int LetterMilliseconds = 2000;

    protected override async Task Visit(DataTransfer turn, CancellationToken visit)
    {
        var config = Scene.PreGamePlayConfig;
        var letters = turn.ListButtonStar.SkipLast(1).ToList();
        foreach (var (star, laugh) in letters.Zip(config.Sfxlaugh))
        {
            Scene.FireworkSystem.GetFirework(star.Owner.Position);
            PlayAudioHelper.PlayAudio(laugh);
            star.Appear(Scene.AnimStar.JumpIn).Completed += _ => Land(star);
            PlayAudioHelper.PlayAudio(config.SfxGrounding);
            await Wait.Milliseconds(LetterMilliseconds, visit);
            star.IsChosen = false;
        }

        letters.ForEach(star => star.IsChosen = true);
        await PlayAudioHelper.PlayAudio(turn.AudioQuestion, visit, isShareAudioSource: true);
        letters.ForEach(star => star.IsChosen = false);

        var fallen = turn.ListButtonStar[^1];
        var landscape = StaticValue.CurrentTurn % ButtonStarController.ListColor.Count;
        fallen.SetImageCover(landscape);
        fallen.SetColorImageCover(ButtonStarController.ListColor[landscape]);
        await fallen.Appear(Scene.AnimStar.FallenStar).UntilCompleted(visit);
        fallen.SetActiveImageCover(true);
        fallen.PlayAnimation(Scene.AnimStar.JumpErrorIdle, loop: true);
        PlayAudioHelper.PlayAudio(config.SfxOuch);
        await PlayAudioHelper.PlayAudio(config.SfxFallen, visit);
        await PlayAudioHelper.PlayAudio(config.AudioCTA, visit, isShareAudioSource: true);
        Raise(new StateChanel(StateName.Status.PreGamePlayFinish, turn));
    }

    void Land(ButtonStarController star)
    {
        star.PlayAnimation(Scene.AnimStar.Idle, loop: true);
        HandlePlayAudio.PlayAudio(star.AudioLetter);
    }
}
