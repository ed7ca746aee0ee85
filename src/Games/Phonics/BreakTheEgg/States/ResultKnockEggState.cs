/*
 * Rewards a hatched egg in four steps, each awaited before the next: the word, its picture, the
 * way back to the nest, and the next egg. The last step reports ResultKnockEggFinish with the new
 * egg, or EndGameStart if none is left whole. Cancelling the visit breaks off the chain at the
 * wait that is running.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.BreakTheEgg;

public sealed record ResultKnockEggStateDependency(
    List<ButtonEggController> ButtonEggControllers, GameplayConfig GameplayConfig, SceneObject TargetPoint,
    SceneObject TargetPointImageAnswer, SceneObject PointOutScreen, List<Image> ListImageAnswer, SceneObject ParentAnswer,
    SceneObject CenterPoint, SceneObject TargetPointTextAnswer);

/// <summary>Celebrates the hatched word, shows its picture, and brings the next whole egg.</summary>
public sealed class ResultKnockEggState : GameState<ResultKnockEggStateDependency, ButtonEggController>
{
    const float Seconds = 0.5f;

    protected override async Task Visit(ButtonEggController egg, CancellationToken visit)
    {
        await ShowWord(egg, visit);
        await ShowPicture(egg, visit);
        await egg.MoveBackToOrigin().Await(visit);
        await HanldeNextEgg(visit);
    }

    async Task ShowWord(ButtonEggController egg, CancellationToken visit)
    {
        egg.ChangeColorOfCharacter(egg.Content.AlphabetAnser, "red");
        // Held as a task and awaited below, so that the egg moves and the word grows while it
        // plays. The fireworks stop when it has ended.
        var jingle = PlayAudioHelper.PlayAudio(Scene.GameplayConfig.SfxTextShow, visit);
        egg.StartFirework(Scene.CenterPoint.Position);
        egg.Owner.MoveTo(Scene.CenterPoint.Position, Seconds).Eased(Ease.Linear);
        // The word grows to 1.5 and then swings between 1.5 and 2 without end, until KillTweens
        // below stops it.
        egg.Word.ScaleTo(1.5f, Seconds).Eased(Ease.Linear).OnComplete(() =>
            egg.Word.ScaleTo(2, 0.4f).Eased(Ease.InOutSine).Looped(Tween.Forever, LoopMode.ThereAndBack));
        await Wait.Seconds(Seconds, visit);

        PlayAudioHelper.PlayAudio(egg.Content.AudioWord, isShareAudioSource: true);
        await jingle;
        egg.StopFirework();
        // Without this the endless swing would work against the shrinking to 1 in ShowPicture.
        egg.Word.KillTweens();
    }

    async Task ShowPicture(ButtonEggController egg, CancellationToken visit)
    {
        // The picture travels by its parent. The index is the one InitState used to fill both the
        // egg and its picture.
        var holder = Scene.ListImageAnswer[egg.Index].Owner.Parent!;
        await new Sequence()
            .Then(egg.Owner.MoveTo(Scene.TargetPointTextAnswer.Position, Seconds).Eased(Ease.Linear))
            .With(egg.Word.ScaleTo(1, Seconds).Eased(Ease.Linear))
            .With(holder.MoveTo(Scene.TargetPointImageAnswer.Position, Seconds).Eased(Ease.Linear))
            .Await(visit);
        await Wait.Milliseconds(300, visit);

        PlayAudioHelper.PlayAudio(egg.Content.AudioWord, isShareAudioSource: true);
        await Wait.Milliseconds(Scene.GameplayConfig.Delay3000, visit);
        // Not awaited, so the picture slides away while the egg is already returning to its nest.
        holder.MoveTo(Scene.PointOutScreen.Position, Seconds).Eased(Ease.OutCubic);
    }

    async Task HanldeNextEgg(CancellationToken visit)
    {
        // The egg just hatched is marked as clicked and drops out. With three eggs this list holds
        // two, then one, then none, and the empty list ends the game.
        var whole = Scene.ButtonEggControllers.FindAll(egg => !egg.Isclicked);
        if (whole is [])
        {
            Raise(new StateChanel(StateName.Status.EndGameStart));
            return;
        }

        var next = Chance.Pick(whole);
        PlayAudioHelper.PlayAudio(Scene.GameplayConfig.SfxJump);
        // Awaited, unlike the first jump in IntroState, so play resumes after the egg has landed.
        await next.JumpToMiddle(Scene.TargetPoint, Scene.ParentAnswer).Await(visit);
        Raise(new StateChanel(StateName.Status.ResultKnockEggFinish, next));
    }
}
