using Pivran.UI.Lesson;

namespace Pivran.Course;

/// <summary>One card of the strip between two activities. The one that closes the strip has no <c>ImageUrl</c>.</summary>
public sealed record TransitionEndActivityItemData(string? ImageUrl, int Index, bool IsStoryActivity);

/// <summary>The current card is large and bright, all others are smaller and shaded.</summary>
public sealed class TransitionEndActivityCellView : ListCell
{
    const float SCALE_NOMAL = 0.82f;
    const float CoverAlpha = 0.7f;

    [Scene] ActivityPicture iconGame;
    [Scene] Image imageCover;
    [Scene] SceneObject item;
    [Scene] Text number;

    /// <summary>Pops up on the activity that has just been finished.</summary>
    [Scene] SceneObject tick;

    public void SetData(TransitionEndActivityItemData data, bool isCurrent)
    {
        item.SetActive(data.ImageUrl is not null);
        SetImgGame(data.ImageUrl, data.IsStoryActivity);
        number.Value = $"{data.Index + 1}";
        tick.SetActive(isCurrent);

        item.KillTweens();
        imageCover.KillTweens();
        item.Scale = new(isCurrent ? 1 : SCALE_NOMAL);
        imageCover.Color = new(0, 0, 0, CoverAlpha);
        imageCover.Owner.SetActive(!isCurrent);
    }

    public void SetImgGame(string? url, bool isStory) => iconGame.Show(url, isStory);

    public void AnimationToNomal(float duration) => Animate(SCALE_NOMAL, coverFrom: 0, coverTo: CoverAlpha, duration);

    public void AnimationToCurrent(float duration) => Animate(1, coverFrom: 178 / 255f, coverTo: 0, duration);

    void Animate(float scale, float coverFrom, float coverTo, float duration)
    {
        item.ScaleTo(scale, duration).Eased(Ease.Linear);
        imageCover.Owner.SetActive(true);
        imageCover.Color = new(0, 0, 0, coverFrom);
        imageCover.FadeTo(coverTo, duration).Eased(Ease.Linear);
    }
}
