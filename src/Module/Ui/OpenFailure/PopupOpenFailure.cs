using Pivran.Support;

namespace Pivran.Course;

/// <summary>Why a story, a lesson, a game, a film or a screen did not open.</summary>
public enum OpenFailure
{
    /// <summary>What was downloaded is missing or damaged, so downloading it again may help.</summary>
    DamagedDownload,

    /// <summary>The game itself is not on the device and could not be fetched.</summary>
    GameNotAvailable,

    /// <summary>The screen that plays films is not on the device and could not be fetched.</summary>
    FilmNotAvailable,

    /// <summary>It is a film, and the program that decodes films is not installed.</summary>
    NoDecoder,

    /// <summary>Nothing is known that would help, but there are other stories.</summary>
    OtherInStory,

    /// <summary>The download of a lesson has failed.</summary>
    LessonNotAvailable,
    DamagedLesson,

    /// <summary>Nothing is known that would help. Its text names no kind of content, so it fits every screen.</summary>
    Other,
}

/// <summary>Tells the child that something did not open, and what may help. It travels with the program.</summary>
public sealed class PopupOpenFailure : PopupBase
{
    const string ReasonKey = "reason";

    /// <summary>Each is named after its reason.</summary>
    [Scene] SceneObject[] reasons;

    public static void Show(OpenFailure reason) =>
        PopupHelper.Instance.ShowPopup<PopupOpenFailure>(new() { [ReasonKey] = reason });

    protected override void OnStart()
    {
        foreach (var reason in reasons)
            reason.SetActive(reason.Name == $"{GetData<OpenFailure>(ReasonKey)}");
    }
}
