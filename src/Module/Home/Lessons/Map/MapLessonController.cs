using Pivran.Course;
using Pivran.Service.Helper;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.UI.Lesson;

/// <summary>
/// The lessons of one stage along a road that scrolls sideways. The road is made of equal blocks with four places each;
/// the very first place holds the start marker. The mascot and the scenery behind move in layers of their own.
/// </summary>
public sealed partial class MapLessonController : ScreenServiceController, IListSource, ILessonMap
{
    public const string Template = "CanvasLesson";
    public const int PlacesPerBlock = 4;

    [Scene] RecycledList scroller;
    [Scene] SceneObject mapTemplateContainer, canvasMapLesson, mapLessonTopBar;
    [Scene] LevelSelectionMenuInMapQZ levelSelectionMenu;
    [Scene] CharacterZurController characterZurController;
    [Scene] DecorMapController decorMapController;

    /// <summary>Shown on a stage that has no lessons.</summary>
    [Scene] SceneObject emptyNotice;

    readonly List<LessonItemData> dataLessons = [];
    CellLessonController? blockMapTemplate;
    CancellationTokenSource? loading;

    public override string ScreenKey => "tarnel_screen_home_lesson";

    /// <summary>The scenery has come, or failed to. Until then the map neither scrolls nor opens its level menu.</summary>
    public bool IsLoadDoneDecor
    {
        get;
        private set
        {
            field = value;
            ((ScrollRectCustom)scroller.Area).BlockScroll = !value;
        }
    }

    public bool IsStageFinished => dataLessons.Count > 1 && dataLessons.Skip(1).All(lesson => lesson.Progress >= 1);

    /// <summary>False after <see cref="SetData"/> when the stage's block could not be loaded.</summary>
    public bool HasLand => blockMapTemplate is not null;

    /// <summary>Builds the map, and calls back also when that fails. A map that is not new needs a reset first.</summary>
    public void SetData(LessonStageData dataMap, Action? onDone)
    {
        IsLoadDoneDecor = false;
        levelSelectionMenu.SetText(dataMap.StageOrder);
        decorMapController.ClearData();
        characterZurController.StopZurMove();
        characterZurController.ActiveCharacter(false);
        loading?.Cancel();
        loading = new();
        Load(dataMap, onDone, loading.Token).Forget();
    }

    public void ResetMap()
    {
        loading?.Cancel();
        dataLessons.Clear();
        scroller.Reload();
        scroller.Clear();
        blockMapTemplate?.Owner.DestroyNow();
        blockMapTemplate = null;
        emptyNotice.SetActive(false);
        ForgetCurrentLesson();
    }

    public void RefreshActiveCellViews()
    {
        scroller.RefreshVisibleCells();
        ShowWayOn();
    }

    public void SetActiveTopBar(bool isActive) => mapLessonTopBar.SetActive(isActive);

    /// <summary>The start marker counts too.</summary>
    public int GetTotalLessonCount() => dataLessons.Count;

    public LessonItemData? GetLessonItemData(int lessonIndex)
    {
        if (lessonIndex >= 0 && lessonIndex < dataLessons.Count)
            return dataLessons[lessonIndex];

        Log.Warning($"Invalid lessonIndex: {lessonIndex}");
        return null;
    }

    /// <summary>Null while the lesson's block is off screen.</summary>
    public LessonQZItem? GetLessonItem(int lessonIndex) => GetLessonItemData(lessonIndex) is null
        ? null
        : (scroller.ViewOf(lessonIndex / PlacesPerBlock) as CellLessonController)?.GetItem(lessonIndex);

    ILessonNode? ILessonMap.GetLessonItem(int lessonIndex) => GetLessonItem(lessonIndex);

    public List<LessonItemData> GetLessonDataForCell(int block) =>
        [.. dataLessons.Skip(block * PlacesPerBlock).Take(PlacesPerBlock)];

    /// <summary>Where a lesson's node stands in the list's content, be it on screen or not.</summary>
    public Vector2 PositionOf(int lessonIndex)
    {
        var (block, place) = Math.DivRem(lessonIndex, PlacesPerBlock);
        var x = scroller.StartOf(block) + blockMapTemplate!.GetPosXLessonItem(place);
        return new(x, blockMapTemplate.GetPosYLessonItem(place));
    }

    public bool IsInView(int lessonIndex, float margin = 0)
    {
        var x = PositionOf(lessonIndex).X - scroller.ScrollPosition;
        return x >= margin && x <= scroller.ViewportSize - margin;
    }

    public int GetNumberOfCells(RecycledList list) => (dataLessons.Count + PlacesPerBlock - 1) / PlacesPerBlock;

    public float GetCellViewSize(RecycledList list, int index) => blockMapTemplate!.Owner.Width;

    public ListCell GetCellView(RecycledList list, int index)
    {
        var block = list.GetCellView(blockMapTemplate!);
        block.SetController(this);
        block.SetData(index, GetLessonDataForCell(index));
        return block;
    }

    protected override void OnStart()
    {
        scroller.Source = this;
        scroller.Area.ValueChanged += OnValueChangeScroll;
        scroller.Area.ValueChanged += characterZurController.OnScrollValueChange;
        scroller.Area.ValueChanged += decorMapController.OnScrollValueChange;
        levelSelectionMenu.OnClicked += OpenLevelSelectionPopup;
        SetSizeButtonCurLesson();
    }

    protected override void OnDestroy() => loading?.Cancel();

    async Task Load(LessonStageData dataMap, Action? onDone, CancellationToken cancel)
    {
        var address = $"BlockLoopMap{dataMap.StageOrder}";
        blockMapTemplate = await MapTemplate.Create<CellLessonController>(address, mapTemplateContainer, cancel);
        if (blockMapTemplate is null)
            IsLoadDoneDecor = true;
        else
            Build(dataMap);
        onDone?.Invoke();
    }

    void Build(LessonStageData dataMap)
    {
        var current = dataMap.ListLessonItemData.ElementAtOrDefault(dataMap.CurrentLessonIndex);
        SetButtonPreAndNext(current, dataMap.CurrentLessonIndex);
        dataLessons.AddRange(dataMap.ListLessonItemData);
        emptyNotice.SetActive(dataLessons.Count <= 1);
        ShowWayOn();
        var unused = UnusedShareOfLastBlock();
        scroller.Padding = new(0, 0, -unused * blockMapTemplate!.Owner.Width, 0);
        scroller.Reload();
        characterZurController.ActiveCharacter(true);
        characterZurController.SetSizeContent(scroller.ScrollSize + scroller.ViewportSize);
        decorMapController.SetData(dataMap.StageOrder, scroller.Count - unused, () =>
        {
            IsLoadDoneDecor = true;
            decorMapController.OnScrollValueChange(scroller.Area.NormalizedPosition);
        });

        // The first lesson is shown together with the start marker, and an empty stage as if it had one.
        var first = Math.Max(currentLessonIndex, 1);
        if (first > 1)
            InitToLesson(first);
        SetPosXCurrentLesson();
        characterZurController.OnScrollValueChange(scroller.Area.NormalizedPosition);
        characterZurController.SetPosLeftZurCurrentLesson(first, PositionOf(first).X);
    }

    /// <summary>The road ends as far behind the last lesson as in a full block: nobody should look for more on empty land.</summary>
    float UnusedShareOfLastBlock()
    {
        var lastPlace = Math.Max(dataLessons.Count - 1, 0) % PlacesPerBlock;
        var unused = blockMapTemplate!.GetPosXLessonItem(PlacesPerBlock - 1) - blockMapTemplate.GetPosXLessonItem(lastPlace);
        return unused / blockMapTemplate.Owner.Width;
    }

    /// <summary>
    /// A hand at the last lesson of a finished stage would have the child repeat it for ever. A tour brings its own hand.
    /// </summary>
    void ShowWayOn() => levelSelectionMenu.SetGuiding(
        IsStageFinished && !TooltipHelper.Instance.IsTooltipActive() && DataRepositoryHelper.Instance.GetLevelProgresses()
            .Exists(level => level.completedLessonCount < level.totalLessonCount));

    void OpenLevelSelectionPopup()
    {
        if (IsLoadDoneDecor)
            ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.LessonOpenListLevel));
    }
}
