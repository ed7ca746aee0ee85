namespace Pivran.Game.NumberChallenge;

public sealed record InitStateDependency(
    List<ButtonAnswerController> ListButtonAnswer, List<BarNumberController> ListBarNumber, InitConfig InitConfig);

/// <summary>Numbers wagons and blocks, and picks a gap that this game has not had yet.</summary>
public sealed class InitState : GameState<InitStateDependency>
{
    /// <summary>Shuffled only after the numbers are written, so that the first turn offers them in the row's order.</summary>
    List<ButtonAnswerController>? buttons;

    protected override Task Visit(object? data, CancellationToken visit)
    {
        var row = ((InitStateData)data!).Turn;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.InitConfig.AudioBackground, loop: true);

        buttons ??= [.. Scene.ListButtonAnswer];
        foreach (var (place, bar) in Scene.ListBarNumber.Index())
        {
            bar.Answer = buttons[place].Answer = $"{row.Min + (long)place * row.Step}";
            bar.FadeNumber(1);
        }

        var gap = Chance.Pick(Scene.ListBarNumber.FindAll(bar => !bar.IsUsed));
        gap.IsHidden = gap.IsUsed = true;
        buttons.Shuffle();
        buttons.First(button => button.Answer == gap.Answer).IsCorrect = true;

        Raise(new StateChanel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}
