using Pivran.Model.Word;

namespace Pivran.Model.Game.Play;

/// <summary>What every game is started with: its configuration, unparsed, and the words that this names, by id.</summary>
public sealed record GameModel(string? JsonConfig, Dictionary<int, GameWord> DictionaryGameWord)
{
    public Camera? SceneCamera { get; set; }
}

/// <summary>A word with its media loaded. Most games take the first picture and the first clip.</summary>
public sealed record GameWord(
    int WordID, int TextID, string Text, List<GameImage> ListImage, List<GameAudio> ListAudio, List<GameVideo> ListVideo,
    TypeWord Type);

public sealed record GameImage(int ID, Sprite? Sprite, int CategoryID);

public sealed record GameAudio(
    int ID, AudioClip? AudioClip, int Duration, List<SyncData>? SyncData, string? VoiceID, int VoiceTypeID, int Score);

public sealed record GameVideo(
    int ID, VideoClip? VideoClip, int Duration, string? Description, string? TagTitle, int VideoCategoriesID,
    List<VideoInteractive>? Interactive);
