namespace Pivran.Game.MightyWizard;

public sealed record MightyWizardInitDependency(
    ZurCharacterCtrl CharacterCtrl, PotCtrl PotCtrl, BackGroundCtrl BackGroundCtrl, Canvas CanvasBgr, Canvas CanvasGameplay);

public sealed class MightyWizardInitState : GameState<MightyWizardInitDependency, MightyWizardInitData>
{
    protected override Task Visit(MightyWizardInitData data, CancellationToken visit)
    {
        Scene.CanvasBgr.Camera = Scene.CanvasGameplay.Camera = data.Camera;
        Scene.CharacterCtrl.SetAnimIdle();
        Scene.PotCtrl.SetAnimPotIdle();
        Scene.BackGroundCtrl.SetHeightBgr();
        Raise(new StateChannel(StateStatus.IntroStart));
        return Task.CompletedTask;
    }
}
