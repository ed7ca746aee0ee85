using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>A brick that is chosen by a tap, or by a drag to the gap.</summary>
public sealed class BERS01Answer : DragPiece
{
    const float WobbleSeconds = 0.25f, WobbleDecay = 0.1f;
    const int WrongAnswersWithoutHelp = 4;

    static readonly DropRule Rule = DropRule.AtLeast(10, ShareOf.Piece);

    [Scene] AudioClip wrongAudio, wrongAudio_2;
    [Scene] Image mainImage;

    /// <summary>Those of the two layers.</summary>
    [Scene] Color[] colors;

    int indexObject;
    BERS01AnswerList listAnswer;
    BERS01Guide guide;
    DropTarget shadowBrick;

    [Scene] public Text ContentText { get; set; }

    public GapAnswer Data { get; private set; }

    public void InitData(GapAnswer answer, int index, BERS01AnswerList row, BERS01Guide hints)
    {
        Data = answer;
        IsCorrect = answer.IsCorrect;
        indexObject = index;
        listAnswer = row;
        guide = hints;
        ContentText.Value = answer.Text;
        Owner.Scale = Vector2.Zero;
        SettleHere();
    }

    public void UpdateTurnColor(int turn) => mainImage.Color = colors[turn % 2];

    public void PopUp(DropTarget gap)
    {
        shadowBrick = gap;
        Owner.ScaleTo(1, 0.2f).Eased(Ease.InOutBack);
    }

    public void Hide() => Owner.ScaleTo(0, 0.5f);

    /// <summary>Only its picture wobbles, so that the child can take it meanwhile.</summary>
    public void SlightShake() => mainImage.Owner.Jolt(WobbleSeconds, 0.1f * Owner.Width, WobbleDecay);

    public async Task Correct(Vector2 target)
    {
        IsChosen = true;
        await SayWord();
        await Wait.Seconds(0.25f, DestroyToken);
        await Owner.MoveTo(target, 0.5f).Eased(Ease.InOutSine).Await(DestroyToken);
        BERS01Event.Report(PlayEvent.DoneMoving);
    }

    /// <summary>It tries the gap, does not fit, flies home and says its word.</summary>
    public async Task Wrong(int countWrongClick)
    {
        IsChosen = true;
        await Owner.MoveTo(shadowBrick.Owner.Position, 0.5f).Eased(Ease.InOutSine).Await(DestroyToken);
        await Owner.Jolt(WobbleSeconds, 0.18f * Owner.Width, WobbleDecay).Await(DestroyToken);
        PlayAudioHelper.PlayAudio(wrongAudio);
        await Wait.Seconds(wrongAudio.Length / 2, DestroyToken);
        PlayAudioHelper.PlayAudio(wrongAudio_2);
        await Wait.Seconds(0.5f, DestroyToken);
        await ReturnHome(1, DestroyToken, Ease.InOutSine);
        await SayWord();

        if (countWrongClick >= WrongAnswersWithoutHelp) BERS01Event.Report(PlayEvent.GuideCatch);
        BERS01Event.Report(PlayEvent.GuideReset);
        BERS01Event.Report(PlayEvent.EnableTouch);
    }

    public async Task Smashed(Vector2 target)
    {
        Owner.MoveTo(target, 0.1f).Eased(Ease.InFlash).OnComplete(Hide);
        await Wait.Seconds(0.05f, DestroyToken);
        BERS01Event.Report(PlayEvent.SmashDone, target);
    }

    /// <summary>A press alone decides nothing: it may become a tap or a drag.</summary>
    protected override void OnPickUp() => listAnswer.DisableTouch(except: this);

    protected override void OnCarry() => BERS01Event.Report(PlayEvent.SyncStop);

    protected override void OnDrop()
    {
        IsOpen = false;
        if (!WasCarried)
        {
            BERS01Event.Report(PlayEvent.SyncStop);
            Choose(BERS01UserInputChanel.Click);
        }
        else if (Rule.Accepts(this, shadowBrick))
        {
            Choose(BERS01UserInputChanel.Drag);
        }
        else
        {
            ResetPosition().Forget();
        }
    }

    void Choose(string eventName) =>
        ObserverManager.TriggerEvent(new BERS01UserInputChanel(eventName, Data.Text, indexObject, Data));

    async Task ResetPosition()
    {
        await ReturnHome(1, DestroyToken, Ease.InOutSine);

        // This leaves the sounds alone: the child may have asked for the sentence meanwhile.
        guide.GoOn();
        BERS01Event.Report(PlayEvent.EnableTouch);
    }

    Task SayWord() => SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND_NEW_OBJECT, Data.Audio, DestroyToken);
}
