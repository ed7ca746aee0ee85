namespace Pivran.Game.HatchingEggs;

/// <summary>The board with the word that is asked for.</summary>
public sealed class BarQuestionController : Component
{
    const float MoveSeconds = 0.5f;

    [Scene] SceneObject pointAbove;
    [Scene] Text question;

    Vector2 originPos;

    /// <summary>What is said before the word.</summary>
    public AudioClip? AudioGuiding { get; private set; }

    public AudioClip? AudioQuestion { get; private set; }

    public void SetQuestion(MiniTurn miniTurn)
    {
        question.Value = miniTurn.Question;
        AudioGuiding = miniTurn.AudioCTA;
        AudioQuestion = miniTurn.AudioQuestion;
    }

    public void MoveIn() => Owner.MoveTo(pointAbove.Position, MoveSeconds).Eased(Ease.Linear);

    public void MoveOut() => Owner.MoveTo(originPos, MoveSeconds).Eased(Ease.Linear);

    protected override void OnWake() => originPos = Owner.Position;
}
