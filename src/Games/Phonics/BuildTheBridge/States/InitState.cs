namespace Pivran.Game.BuildTheBridge;

public sealed record InitDependency(
    UnderlineSystem Underline, BubbleSystem BubbleSystem, StoneManager StoneManager, BridgeController BridgeController);

/// <summary>Takes the last bridge down and lays the new word out, unseen.</summary>
public sealed class InitState : GameState<InitDependency, InitData>
{
    protected override Task Visit(InitData turn, CancellationToken visit)
    {
        Scene.StoneManager.SetActiveLight(true);
        Scene.StoneManager.SetOriginal();
        Scene.StoneManager.SetImage(turn.SpriteWord);
        Scene.BridgeController.SetActive(false);
        Scene.BridgeController.SetActiveLayout(false);
        Scene.BridgeController.SetTimeScale(1);
        Scene.Underline.Init(LettersOf(turn));
        Scene.BubbleSystem.Init(turn.ListBalls);
        Raise(new StateChannel(StateStatus.InitFinish));
        return Task.CompletedTask;
    }

    /// <summary>Each letter goes to the earliest phonic that still has it to give. One that no phonic has gets no slot.</summary>
    static List<UnderlineData> LettersOf(InitData turn)
    {
        var pool = turn.ListBalls
            .SelectMany((ball, index) => string.Concat(ball.Parts).Select(letter => new UnderlineData($"{letter}", index)))
            .ToList();
        List<UnderlineData> letters = [];
        foreach (var letter in turn.Word.Select(char.ToString))
        {
            if (pool.Find(each => each.Text.Equals(letter, StringComparison.OrdinalIgnoreCase)) is not { } found) continue;
            pool.Remove(found);
            letters.Add(found with { Text = letter });
        }

        return letters;
    }
}
