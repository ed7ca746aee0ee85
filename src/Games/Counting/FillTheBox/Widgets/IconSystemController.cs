namespace Pivran.Game.FunQuizzesTwo;

/// <summary>The row of stands on the shelf.</summary>
public sealed class IconSystemController : Component
{
    const float ClosedPaleness = 0.25f;

    [Scene] List<IconController> listIconController;
    [Scene] CanvasGroup canvasGroup;

    /// <summary>Spare icons keep an earlier turn's picture, and are right only if this turn asks for that picture.</summary>
    public void SetDataIcon(List<Answer> answers)
    {
        if (answers.Count > listIconController.Count)
            throw new InvalidDataException($"The shelf has no room for {answers.Count} pictures.");

        foreach (var (icon, answer) in listIconController.Zip(Chance.Shuffled(answers))) icon.SetData(answer);
        foreach (var spare in listIconController.Skip(answers.Count))
            spare.IsCorrect = answers.Contains(new Answer(spare.Sprite, IsRight: true));
        SpreadStands();
    }

    public IconController? GetCorrectAnswer() => listIconController.Find(icon => icon.IsCorrect);

    public void SetInteractable(bool isOpen)
    {
        listIconController.SetOpen(isOpen);
        canvasGroup.Paleness = isOpen ? 0 : ClosedPaleness;
    }

    public void Fade(float value) => canvasGroup.Alpha = value;

    public Task Fade(float value, float duration, CancellationToken cancel) => canvasGroup.FadeTo(value, duration).Await(cancel);

    void SpreadStands()
    {
        var shown = listIconController.FindAll(icon => icon.Stand.ActiveInHierarchy);
        foreach (var (place, icon) in shown.Index())
            icon.Stand.AnchoredPosition = new(Owner.Width * ((place + 0.5f) / shown.Count - 0.5f), 0);
    }
}
