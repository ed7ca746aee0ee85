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

    /// <summary>A home, where trying again is all that the child can do.</summary>
    Home,

    /// <summary>Nothing is known that would help. Its text names no kind of content, so it fits every screen.</summary>
    Other,
}

/// <summary>Tells the child that something did not open, and what may help. It travels with the program.</summary>
public sealed class PopupOpenFailure : PopupBase
{
    const string ReasonKey = "reason", AgainKey = "again", BackKey = "back";

    /// <summary>Each is named after its reason.</summary>
    [Scene] SceneObject[] reasons;
    [Scene] SceneObject okButton, againButton, backButton;

    public static void Show(OpenFailure reason) =>
        PopupHelper.Instance.ShowPopup<PopupOpenFailure>(new() { [ReasonKey] = reason });

    /// <summary>For a home, which the child has not left.</summary>
    /// <param name="back">Null when there is nowhere to go back to.</param>
    public static void ShowWithRetry(Action again, Action? back) => PopupHelper.Instance.ShowPopup<PopupOpenFailure>(
        new() { [ReasonKey] = OpenFailure.Home, [AgainKey] = again, [BackKey] = back });

    public void TryAgain() => CloseAnd(AgainKey);

    public void GoBack() => CloseAnd(BackKey);

    protected override void OnStart()
    {
        foreach (var reason in reasons)
            reason.SetActive(reason.Name == $"{GetData<OpenFailure>(ReasonKey)}");

        var offersRetry = GetChoice(AgainKey) is not null;
        okButton.SetActive(!offersRetry);
        againButton.SetActive(offersRetry);
        backButton.SetActive(GetChoice(BackKey) is not null);
    }

    Action? GetChoice(string key) => popupData?.data?.GetValueOrDefault(key) as Action;

    void CloseAnd(string choice)
    {
        Close();
        GetChoice(choice)!();
    }
}
