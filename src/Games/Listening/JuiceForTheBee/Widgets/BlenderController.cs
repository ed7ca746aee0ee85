using Pivran.Game.Helper;

namespace Pivran.Game.RidozAzo;

/// <summary>How many fruits lie in the blender.</summary>
public enum FruitState { One = 1, Two, Three, None }

/// <param name="BaseAnim">The fruit falls in.</param>
/// <param name="NormalAnim">The blender holds that many.</param>
[Scene] public sealed record FruitAnimationPair(FruitState State, AnimationReference BaseAnim, AnimationReference NormalAnim);

/// <summary>The blender's movements, which serve every kind of fruit: each kind is a skin of its name.</summary>
[Scene]
public sealed record FruitAnimations(
    List<FruitAnimationPair> AnimationPairs, AnimationReference AnimEnd, AnimationReference AnimEndNormal,
    AnimationReference AnimEndStraw);

/// <summary>Collects and blends the fruit. It also says which kind a turn has: all come round, in an order drawn once.</summary>
public sealed class BlenderController : Component
{
    [Scene] SkeletonGraphic blender;
    [Scene] FruitAnimations fruitAnimations;

    List<FruitType> listFruitType;
    int currentFruitIndex;

    public FruitType CurrentFruitType { get; private set; }

    /// <summary>Moves on to the next kind.</summary>
    public void SetCurrentFruitType()
    {
        CurrentFruitType = listFruitType[currentFruitIndex++ % listFruitType.Count];
        blender.SetSkin(CurrentFruitType.ToString());
    }

    public void HandlePlayAnimBlenderCorrect(int fruits)
    {
        var pair = GetAnimationPair(fruits);
        blender.Play(pair.BaseAnim);
        blender.Queue(pair.NormalAnim, loop: true);
    }

    public async Task PlayAnimEndBlender(CancellationToken cancel)
    {
        await SpineAnimationHelper.PlayAnimationAsync(blender, fruitAnimations.AnimEnd, cancellationToken: cancel);
        blender.Play(fruitAnimations.AnimEndNormal, loop: true);
    }

    public void PlayAnimBlenderEndStraw() => blender.Act(fruitAnimations.AnimEndStraw.Name);

    protected override void OnWake()
    {
        listFruitType = Chance.Shuffled(Enum.GetValues<FruitType>());
        SetCurrentFruitType();
    }

    FruitAnimationPair GetAnimationPair(int fruits) =>
        fruitAnimations.AnimationPairs.First(pair => pair.State == (FruitState)fruits);
}
