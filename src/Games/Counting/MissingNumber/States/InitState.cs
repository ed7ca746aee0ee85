namespace Pivran.Game.NumberChallenge;

public sealed record InitStateDependency(
    List<ButtonAnswerController> ListButtonAnswer, List<BarNumberController> ListBarNumber, InitConfig InitConfig);

/// <summary>Numbers wagons and blocks, and picks a gap that this game has not had yet.</summary>
public sealed class InitState : GameState<InitStateDependency, InitStateData>
{
    const float LargestOnWagon = 164, LargestOnRug = 140;

    /// <summary>Shuffled only after the numbers are written, so that the first turn offers them in the row's order.</summary>
    List<ButtonAnswerController> buttons = [];

    protected override Task Visit(InitStateData data, CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.InitConfig.AudioBackground, loop: true);
        HandleListBarNumber(data.Turn);
        var gap = RandomHiddenBarNumber();
        buttons.Shuffle();
        SetButtonAnswerCorrect(gap.GetAnswer());
        Raise(new StateChanel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }

    void HandleListBarNumber(Turn row)
    {
        if (buttons.Count == 0) buttons = [.. Scene.ListButtonAnswer];
        foreach (var (place, bar) in Scene.ListBarNumber.Index())
        {
            var number = $"{row.Min + (long)place * row.Step}";
            bar.SetAnswer(number);
            bar.FadeNumber(1);
            buttons[place].SetAnswer(number);
        }

        Scene.ListBarNumber.ConvertAll(bar => bar.Answer).ShareSmallestSize(LargestOnWagon);
        buttons.ConvertAll(button => button.Answer).ShareSmallestSize(LargestOnRug);
    }

    BarNumberController RandomHiddenBarNumber()
    {
        var gap = Chance.Pick(Scene.ListBarNumber.FindAll(bar => !bar.IsUsed));
        gap.IsHidden = gap.IsUsed = true;
        return gap;
    }

    /// <summary>In a row of equal numbers only one block is right.</summary>
    void SetButtonAnswerCorrect(string answer) => buttons.First(button => button.GetAnswer() == answer).IsCorrect = true;
}
