using Pivran.Game.Helper;

namespace Pivran.Game.DivozUdiVovedi;

/// <summary>Goes through the letter's strokes, and lays markers on the current one.</summary>
public sealed class ListPartController : Component
{
    /// <summary>Copied for every marker.</summary>
    [Scene] ItemPointController item;

    Queue<List<Vector2>> partsToCome = [];

    /// <summary>Those of the current stroke, in their order.</summary>
    public List<ItemPointController> Markers { get; private set; } = [];

    public bool IsLastPart => partsToCome.Count == 0;

    public void Init(List<List<Vector2>> strokes, Sprite marker)
    {
        partsToCome = new(strokes);
        item.Owner.Require<Image>().Sprite = marker;
    }

    /// <summary>The new stroke's markers are still hidden.</summary>
    public void NextPart()
    {
        Markers.ForEach(old => old.Owner.Destroy());
        Markers = partsToCome.Dequeue().ConvertAll(point =>
        {
            var marker = item.Copy(Owner);
            marker.Owner.Position = point;
            return marker;
        });
    }

    /// <summary>Brings the hidden markers one by one: all of a new stroke, or the reached ones after a slip.</summary>
    /// <param name="pops">The markers' sounds, used in turn.</param>
    public async Task PopItemsSequentiallyAsync(AudioClip[] pops, CancellationToken cancel)
    {
        foreach (var (index, marker) in Markers.FindAll(marker => !marker.Owner.ActiveSelf).Index())
        {
            PlayAudioHelper.PlayAudio(pops[index % pops.Length]);
            marker.PopItem();
            await Wait.Seconds(0.2f, cancel);
        }
    }
}
