namespace Pivran.Manager.Story.Shared;

/// <summary>What a child does with a story.</summary>
public enum StoryMode
{
    Reading = 0,
    Speaking = 1,
    Playing = 2,

    /// <summary>The child reads along with the narrator, and is filmed.</summary>
    SpeakingWithNarration = 3,

    /// <summary>The child reads alone, and is filmed.</summary>
    SpeakingWithoutNarration = 4,
}

/// <summary>How the child came to a story.</summary>
public enum TYPE_PLAY_STORY
{
    STORY_MAIN = 1,
    STORY_IN_LESSON = 2,
    STORY_READING_CHALLENGE = 3,
}
