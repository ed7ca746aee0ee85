namespace Pivran.Game.VADiz;

/// <summary>The row of televisions. A short row is shown larger.</summary>
public sealed class ListButtonTelevisionController : Component
{
    const float LargestScale = 1.35f, LargestFont = 128;

    /// <summary>How many fit side by side at their own size.</summary>
    const float TelevisionsAcross = 5.3f;

    [Scene] List<ButtonTelevisionController> buttonTelevisions;
    [Scene] RowLayout horizontal;

    /// <summary>Those of this turn, from left to right.</summary>
    List<ButtonTelevisionController> currentTelevisions = [];

    /// <summary>Shows the first ones, as many as the turn needs.</summary>
    public void SetActiveButtonTelevisions(int count)
    {
        currentTelevisions = buttonTelevisions[..count];
        foreach (var (index, television) in buttonTelevisions.Index()) television.Owner.SetActive(index < count);
        Owner.Scale = new(Math.Min(LargestScale, TelevisionsAcross / count));
    }

    public void InitDataQuestion(List<string> letters, List<AudioClip?> clips)
    {
        foreach (var (television, letter, clip) in currentTelevisions.Zip(letters, clips)) television.InitData(letter, clip);
        if (letters.Count > 0) currentTelevisions.ConvertAll(television => television.Letter).ShareSmallestSize(LargestFont);
    }

    public ButtonTelevisionController GetTelevision(int index) => buttonTelevisions[index];

    /// <summary>Lets the layout put them in their places for that long; afterwards they are free to move.</summary>
    public async Task LayOut(int milliseconds, CancellationToken cancel)
    {
        horizontal.Enabled = true;
        await Wait.Milliseconds(milliseconds, cancel);
        horizontal.Enabled = false;
    }

    public void PopupTelevisions(float scale, float seconds) =>
        currentTelevisions.ForEach(television => television.Popup(scale, seconds));

    public void MoveCurrentTelevision(Vector2 position, float seconds) =>
        currentTelevisions.ForEach(television => television.Owner.MoveTo(position, seconds).Eased(Ease.Linear));

    public void ResetButtonTelevisions() => currentTelevisions.ForEach(television => television.Lock());
}
