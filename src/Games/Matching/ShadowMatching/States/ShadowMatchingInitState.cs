/*
 * Sets up the pictures, shadows and question of a turn. Both rows are first told how many entries
 * they need and then filled, and the question gets its text and clip, which play later reads from
 * QuestionController. InitFinish follows after a short pause.
 */
namespace Pivran.Game.ShadowMatching;

public sealed record InitDependency(
    string TextCTA, AudioClip AudioCTA, ItemSystemController ItemSystemController, ShadowSystemController ShadowSystemController,
    QuestionController QuestionController);

/// <summary>Fills both rows, each in an order of its own.</summary>
public sealed class ShadowMatchingInitState : GameState<InitDependency, InitData>
{
    const int DELAY_INTRO = 200;

    protected override string LeftEarlyWarning => new StepName("IntroState", "OnEnter").Canceled;

    protected override async Task Visit(InitData turn, CancellationToken visit)
    {
        DebugPivran.Log(() => "Init");
        Scene.ItemSystemController.Init(turn.ListItems.Count);
        Scene.ShadowSystemController.Init(turn.ListShadows.Count);
        Scene.ItemSystemController.SetData(turn.ListItems);
        Scene.ShadowSystemController.SetData(turn.ListShadows);
        Scene.QuestionController.SetData(Scene.TextCTA, Scene.AudioCTA);
        // The intro calls SetOriginPos after this pause, when the rows have been filled.
        await Wait.Milliseconds(DELAY_INTRO, visit);
        Raise(new StateChannel(StateStatus.InitFinish));
    }
}
