using Pivran.Service.Helper;

namespace Pivran.Course;

/// <summary>Shows a <see cref="Trouble"/>: its picture and its cause, and where there is room its title and remedy.</summary>
public sealed class TroubleView : Component
{
    [Scene] Image picture;
    [Scene] LocalizedText cause;
    [Scene] LocalizedText? title, remedy;

    /// <summary>The folder or file that the remedy speaks of.</summary>
    [Scene] Text? place;

    /// <summary>For a message that appears just after a failure, and is not told the cause.</summary>
    [Scene] bool findsCause;

    public Trouble? Shown { get; private set; }

    public void Show(Trouble trouble)
    {
        Shown = trouble;
        picture.Sprite = Catalogue.LoadNow<Sprite>(PictureOf(trouble));
        title?.Localize = $"trouble.{trouble}.title";
        cause.Localize = $"trouble.{trouble}.cause";
        remedy?.Localize = $"trouble.{trouble}.remedy";
        place?.Value = PlaceOf(trouble);
        place?.Owner.SetActive(place.Value.Length > 0);
        SetVisible(true);
    }

    protected override void OnEnable()
    {
        if (findsCause)
            FindCause().Forget();
    }

    async Task FindCause()
    {
        SetVisible(false);
        var trouble = await Troubles.Find();
        if (!IsDestroyed)
            Show(trouble);
    }

    void SetVisible(bool isVisible)
    {
        picture.Owner.SetActive(isVisible);
        cause.Owner.SetActive(isVisible);
    }

    static string PictureOf(Trouble trouble) => trouble switch
    {
        Trouble.NoConnection => "lost-signal",
        Trouble.ServerFailed or Trouble.ServerStopped or Trouble.HostSilent => "trouble-server",
        Trouble.MissingMedia => "trouble-media",
        Trouble.DiskFull => "trouble-full",
        Trouble.DiskNotWritable => "trouble-locked",
        _ => "trouble-database",
    };

    static string PlaceOf(Trouble trouble) => trouble switch
    {
        Trouble.DiskFull or Trouble.DiskNotWritable => Folders.Persistent,
        Trouble.Database => DatabaseHelper.Instance.SQLManager.WorkingPath,
        Trouble.LostProgress => DatabaseHelper.Instance.SQLManager.LostProgress ?? "",
        _ => "",
    };
}
