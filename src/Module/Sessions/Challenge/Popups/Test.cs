using Newtonsoft.Json.Linq;
using Pivran.Support.NativeBridge;
using Pivran.Tracking;

namespace Pivran.Manager.ReadingChallenge;

/// <summary>The certificate's share button: it takes a photo of a part of the screen and hands it to the host.</summary>
public sealed class Test : Component
{
    const string Tag = "[ReadingChallengeShare]", FileName = "capture.png";

    static readonly TaggedLog log = new(Tag);

    [Scene] SceneObject targetRect;

    /// <summary>A decoration that stays out of the photo.</summary>
    [Scene] Image? pivranImage;

    [Scene] Button shareButton;
    [Scene] CanvasGroup splashOverlay;
    [Scene] SceneObject failureNotice;
    [Scene] LocalizedString shareMessage;
    [Scene] float bounceDuration = 0.18f, bounceScale = 0.92f;
    [Scene] Ease bounceCurve = Ease.InOutSine;
    [Scene] float splashDuration = 0.25f, splashMaxAlpha = 0.6f;

    bool isCapturing;

    public void Capture()
    {
        if (isCapturing)
        {
            log.Info("Capture skipped: already capturing.");
            return;
        }

        EventTrackingHelper.Instance.PushEventReadingChallengeClickSocialShare();
        CaptureRoutine(DestroyToken).Forget();
    }

    protected override void OnStart() => shareButton.Clicked += Capture;

    static void OnShareMediaResponse(JToken? reply)
    {
        log.Info($"Received share_media response: {reply ?? "null"}");
        Attempt.To($"{Tag} Parse share_media response error: ", () =>
        {
            if (reply is JObject answer && "success".Equals((string?)answer["status"], StringComparison.OrdinalIgnoreCase))
                EventTrackingHelper.Instance.PushEventReadingChallengeClickSocialShareSuccess();
        });
    }

    async Task CaptureRoutine(CancellationToken gone)
    {
        SetCapturing(true);
        try
        {
            await PlayCaptureFeedback(gone);
            await Wait.EndOfFrame(gone);
            SharePhoto();
        }
        finally
        {
            if (!gone.IsCancellationRequested)
                SetCapturing(false);
        }
    }

    void SetCapturing(bool capturing)
    {
        isCapturing = capturing;
        pivranImage?.Enabled = !capturing;
        shareButton.Owner.SetActive(!capturing);
    }

    /// <summary>The area shrinks and snaps back while a flash comes and goes.</summary>
    Task PlayCaptureFeedback(CancellationToken gone) => Task.WhenAll(BounceRoutine(gone), SplashRoutine(gone));

    async Task BounceRoutine(CancellationToken gone)
    {
        var restScale = targetRect.Scale;
        for (var time = 0f; time < bounceDuration; time += Clock.UnscaledDelta)
        {
            targetRect.Scale = restScale * float.Lerp(1, bounceScale, bounceCurve.At(time / bounceDuration));
            await Wait.Frame(gone);
        }

        targetRect.Scale = restScale;
    }

    async Task SplashRoutine(CancellationToken gone)
    {
        splashOverlay.Owner.SetActive(true);
        for (var time = 0f; time < splashDuration; time += Clock.UnscaledDelta)
        {
            splashOverlay.Alpha = splashMaxAlpha * (1 - Math.Abs(2 * time / splashDuration - 1));
            await Wait.Frame(gone);
        }

        splashOverlay.Owner.SetActive(false);
    }

    void SharePhoto()
    {
        var area = Screen.RectOf(targetRect).Intersection(new(Vector2.Zero, Screen.Size));
        if (area.Width < 1 || area.Height < 1)
        {
            log.Warning("Capture failed: calculated size is zero.");
            return;
        }

        var photo = Screen.Capture(area);
        var png = photo.EncodePng();
        photo.Destroy();

        var path = Path.Combine(Folders.Persistent, FileName);
        var isSaved = Attempt.To($"{Tag} Capture failed: ", () => Files.Write(path, png));
        failureNotice.SetActive(!isSaved);
        if (!isSaved)
            return;

        NativeBridgeHelper.Instance.ShareMedia(path, shareMessage.Format(), OnShareMediaResponse);
        log.Info($"Saved to {path}");
    }
}
