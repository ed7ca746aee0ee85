using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>The bricks that are offered for the gap.</summary>
public sealed class BERS01AnswerList : Component
{
    /// <summary>How far a row that sticks out is pulled in from the screen's edge, in world units.</summary>
    const float EdgeMargin = 1.2f;

    [Scene] BERS01Answer brickAnswerLayerTemplate;
    [Scene] BERS01Guide guide;
    [Scene] float step;

    /// <summary>The sounds of a brick that pops up. The last one is never drawn, unless it is the only one.</summary>
    [Scene] AudioClip[] showButton;

    readonly List<BERS01Answer> answers = [];
    BERS01Answer? chosen;

    /// <summary>Makes the bricks, in a random order and still hidden.</summary>
    public void InitData(List<GapAnswer> offered, int turn)
    {
        Owner.Width = offered.Count * step;
        foreach (var (index, answer) in Chance.Shuffled(offered).Index())
        {
            var brick = brickAnswerLayerTemplate.Copy(Owner);
            brick.Owner.Name = $"BERS01Answer_{index}";
            brick.Owner.LocalPosition = CentredRow.Place(index, offered.Count, step);
            brick.InitData(answer, index, this, guide);
            brick.UpdateTurnColor(turn);
            answers.Add(brick);
        }
    }

    /// <summary>The largest font at which all the words fit.</summary>
    public float CalculateAutoSize() => answers.Min(brick => brick.ContentText.FittedSize);

    public void SetFontSize(float size)
    {
        foreach (var brick in answers)
        {
            brick.ContentText.AutoSize = false;
            brick.ContentText.FontSize = size;
        }
    }

    /// <summary>The bricks pop up one by one around that place.</summary>
    public async Task Appear(Vector2 position, DropTarget gap)
    {
        Owner.Position = position;
        AutoFitScreen();
        BERS01Event.Report(PlayEvent.DisableTouch);
        foreach (var brick in answers)
        {
            brick.PopUp(gap);
            await PlayAudioHelper.PlayAudio(showButton[Chance.Range(0, showButton.Length - 1)], DestroyToken);
        }

        BERS01Event.Report(PlayEvent.EnableTouch);
        BERS01Event.Report(PlayEvent.ItemDoneAppear);
    }

    public void EnableTouch() => answers.SetOpen(true);

    public void DisableTouch(BERS01Answer? except = null) => answers.Where(brick => brick != except).SetOpen(false);

    public void Correct(Vector2 target, int itemInstanceId)
    {
        chosen = answers[itemInstanceId];
        foreach (var other in answers.Where(other => other != chosen)) other.Hide();
        chosen.Correct(target).Forget();
    }

    public void Wrong(int itemInstanceId, int wrongCount) => answers[itemInstanceId].Wrong(wrongCount).Forget();

    public void Smash(Vector2 target) => chosen?.Smashed(target).Forget();

    public void ShakeRightAnswer() => answers.First(brick => brick.IsCorrect).SlightShake();

    public void Clear()
    {
        foreach (var brick in answers) brick.Owner.Destroy();
        answers.Clear();
        chosen = null;
    }

    void AutoFitScreen()
    {
        var row = Owner.WorldBounds;
        var overhang = Math.Abs(row.Center.X) + row.Width / 2 - Screen.WorldRect.Width / 2;
        if (overhang > 0) Owner.Position -= new Vector2(Math.Sign(row.Center.X) * (overhang + EdgeMargin), 0);
    }
}
