using Pivran.Model.Game.Play;

/// <summary>All turns of a game, in the order of play.</summary>
public sealed record DataLesson<TTurn>(List<TTurn> ListTurns);

/// <summary>An adapter that makes all turns at once, and refuses content that gives none.</summary>
public abstract class LessonAdapter<TTurn> : Adapter
{
    DataLesson<TTurn> dataLesson = new([]);

    public sealed override void SetData<T>(T data)
    {
        dataLesson = new([.. MakeTurns(ConvertToType<GameModel>(data))]);
        if (GetMaxTurn() == 0) throw new InvalidDataException("There is no turn to play.");
    }

    public sealed override T GetData<T>(int turn) => DataOf<T>(dataLesson.ListTurns[turn]);

    public sealed override int GetMaxTurn() => dataLesson.ListTurns.Count;

    /// <summary>Throwing here closes the game.</summary>
    protected abstract IEnumerable<TTurn> MakeTurns(GameModel model);

    /// <summary>A state's record for that turn: call <c>Serve</c> with a maker for each type.</summary>
    protected abstract T DataOf<T>(TTurn turn);

    /// <summary>The turn's place in the order of play, counted from 0.</summary>
    protected int IndexOf(TTurn turn) => dataLesson.ListTurns.FindIndex(other => ReferenceEquals(other, turn));
}
