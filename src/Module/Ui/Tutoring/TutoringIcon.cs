using Pivran.Context;
using Pivran.Course;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Support.Tutoring;

/// <summary>The button on the homes that leads to the tutoring page. It shows only where the host offers tutoring.</summary>
public sealed class TutoringIcon : Component, EventListener<TutoringIconVisibilityChannel>
{
    /// <summary>The name of its object, by which the story home looks for it.</summary>
    public const string ObjectName = "TutoringButton";

    static readonly TaggedLog log = new("[TutoringIcon]");

    [Scene] Button tutoringButton;
    [Scene] SceneObject defaultButton, configButton;
    [Scene] Image configIcon;
    [Scene] CanvasGroup canvasGroupButtonFeedback;

    /// <summary>The address from which the present look was made; empty for the built-in one.</summary>
    string? lookUrl;

    /// <summary>What the last event asked for.</summary>
    bool isIconVisible;

    public event Action? OnTutoringButtonClickedEvent;

    public void OnMMEvent(TutoringIconVisibilityChannel icon) => SetVisible(icon.Visible).Forget();

    /// <summary>The next home chooses the look anew.</summary>
    public void ForgetLook() => lookUrl = null;

    // It listens while inactive too: the country changes with the language.
    protected override void OnWake()
    {
        this.ObserverStartListening<TutoringIconVisibilityChannel>();
        tutoringButton.Clicked += OnTutoringButtonClicked;
        Show(false);
    }

    protected override void OnDestroy() => this.ObserverStopListening<TutoringIconVisibilityChannel>();

    async Task SetVisible(bool visible)
    {
        isIconVisible = visible;
        if (!visible)
        {
            Show(false);
            return;
        }

        var url = TutoringHelper.EntryOf(UserData.ConfigContent.ButtonTutoring.Button);
        Owner.SetActive(TutoringHelper.IsOfferedInCountry && url is not null);
        if (!TutoringHelper.IsOfferedInCountry)
            DebugPivran.Log(() => $"CountryCode: {PivranStoryContext.CountryCode}, not show in countries");
        if (!Owner.ActiveSelf)
            return;

        log.Info($"SetVisible can reset: {url != lookUrl}");
        if (url != lookUrl)
            await FetchAndApplyTutoringIconAsync(url!);

        // The child may have left the home during the download.
        Show(isIconVisible);
        log.Info($"SetVisible: {isIconVisible}, CountryCode: {PivranStoryContext.CountryCode}");
    }

    /// <summary>The built-in look stands in for a picture that does not arrive, and the next home tries again.</summary>
    async Task FetchAndApplyTutoringIconAsync(string url)
    {
        var picture = await TutoringHelper.DownloadSpriteAsync(url);
        DestroyToken.ThrowIfCancellationRequested();
        configIcon.Sprite = picture;
        configButton.SetActive(picture is not null);
        defaultButton.SetActive(picture is null);
        lookUrl = url == "" || picture is not null ? url : null;
    }

    void Show(bool visible)
    {
        canvasGroupButtonFeedback.Alpha = visible ? 1 : 0;
        canvasGroupButtonFeedback.Interactable = canvasGroupButtonFeedback.BlocksTouches = visible;
    }

    void OnTutoringButtonClicked()
    {
        OnTutoringButtonClickedEvent?.Invoke();
        TutoringHelper.AskHostAndOpenLandingPage().Forget();
    }
}
