using Pivran.Manager.Story.Shared;

namespace Pivran.Desktop;

/// <summary>The grown-ups' page: the child's name, what is allowed, what is switched on, and the way to the folders.</summary>
public sealed class HostSettings : HostView
{
    [Scene] Image portrait;
    [Scene] TextField nameField;
    [Scene] SceneObject rows;
    [Scene] HostSwitch switchTemplate;

    BuiltInHost host;

    public void Begin(BuiltInHost host)
    {
        this.host = host;
        portrait.Sprite = Catalogue.LoadNow<Sprite>(Family.Child.Portrait);
        nameField.Value = Family.Child.Name;
        nameField.Submitted += Rename;
        nameField.Deselected += Rename;

        foreach (var topic in Consents.Topics)
            switchTemplate.Copy(rows).Begin(topic, () => Consents.Allows(topic), allowed => Consents.Set(topic, allowed));
        foreach (var feature in FamilySwitch.All)
            switchTemplate.Copy(rows).Begin(feature.Name, () => feature.IsOn, isOn => host.Turn(feature, isOn));
    }

    public override void Close()
    {
        Rename(nameField.Value);
        base.Close();
    }

    /// <summary>An emptied field gets the old name back.</summary>
    void Rename(string typed)
    {
        host.RenameChild(typed);
        nameField.SetSilently(Family.Child.Name);
    }

    void DeleteDownloads() => host.DeleteDownloads().Forget();

    void OpenFilms() => host.OpenFolder(Gallery.FolderOf(StoryScreenRecorder.Album));

    void OpenShared() => host.OpenFolder(SharedFolder.Location);

    void OpenLog() => host.OpenFolder(LogFile.Folder);
}
