namespace Pivran.Game.BERV08.CatchingFireflies;

/// <summary>One swaying jar. It lights up at each catch, and stays lit once it is full.</summary>
public sealed class BERV08Jars : DropTarget
{
    const float SwaySeconds = 2;
    const int Fireworks = 3;

    [Scene] SkeletonGraphic firework;
    [Scene] Image dataImage, lightImage;
    [Scene] SceneObject guidePosition, glass;

    /// <summary>The angle to which the glass sways from its own.</summary>
    [Scene] float shakeAmount = 10;

    string? word;

    /// <summary>The catches that it still expects.</summary>
    public int MaxDatasCollect { get; private set; }

    public bool Takes(BERV08Firefly firefly) => firefly.Word == word;

    public void SetUp(BERV08ItemData item, int catches)
    {
        word = item.Word;
        Owner.Name = $"Jar '{word}'";
        dataImage.Sprite = item.Image;
        dataImage.Owner.SetActive(item.Image is not null);
        MaxDatasCollect = catches;
    }

    public Vector2 GetGuidePosition() => guidePosition.Position;

    public void PutAway()
    {
        Owner.SetActive(false);
        firework.Owner.SetActive(false);
        ResetLight();
    }

    public void ResetLight() => lightImage.Owner.SetActive(false);

    public void OnCorrectAction()
    {
        MaxDatasCollect--;
        lightImage.Owner.SetActive(true);
        firework.Owner.SetActive(true);
        firework.Play($"Phao hoa {1 + Chance.Range(0, Fireworks)}")!.Completed += _ => firework.Owner.SetActive(false);
    }

    protected override void OnStart() => StartShakeEffect();

    void StartShakeEffect() =>
        glass.RotateTo(shakeAmount, SwaySeconds).Eased(Ease.InOutSine).Looped(Tween.Forever, LoopMode.ThereAndBack);
}
