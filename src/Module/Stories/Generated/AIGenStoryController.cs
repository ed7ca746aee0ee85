using Pivran.Course;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.StaticStory;

namespace Pivran.Manager.Story.Generated;

/// <summary>The reader of "My stories", which are static stories that lie unpacked in a folder.</summary>
public sealed class AIGenStoryController : StaticStoryController
{
    const string FirstPage = "_page_1.json";

    string? folder;

    protected override async Task<PageSource?> OpenPages(DataStory story)
    {
        folder = AIGenStoryFolder.Find(story.Id);
        if (folder is null || await AssetBundleHelper.Instance.LoadFolderAsync(folder, DestroyToken) is not { } files)
            return null;

        // The pages were named before the story had its id.
        var firstPage = files.Names.FirstOrDefault(name => name.EndsWith(FirstPage, StringComparison.Ordinal));
        return firstPage is null ? null : await OpenPages(folder, Path.GetFileName(firstPage)[..^FirstPage.Length]);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (folder is not null)
            AssetBundleHelper.Instance.UnloadBundle(folder);
    }
}
