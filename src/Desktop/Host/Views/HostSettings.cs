using Pivran.Manager.Story.Shared;

namespace Pivran.Desktop;

/// <summary>The grown-ups' page: what is allowed, and the way to the films, the shared things and the message log.</summary>
public sealed class HostSettings : HostView
{
    BuiltInHost host;

    public void Begin(BuiltInHost host) => this.host = host;

    void OpenFilms() => host.OpenFolder(Gallery.FolderOf(StoryScreenRecorder.Album));

    void OpenShared() => host.OpenFolder(SharedFolder.Location);

    void OpenLog() => host.OpenFolder(LogFile.Folder);
}
