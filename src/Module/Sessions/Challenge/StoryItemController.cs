using Pivran.Game.Helper;
using Pivran.Manager.Home;

namespace Pivran.Manager.ReadingChallenge;

/// <summary>One book of the challenge. It is tied up until the one before it has been read.</summary>
public sealed class StoryItemController : Component
{
    [Scene] Image thumbnail;
    [Scene] Sprite? placeholderThumbSprite;
    [Scene] SceneObject lockOverlay, ribbon;
    [Scene] Button button;

    Thumbnail? cover;
    string storyId = "";
    bool isUnlocked;

    public event Action<string>? OnStoryClicked;

    public void Initialize(string id, string? thumbnailUrl, bool unlocked)
    {
        storyId = id;
        cover ??= new(thumbnail, placeholderThumbSprite, ImageHelper.ImageType.Story, "[StoryItemController]")
        {
            FailureText = "Error loading thumbnail from url",
        };
        cover.Show(thumbnailUrl);
        SetUnlocked(unlocked);
    }

    public void SetUnlocked(bool unlocked)
    {
        button.Interactable = isUnlocked = unlocked;
        lockOverlay.SetActive(!unlocked);
        ribbon.SetActive(!unlocked);
    }

    public void SetThumbnail(Sprite? picture) => thumbnail.Sprite = picture ?? thumbnail.Sprite;

    public string GetStoryId() => storyId;

    public bool IsUnlocked() => isUnlocked;

    protected override void OnWake() => button.Clicked += OnStoryButtonClicked;

    protected override void OnEnable() => cover?.Retry();

    protected override void OnDestroy() => cover?.Dispose();

    void OnStoryButtonClicked()
    {
        if (isUnlocked)
            OnStoryClicked?.Invoke(storyId);
    }
}
