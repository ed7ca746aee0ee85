/// <summary>Shows the theme's picture in the image of its own object.</summary>
public sealed class FeatureThemeSpriteController : FeatureThemeElementController
{
    public override void UpdateUI()
    {
        if (Owner.Get<Image>() is { } img && GetAsset<Sprite>() is { } sprite)
            img.Sprite = sprite;
        else
            base.UpdateUI();
    }
}

/// <summary>Gives a skeleton the theme's data. It goes on with the movement that it had, unless another is named.</summary>
public sealed class FeatureThemeSpineController : FeatureThemeElementController
{
    [Scene] SkeletonGraphic? skeletonGraphic;
    [Scene] bool isOverrideAnimation;
    [Scene] string animationName = "";

    public override void UpdateUI()
    {
        if ((skeletonGraphic ??= Owner.Get<SkeletonGraphic>()) is not { } graphic || GetAsset<SkeletonData>() is not { } data)
        {
            base.UpdateUI();
            return;
        }

        if (graphic.Data is not null && graphic.State.GetCurrent(0) is { } playing)
        {
            graphic.Animation = playing.Animation.Name;
            graphic.Loop = playing.Loop;
        }

        if (isOverrideAnimation && animationName != "")
            graphic.Animation = animationName;
        graphic.Data = data;
        graphic.Reinitialize();
    }
}
