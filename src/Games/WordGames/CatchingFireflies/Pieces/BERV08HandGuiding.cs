namespace Pivran.Game.BERV08.CatchingFireflies;

/// <summary>The hand that drags a see-through copy of a firefly.</summary>
public sealed class BERV08HandGuiding : Component
{
    const float FadeSeconds = 0.5f, PauseSeconds = 0.5f, CopyAlpha = 0.5f;

    [Scene] PictureHand hand;

    /// <summary>World units a second.</summary>
    [Scene] float speed = 3;

    public async Task DoAnimationDrag(SceneObject firefly, Vector2 destination, CancellationToken cancel)
    {
        DebugPivran.Log(() => "Drag");
        hand.PointAt(firefly.Position);
        await hand.FadeTo(1, FadeSeconds).Await(cancel);
        await Wait.Seconds(PauseSeconds, cancel);

        hand.Press(true);
        var copy = Ghost.Of(firefly, behind: Owner);
        copy.Name = "ObjectWasCloneToGuiding";
        var veil = copy.Require<CanvasGroup>();
        veil.Alpha = CopyAlpha;
        try
        {
            await hand.Drag(copy, destination, CalculateTime(destination), Ease.InOutQuad).Await(cancel);
            hand.Press(false);
            veil.FadeTo(0, FadeSeconds).Eased(Ease.Linear);
            await hand.FadeTo(0, FadeSeconds).Await(cancel);
        }
        finally
        {
            copy.Destroy();
        }
    }

    public void Hide() => hand.Hide();

    float CalculateTime(Vector2 destination) => Vector2.Distance(Owner.Position, destination) / speed;
}
