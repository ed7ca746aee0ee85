using PivranBase.Firework;

namespace Pivran.Game.MultipleChoiceQuestion;

public sealed record FinishDependency(FireworkController FireworkController);

/// <summary>One firework over the whole screen, in place of the common celebration.</summary>
public sealed class FinishState : GameState<FinishDependency>
{
    const float FireworkScale = 5;

    protected override async Task Visit(CancellationToken visit)
    {
        var firework = Scene.FireworkController;
        firework.Scale(new(FireworkScale));
        firework.Burst(Vector2.Zero);
        await Wait.While(() => firework.Owner.ActiveInHierarchy, visit);
        GameEnd.Announce(celebrate: false);
        DebugPivran.Log(() => "Event EndGame");
    }
}
