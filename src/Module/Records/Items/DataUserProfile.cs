namespace Pivran.Manager.Home;

[Scene]
public sealed class DataUserProfile
{
    public string Id { get; set; } = "";
    public string Name { get; set; } = "";
    public Sprite? Image { get; set; }
    public StoryLevel SelectedStoryLevel { get; set; }
    public AudioBookLevel SelectedAudiobookLevel { get; set; }
    public int? SelectedPhonicsLevelId { get; set; }
    public int? SelectedReadingLevelId { get; set; }
    public LearningModuleType LastUsedModule { get; set; }
}

[Scene]
public sealed class DataUserAccount
{
    public string Id { get; set; } = "";
    public string CurrentProfileId { get; set; } = "";
    public List<DataUserProfile> Profiles { get; set; } = [];
}

public enum LearningModuleType { Story, Video, AudioBook, Lesson }
