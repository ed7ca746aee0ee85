/*
 * Joins the level menu to the story grid for the story home. The levelled base class does the
 * shared work, and this class supplies the grid, the level data, the popup and the event that are
 * particular to stories. Callers change the list through the public methods, which pass on to the
 * base or to the grid.
 */
using Pivran.Course;
using Pivran.Data;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Manager.Home.Story;

/// <summary>A level menu above a paged grid of stories.</summary>
public sealed class StoryScreenController()
    : LevelledScreenController<DataStory>(TypeHome.StoryHome, TypeButton.StoryClick, firstLevel: (int)StoryLevel.A)
{
    [Scene] ControllerStory storyContentController;
    [Scene] MockDataLevelSelection storyLevelData;

    public override string ScreenKey => "tarnel_screen_home_story";

    public override ContentGrid<DataStory> Grid => storyContentController;

    protected override MockDataLevelSelection Levels => storyLevelData;

    public void SetStories(List<DataStory>? stories) => SetItems(stories, "Story");

    public void AddStories(List<DataStory> stories) => AddUnseen(stories);

    public List<DataStory> GetAllStories() => storyContentController.GetAllStories();

    public List<DataStory> RemoveStoriesByIds(IEnumerable<string> ids) => storyContentController.RemoveStoriesByIds(ids);

    /// <summary>
    /// The repository's GetById is handed over as the lookup, so the grid asks it for the stories
    /// by id.
    /// </summary>
    public void RefreshDisplayedStories(CourseDataManager courseDataManager) =>
        storyContentController.RefreshStories(courseDataManager.StoryRepository.GetById);

    protected override void OpenLevelSelectionPopup() =>
        OpenLevelSelectionPopup<StoryLevelSelectionPopup>(LearningModuleType.Story, "LevelSelectionData");

    /// <summary>
    /// The base class counts levels as plain numbers; listeners get them as StoryLevel.
    /// </summary>
    protected override void RaiseLevelSelected(int level) =>
        ObserverManager.TriggerEvent(new StoryLevelSelectedEvent((StoryLevel)level));

    /// <summary>A single level's name is the same in every language.</summary>
    protected override void ShowLevel(LevelSelectionMenu menu, int level, string name)
    {
        // The entry for all levels does have a translated name, so the base shows it.
        if (level == AllLevels)
        {
            base.ShowLevel(menu, level, name);
            return;
        }

        // The key goes first, so that a translation does not stand in for the plain name.
        menu.RemoveLocalizedKey();
        menu.SetText(name);
    }

    public readonly record struct StoryLevelSelectedEvent(StoryLevel NewLevel);
}
