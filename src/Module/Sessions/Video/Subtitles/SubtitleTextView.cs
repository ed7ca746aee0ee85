namespace Pivran.Manager.Video;

/// <summary>Shows the player's present cue on a background that hugs the text.</summary>
public sealed class SubtitleTextView : Component
{
    /// <summary>Thai is written without spaces, so its subtitles mark where a line may break.</summary>
    const char BreakMarker = '|', ZeroWidthSpace = '\u200B';

    [Scene] VideoPlayer? mediaPlayer;
    [Scene] Text? label;
    [Scene] SceneObject? background;
    [Scene] float maxWidth = 880;

    /// <summary>The two side margins of the background's layout, together.</summary>
    [Scene] float horizontalPadding = 48;

    bool isSubscribed, useThaiBreakRules;

    public void SetSubtitleLanguage(string? code) => useThaiBreakRules = "th".Equals(code, StringComparison.OrdinalIgnoreCase);

    public void SetMediaPlayer(VideoPlayer? player)
    {
        if (player == mediaPlayer)
            return;

        Unsubscribe();
        mediaPlayer = player;
        Clear();
        if (IsLive)
            Subscribe();
    }

    public void SetText(string? text)
    {
        if (label is null)
            return;

        text ??= "";
        label.Value = useThaiBreakRules ? text.Replace(BreakMarker, ZeroWidthSpace) : text;
        background?.SetActive(text.Length > 0);

        var available = maxWidth - horizontalPadding;
        if (text.Length == 0 || background is null || available <= 0)
            return;

        // Rounded up, or the last word might no longer fit its line.
        var width = Math.Min(MathF.Ceiling(label.PreferredSize(available).X), available);
        background.Size = background.Size with { X = width + horizontalPadding };
        Layout.Rebuild(background);
    }

    public void Clear() => SetText("");

    protected override void OnWake()
    {
        mediaPlayer ??= Owner.GetInParents<VideoPlayer>();
        label?.Tags = false;
        label?.Wrap = true;
        Clear();
    }

    protected override void OnEnable() => Subscribe();

    protected override void OnDisable()
    {
        Unsubscribe();
        Clear();
    }

    void Subscribe()
    {
        if (isSubscribed || mediaPlayer is null)
            return;

        mediaPlayer.Happened += OnVideoEvent;
        isSubscribed = true;
    }

    void Unsubscribe()
    {
        mediaPlayer?.Happened -= OnVideoEvent;
        isSubscribed = false;
    }

    void OnVideoEvent(VideoEvent what)
    {
        if (what is VideoEvent.Finished or VideoEvent.Closing)
            Clear();
        else if (what == VideoEvent.SubtitleChanged)
            SetText(mediaPlayer?.Subtitles?.Text);
    }
}
