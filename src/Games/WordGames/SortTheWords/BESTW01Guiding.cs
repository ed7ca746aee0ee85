using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BESTW01SortTheWords;

/// <summary>For an idle child it stops the belt, dims the hall and carries a pale copy of a card to its box.</summary>
public sealed class BESTW01Guiding : Component
{
    const float NearCenter = 3, Dimmed = 0.75f, CopyAlpha = 0.6f, CarrySeconds = 1, ResetSeconds = 0.1f;

    readonly Interruptible hint = new();

    [Scene] PictureHand hand;
    [Scene] CanvasGroup pointSpawnGuiding, uiBlurGuiding;
    [Scene] SkipHintButton buttonSkipGuiding;
    [Scene] SceneObject pointCenter;

    DragIdleTimer idle;
    BESTW01GuidingConfig guidingConfig;
    List<BESTW01Box> boxs;
    BESTW01Carousel carousel;

    public void InitData(BESTW01GuidingConfig config, List<BESTW01Box> boxes, BESTW01Carousel belt)
    {
        guidingConfig = config;
        idle = new(config.secondWaitStartGuiding);
        boxs = boxes;
        carousel = belt;
    }

    public void StartGuiding(bool isDelay)
    {
        ResetGuiding();
        hint.Run(cancel => Guide(isDelay, cancel), DestroyToken).Forget();
    }

    public void ResetGuiding()
    {
        SoundManager.Instance.StopFx();
        hint.Stop();
        hand.Hide();
        RunBelt(true);
        buttonSkipGuiding.Enable(false);
        FadeAway(ResetSeconds);
    }

    async Task Guide(bool isDelay, CancellationToken cancel)
    {
        if (isDelay) await idle.Due(cancel);
        while (FindNearestTransform() is { } cardGuiding)
        {
            await Wait.Until(() => cardGuiding.IsDragged || IsReady(cardGuiding), cancel);
            if (!cardGuiding.IsDragged) await Demonstrate(cardGuiding, cancel);
            await Wait.Seconds(guidingConfig.secondWaitStartGuiding, cancel);
        }
    }

    /// <summary>The card that is nearest to the belt's middle; a hidden one only if no other is left.</summary>
    BESTW01CardItem? FindNearestTransform() =>
        carousel.Unsorted.OrderBy(card => !card.Owner.ActiveSelf).ThenBy(DistanceFromCenter).FirstOrDefault();

    float DistanceFromCenter(BESTW01CardItem card) => Vector2.Distance(card.Owner.Position, pointCenter.Position);

    bool IsReady(BESTW01CardItem card) =>
        card.Owner.ActiveSelf && card.IsOnBelt && DragPiece.Held is null && DistanceFromCenter(card) <= NearCenter;

    async Task Demonstrate(BESTW01CardItem cardGuiding, CancellationToken cancel)
    {
        var beat = guidingConfig.secondDelay;
        var boxGuiding = boxs.First(box => box.GetTypeBox() == cardGuiding.DataCardItem.TypeBox);
        RunBelt(false);
        var tempItemDrag = Ghost.Of(cardGuiding.Owner, behind: hand.Owner);
        tempItemDrag.SetParent(pointSpawnGuiding.Owner);
        tempItemDrag.Position = cardGuiding.Owner.Position;
        hand.PointAt(tempItemDrag.Position);
        buttonSkipGuiding.Show(true);
        Fade(uiBlurGuiding, Dimmed, beat);
        await Wait.Seconds(beat, cancel);

        hand.FadeTo(1, beat).OnComplete(() => buttonSkipGuiding.Enable(true));
        Fade(pointSpawnGuiding, 1, beat);
        PlayAlone(guidingConfig.sfxAppear);
        await Wait.Seconds(1.5f * beat, cancel);
        await Press(true, guidingConfig.sfxClick, cancel);

        tempItemDrag.Require<CanvasGroup>().Alpha = CopyAlpha;
        await hand.Drag(tempItemDrag, boxGuiding.Owner.Position, CarrySeconds, Ease.InOutQuad).Await(cancel);
        await Wait.Seconds(beat / 2, cancel);
        await Press(false, guidingConfig.sfxUnClick, cancel);

        FadeAway(beat);
        await hand.FadeTo(0, beat).Await(cancel);
        RunBelt(true);
    }

    Task Press(bool isDown, AudioClip sound, CancellationToken cancel)
    {
        PlayAlone(sound);
        hand.Press(isDown);
        return Wait.Seconds(guidingConfig.secondDelay / 2, cancel);
    }

    void FadeAway(float seconds)
    {
        Fade(pointSpawnGuiding, 0, seconds).OnComplete(pointSpawnGuiding.Owner.DestroyAllChildren);
        Fade(uiBlurGuiding, 0, seconds).OnComplete(() =>
        {
            buttonSkipGuiding.Enable(false);
            buttonSkipGuiding.Show(false);
        });
    }

    void RunBelt(bool isMoving)
    {
        carousel.EnableMovingCarousel(isMoving);
        carousel.EnableMovingConveyor(isMoving);
    }

    static Tween Fade(CanvasGroup group, float alpha, float seconds)
    {
        group.KillTweens();
        return group.FadeTo(alpha, seconds).Eased(Ease.Linear);
    }
}
