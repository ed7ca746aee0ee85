using Pivran.Course;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using PivranBase.Observer;

namespace Pivran.Manager.StoryTool;

/// <summary>Holds the one story that the tool has open, with a button over it that closes it.</summary>
public sealed class StoryReaderWrapper : Component, EventListener<ButtonChannel>
{
    [Scene] Button closeButton;

    SceneObject? activeInstance;

    public BaseStoryController? ActiveController => activeInstance?.Get<BaseStoryController>();

    public Action? OnClosed { get; set; }

    /// <summary>False, with the reason in the log, when the reader could not load the story.</summary>
    public async Task<bool> OpenAsync(DataStory story)
    {
        CloseActiveIfAny();
        await Wait.Frame(DestroyToken);
        activeInstance = await Catalogue.Create(StoryLearningState.TemplateOf(story.StoryType), cancel: DestroyToken);

        var isShown = new TaskCompletionSource<bool>();
        var reader = activeInstance.Require<BaseStoryController>();
        using var closed = reader.DestroyToken.Register(() => isShown.TrySetCanceled());
        reader.OnStoryLoadFailed += _ => isShown.TrySetResult(false);
        reader.OnShow(new StoryLearningScreenData
        {
            StoryData = story,
            Mode = StoryMode.Reading,
            TypePlayStory = TYPE_PLAY_STORY.STORY_MAIN,
            OnShowCompleted = () => isShown.TrySetResult(true),
        });

        var isOpen = await isShown.Task;
        closeButton.Owner.SetActive(isOpen);
        if (!isOpen)
            Close();
        return isOpen;
    }

    public void Close()
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_ALL_SOUND_BY_DESTROY));
        CloseActiveIfAny();
        AssetBundleHelper.Instance.UnloadAllBundles();
        OnClosed?.Invoke();
    }

    /// <summary>The reader's own way out.</summary>
    public void OnMMEvent(ButtonChannel eventType)
    {
        if (eventType.TypeOfButton == TypeButton.StoryCloseBook)
            Close();
    }

    protected override void OnWake()
    {
        closeButton.Clicked += Close;
        closeButton.Owner.SetActive(false);
        this.ObserverStartListening();
    }

    protected override void OnDestroy() => this.ObserverStopListening();

    void CloseActiveIfAny()
    {
        activeInstance?.Destroy();
        activeInstance = null;
        closeButton.Owner.SetActive(false);
    }
}
