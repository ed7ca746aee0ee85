using Pivran.Model.Game.Play;

namespace Pivran.Game.MightyWizard;

public sealed record Turn(BlendedWord Word, Sprite? Icon, AudioClip? AudioText)
{
    /// <summary>The phonics, in the order in which they are due.</summary>
    public List<Phonic> Words => Word.Phonics;
}

public sealed record MightyWizardInitData(Camera? Camera);

public sealed record MightyWizardGamePlayData(Turn Lesson);

/// <summary>Makes one turn of each word.</summary>
public sealed class MightyWizardAdapter : LessonAdapter<Turn>
{
    Camera? camera;

    protected override IEnumerable<Turn> MakeTurns(GameModel model)
    {
        camera = model.SceneCamera;
        return BlendedWord.AllOf(model).SelectPlayable(blended =>
            new Turn(blended, blended.Word.ListImage.FirstOrDefault()?.Sprite, blended.Word.FirstClip()));
    }

    protected override T DataOf<T>(Turn turn) =>
        Serve<T>(() => new MightyWizardInitData(camera), () => new MightyWizardGamePlayData(turn));
}
