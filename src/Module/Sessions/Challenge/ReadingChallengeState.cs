using Pivran.Config;
using Pivran.Model.EventTracking;
using Pivran.Service.Helper;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>What the challenge is set up and entered with.</summary>
public sealed record ReadingChallengeDependency : IContentEntry
{
    /// <summary>Where closing the challenge leads.</summary>
    public StateName OriginState { get; init; } = HomeConfig.StoryHome;
}

/// <summary>Shows the challenge's screen. It is made once and then only hidden, for it follows what is read.</summary>
public sealed class ReadingChallengeState : ContentState, EventListener<ButtonChannel>
{
    const string Tag = "[ReadingChallengeState]", Template = "ReadingChallengeScreenCanvas";

    /// <summary>Outlasts the visit that began it.</summary>
    Task<SceneObject>? loadingHandle;
    SceneObject? readingChallengeInstance;

    protected override string FailureText => $"{Tag} Failed to load {Template}: ";

    public override void SetUp(object data)
    {
        if (data is not ReadingChallengeDependency { OriginState: not StateName.None })
            log.Warning("SetUp called without valid dependency. Falling back to HomeStory state.");
        RememberOrigin(data, HomeConfig.StoryHome);
        log.Info($"Origin state: {Origin}");
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        readingChallengeInstance.OrNull()?.Destroy();
        readingChallengeInstance = null;
    }

    public override bool HasToLoad(object? data) => readingChallengeInstance.IsMissing();

    public void OnMMEvent(ButtonChannel button)
    {
        if (button.TypeOfButton == TypeButton.CloseReadingChallenge)
            GoBack();
        else if (button.TypeOfButton == TypeButton.StoryClick)
            Go(StateName.StoryDetail, button.Data);
        EventTrackingHelper.Instance.PushEventHomeScreen(LessonType.Stories);
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        ListenDuring<ButtonChannel>(visit, this);

        // The way back from a story names no origin, and keeps the home that the child came from.
        if (data is ReadingChallengeDependency entry)
            RememberOrigin(entry, HomeConfig.StoryHome);
        return HandleEnter(visit);
    }

    protected override void ResetState() => readingChallengeInstance.OrNull()?.SetActive(false);

    async Task HandleEnter(CancellationToken visit)
    {
        if (!readingChallengeInstance.IsMissing())
            readingChallengeInstance.SetActive(true);
        else if (LoadingSceneHelper.Instance.HasJustGone)
            await Transition.Behind(() => LoadReadingChallengeCanvas(visit), visit);
        else
            await LoadReadingChallengeCanvas(visit);
    }

    /// <summary>A screen that arrives after the visit waits as a template, or its rules would open over another state.</summary>
    async Task LoadReadingChallengeCanvas(CancellationToken visit)
    {
        if (loadingHandle is null or { IsFaulted: true })
            loadingHandle = Catalogue.LoadAsync<SceneObject>(Template);
        var template = await loadingHandle.WaitAsync(visit);
        visit.ThrowIfCancellationRequested();
        readingChallengeInstance = template.Copy();
    }
}
