using Pivran.Game.Helper;

namespace Pivran.Game.MightyWizard;

/// <summary>The row of bottles on the table, at most as wide as this object. A long row closes up, and only then shrinks.</summary>
public sealed class BottlesCtrl : Component
{
    const float Gap = 80, SmallestGap = 12, PopSeconds = 0.1f, DELAY_TIME_SHOW = 0.1f;

    /// <summary>In the order of the word.</summary>
    readonly List<BottleItem> lstBottleItem = [];

    [Scene] BottleItem template;

    public void ResetCtrl() => lstBottleItem.DestroyAll();

    /// <summary>Makes the word's bottles, hidden, at shuffled places.</summary>
    public void SpawnWords(List<Phonic> phonics)
    {
        foreach (var (index, phonic) in phonics.Index())
        {
            lstBottleItem.Add(template.Copy(Owner));
            lstBottleItem[index].InitItem(index, phonic);
        }

        var bottles = template.Owner.Width * phonics.Count;
        var gaps = phonics.Count - 1;
        var gap = Math.Clamp((Owner.Width - bottles) / Math.Max(gaps, 1), SmallestGap, Gap);
        CentredRow.Arrange(Chance.Shuffled(lstBottleItem), gap);
        Owner.Scale = new(Math.Min(1, Owner.Width / (bottles + gap * gaps)));
    }

    public async Task ShowWords(AudioClip pop, CancellationToken cancel)
    {
        foreach (var bottle in lstBottleItem)
        {
            bottle.Owner.SetActive(true);
            bottle.Owner.ScaleTo(1, PopSeconds).From(Vector2.Zero).Eased(Ease.OutElastic);
            PlayAudioHelper.PlayAudio(pop);
            await Wait.Seconds(DELAY_TIME_SHOW, cancel);
        }
    }

    /// <summary>Every bottle with the letters of the expected phonic is a right one.</summary>
    public void SetEnableDragBottles(Phonic expected)
    {
        lstBottleItem.ForEach(bottle => bottle.IsCorrect = bottle.DataWord.Text == expected.Text);
        lstBottleItem.SetOpen(true);
    }

    public void SetDisabledDragBottles() => lstBottleItem.SetOpen(false);

    /// <summary>A right one that has not been poured yet.</summary>
    public BottleItem GetBottleCorrect() => lstBottleItem.First(bottle => bottle.IsCorrect && bottle.Owner.ActiveSelf);
}
