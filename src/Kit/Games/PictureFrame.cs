/// <summary>
/// Beside a panel that shows scenes and single things alike. The panel cuts a scene to its shape, but it becomes as narrow as a
/// picture that would lose too much, such as the head of an animal.
/// </summary>
public sealed class PictureFrame : Component
{
    const float MostCut = 0.2f;

    float? fullWidth;

    public Sprite? Sprite
    {
        set
        {
            var width = fullWidth ??= Owner.Width;
            var wholeWidth = value is null ? width : Owner.Height * value.Size.X / value.Size.Y;
            Owner.Width = wholeWidth < (1 - MostCut) * width ? wholeWidth : width;
            Owner.Require<Image>().Sprite = value;
        }
    }
}
