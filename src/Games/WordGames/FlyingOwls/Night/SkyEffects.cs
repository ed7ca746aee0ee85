namespace Pivran.XQ5.BEPS02FlyingOwls;

/// <summary>Its clouds drift to one point, and then again from another. The further one has to go, the faster it is.</summary>
public sealed class BEPS02CloudEffect : Component
{
    const float DriftSeconds = 100;

    [Scene] SceneObject pointCloud, resetCloud;

    protected override void OnStart() => Owner.GetAllInChildren<Image>().ForEach(cloud => OnCloudEffect(cloud.Owner));

    void OnCloudEffect(SceneObject cloud) => cloud.MoveXTo(pointCloud.Position.X, DriftSeconds).Eased(Ease.Linear).OnComplete(() =>
    {
        cloud.Position = cloud.Position with { X = resetCloud.Position.X };
        OnCloudEffect(cloud);
    });
}

/// <summary>Sets two or three more of its stars blinking at a time, until all of them do.</summary>
public sealed class BEPS02StarEffect : Component
{
    const float BlinkSeconds = 1.5f;

    protected override void OnStart() => BlinkRandomStars().Forget();

    async Task BlinkRandomStars()
    {
        var steady = new Queue<Image>(Chance.Shuffled(Owner.GetAllInChildren<Image>()));
        while (steady.Count > 0)
        {
            for (var left = Chance.Range(2, 4); left > 0 && steady.TryDequeue(out var star); left--)
                star.FadeTo(0, BlinkSeconds).Looped(Tween.Forever, LoopMode.ThereAndBack);
            await Wait.Seconds(BlinkSeconds, DestroyToken);
        }
    }
}
