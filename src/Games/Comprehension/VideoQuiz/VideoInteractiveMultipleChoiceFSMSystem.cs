/*
 * Registers the seven states of the video quiz under the names that the manager passes to Goto,
 * and logs each one on entry; a new state must be added here before the manager goes to it.
 */
using static Pivran.Game.VideoInteractiveMultipleChoice.StateName;

namespace Pivran.Game.VideoInteractiveMultipleChoice;

public sealed class VideoInteractiveMultipleChoiceFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(Name.Init, new InitState());
        Add(Name.Intro, new IntroState());
        Add(Name.Question, new QuestionState());
        Add(Name.Correct, new CorrectState());
        Add(Name.Wrong, new WrongState());
        Add(Name.Finish, new FinishState());
        Add(Name.InlineQuestion, new InlineQuestionState());
        Entering += state => VideoQuiz.Log.Info($"Goto {state}");
    }
}
