using PivranBase.Observer;

namespace Pivran.Game.ZezaDeVovo;

/// <summary>A nest with a word.</summary>
public sealed class ButtonAnswerController : AnswerButton
{
    const string IDLE = "to chim nomal", WRONG = "chim ha canh";
    const int LongWord = 7, LongPhrase = 10;

    [Scene] SkeletonGraphic NestBird;
    [Scene] Text textAnswer;
    [Scene] CanvasGroup sign;

    /// <summary>It was tapped wrongly, and stays shut until its bough is loaded again.</summary>
    public bool ChooseDone { get; set; }

    public string GetText() => textAnswer.Value;

    public void SetText(string text)
    {
        textAnswer.Color = textAnswer.Color.WithAlpha(1);
        textAnswer.FontSize = text.Contains(' ') || text.Length >= LongWord ? 60 : 80;
        textAnswer.Value = text.Length >= LongPhrase ? text.Replace(' ', '\n') : text;
    }

    public void HideSign() => sign.Alpha = 0;

    public void ShowSign(float seconds) => sign.FadeTo(1, seconds);

    public void FadeOutText() => textAnswer.FadeTo(0, 1);

    public void StartAnimIdle() => NestBird.Play(IDLE);

    /// <summary>Rocks the nest.</summary>
    public Task StartAnimNest(CancellationToken cancel) => NestBird.Perform(WRONG, cancel);

    protected override void OnClick()
    {
        DebugPivran.Log(() => "OnClick Button Nest");
        ObserverManager.TriggerEvent(new ButtonAnswerChannel(this));
    }
}
