namespace Pivran.XQ5.BEPS02FlyingOwls;

/// <summary>Its clouds drift to one point, and then again from another. The further one has to go, the faster it is.</summary>
public sealed class BEPS02CloudEffect : Component
{
    const float DriftSeconds = 100;

    [Scene] SceneObject pointCloud, resetCloud;

    protected override void OnStart() => Owner.GetAllInChildren<Image>().ForEach(cloud => OnCloudEffect(cloud.Owner));

    void OnCloudEffect(SceneObject cloud)
    {
        cloud.MoveXTo(pointCloud.Position.X, DriftSeconds).Eased(Ease.Linear).OnComplete(ComeAgain);

        void ComeAgain()
        {
            cloud.Position = cloud.Position with { X = resetCloud.Position.X };
            OnCloudEffect(cloud);
        }
    }
}

/// <summary>Sets two or three more of its stars blinking at a time, until all of them do.</summary>
public sealed class BEPS02StarEffect : Component
{
    const float BlinkSeconds = 1.5f;

    /// <summary>The stars that do not blink yet.</summary>
    List<Image> starImages = [];

    protected override void OnStart()
    {
        starImages = Owner.GetAllInChildren<Image>();
        BlinkRandomStars().Forget();
    }

    async Task BlinkRandomStars()
    {
        while (starImages.Count > 0)
        {
            for (var left = Math.Min(Chance.Range(2, 4), starImages.Count); left > 0; left--)
                GetRandomStar().FadeTo(0, BlinkSeconds).Looped(Tween.Forever, LoopMode.ThereAndBack);
            await Wait.Seconds(BlinkSeconds, DestroyToken);
        }
    }

    Image GetRandomStar()
    {
        var star = Chance.Pick(starImages);
        starImages.Remove(star);
        return star;
    }
}
