namespace Pivran.Game.MightyWizard;

/// <summary>Mighty wizard: the child pours a word's sounds into Zur's pot, one bottle after the other.</summary>
public sealed class MightyWizardManager : LessonGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.Status)
        {
            case StateStatus.IntroStart: Goto(StateName.Intro); break;
            case StateStatus.GamePlayStart:
            case StateStatus.GamePlayFinish when AdvanceTurn():
                Goto(StateName.GamePlay, TurnData<MightyWizardGamePlayData>());
                break;
            case StateStatus.GamePlayFinish: Goto(StateName.EndGame); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Init, TurnData<MightyWizardInitData>());
}
