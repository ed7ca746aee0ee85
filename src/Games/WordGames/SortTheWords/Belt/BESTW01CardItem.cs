using static Pivran.XQ5.BESTW01SortTheWords.BESTW01HandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BESTW01SortTheWords;

/// <summary>A picture card. It says its word when it is touched, and judges its own drop.</summary>
public sealed class BESTW01CardItem : DragPiece
{
    const float moveDuration = 0.5f, BeforeWord = 0.5f, ArcHeight = 4;

    static readonly DropRule Rule = DropRule.AtLeast(15, ShareOf.Piece);

    [Scene] Image image;
    [Scene] SkeletonGraphic skeletonCard;

    List<BESTW01Box> boxs;
    BESTW01Carousel carousel;
    BESTW01Guiding guiding;
    BESTW01ConfigSO config;

    public Answer DataCardItem { get; private set; }

    /// <summary>Its slot on the belt.</summary>
    public int IndexPointCard { get; private set; }

    /// <summary>Sorted for good.</summary>
    public bool IsDragged { get; private set; }

    public bool IsOnBelt => !IsDragged && !IsFlying && !(IsHeld && WasCarried);

    public void InitData(
        Answer answer, int slot, List<BESTW01Box> boxes, BESTW01Carousel belt, BESTW01Guiding hand, BESTW01ConfigSO settings)
    {
        DataCardItem = answer;
        IndexPointCard = slot;
        boxs = boxes;
        carousel = belt;
        guiding = hand;
        config = settings;
        image.Sprite = answer.ImageAnswer;
    }

    protected override void OnPickUp()
    {
        guiding.ResetGuiding();
        skeletonCard.Play(config.cardConfig.tapCard);
        PlayOver(config.cardConfig.sfxClick);
        SayWord().Forget();
    }

    protected override void OnCarry() => TriggerStateInput(BESTW01UserInput.Dragging, Owner);

    protected override void OnDrop()
    {
        if (!WasCarried)
        {
            skeletonCard.Play(config.cardConfig.unTapFirstCard);
            PlayOver(config.cardConfig.sfxUnClick);
            guiding.StartGuiding(isDelay: true);
            return;
        }

        IsOpen = false;
        IsChosen = true;
        skeletonCard.Play(config.cardConfig.unTapSecondCard);
        var currentBox = Rule.Best(this, boxs.Select(box => box.Target))?.Owner.Require<BESTW01Box>();
        Judge(currentBox).Forget();
    }

    async Task SayWord()
    {
        await Wait.Seconds(BeforeWord, DestroyToken);
        PlayOver(DataCardItem.AudioAnswer);
    }

    async Task Judge(BESTW01Box? box)
    {
        if (box is null) await carousel.OnResetItemToCarousel(this);
        else if (box.Takes(DataCardItem)) await OnCorrect(box);
        else await OnWrong(box);

        if (IsSendEventEndGame) return;
        if (!IsDragged || IndexItemsDragged < MAX_TURN_DRAG)
        {
            TriggerFinishState(BESTW01State.PlayGame);
            return;
        }

        boxs.ForEach(each => each.Enable(false));
        DebugPivran.Log(() => "EndGame");
        IsSendEventEndGame = true;
        TriggerFinishState(BESTW01State.EndGame);
    }

    async Task OnCorrect(BESTW01Box box)
    {
        IndexItemsDragged++;
        IsDragged = true;
        box.Expect();
        await FlyInto(box).Await(DestroyToken);

        Owner.Scale = Vector2.Zero;
        PlayOver(config.dragResultConfig.sfxCorrect);
        await box.Rejoice(DataCardItem.ImageAnswer);
        DebugPivran.Log(() => $"iNDEXitem Current{IndexItemsDragged}/{MAX_TURN_DRAG}");
    }

    Task OnWrong(BESTW01Box box)
    {
        PlayOver(config.dragResultConfig.sfxWrong);
        carousel.OnResetItemToCarousel(this).Forget();
        return Wait.Seconds(box.Refuse(), DestroyToken);
    }

    /// <summary>In a high arc, and from its top behind the box.</summary>
    Tween FlyInto(BESTW01Box box)
    {
        var (from, to) = (Owner.Position, box.Owner.Position);
        var highest = float.MinValue;
        return Owner.MoveAlong([(from + to) / 2 + new Vector2(0, ArcHeight), to], moveDuration).Eased(Ease.Linear).OnUpdate(() =>
        {
            if (Owner.Position.Y > highest) highest = Owner.Position.Y;
            else if (Owner.Parent != box.Owner) GoBehind(box);
        });
    }

    void GoBehind(BESTW01Box box)
    {
        var place = Owner.Position;
        Owner.SetParent(box.Owner);
        Owner.SiblingIndex = 0;
        Owner.Position = place;
    }
}
