using Pivran.Course;
using Pivran.Event;
using PivranBase.EndGame;
using PivranBase.Observer;

namespace Pivran.Tools;

/// <summary>Stands around a game as a lesson would: hands it its sample, celebrates its end, and says when all is over.</summary>
sealed class GameTrial(GameManager game, string config, Action over) : Component, EventListener<EventChannel>
{
    const int AboveEveryGame = 900;

    public void OnMMEvent(EventChannel eventType)
    {
        if (eventType.TypeEvent is not (TypeEvent.EndGame or TypeEvent.CloseGame)) return;
        this.ObserverStopListening();
        End(eventType.Data is LessonEndGameData { ShowAnimationEndGame: true }).Forget();
    }

    protected override void OnStart()
    {
        this.ObserverStartListening();
        game.SetData(GameSample.Model(config));
    }

    protected override void OnDestroy() => this.ObserverStopListening();

    async Task End(bool celebrate)
    {
        var celebrating = celebrate;
        if (celebrate)
        {
            Owner.Add(new Canvas { Order = AboveEveryGame });
            var celebration = (await Catalogue.Create("Celebration", Owner)).Require<EndGameController>();
            celebration.SetActive(true);
            celebration.PlayAnimation(null, () => celebrating = false);
        }

        await Wait.While(() => celebrating, DestroyToken);
        over();
    }
}
