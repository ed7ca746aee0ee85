namespace Pivran.Game.DozurudaDerOvover;

/// <summary>The burning sounds of a word. A word uses as many of the buttons as it has sounds.</summary>
public sealed class ListButtonAnswerController : Component
{
    [Scene] List<ButtonAnswerController> buttons;
    [Scene] List<SceneObject> playPlaces, restingPlaces;

    /// <summary>Where the buttons appear.</summary>
    [Scene] SceneObject centre;

    /// <summary>Holds the play places; those in use are centred on it.</summary>
    [Scene] SceneObject row;

    public int Capacity => buttons.Count;

    public List<ButtonAnswerController> Current { get; private set; } = [];

    public void SetListAnswer(List<ButtonAnswer> sounds)
    {
        Current = buttons[..sounds.Count];
        foreach (var (button, sound) in Current.Zip(sounds)) button.SetAnswer(sound);
    }

    public Task MoveOutPhonic(CancellationToken cancel)
    {
        foreach (var button in Current)
        {
            button.Owner.Position = centre.Position;
            button.Owner.SetActive(true);
        }

        var shift = row.Position - (playPlaces[0].Position + playPlaces[Current.Count - 1].Position) / 2;
        return Task.WhenAll(
            Current.Zip(playPlaces, (button, place) => button.Owner.MoveTo(place.Position + shift, 1).Await(cancel)));
    }

    /// <summary>They fly to their resting places, and vanish there.</summary>
    public async Task MoveInPhonic(CancellationToken cancel)
    {
        await Task.WhenAll(Current.Zip(
            restingPlaces, (button, place) => button.Owner.MoveTo(place.Position, 0.5f).Eased(Ease.InCubic).Await(cancel)));
        Current.ForEach(button => button.Owner.SetActive(false));
    }
}
