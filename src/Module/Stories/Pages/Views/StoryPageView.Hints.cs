namespace Pivran.Manager.Story.Shared;

// One star at a time blinks on a thing in the picture, and moves on when that is tapped. A word gets one star on a page.
public abstract partial class StoryPageView<TPage>
{
    readonly List<TouchAreaView> hintAreaInstances = [];
    readonly HashSet<string> processedHintWords = [];
    int currentHintIndex;
    bool hasStartedHintSequence;

    /// <summary>Once for each visit of the page.</summary>
    public void StartHintSequence()
    {
        if (hasStartedHintSequence) return;
        ClearHintEffects();
        hasStartedHintSequence = true;
        hintAreaInstances.Sort((one, other) => one.StarOrder.CompareTo(other.StarOrder));
        ShowNextHint();
    }

    public void ShowNextHint() => hintAreaInstances.ElementAtOrDefault(currentHintIndex)?.ShowHintEffect();

    /// <summary>A thing that is tapped before the first star blinks calls up no star.</summary>
    public void OnHintAreaClicked(TouchAreaView area)
    {
        if (!hasStartedHintSequence || area != hintAreaInstances.ElementAtOrDefault(currentHintIndex)) return;
        currentHintIndex++;
        ShowNextHint();
    }

    /// <summary>A star asks for a tap, so it rests while the page takes none.</summary>
    protected void LetHintBlink(bool isAllowed)
    {
        if (!hasStartedHintSequence || hintAreaInstances.ElementAtOrDefault(currentHintIndex) is not { } area) return;
        if (area.IsHintActive == isAllowed) return;
        if (isAllowed) area.ShowHintEffect();
        else area.HideHintEffect();
    }

    public void ClearHintEffects()
    {
        hintAreaInstances.ForEach(area => area.HideHintEffect());
        hasStartedHintSequence = false;
        currentHintIndex = 0;
    }
}
