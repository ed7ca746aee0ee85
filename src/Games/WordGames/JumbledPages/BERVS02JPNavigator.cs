using Pivran.XQ5;

namespace Pivran.PivranGo.BERVS02JumbledPages;

/// <summary>Counts right and wrong drops on the way back to the play state, and ends the game.</summary>
public sealed class BERVS02JPNavigator : WordGameNavigator<BERVS02JPState>
{
    const int WrongDropsUntilHint = 3;

    int dragCorrect, dragWrong;
    bool isGuidingWrong;

    static float AspectRatio => Screen.Size.X / Screen.Size.Y;

    protected override (BERVS02JPState State, object? Data) Route(Adapter adapter, BERVS02JPState requested, object? data)
    {
        DebugPivran.Log(() => $"currentState: {requested}");
        switch (requested)
        {
            case BERVS02JPState.InitUI:
                return (requested, adapter.GetData<BERVS02JPUiSpawnStateData>(turn) with { AspectRatio = AspectRatio });
            case BERVS02JPState.InitDataGamePlay:
                var init = adapter.GetData<BERVS02JPInitStateData>(turn);
                DebugPivran.Log(() => $"countdata{init.ListData.Count}");
                return (requested, init);
            case BERVS02JPState.IntroGame:
                DebugPivran.Log(() => "intro");
                return (requested, adapter.GetData<BERVS02JPIntroStateData>(turn) with { AspectRatio = AspectRatio });
            case BERVS02JPState.DragCorrect:
                dragCorrect++;
                dragWrong = 0;
                isGuidingWrong = false;
                return Play(adapter);
            case BERVS02JPState.DragWrong:
                isGuidingWrong = ++dragWrong == WrongDropsUntilHint;
                return Play(adapter);
            case BERVS02JPState.PlayGame:
                return Play(adapter);
            case BERVS02JPState.ClickObject:
                isGuidingWrong = false;
                return (requested, new BERVS02JPClickStateData((BERVS02JPClickStateEventData)data!));
            case BERVS02JPState.DraggingObject:
                isGuidingWrong = false;
                return (requested, data);
            case BERVS02JPState.FinishGame:
                EndGame(showAnimationEndGame: false);
                return (requested, null);
            default:
                return (requested, data);
        }
    }

    (BERVS02JPState State, object? Data) Play(Adapter adapter)
    {
        DebugPivran.Log(() => "gameplay");
        return (BERVS02JPState.PlayGame, adapter.GetData<BERVS02JPGamePlayStateData>(turn) with
        {
            CurrentDragCorrcet = dragCorrect,
            CurrentDragWrong = dragWrong,
            IsGuidingWrong = isGuidingWrong,
        });
    }
}
