/*
 * Starts one burst at a fixed place on start and another at each click, both through Light, which
 * plays a fresh copy of the scene's firework.
 */
using Pivran.Game.Helper;
using PivranBase.Firework;

namespace Pivran.Tools.Widgets;

/// <summary>Lights a firework wherever the sky is tapped.</summary>
public sealed class FireworksWidgetScene : Component, IClickHandler
{
    [Scene] FireworkController firework;
    [Scene] AudioClip bang;

    public void OnClick(PointerEvent pointer) => Light(pointer.WorldPosition);

    protected override void OnStart() => Light(new(0, 1.5f));

    void Light(Vector2 position)
    {
        // A copy for each tap lets bursts overlap; each destroys its own object when finished.
        var burst = firework.Copy(Owner);
        burst.SetActive(true);
        burst.SetPosition(position);
        burst.Scale(new(Chance.Range(1f, 1.6f)));
        burst.PlayAnimation(isLoop: false, () => PlayAudioHelper.PlayAudio(bang), burst.Owner.Destroy);
    }
}
