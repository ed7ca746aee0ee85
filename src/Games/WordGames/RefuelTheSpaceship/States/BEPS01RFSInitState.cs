namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

public sealed record BEPS01RFSInitStateData(BEPS01RFSConversationData DataTurn, int CurrentTurn);

public sealed record BEPS01RFSInitStateObjectDependency(
    BEPS01RFSConfigSO Config, FuelLine FuelLine, SpaceStation SpaceStation, BEPS01RFSSpaceship Spaceship, SideControls Controls);

/// <summary>Builds a turn's line of tubes outside the screen.</summary>
public sealed class BEPS01RFSInitState : WordGameState<BEPS01RFSInitStateObjectDependency, BEPS01RFSInitStateData>
{
    protected override Task Visit(BEPS01RFSInitStateData data, CancellationToken visit)
    {
        var (sentence, turn) = data;
        GameHelper.Instance.EnableTouch();
        GameHelper.SetMultiTouchEnabled(false);
        Scene.Controls.Close();
        if (turn == 0)
        {
            DebugPivran.Log(() => "Reset PosSpaceShip");
            Scene.Spaceship.InitState(Scene.Config.skeletonConfig);
            Scene.SpaceStation.Become(station: 0, Scene.Config.skeletonConfig.catIdle);
        }

        Scene.FuelLine.Build(sentence, Scene.Config, Scene.Controls.Guiding);
        Scene.Controls.InputScrollMap.CanScroll = Scene.FuelLine.IsScrollable;
        BEPS01RFSHandleData.TriggerFinishState(BEPS01RFSState.IntroGame, false);
        return Task.CompletedTask;
    }
}
