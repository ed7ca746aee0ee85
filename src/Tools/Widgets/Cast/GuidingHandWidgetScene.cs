/*
 * Keeps two hints going in a circle: Tap passes Drag as its follow-up and Drag passes Tap, so
 * callbacks alone drive it.
 */
using PivranBase.Guiding;

namespace Pivran.Tools.Widgets;

/// <summary>Shows the hand's hints by turns: three taps, then a drag with the icon guide.</summary>
public sealed class GuidingHandWidgetScene : Component
{
    [Scene] GuidingController hand;
    [Scene] IconGuildingController icon;
    [Scene] Image piece;
    [Scene] SceneObject basket;

    protected override void OnStart() => Tap();

    void Tap()
    {
        var taps = 0;
        icon.SetActiveGuiding(false);
        hand.SetActive(true);
        hand.Tap(piece.Owner.Position, onFinish: () =>
        {
            // The third tap hides the hand and hands over to Drag; the local count starts from
            // zero in the next round.
            if (++taps == 3) hand.HideTap(Drag);
        });
    }

    void Drag()
    {
        icon.SetImage(piece.Sprite);
        icon.SetPosition(piece.Owner.Position);
        hand.Drag(piece.Owner.Position, basket.Position, 1.4f, () => icon.SetActiveGuiding(true), icon.SetPosition, Tap);
    }
}
