namespace Pivran.Game.WhatHappenNext;

public sealed class WhatHappenNextFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Name.Init, new InitState());
        Add(StateName.Name.Intro, new IntroState());
        Add(StateName.Name.GamePlay, new GamePlayState());
        Add(StateName.Name.NextTurn, new NextTurnState());
        Add(StateName.Name.Guiding, new GuidingState());
        Add(StateName.Name.EndGame, new EndGameState());
    }
}
