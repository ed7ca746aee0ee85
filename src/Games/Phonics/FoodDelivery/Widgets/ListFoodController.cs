namespace Pivran.Game.FoodDelivery;

public sealed class ListFoodController : Component
{
    [Scene] List<FoodController> listFood;

    public FoodController Foodcurrent { get; private set; }

    public void SetUpFood(int index, DataAnswer answer)
    {
        listFood.ForEach(food => food.Owner.SetActive(false));
        Foodcurrent = listFood[index];
        Foodcurrent.InitFood(answer.TextPhonic, answer.AudioPhonic);
    }
}
