namespace Pivran.Game.DozurudaDerOvover;

/// <summary>The burning sounds of a word. A word uses as many of the buttons as it has sounds.</summary>
public sealed class ListButtonAnswerController : Component
{
    const float LargestFont = 128;

    [Scene] List<ButtonAnswerController> buttons;
    [Scene] List<SceneObject> playPlaces, restingPlaces;

    /// <summary>Where the buttons appear.</summary>
    [Scene] SceneObject centre;

    /// <summary>Holds the play places; those in use are centred on it.</summary>
    [Scene] SceneObject row;

    public int Capacity => buttons.Count;

    public List<ButtonAnswerController> Current { get; private set; } = [];

    public void SetListAnswerCurrent(int count) => Current = buttons[..count];

    public void SetListAnswer(List<ButtonAnswer> sounds)
    {
        foreach (var (button, sound) in Current.Zip(sounds)) button.SetAnswer(sound);
        Current.ConvertAll(button => button.TextAnswer).ShareSmallestSize(LargestFont);
    }

    public void ActiveAnswer() => Current.SetOpen(true);

    /// <summary>Shows or hides the buttons, with their flames burning again.</summary>
    public void SetStateAnswer(bool isShown)
    {
        foreach (var button in Current)
        {
            button.Owner.SetActive(isShown);
            button.ResetStateButton();
        }
    }

    public Task MoveOutPhonic(CancellationToken cancel)
    {
        Current.SetOpen(false);
        SetStateAnswer(true);
        foreach (var button in Current)
        {
            button.Owner.Position = centre.Position;
            button.StartAnimFire();
        }

        var shift = row.Position - (playPlaces[0].Position + playPlaces[Current.Count - 1].Position) / 2;
        return Task.WhenAll(
            Current.Zip(playPlaces, (button, place) => button.Owner.MoveTo(place.Position + shift, 1).Await(cancel)));
    }

    public Task MoveInPhonic(CancellationToken cancel) => Task.WhenAll(Current.Zip(
        restingPlaces, (button, place) => button.Owner.MoveTo(place.Position, 0.5f).Eased(Ease.InCubic).Await(cancel)));
}
