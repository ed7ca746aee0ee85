using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>A way across the building site.</summary>
[Scene]
public sealed record BERS01AnimationPath(List<SceneObject> Path);

/// <summary>Fin and Ellise, who come running to cheer the finished wall.</summary>
public sealed class BERS01Animation : Component
{
    const float FinnSeconds = 2, EllieSeconds = 3;

    [Scene] SkeletonGraphic finn, ellie;
    [Scene] AudioClip finnWalk, ellieWalk;

    /// <summary>Chance picks one index for both lists, so that the two paths fit together.</summary>
    [Scene] List<BERS01AnimationPath> finPaths, elliePaths;

    public void PlayAnim()
    {
        Owner.SetActive(true);
        var path = Chance.Range(0, finPaths.Count);
        Run(finn, finPaths[path], FinnSeconds, finnWalk);
        Run(ellie, elliePaths[path], EllieSeconds, ellieWalk);
    }

    static void Run(SkeletonGraphic runner, BERS01AnimationPath way, float seconds, AudioClip steps)
    {
        runner.Play("run", loop: true)!.Completed += _ => PlayAudioHelper.PlayAudio(steps);
        runner.Owner.MoveAlong(way.Path.ConvertAll(point => point.Position), seconds).Eased(Ease.Linear)
            .OnComplete(() => runner.Play("celebrate", loop: true));
    }
}
