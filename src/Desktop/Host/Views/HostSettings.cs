using Pivran.Manager.Story.Shared;

namespace Pivran.Desktop;

/// <summary>
/// The grown-ups' page: the children, the way to the folders, what is allowed and what is switched on. In a program for testers,
/// what only they need comes last, behind a row of its own.
/// </summary>
public sealed class HostSettings : HostView
{
    const float UnfoldSeconds = 0.3f;

    [Scene] HostChildren children;
    [Scene] SceneObject newcomer, rows, testers, log;
    [Scene] SceneObject testersArrow;
    [Scene] HostSwitch switchTemplate;

    readonly List<SceneObject> testersRows = [];
    BuiltInHost host;

    public void Begin(BuiltInHost host)
    {
        this.host = host;
        children.Begin(child => host.EditChild(child).Forget());

        AddRow("full_screen", () => Window.FillsScreen, fills => Window.FillsScreen = fills);
        AddRow(FamilySwitch.Music);
        foreach (var topic in Consents.FamilyTopics)
            AddConsent(topic);
        foreach (var feature in FamilySwitch.All.Where(feature => feature is { IsForTesters: false } && feature != FamilySwitch.Music))
            AddRow(feature);

        if (!host.ForTesters)
            return;

        testers.SetParent(rows);
        testersRows.Add(AddConsent(Consents.Notifications));
        testersRows.AddRange(FamilySwitch.All.Where(feature => feature.IsForTesters).Select(AddRow));
        log.SetParent(rows);
        testersRows.Add(log);
        testersRows.ForEach(row => row.SetActive(false));
    }

    protected override void OnLateFrame()
    {
        newcomer.SetActive(Family.Children.Count < Family.MostChildren);
    }

    SceneObject AddConsent(string topic) =>
        AddRow(topic, () => Consents.Allows(topic), allowed => Consents.Set(topic, allowed));

    SceneObject AddRow(FamilySwitch feature) => AddRow(feature.Name, () => feature.IsOn, isOn => host.Turn(feature, isOn));

    SceneObject AddRow(string name, Func<bool> isOn, Action<bool> turn)
    {
        var row = switchTemplate.Copy(rows);
        row.Begin(name, isOn, turn);
        return row.Owner;
    }

    /// <summary>What opens lies below the visible part of the page, so the row moves to the top.</summary>
    void ToggleTesters()
    {
        var isOpening = !log.ActiveSelf;
        testersRows.ForEach(row => row.SetActive(isOpening));
        testersArrow.RotateTo(isOpening ? 90 : -90, UnfoldSeconds);
        if (isOpening)
            rows.MoveAnchoredYTo(-testers.LocalPosition.Y - testers.Rect.Top, UnfoldSeconds);
    }

    void AddChild() => host.EditChild(Family.Newcomer).Forget();

    void DeleteDownloads() => host.DeleteDownloads().Forget();

    void OpenFilms() => host.OpenFolder(Gallery.FolderOf(StoryScreenRecorder.Album));

    void OpenShared() => host.OpenFolder(SharedFolder.Location);

    void OpenLog() => host.OpenFolder(LogFile.Folder);

    void CloseProgram() => Window.Close();
}
