using Pivran.Course;
using Pivran.Support.NativeBridge.Models;
using Pivran.UI.Lesson;
using PivranBase.Observer;

namespace Pivran.Desktop;

/// <summary>
/// Puts the host's views over the module, which is told that it is hidden meanwhile. Since the two share one window,
/// this is also the one place where the host looks at the module instead of asking it.
/// </summary>
public sealed class HostScreen : EventListener<CourseStateChangedChannel>, EventListener<AnimZurChannel>
{
    readonly HostLine line;
    readonly List<Type> shown = [];
    int covers;
    StateName moduleState;

    /// <summary>The lesson map has put its buttons away, and grows dark and then white.</summary>
    bool fliesIntoLesson;

    HostCorner? corner;
    SceneObject? audioBookBackdrop;

    public HostScreen(HostLine line)
    {
        this.line = line;
        this.ObserverStartListening<CourseStateChangedChannel>();
        this.ObserverStartListening<AnimZurChannel>();
    }

    public event Action? CoverChanged;

    /// <summary>Something of the host lies over the module.</summary>
    public bool CoversModule => covers > 0;

    public bool IsBooting => moduleState is StateName.CheckInitSystem or StateName.GetDataFlutter or StateName.CheckUpdateData;

    public void OnMMEvent(CourseStateChangedChannel change)
    {
        if (change.StateName != StateName.None)
        {
            moduleState = change.StateName;
            fliesIntoLesson = false;
        }

        ShowBackdropIfWanted();
    }

    public void OnMMEvent(AnimZurChannel zur) =>
        fliesIntoLesson = zur.Status is eAnimZurStatus.FlyIn or eAnimZurStatus.FlyInComplete;

    /// <summary>The module has no screen while it waits for the audio player, and that takes some frames to open.</summary>
    public async Task AddAudioBookBackdrop()
    {
        audioBookBackdrop = await Catalogue.Create("AudioBookBackdrop");
        ShowBackdropIfWanted();
    }

    /// <summary>Stories and games keep the whole window, so the button shows on the homes only.</summary>
    public async Task AddCorner(Action onTap)
    {
        corner = await Create<HostCorner>();
        corner.Begin(
            () => CourseManager.IsHomeState(moduleState) && !fliesIntoLesson && !Support.PopupHelper.Instance.HasActivePopup(), onTap);
    }

    /// <summary>Ends when the view has been closed.</summary>
    public async Task<T> Show<T>(Action<T> begin) where T : HostView
    {
        Cover();
        shown.Add(typeof(T));

        T? view = null;
        try
        {
            view = await Create<T>();
            begin(view);
            foreach (var button in view.Owner.GetAllInChildren<Button>(includeInactive: true))
                button.Clicked += () => corner?.Tick();
            await view.Closed;
            return view;
        }
        finally
        {
            view?.Owner.Destroy();
            shown.Remove(typeof(T));
            Uncover();
        }
    }

    /// <summary>Shows it when a grown-up has accepted the question. The module stays covered in between.</summary>
    public async Task ShowAfter<T>(string topic, Action<T> begin) where T : HostView
    {
        Cover();
        try
        {
            if (await Ask(topic))
                await Show(begin);
        }
        finally
        {
            Uncover();
        }
    }

    public bool IsShowing<T>() where T : HostView => shown.Contains(typeof(T));

    public void ShowOnce<T>(Action<T> begin) where T : HostView
    {
        if (!IsShowing<T>())
            Show(begin).Forget();
    }

    /// <param name="topic">Names the dialog's picture and its texts.</param>
    /// <param name="place">A folder or an address, shown below the text.</param>
    public async Task<bool> Ask(string topic, string? place = null) =>
        (await Show<HostDialog>(dialog => dialog.Begin(topic, place))).WasAccepted;

    /// <inheritdoc cref="Ask"/>
    public Task Tell(string topic, string? place = null) => Ask(topic, place);

    static async Task<T> Create<T>() where T : Component =>
        (await Catalogue.LoadAsync<SceneObject>(typeof(T).Name)).Copy().Require<T>();

    void Cover()
    {
        if (covers++ == 0)
            TellModule();
    }

    void Uncover()
    {
        if (--covers == 0)
            TellModule();
    }

    void TellModule()
    {
        line.Send("tarnel_visible", new TarnelVisibleChangedRequest(!CoversModule));
        CoverChanged?.Invoke();
    }

    void ShowBackdropIfWanted() => audioBookBackdrop?.SetActive(moduleState == StateName.AudioBookPlaying);
}
