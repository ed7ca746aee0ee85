namespace Pivran.Game.FoodDelivery;

/// <summary>A customer, who is hidden until the curtain opens.</summary>
public sealed class AnimCharacterController : Component
{
    /// <summary>By the id of the food.</summary>
    static readonly string[] Meals = ["right1", "right2", "right3"];

    [Scene] SkeletonGraphic animCharacter;

    public void AnimWrong()
    {
        Owner.SetActive(true);
        animCharacter.Play("wrong");
    }

    public void Duck() => animCharacter.Play("duck");

    public Task StartAnimCorrect(int idFood, CancellationToken cancel)
    {
        Owner.SetActive(true);
        return animCharacter.Perform(Meals[idFood], cancel);
    }
}
