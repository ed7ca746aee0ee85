/*
 * Prepares the scene once, before the first round: gives both canvases the turn's camera, starts
 * the music and the fish, builds the rounds from the words and readies the first. InitFinish
 * follows after a short pause.
 */
namespace Pivran.Game.FoodDelivery;

public sealed record InitDependency(
    CoinController CoinController, InitDataController InitDataContoller, AudioClip BackGround,
    Canvas CanvasBackground, Canvas CanvasMainGame, List<AnimFishController> ListAnimFish);

public sealed class FoodDeliveryInitState : GameState<InitDependency, InitData>
{
    protected override async Task Visit(InitData data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        var (camera, answers) = data;
        Scene.CanvasBackground.Camera = Scene.CanvasMainGame.Camera = camera;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.BackGround, loop: true);
        Scene.ListAnimFish.ForEach(fish => fish.AnimFish());
        DebugPivran.Log(() => "KHOI TAO LIST DATA");
        // The rounds must be generated before Prepare can ready number 0; the next-turn state
        // prepares the later ones.
        Scene.InitDataContoller.GenerateRounds(answers);
        Scene.InitDataContoller.DebugList();
        Scene.InitDataContoller.Prepare(0);
        // The coin display is given the number of words, which is also the number of deliveries.
        Scene.CoinController.InitTextCoin(answers.Count);
        await Wait.Milliseconds(100, visit);
        Raise(new StateChannel(StateName.Status.InitFinish));
    }
}
