namespace Pivran.PivranGo.BERVS02JumbledPages;

/// <summary>A page. A tap asks for it to be read; a drop counts on the free slot that it covers most, from a tenth on.</summary>
public sealed class BERVS02JPCardItem : DragPiece
{
    const float TickSeconds = 0.4f, ReturnSeconds = 0.5f;

    static readonly DropRule OnSlot = DropRule.AtLeast(10, ShareOf.Both);

    [Scene] Image imageData;
    [Scene] SceneObject iconCheck;

    List<BERVS02JPCardShadow> cardsShadow = [];

    public BERVS02JPConversationData DataCard { get; private set; }

    /// <summary>It lies on its slot.</summary>
    public bool IsSelected { get; set; }

    public void InitData(BERVS02JPConversationData page, List<BERVS02JPCardShadow> slots)
    {
        Owner.Name = $"BERVS02JPCard_{page.Order}";
        DataCard = page;
        cardsShadow = slots;
        imageData.Sprite = page.Image;

        // The child looks at it long before it opens.
        IsChosen = true;
    }

    /// <summary>A page that comes twice in the story fits both places.</summary>
    public bool Matches(BERVS02JPCardShadow slot) => DataCard with { Order = slot.Page.Order } == slot.Page;

    public void EnableIconCheck(bool isShown) =>
        iconCheck.ScaleTo(isShown ? 1 : 0, TickSeconds).Eased(isShown ? Ease.InOutBack : Ease.Linear);

    /// <summary>Moves evenly to a world position, and takes that scale on the way.</summary>
    public Tween Glide(Vector2 position, float seconds, float scale = 1) => new Sequence()
        .Then(Owner.MoveTo(position, seconds).Eased(Ease.Linear))
        .With(Owner.ScaleTo(scale, seconds).Eased(Ease.Linear))
        .For(Owner);

    public Tween PlayEffectWrong() => Owner.Jolt(seconds: 0.25f, amplitude: Owner.Height / 10, decay: 0.05f);

    protected override void OnPickUp() => IsChosen = true;

    protected override void OnCarry() => BERVS02JPHandleData.TriggerStateDrag(BERVS02JPUserInput.Dragging, Owner);

    protected override void OnDrop()
    {
        if (!WasCarried)
            BERVS02JPHandleData.TriggerStateDrag(BERVS02JPUserInput.Click, Owner);
        else if (OnSlot.Best(this, cardsShadow.Where(slot => !slot.IsUsed)) is { } slot)
            BERVS02JPHandleData.TriggerStateDrag(BERVS02JPUserInput.DragMatching, Owner, slot);
        else
            ResetPosition();
    }

    void ResetPosition()
    {
        IsOpen = false;
        Owner.MoveTo(Home, ReturnSeconds).Eased(Ease.InOutSine)
            .OnComplete(() => BERVS02JPHandleData.TriggerStateDrag(BERVS02JPUserInput.DragUnMatching, Owner));
    }
}
