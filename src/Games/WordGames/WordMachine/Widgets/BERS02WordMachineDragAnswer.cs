using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.PivranGo.BERS02WordMachine;

/// <summary>An answer, which is tapped to hear it and dragged into the machine.</summary>
public sealed class BERS02WordMachineDragAnswer : DragPiece
{
    static readonly DropRule Rule = DropRule.AtLeast(25, ShareOf.Piece);

    /// <summary>The machine, its funnel, and the gap in the sentence, where the word belongs in the end.</summary>
    [Scene] List<DropTarget> mouths;

    [Scene] AudioClip audioAnswerReturn;
    [Scene] PVBoxAnswerBERS02 box;

    Vector2 restingScale;

    public GapAnswer? Answer { get; private set; }

    /// <summary>Off while its word is spoken. It can be dragged all the same.</summary>
    public bool TakesTaps { get; set; } = true;

    /// <summary>It waits at the scale 0. Without an answer it is left out.</summary>
    public void SetData(GapAnswer? answer)
    {
        Answer = answer;
        IsCorrect = answer is { IsCorrect: true };
        IsChosen = false;
        Owner.Scale = Vector2.Zero;
        Owner.SetActive(answer is not null);
        box.SetData(answer?.Text ?? "");
    }

    public void ShowWordAlone(Vector2 position, float scale)
    {
        box.HideCard();
        Owner.Position = position;
        Owner.Scale = new(scale);
    }

    public Task FlyHome(CancellationToken cancel)
    {
        Owner.Scale = restingScale;
        return ReturnHome(0.5f, cancel, Ease.OutSine);
    }

    protected override void OnPickUp() => restingScale = Owner.Scale;

    protected override void OnCarry()
    {
        Owner.Scale = Vector2.One;
        TriggerStateDrag(BERS02UserInputChanel.Drag);
    }

    protected override void OnDrop()
    {
        if (!WasCarried)
        {
            if (TakesTaps) TriggerStateDrag(BERS02UserInputChanel.Click);
        }
        else if (Rule.Best(this, mouths) is not null)
        {
            TriggerStateDrag(BERS02UserInputChanel.DragDone);
        }
        else
        {
            Miss().Forget();
        }
    }

    async Task Miss()
    {
        PlayAudioHelper.PlayAudio(audioAnswerReturn);
        await FlyHome(DestroyToken);

        // It is closed if the child has taken another answer meanwhile.
        if (IsOpen) TriggerStateDrag(BERS02UserInputChanel.UnDrag);
    }

    void TriggerStateDrag(string eventName) => ObserverManager.TriggerEvent(new BERS02UserInputChanel(eventName, Owner.Name));
}
