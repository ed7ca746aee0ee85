/*
 * Builds the row of letter slots for a word and changes it through the turn, from its fading in to
 * the finish and the review. Init has to come first, since the other methods work on the slots it
 * leaves in ListCurrentUnderline. It also puts the row back at the place read in OnWake, because
 * the finish and the review move and scale the whole row. Each slot keeps the index of its phonic,
 * by which ReviewPhonic picks the letters to light.
 */
namespace Pivran.Game.BuildTheBridge;

/// <summary>The row of letters.</summary>
public sealed class UnderlineSystem : Component
{
    const float DISTANCE_PER_UNDERLINE = 140, TIME_EFFECT_DURATION = 0.5f, SCALE_FINISH = 1.3f, ScaleWhileRead = 1.6f;
    const float PlateMargins = 130;
    const int LettersOfOneFirework = 4;

    static readonly Color COLOR_BLUE = Color.FromBytes(0, 0, 255), COLOR_REVIEW = Color.FromBytes(255, 118, 172);

    [Scene] UnderlineManager slotTemplate;
    [Scene] SceneObject finishEffectRect, reviewEffectRect;

    /// <summary>Lies under the word for the review, which is read above the bridge.</summary>
    [Scene] SceneObject plate;

    Vector2 originalAnchorPos;
    Tween? swelling;

    public List<UnderlineManager> ListCurrentUnderline { get; private set; } = [];

    public void Init(List<UnderlineData> letters)
    {
        plate.SetActive(false);
        Owner.Scale = Vector2.One;
        Owner.AnchoredPosition = originalAnchorPos;
        // The old slots go before the list is replaced; afterwards nothing here would refer to
        // them, and they would stay in the scene.
        ListCurrentUnderline.DestroyAll();
        // The slot's width is taken off to leave the gap, so the centres lie 140 apart: a slot 100
        // wide gets a gap of 40.
        ListCurrentUnderline = CentredRow.Of(slotTemplate, letters.Count, DISTANCE_PER_UNDERLINE - slotTemplate.Owner.Width);
        foreach (var (slot, letter) in ListCurrentUnderline.Zip(letters))
        {
            slot.Letter.Color = COLOR_BLUE;
            slot.SetData(letter);
        }
    }

    public void Appear() => ListCurrentUnderline.ForEach(slot => slot.Appear());

    /// <summary>The word rises and grows, and then its letters close up.</summary>
    public Task FinishEffect(CancellationToken cancel)
    {
        MoveToHeightOf(finishEffectRect);
        Owner.ScaleTo(SCALE_FINISH, TIME_EFFECT_DURATION).Eased(Ease.OutBack)
            .OnComplete(() => ListCurrentUnderline.CloseUp(TIME_EFFECT_DURATION, Ease.OutQuad));
        // Covers 0.5 s of growing and then 0.5 s of closing up. It does not follow
        // TIME_EFFECT_DURATION, so change both together.
        return Wait.Milliseconds(1000, cancel);
    }

    /// <summary>The middle of a short word; the second letter from each end of a longer one.</summary>
    public List<Vector2> ListPositionFireWord => ListCurrentUnderline.Count <= LettersOfOneFirework
        ? [finishEffectRect.Position]
        : [ListCurrentUnderline[1].Owner.Position, ListCurrentUnderline[^2].Owner.Position];

    public void ReviewWordEffect()
    {
        MoveToHeightOf(reviewEffectRect);
        // Sums the widths of the letters, not of their slots: three letters of 60 give 180 + 130 =
        // 310.
        plate.Width = ListCurrentUnderline.Sum(slot => slot.Letter.PreferredWidth) + PlateMargins;
        plate.SetActive(true);
        plate.ScaleTo(1, TIME_EFFECT_DURATION).From(Vector2.Zero).Eased(Ease.OutBack);
    }

    /// <summary>
    /// Letters that share a phonic light up together. An index that no slot has, such as -1, turns
    /// the whole word blue.
    /// </summary>
    public void ReviewPhonic(int index) =>
        ListCurrentUnderline.ForEach(slot => slot.Letter.Color = slot.Index == index ? COLOR_REVIEW : COLOR_BLUE);

    /// <summary>Lights the whole word, which swells for that time and shrinks for as long.</summary>
    public void ReviewWord(float seconds)
    {
        ListCurrentUnderline.ForEach(slot => slot.Letter.Color = COLOR_REVIEW);
        // Ends a swell still under way, which brings the row back to its starting scale. Otherwise
        // the new one would start half grown and come back to that size.
        swelling?.Complete();
        swelling = Owner.ScaleTo(ScaleWhileRead, seconds).Looped(2, LoopMode.ThereAndBack);
    }

    protected override void OnWake() => originalAnchorPos = Owner.AnchoredPosition;

    /// <summary>
    /// Changes the height alone, so the row stays centred where it was.
    /// </summary>
    void MoveToHeightOf(SceneObject mark) =>
        Owner.MoveAnchoredYTo(mark.AnchoredPosition.Y, TIME_EFFECT_DURATION).Eased(Ease.OutBack);
}
