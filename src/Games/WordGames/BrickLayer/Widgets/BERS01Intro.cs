using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>Friends who greet the child beside the title, on a hill that then sinks and leaves the building site.</summary>
public sealed class BERS01Intro : Component
{
    const float ArrivalSeconds = 1, FarewellSeconds = 2, Descent = 500;

    [Scene] SceneObject startPos, endingPos, figureContainer, mountain, rainBow;
    [Scene] AudioClip[] audioIntros;

    protected override void OnStart() => StartIntro().Forget();

    async Task StartIntro()
    {
        await figureContainer.MoveTo(endingPos.Position, ArrivalSeconds).Eased(Ease.Flash).Await(DestroyToken);
        foreach (var clip in audioIntros) await PlayAudioHelper.PlayAudio(clip, DestroyToken);
        await Wait.Seconds(0.5f, DestroyToken);

        foreach (var backdrop in new[] { mountain, rainBow })
            backdrop.MoveLocalTo(backdrop.LocalPosition - new Vector2(0, Descent), FarewellSeconds);
        await figureContainer.MoveTo(startPos.Position, FarewellSeconds).Await(DestroyToken);
        Owner.SetActive(false);
    }
}
