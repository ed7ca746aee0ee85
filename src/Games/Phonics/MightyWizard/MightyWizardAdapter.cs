using Pivran.Model.Game.Play;

namespace Pivran.Game.MightyWizard;

public sealed record Turn(BlendedWord Word, Sprite? Icon, AudioClip? AudioText);

public sealed record MightyWizardGamePlayData(Turn Lesson);

/// <summary>Makes one turn of each word.</summary>
public sealed class MightyWizardAdapter : LessonAdapter<Turn>
{
    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        BlendedWord.AllOf(model).Select(blended => new Turn(blended, blended.Word.FirstPicture(), blended.Word.FirstClip()));

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new MightyWizardGamePlayData(turn));
}
