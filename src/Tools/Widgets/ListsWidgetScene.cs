using Pivran.Game.Helper;

namespace Pivran.Tools.Widgets;

/// <summary>A page with a sideways shelf inside it, beside a recycled list of a thousand animals.</summary>
public sealed class ListsWidgetScene : WidgetScene, IListSource
{
    [Scene] RecycledList parade;
    [Scene] ParadeCell cell;
    [Scene] SceneObject toTop;
    [Scene] List<Sprite> pictures;
    [Scene] AudioClip sound;

    public int GetNumberOfCells(RecycledList list) => 1000;

    public float GetCellViewSize(RecycledList list, int index) => cell.Owner.Height;

    public ListCell GetCellView(RecycledList list, int index)
    {
        var view = list.GetCellView(cell);
        view.Show(pictures[index % pictures.Count]);
        view.Tapped ??= Greet;
        return view;
    }

    protected override void OnStart()
    {
        toTop.SetActive(false);
        parade.Scrolled += list => toTop.SetActive(list.FirstVisibleIndex > 0);
        parade.Source = this;
    }

    void Greet(SceneObject animal)
    {
        PlayAudioHelper.PlayAudio(sound);
        Celebrate(animal);
    }

    void ScrollToTop() => parade.JumpTo(0, viewportOffset: 1, ease: Ease.OutCubic, seconds: 0.5f);
}
