namespace Pivran.Game.MightyWizard;

/// <summary>The pot, with what is poured into it and what flies out of it.</summary>
public sealed class PotCtrl : Component
{
    const string EventShowText = "showtext";
    const float TIME_MOVE_TEXT = 0.5f, TIME_SCALE_TEXT = 1, TextGrowth = 5, OutroSeconds = 2;

    [Scene] SkeletonGraphic skeletonPot, skelentonBottel, skelentonSmoke;
    [Scene] List<SceneObject> pathMoveText;
    [Scene] Text txtObClone;
    [Scene] SceneObject pointStart, pointEnd, panelOutro;

    public void SetAnimPotIdle() => skeletonPot.Play("idle", loop: true);

    /// <summary>Ends after one round; the pot boils on.</summary>
    public Task SetAnimBoilingPot(CancellationToken cancel) => skeletonPot.Play("boiling", loop: true)!.UntilCompleted(cancel);

    public void SetAnimAutro() => skeletonPot.Play("outro");

    public void SetAnimShowSmoke() => ShowOnce(skelentonSmoke, "smoke");

    public Task SetAnimPourBottle(string pouring, CancellationToken cancel) =>
        ShowOnce(skelentonBottel, pouring).UntilCompleted(cancel);

    /// <summary>Spits the text out. It flies up, swells and is gone.</summary>
    public async Task SetAnimShowText(string text, CancellationToken cancel)
    {
        var isOut = false;
        skeletonPot.Play("showText")!.Event += (_, moment) => isOut |= moment.Name == EventShowText;
        skeletonPot.Queue("idle", loop: true);
        await Wait.Until(() => isOut, cancel);
        await MoveCloneTextShow(text, cancel);
    }

    public Tween MoveOutro()
    {
        panelOutro.Position = pointStart.Position;
        panelOutro.SetActive(true);
        return panelOutro.MoveTo(pointEnd.Position, OutroSeconds).Eased(Ease.OutSine);
    }

    async Task MoveCloneTextShow(string text, CancellationToken cancel)
    {
        var label = txtObClone.Copy(Owner);
        label.Value = text;
        label.Owner.SetActive(true);
        await label.Owner.MoveAlong(pathMoveText.ConvertAll(point => point.Position), TIME_MOVE_TEXT)
            .Eased(Ease.Linear).Await(cancel);
        await label.Owner.ScaleTo(TextGrowth, TIME_SCALE_TEXT).Eased(Ease.Linear).Await(cancel);
        label.Owner.Destroy();
    }

    static TrackEntry ShowOnce(SkeletonGraphic effect, string animation)
    {
        effect.Owner.SetActive(true);
        effect.State.ClearTracks();
        var entry = effect.Play(animation)!;
        entry.Completed += _ => effect.Owner.SetActive(false);
        return entry;
    }
}
