namespace Pivran.Tools.Widgets;

public sealed class ParadeCell : ListCell
{
    [Scene] Image picture;
    [Scene] Text word, number;

    public Action<SceneObject>? Tapped { get; set; }

    public void Show(Sprite animal)
    {
        picture.Sprite = animal;
        word.Value = animal.Name;
        number.Value = $"{Index + 1}";
    }

    protected override void OnWake() => Owner.Require<Button>().Clicked += () => Tapped?.Invoke(picture.Owner);
}
