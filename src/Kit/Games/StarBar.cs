/// <summary>A row of stars to be won, as wide as they need; its template is StarBar.</summary>
public sealed class StarBar : Component
{
    const float Margin = 22, PopSeconds = 0.4f;

    /// <summary>Copied for every star.</summary>
    [Scene] Image star;
    [Scene] Sprite won;

    readonly List<Image> stars = [];

    public IReadOnlyList<Image> Stars => stars;

    public int WonCount => stars.Count(each => each.Sprite == won);

    /// <summary>Shows that many stars, none of them won.</summary>
    public void SetCount(int count)
    {
        stars.ForEach(old => old.Owner.Destroy());
        stars.Clear();
        var pitch = star.Owner.Width;
        Owner.Width = count * pitch + 2 * Margin;
        for (var index = 0; index < count; index++)
        {
            var copy = star.Copy(Owner);
            copy.Owner.AnchoredPosition = star.Owner.AnchoredPosition with { X = CentredRow.Place(index, count, pitch).X };
            copy.Owner.SetActive(true);
            stars.Add(copy);
        }
    }

    public void Win(int index)
    {
        stars[index].Sprite = won;
        stars[index].Owner.Scale = new(1.5f);
        stars[index].Owner.ScaleTo(1, PopSeconds).Eased(Ease.OutBack);
    }
}
