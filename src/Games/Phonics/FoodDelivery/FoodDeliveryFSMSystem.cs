/*
 * Registers one state object under each name that FoodDeliveryManager goes to; a new state needs
 * its entry here as well as its name.
 */
namespace Pivran.Game.FoodDelivery;

public sealed class FoodDeliveryFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new FoodDeliveryInitState());
        Add(StateName.Name.Intro, new FoodDeliveryIntroState());
        Add(StateName.Name.GamePlay, new FoodDeliveryGamePlayState());
        Add(StateName.Name.NextTurn, new FoodDeliveryNextMiniTurnState());
        Add(StateName.Name.Finish, new FoodDeliveryFinishState());
    }
}
