/// <summary>The place of one letter of a word that the child builds: at first only a line, later the letter.</summary>
public abstract class LetterSlot : Component
{
    [Scene] public Text Letter { get; set; }

    [Scene] public Graphic Underline { get; set; }
}

public static class LetterSlots
{
    /// <summary>Moves the slots together until their letters stand like a printed word, centred in their parent.</summary>
    public static Tween CloseUp(this IReadOnlyList<LetterSlot> slots, float seconds, Ease ease = Ease.Linear)
    {
        var closing = new Sequence();
        foreach (var (slot, x) in slots.Zip(CentredRow.Places([.. slots.Select(slot => slot.Letter.PreferredWidth)])))
            closing.At(0, slot.Owner.MoveAnchoredXTo(x, seconds).Eased(ease));
        return closing;
    }
}
