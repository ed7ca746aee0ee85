using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.ZezaDeVovo;

public sealed record GamePlayDependency(
    BirdController BirdController, BoughManager BoughManager, TransformController TransformController,
    PanelDarkController PanelDarkController, ConfigSound Sounds);

/// <summary>One bough. A new word is first shown and said; a wrong nest stays shut; the bird flies to the right one.</summary>
public sealed class ZezaDeVovoGamePlayState : GameState<GamePlayDependency>, EventListener<ButtonAnswerChannel>
{
    const int DELAY_SHOWTEXT = 1000;

    readonly IdleTimer idle = new(seconds: 15);
    readonly SpokenPrompt hint = new();

    AudioClip? word;

    List<ButtonAnswerController> Nests => Scene.BoughManager.BoughCurrent.ListButtonAnswer;

    AnimationBird Bird => Scene.BirdController.AnimationBird;

    public override void OnUpdate()
    {
        if (idle.Tick()) Run(visit => hint.Say([Scene.Sounds.TapOn, word], visit));
    }

    public void OnMMEvent(ButtonAnswerChannel eventType)
    {
        var nest = eventType.Data;
        idle.Reset();
        Nests.SetOpen(false);
        hint.Cut();
        Run(visit => nest.IsCorrect ? StateCorrect(nest, visit) : StateWrong(nest, visit));
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        var play = (GamePlayData)data!;
        word = Scene.TransformController.ListAudioQuestion[play.CurrentMiniturn];
        ListenDuring(visit, this);
        if (play.TurninWord == 0) await InitPanelDark(visit);
        Nests.SetOpen(true);
    }

    async Task InitPanelDark(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Sounds.ShowText);
        await Scene.PanelDarkController.Activepanel(Nests.First(nest => nest.IsCorrect).GetText()).Await(visit);
        await PlayAudioHelper.PlayAudio(word, visit);
        await Wait.Milliseconds(DELAY_SHOWTEXT, visit);
        await Scene.PanelDarkController.FadeOutPanelDark().Await(visit);
    }

    async Task StateWrong(ButtonAnswerController nest, CancellationToken visit)
    {
        nest.ChooseDone = true;
        PlayAudioHelper.PlayAudio(Scene.Sounds.Wrong);
        Bird.Wrong();
        nest.FadeOutText();
        await nest.StartAnimNest(visit);
        nest.IsChosen = false;
        Nests.Where(each => !each.ChooseDone).SetOpen(true);
    }

    async Task StateCorrect(ButtonAnswerController nest, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Sounds.Correct);
        foreach (var other in Nests.Where(each => !each.IsCorrect)) other.FadeOutText();
        Run(nest.StartAnimNest);
        await Bird.Happy(visit);
        await Scene.BirdController.MoveToNestCorrect(nest.Owner, visit);

        // On an outer nest it turns towards the trunk.
        Bird.Land(faceRight: nest == Nests[0] || (nest != Nests[^1] && Bird.FacesRight));
        await PlayAudioHelper.PlayAudio(word, visit);
        DebugPivran.Log(() => "Next Turn");
        Raise(new StateChannel(StateName.Status.NextMiniTurnStart));
    }
}
