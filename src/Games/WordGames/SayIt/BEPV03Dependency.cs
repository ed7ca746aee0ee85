using PivranBase.Record;

namespace Pivran.Game.BEPV03;

[Scene]
public sealed record BEPV03InitStateConfig(AudioClip NameGame, int Delay500Milisecond);

[Scene]
public sealed record BEPV03IntroStateConfig(AudioClip TopicAudio, int Delay500Milisecond);

/// <summary>The pauses before and after the robot's answer.</summary>
[Scene]
public sealed record BEPV03RecordBeginStateConfig(int Delay500Milisecond, int Delay1000Milisecond);

[Scene]
public sealed record BEPV03ReceiveResultStateConfig(
    List<AudioClip> CongratulationAudios, List<AudioClip> EncouragedAudios, AudioClip CorrectSfx, AudioClip WrongSfx);

[Scene]
public sealed record BEPV03ConfigAsset(
    BEPV03InitStateConfig InitStateConfig, BEPV03IntroStateConfig IntroStateConfig,
    BEPV03RecordBeginStateConfig RecordBeginStateConfig, BEPV03ReceiveResultStateConfig ReceiveResultStateConfig);

public sealed class BEPV03Dependency : Dependency
{
    [Scene] BEPV03ConfigAsset configAsset;
    [Scene] ItemBoard board;
    [Scene] int minRecordDurationSentence;
    [Scene] BEPV03RobotAnim anim;
    [Scene] AudioRecorderController audioRecorderController;
    [Scene] BEPV03IntroController introController;
    [Scene] BEPV03VideoController videoController;

    public override T GetStateData<T>() => Serve<T>(
        () => new BEPV03CheckPermissionStateDependency(audioRecorderController),
        () => new BEPV03InitStateDependency(videoController, introController, configAsset.InitStateConfig, board, anim),
        () => new BEPV03IntroStateDependency(configAsset.IntroStateConfig, anim),
        () => new BEPV03RecordBeginStateDependency(minRecordDurationSentence, anim, audioRecorderController),
        () => new BEPV03ReceiveResultStateDependency(configAsset, board, anim),
        () => new BEPV03EndTurnStateDependency(board),
        () => new BEPV03EndGameStateDependency(board));
}
