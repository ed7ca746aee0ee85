namespace Pivran.Game.BEGV05Card;

public sealed record BEGV05AFKStateObjectDependency(BEGV05TimingConfig TimingConfig, ListCardController ListCard);

/// <summary>Waits for a tap, and asks for the hint when none comes.</summary>
public sealed class BEGV05AFKState : GameState<BEGV05AFKStateObjectDependency>
{
    public override void OnExit()
    {
        Scene.ListCard.EnableCards(false);
        base.OnExit();
    }

    protected override async Task Visit(CancellationToken visit)
    {
        Scene.ListCard.EnableCards(true);
        await Wait.Seconds(Scene.TimingConfig.delayForStartGuiding, visit);
        Raise(new BEGV05GameEvent(GameEvent.StartGuiding, Scene.ListCard.FindCard()));
    }
}
