namespace Pivran.Game.BERV08.CatchingFireflies;

/// <summary>The hand that carries a see-through copy of a firefly.</summary>
public sealed class BERV08HandGuiding : Component
{
    const float FadeSeconds = 0.5f, PauseSeconds = 0.5f;

    [Scene] PictureHand hand;

    /// <summary>World units a second.</summary>
    [Scene] float speed = 3;

    public async Task ShowDrag(SceneObject firefly, Vector2 destination, CancellationToken cancel)
    {
        hand.PointAt(firefly.Position);
        await hand.FadeTo(1, FadeSeconds).Await(cancel);
        await Wait.Seconds(PauseSeconds, cancel);
        hand.Press(true);
        await hand.Carry(firefly, destination, Vector2.Distance(Owner.Position, destination) / speed, cancel);
        hand.Press(false);
        await hand.FadeTo(0, FadeSeconds).Await(cancel);
    }

    public void Hide() => hand.Hide();
}
