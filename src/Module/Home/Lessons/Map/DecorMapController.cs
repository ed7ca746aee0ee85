namespace Pivran.UI.Lesson;

/// <summary>One stretch of the sky and the far country behind the road.</summary>
public sealed class CellDecorController : ListCell;

/// <summary>The scenery behind the road. It keeps to the map's share of its own length, and so seems far away.</summary>
public sealed class DecorMapController : Component, IListSource
{
    const float CellWidth = 2952;

    [Scene] RecycledList scroller;
    [Scene] SceneObject decorMapTemplateContainer;

    CellDecorController? blockDecorMapTemplate;
    int blockMapLength;
    CancellationTokenSource? loading;

    /// <summary>Calls back also when the scenery fails to load: the map works without it.</summary>
    /// <param name="length">In cells, of which the last may be cut.</param>
    public void SetData(int stageOrder, float length, Action? actLoadDone)
    {
        ClearData();
        loading = new();
        Load(loading.Token).Forget();

        async Task Load(CancellationToken cancel)
        {
            var address = $"DecorsBottomMap{stageOrder}";
            blockDecorMapTemplate = await MapTemplate.Create<CellDecorController>(address, decorMapTemplateContainer, cancel);
            blockMapLength = blockDecorMapTemplate is null ? 0 : (int)MathF.Ceiling(length);
            scroller.Padding = new(0, 0, (length - MathF.Ceiling(length)) * CellWidth, 0);
            scroller.Reload();
            actLoadDone?.Invoke();
        }
    }

    public void ClearData()
    {
        loading?.Cancel();
        scroller.Clear();
        blockDecorMapTemplate?.Owner.DestroyNow();
        blockDecorMapTemplate = null;
        blockMapLength = 0;
    }

    public void OnScrollValueChange(Vector2 position) => scroller.NormalizedPosition = position.X;

    public int GetNumberOfCells(RecycledList list) => blockMapLength;

    public float GetCellViewSize(RecycledList list, int index) => CellWidth;

    public ListCell GetCellView(RecycledList list, int index) => list.GetCellView(blockDecorMapTemplate!);

    protected override void OnStart() => scroller.Source = this;

    protected override void OnDestroy() => loading?.Cancel();
}
