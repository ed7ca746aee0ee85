using Pivran.Game.Helper;

namespace Pivran.Game.BEPV03;

public sealed record BEPV03IntroStateData(BEPV03ItemData ItemData);

public sealed record BEPV03IntroStateDependency(BEPV03IntroStateConfig Config, BEPV03RobotAnim RobotAnim);

/// <summary>The robot points at the item, and it is read aloud.</summary>
public sealed class BEPV03IntroState : GameState<BEPV03IntroStateDependency, BEPV03IntroStateData>
{
    protected override async Task Visit(BEPV03IntroStateData data, CancellationToken visit)
    {
        Scene.RobotAnim.SetState(BEPV03RobotState.GUIDE);
        await PlayAudioHelper.PlayAudio(Scene.Config.TopicAudio, visit, isShareAudioSource: true);
        await PlayAudioHelper.PlayAudio(data.ItemData.Audio, visit, isShareAudioSource: true);
        await Wait.Milliseconds(Scene.Config.Delay500Milisecond, visit);
        Raise(new BEPV03Event(GameEvent.RecordBegin));
    }
}
