namespace Pivran.Game.FunQuizzesTwo;

/// <summary>The row of stands on the shelf.</summary>
public sealed class IconSystemController : Component
{
    /// <summary>Where a stand touches the shelf, from its middle.</summary>
    const float FootY = -150;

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
        canvasGroup.Paleness = isOpen ? 0 : 1;
    }

    public void Fade(float value) => canvasGroup.Alpha = value;

    public Task Fade(float value, float duration, CancellationToken cancel) => canvasGroup.FadeTo(value, duration).Await(cancel);

    /// <summary>Where they are too many for the shelf, they shrink.</summary>
    void SpreadStands()
    {
        var stands = listIconController.Select(icon => icon.Stand).Where(stand => stand.ActiveInHierarchy).ToList();
        var room = Owner.Width / stands.Count;
        foreach (var (place, stand) in stands.Index())
        {
            var scale = Math.Min(1, room / stand.Width);
            stand.Scale = new(scale);
            stand.AnchoredPosition = CentredRow.Place(place, stands.Count, room) + new Vector2(0, FootY * (1 - scale));
        }
    }
}
