/*
 * Turns the words of a lesson into turns and cuts each turn into the data its states need.
 * MakeTurns sends the blended words through MakeTurn, and DataOf builds the record for the type
 * that is asked for.
 */
using Pivran.Model.Game.Play;

namespace Pivran.Game.BuildTheBridge;

/// <summary>Makes one turn of each word.</summary>
public sealed class BuildTheBridgeAdapter : LessonAdapter<Turn>
{
    [Scene] BubbleSystem bubbleSystem;

    protected override IEnumerable<Turn> MakeTurns(GameModel model) => BlendedWord.AllOf(model).SelectPlayable(MakeTurn);

    protected override T DataOf<T>(Turn turn) => Serve<T>(
        () => new InitData(turn.ListBalls, turn.Image, turn.Word),
        () => new IntroData(turn.AudioClipNormal),
        () => new GamePlayData(turn.ListBalls.Count),
        () => new EndTurnData(turn.ListBalls, turn.AudioClipSlow, turn.AudioClipNormal));

    /// <summary>
    /// The number of phonics must have a bubble layout. A word without one is refused here, before
    /// any state tries to place its bubbles.
    /// </summary>
    Turn MakeTurn(BlendedWord blended) => bubbleSystem.GetListPosition(blended.Phonics.Count) is null
        ? throw new InvalidDataException($"Out of range list: \"{blended.Text}\" has {blended.Phonics.Count} phonics.")
        : new(blended.Text, blended.Word.FirstPicture(), blended.Word.NormalClip(), blended.Word.SlowClip(), blended.Phonics);
}
