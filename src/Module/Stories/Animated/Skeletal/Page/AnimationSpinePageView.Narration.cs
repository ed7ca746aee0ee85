using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationSpineStory;

// Where the narrator reads and a skeleton has "audio_" events, all skeletons start at once and that one, the driver, calls
// up the text blocks and the sounds. Otherwise the page is narrated block by block, like any other.
public sealed partial class AnimationSpinePageView
{
    static readonly TaggedLog audioLog = new("[SPINE_AUDIO]");
    static readonly TaggedLog effectLog = new("[SPINE_SFX]");

    /// <summary>Stays after the page is complete: a tap on the driver tells the page again.</summary>
    SpineAnimationView? spineDrivenAudioDriver;

    bool isTextBlockPlaying, pageNarrationCompleted;

    public override bool AdvancesByItself => spineDrivenAudioDriver is not null;

    /// <summary>Also once the driver is done, whose events need not end on the last block.</summary>
    public override bool IsOnLastTextBlock => base.IsOnLastTextBlock || pageNarrationCompleted;

    public bool ShouldUseSpineDrivenNarration => Animations.Any(view => view.HasAudioEvents);

    public override void StartPageLifecycle()
    {
        ShowSpineAnimations();
        if (ModeController is AnimationSpineStoryReadingController && ShouldUseSpineDrivenNarration) StartSpineDrivenNarration();
        else StartNarration();
    }

    protected override void RewindNarration()
    {
        UnsubscribeSpineDrivenNarration();
        base.RewindNarration();
    }

    void StartSpineDrivenNarration()
    {
        UnsubscribeSpineDrivenNarration();
        var driver = spineDrivenAudioDriver = Animations.First(view => view.HasAudioEvents);
        driver.OnAudioEvent += HandleSpineAudioEvent;
        driver.OnSfxEvent += HandleSpineSfxEvent;
        driver.OnAnimationStarted += ResetTextBlocksForNarration;
        foreach (var view in Animations)
        {
            view.OnAnimationComplete += TryCompleteSpineDrivenNarration;
            view.PlayAnimation();
        }
    }

    void UnsubscribeSpineDrivenNarration()
    {
        if (spineDrivenAudioDriver is not { } driver) return;
        driver.OnAudioEvent -= HandleSpineAudioEvent;
        driver.OnSfxEvent -= HandleSpineSfxEvent;
        driver.OnAnimationStarted -= ResetTextBlocksForNarration;
        foreach (var view in Animations) view.OnAnimationComplete -= TryCompleteSpineDrivenNarration;
        spineDrivenAudioDriver = null;
        isTextBlockPlaying = pageNarrationCompleted = false;
    }

    void ResetTextBlocksForNarration()
    {
        StopAllRoutines();
        isTextBlockPlaying = false;
        foreach (var block in TextBlockInstances)
        {
            block.ClearHighlight();
            block.Hide();
        }
    }

    void HandleSpineAudioEvent(int blockIndex)
    {
        audioLog.Info($"nhận audio event → phát text block index {blockIndex} (total={TextBlockCount})");
        if (blockIndex < TextBlockCount) PlayTextBlock(blockIndex);
    }

    /// <summary>Cuts short a block that still speaks. The blocks before stay on screen.</summary>
    void PlayTextBlock(int blockIndex)
    {
        StopAllRoutines();
        CurrentBlock?.ClearHighlight();
        CurrentTextBlockIndex = blockIndex;
        CurrentBlock!.Show();
        Owner.GetInParents<AnimationSpineStoryBookController>()?.CanDrag = IsOnLastTextBlock;
        isTextBlockPlaying = true;
        NarrateCurrentBlock(then: () =>
        {
            isTextBlockPlaying = false;
            TryCompleteSpineDrivenNarration();
        });
    }

    void TryCompleteSpineDrivenNarration()
    {
        if (pageNarrationCompleted || isTextBlockPlaying || Animations.Any(view => view.IsPlaying)) return;
        pageNarrationCompleted = true;

        // The child has heard all there is, though the events may have left out a block or cut it short.
        for (var block = 0; block < TextBlockCount; block++) NoteHeard(block);
        ModeController?.OnPageNarrationComplete();
    }

    void HandleSpineSfxEvent(string file)
    {
        effectLog.Info($"nhận sfx event → file='{file}'");
        var folder = spineDrivenAudioDriver?.AnimationData?.AnimationFolderPath;
        if (string.IsNullOrEmpty(folder))
            effectLog.Warning("AnimationFolderPath rỗng — kiểm tra bundle có skeletondata không");

        var path = string.IsNullOrEmpty(folder) ? file : $"{folder}/{file}";
        effectLog.Info($"load clip từ bundle: '{path}'");
        if (AssetBundleHelper.Instance.LoadAudioClip(CurrentBundlePath, path) is not { } clip)
        {
            effectLog.Warning($"The clip '{path}' failed to load: look for the file in the bundle");
            return;
        }

        effectLog.Info($"phát: '{clip.Name}' (length={clip.Length:F2}s)");
        SoundManager.Existing?.PlayFxOnNewGameObject(clip, endsSpeech: false);
    }
}
