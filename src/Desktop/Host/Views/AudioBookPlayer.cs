namespace Pivran.Desktop;

/// <summary>The host's player, to which the module hands its audio books.</summary>
public sealed class AudioBookPlayer : HostView
{
    [Scene] AudioSource speaker;
    [Scene] Image cover;
    [Scene] Text title, words, status, elapsed, total;
    [Scene] ScrollArea page;
    [Scene] Slider progress;
    [Scene] Button previous, next;
    [Scene] SceneObject playIcon, pauseIcon, loved;
    [Scene] SkeletonGraphic zur;

    HostLine line;
    Listening? listening;
    (ListeningState, int Second)? shown;

    /// <summary>The slider is being moved by the book, not by a finger.</summary>
    bool isFollowing;
    bool resumesOnRelease;

    public void Begin(HostLine line, AudioBookShelf shelf)
    {
        this.line = line;
        if (shelf.playlist is not [_, ..] books)
        {
            Close();
            return;
        }

        listening = new(line, speaker, books);
        listening.BookChanged += () => ShowBook(listening);
        progress.ValueChanged += share => Seek(listening, share);
        listening.Open(Math.Max(0, Array.FindIndex(books, book => book.id == shelf.audio_selected_id)));
    }

    public override void Close()
    {
        listening?.Stop();
        listening = null;
        line.Send("close_audio_book");
        base.Close();
    }

    protected override void OnFrame()
    {
        if (listening is null)
            return;

        if (resumesOnRelease && !Input.PrimaryIsHeld)
        {
            resumesOnRelease = false;
            listening.PlayOrPause();
        }

        listening.Follow();
        ShowProgress(listening);
    }

    protected override void OnDestroy() => DropCover();

    static string Minutes(float seconds) => $"{(int)seconds / 60}:{(int)seconds % 60:00}";

    static void Offer(Button button, bool isOffered)
    {
        button.Interactable = isOffered;
        button.Owner.Require<CanvasGroup>().Alpha = isOffered ? 1 : 0.35f;
    }

    void PlayOrPause() => listening?.PlayOrPause();

    void Previous() => listening?.Skip(-1);

    void Next() => listening?.Skip(1);

    void ToggleFavorite()
    {
        listening?.ToggleFavorite();
        loved.SetActive(listening?.Book.isFavorite == true);
    }

    /// <summary>The book is silent under the finger.</summary>
    void Seek(Listening listening, float share)
    {
        if (isFollowing)
            return;

        resumesOnRelease |= listening.State == ListeningState.Playing;
        listening.Pause();
        listening.MoveTo(share * listening.Length);
    }

    void ShowBook(Listening listening)
    {
        title.Value = listening.Book.name ?? "";
        words.Value = listening.Book.content ?? "";
        page.VerticalPosition = 1;
        shown = null;
        resumesOnRelease = false;
        progress.Interactable = false;
        loved.SetActive(listening.Book.isFavorite);
        Offer(previous, listening.HasPrevious);
        Offer(next, listening.HasNext);
        ShowCover(listening.Book).Forget();
    }

    void ShowProgress(Listening listening)
    {
        isFollowing = true;
        progress.Value = listening.Length > 0 ? listening.Position / listening.Length : 0;
        isFollowing = false;

        var state = listening.State;
        if (shown == (state, (int)listening.Position))
            return;

        shown = (state, (int)listening.Position);
        elapsed.Value = Minutes(listening.Position);
        total.Value = Minutes(listening.Length);
        progress.Interactable = state is ListeningState.Playing or ListeningState.Paused;
        pauseIcon.SetActive(state == ListeningState.Playing);
        playIcon.SetActive(state != ListeningState.Playing);

        var (mood, note) = state switch
        {
            ListeningState.Playing => ("listen", null),
            ListeningState.Fetching => ("eager", "host.player.fetching"),
            ListeningState.Failed => ("think", "host.player.failed"),
            _ => ("idle", null),
        };
        status.Value = Languages.Read(note) ?? "";
        progress.Owner.Parent!.SetActive(note is null);
        if (zur.CurrentAnimation != mood)
            zur.Play(mood, loop: true);
    }

    /// <summary>Without its cover a book plays all the same, over the picture that lies beneath.</summary>
    async Task ShowCover(AudioBook book)
    {
        DropCover();
        var picture = await WebGet.Fetch(book.serverThumbPath ?? "");
        if (!picture.IsSuccess)
            return;

        var sprite = await Worker.Run(() => Sprite.Decode(picture.Bytes));
        if (listening?.Book.id != book.id)
        {
            sprite.Texture.Destroy();
            return;
        }

        DropCover();
        cover.Sprite = sprite;
        cover.Enabled = true;
    }

    void DropCover()
    {
        cover.Sprite?.Texture.Destroy();
        cover.Sprite = null;
        cover.Enabled = false;
    }
}
