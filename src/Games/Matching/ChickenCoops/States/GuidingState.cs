using Pivran.Game.Helper;
using PivranBase.Guiding;

namespace Pivran.Game.RurazirAzEdor;

public sealed record GuidingDependency(
    ChickenManager ChickenManager, GuidingController GuidingController, IconGuildingController IconGuildingController,
    GuidingConfig GuidingConfig, List<HomeController> ListHome);

/// <summary>Opens every turn, and helps an idle child: the hand carries a picture of a hen to her coop.</summary>
public sealed class GuidingState : HintState<GuidingDependency, AnswerChannel>
{
    protected override async Task ShowHint(CancellationToken visit)
    {
        await Wait.Milliseconds(1000, visit);
        PlayAudioHelper.PlayAudio(Scene.GuidingConfig.AudioCTA);
        await InGuiding(visit);
    }

    protected override void Finish(AnswerChannel? touch) => Raise(new StateChannel(StateName.Status.GuidingFinish, touch));

    Task InGuiding(CancellationToken visit)
    {
        var hen = Scene.ChickenManager.GetNearestToMiddle();
        var from = hen.Owner.Position;
        var to = Scene.ListHome.First(home => home.ChickenType == hen.Type).Owner.Position;
        var seconds = Vector2.Distance(from, to) / Scene.GuidingConfig.SpeedGuiding;
        Scene.IconGuildingController.SetImage(GetSpriteChickenByType(hen.Type));
        return Scene.GuidingController.ShowDrag(from, to, seconds, visit, Scene.IconGuildingController.Owner);
    }

    Sprite GetSpriteChickenByType(ChickenType type) => type switch
    {
        ChickenType.Brown => Scene.GuidingConfig.ChickenBrown,
        ChickenType.Orange => Scene.GuidingConfig.ChickenOrange,
        _ => Scene.GuidingConfig.ChickenRed,
    };
}
