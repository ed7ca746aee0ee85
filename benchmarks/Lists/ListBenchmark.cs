/*
 * Measures the frame time of a recycled list in flight and the time of a reload in place. Run
 * builds the list under a canvas and gives it this class as its source, which answers with the row
 * count, the row height and a filled cell. Each measured frame sets the speed, steps the frame
 * loop and then forces the layout that drawing would need.
 */
namespace Pivran.Benchmarks;

/// <summary>What a fast fling through a thousand rows of five tiles, each with a new title, costs the engine.</summary>
sealed class ListBenchmark(ListCell row) : IListSource
{
    const double FrameSeconds = 1.0 / 60;
    const int Rows = 1000, Tiles = 5, WarmUp = 120, Frames = 1500;
    /// <summary>
    /// At 60 frames a second this is about 133 units a frame. The 1,620 frames of warm-up and
    /// measurement cover 216,000 units, less than the 300,000 that the rows take up, so the flight
    /// does not reach the end.
    /// </summary>
    const float Speed = 8000;

    public static void Run()
    {
        var list =
            new SceneObject("List", new SceneObject("Home").Add<Canvas>().Owner) { Size = Screen.Size }.Add<RecycledList>();
        list.Source = new ListBenchmark(NewRow());

        for (var i = 0; i < WarmUp; i++) Fly();
        Figure.Report("A flying list: 95 of 100 frames within", Figure.Within(0.95, Frames, Fly), 4, "ms");
        Figure.Report("Appending a page: 95 of 100 within",
            Figure.Within(0.95, 100, () => list.Reload(keepPosition: true)), 4, "ms");

        void Fly()
        {
            // Set anew before each frame, so that the list cannot slow down during the
            // measurement.
            list.LinearVelocity = Speed;
            FrameLoop.Step(FrameSeconds);

            // As drawing would, this makes the engine sort the scenery and lay out the new titles.
            Input.ObjectsAt(Vector2.Zero);
            foreach (var text in list.Owner.GetAllInChildren<Text>()) _ = text.TextBounds;
        }
    }

    public int GetNumberOfCells(RecycledList list) => Rows;

    public float GetCellViewSize(RecycledList list, int index) => 300;

    public ListCell GetCellView(RecycledList list, int index)
    {
        // The cell may have shown another row before, so its titles are all written again. Row 3
        // gets the books 15 to 19.
        var view = list.GetCellView(row);
        foreach (var (place, title) in view.Owner.GetAllInChildren<Text>().Index())
            title.Value = $"The little fox, book {index * Tiles + place}";
        return view;
    }

    static ListCell NewRow()
    {
        var row = SceneObject.NewTemplate("Row");
        row.Add(new RowLayout { Spacing = 20 });
        for (var i = 0; i < Tiles; i++)
        {
            var tile = new SceneObject("Tile", row) { Size = new(340, 280) };
            tile.Add<Panel>();
            tile.Add<Button>();
            new SceneObject("Title", tile) { Size = new(320, 100) }.Add<Text>();
        }

        return row.Add<ListCell>();
    }
}
