namespace Pivran.Game.VADiz;

/// <summary>The row of televisions. A short row is shown larger.</summary>
public sealed class ListButtonTelevisionController : Component
{
    const float LargestScale = 1.35f;

    /// <summary>How many fit side by side at their own size.</summary>
    const float TelevisionsAcross = 5.3f;

    [Scene] List<ButtonTelevisionController> buttonTelevisions;
    [Scene] RowLayout horizontal;

    /// <summary>Those of this turn, from left to right.</summary>
    public List<ButtonTelevisionController> Current { get; private set; } = [];

    public void InitDataQuestion(List<string> letters, List<AudioClip?> clips)
    {
        Current = buttonTelevisions[..letters.Count];
        foreach (var television in buttonTelevisions) television.Owner.SetActive(Current.Contains(television));
        foreach (var (television, letter, clip) in Current.Zip(letters, clips)) television.InitData(letter, clip);
        Owner.Scale = new(Math.Min(LargestScale, TelevisionsAcross / Current.Count));
    }

    /// <summary>Lets the layout put them in their places for that long; afterwards they are free to move.</summary>
    public async Task LayOut(int milliseconds, CancellationToken cancel)
    {
        horizontal.Enabled = true;
        await Wait.Milliseconds(milliseconds, cancel);
        horizontal.Enabled = false;
    }

    public void PopupTelevisions(float scale, float seconds) => Current.ForEach(television => television.Popup(scale, seconds));

    public void MoveCurrentTelevision(Vector2 position, float seconds) =>
        Current.ForEach(television => television.Owner.MoveTo(position, seconds).Eased(Ease.Linear));

    public void ResetButtonTelevisions() => Current.ForEach(television => television.Lock());
}
