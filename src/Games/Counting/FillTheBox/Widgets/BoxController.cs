using PivranBase.Firework;

namespace Pivran.Game.FunQuizzesTwo;

/// <summary>The box, which shows one picture for each right drop.</summary>
public sealed class BoxController : DropTarget
{
    const float FireworkScale = 1.7f, LandingStrength = 0.25f, LandingSeconds = 0.35f;
    const float FloorY = -78, FrontWidth = 840, BackWidth = 720, BackRise = 130, LargestAlone = 320, LargestInTwoRows = 190;
    const int LongestSingleRow = 4;

    /// <summary>A few things lie together in the middle.</summary>
    const float WidestStep = 350;

    [Scene] List<Image> listImageIcon;
    [Scene] FireworkController firework;

    /// <summary>Where the hand lets go. Any lower, and it would have to come from above, where it hides the order.</summary>
    [Scene] public SceneObject Opening { get; set; }

    /// <summary>Spreads the places for so many things over the box: in one row, or from five on in two.</summary>
    public void MakeRoomFor(int amount)
    {
        amount = Math.Min(amount, listImageIcon.Count);
        if (amount <= LongestSingleRow)
        {
            SetUpRow(0, amount, Math.Min(FrontWidth / amount, WidestStep), LargestAlone, FloorY);
            return;
        }

        var inFront = (amount + 1) / 2;
        SetUpRow(0, inFront, FrontWidth / inFront, LargestInTwoRows, FloorY);
        SetUpRow(inFront, amount - inFront, BackWidth / inFront, LargestInTwoRows, FloorY + BackRise);
    }

    /// <summary>Beyond the last place nothing is shown.</summary>
    public void SetImage(Sprite? picture, int index)
    {
        if (listImageIcon.ElementAtOrDefault(index) is not { } place) return;
        place.Sprite = picture;
        place.Owner.AnchoredPosition -= new Vector2(0, Footing.HoverOf(picture, place.Owner.Height));
        place.Owner.SetActive(true);
        place.Owner.PunchScale(LandingStrength, LandingSeconds, vibrato: 3);
    }

    public void SetActiveIcon(bool isActive)
    {
        foreach (var place in listImageIcon) place.Owner.SetActive(isActive);
    }

    public void EndTurnFinish()
    {
        firework.Scale(new(FireworkScale));
        firework.Burst(Owner.Position);
    }

    void SetUpRow(int first, int count, float step, float largest, float floor)
    {
        var size = Math.Min(step, largest);
        for (var place = 0; place < count; place++)
        {
            var thing = listImageIcon[first + place].Owner;
            thing.Size = new(size);
            thing.AnchoredPosition = CentredRow.Place(place, count, step) + new Vector2(0, floor + size / 2);
        }
    }
}
