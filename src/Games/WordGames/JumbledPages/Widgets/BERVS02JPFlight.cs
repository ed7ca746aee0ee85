namespace Pivran.PivranGo.BERVS02JumbledPages;

/// <summary>Zur in his plane, towing pages that show the story's own pictures.</summary>
public sealed class BERVS02JPFlight : Component
{
    [Scene] SkeletonGraphic view;

    /// <summary>The parts of the skeleton that show a page.</summary>
    [Scene] List<string> itemsSlot;

    [Scene] public string AnimationFirstTurn { get; set; }
    [Scene] public string AnimationSecondTurn { get; set; }

    /// <summary>Shown only for that flight. A page without a picture keeps the blank one.</summary>
    public async Task Fly(string animation, IEnumerable<Sprite?> pictures, float scale, CancellationToken cancel)
    {
        var customSkin = new Skin("custom skin");
        foreach (var (slot, picture) in itemsSlot.Zip(pictures))
        {
            var blank = view.Data!.DefaultSkin.GetAttachment(slot, slot)!;
            if (picture is not null) customSkin.SetAttachment(slot, slot, blank.WithPicture(picture));
        }

        Owner.SetActive(true);
        Owner.Scale = new(scale);
        view.Reinitialize();
        view.Skeleton.Skin = customSkin;
        var flight = view.Play(animation)!;
        view.ApplyNow();
        await flight.UntilCompleted(cancel);
        Owner.SetActive(false);
    }
}
