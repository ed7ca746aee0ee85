using PivranBase.Firework;

namespace Pivran.Game.FunQuizzesTwo;

/// <summary>The box, which shows one picture for each right drop.</summary>
public sealed class BoxController : DropTarget
{
    const float FireworkScale = 1.7f, LandingStrength = 0.25f, LandingSeconds = 0.35f;

    [Scene] List<Image> listImageIcon;
    [Scene] FireworkController firework;

    /// <summary>Beyond the last place nothing is shown.</summary>
    public void SetImage(Sprite? picture, int index)
    {
        if (listImageIcon.ElementAtOrDefault(index) is not { } place) return;
        place.Sprite = picture;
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
}
