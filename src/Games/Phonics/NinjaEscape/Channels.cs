namespace Pivran.Game.NinjaEscape;

public enum StateName { None, Init, Intro, GamePlay, FinishTurn, EndGame }

public enum StateStatus
{
    InitStart, InitFinish, IntroStart, IntroFinish, GamePlayStart, GamePlayFinish,
    FinishTurnStart, FinishTurnFinish, EndGameStart, EndGameFinish,
}

/// <summary>The moments of the ninja's movements that have a sound, and a tap on the speaker.</summary>
public enum EventAudio { None, Drum, Front_flip, Sword_swing, Throw_bomb, Tap_on }

public enum StatusAnswer { None, Correct, Wrong }

public enum EventSpeedMove { None, moveInSide, moveNormal }

public enum EventDecorRoad { None, TurnOn, TurnOff }

public readonly record struct EventDecorRoadChannel(EventDecorRoad Event);

public readonly record struct StateChannel(StateStatus Status);

public readonly record struct EventAudioChannel(EventAudio EventAudio);

public readonly record struct EventAnswerChannel(StatusAnswer Event, SurikenCtrl Data);

/// <param name="Data">The speed, for moveInSide.</param>
public readonly record struct EventSpeedMoveChannel(EventSpeedMove Event, float Data = 0);
