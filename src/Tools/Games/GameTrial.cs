using Pivran.Course;
using Pivran.Event;
using Pivran.Model.Game.Play;
using PivranBase.Observer;

namespace Pivran.Tools;

/// <summary>Stands in for a lesson: puts the shell over a game, hands it its sample, and says when all is over.</summary>
sealed class GameTrial(GameManager game, string config, Action over) : Component, EventListener<EventChannel>
{
    CanvasGamePlayController shell;

    public void OnMMEvent(EventChannel eventType)
    {
        if (eventType.TypeEvent is not (TypeEvent.EndGame or TypeEvent.SkipGame or TypeEvent.CloseGame)) return;
        this.ObserverStopListening();
        GameCleanup.End(game.Owner);
        if (eventType.Data is LessonEndGameData { ShowAnimationEndGame: true }) shell.ShowAnimationEndGame(Leave);
        else Leave();
    }

    protected override void OnStart()
    {
        shell = Catalogue.LoadNow<SceneObject>(CanvasGamePlayController.Template)!.Copy().Require<CanvasGamePlayController>();
        this.ObserverStartListening();

        // The services are started once, and the scenes that are opened later need more of them than this game.
        if (game is IInteractiveVideoGame) BrowserServices.Start();
        GameSample.Start(game, GameSample.Model(config));
    }

    protected override void OnDestroy() => this.ObserverStopListening();

    /// <summary>Not inside the call, which may come while the game is still being opened.</summary>
    void Leave() => Tweens.After(0, over).For(this);
}
