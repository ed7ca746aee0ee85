using Pivran.Game.SyncSystem.Interfaces;
using Pivran.Manager.Story.Shared;

namespace Pivran.Course;

/// <summary>Which of a story's three tasks a child has done: read, play and speak.</summary>
public readonly record struct StoryTasks(bool Listening, bool Practicing, bool Speaking)
{
    public bool AreAllDone => Listening && Practicing && Speaking;

    public static StoryTasks Read(IStoryLearningHelper recorder, string storyId) => new(
        recorder.IsListeningCompleted(storyId), recorder.IsPracticingCompleted(storyId), recorder.IsSpeakingCompleted(storyId));

    /// <summary>On the journey from reading to playing to speaking, a later task shows the earlier ones as done.</summary>
    public StoryTasks After(StoryEndData visit) => visit.StoryMode switch
    {
        StoryMode.Reading => this with { Listening = Listening || visit.IsCompleted },
        StoryMode.Playing => this with { Listening = true, Practicing = Practicing || visit.IsCompleted },
        StoryMode.Speaking or StoryMode.SpeakingWithNarration or StoryMode.SpeakingWithoutNarration =>
            new(Listening: true, Practicing: true, Speaking || visit.IsCompleted),
        _ => this,
    };
}
