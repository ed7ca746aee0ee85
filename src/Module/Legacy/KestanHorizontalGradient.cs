namespace Pivran.Manager.Home;

/// <summary>Colours its object's text from left to right. What the text itself made see-through stays so.</summary>
[Requires(typeof(Text))]
public sealed class KestanHorizontalGradient : Component
{
    [Scene] Color leftColor = Color.White;
    [Scene] Color rightColor = Color.White;

    Text text;

    protected override void OnEnable()
    {
        text = Owner.Require<Text>();
        text.LaidOut += Apply;
        text.ForceLayout();
    }

    protected override void OnDisable()
    {
        text.LaidOut -= Apply;
        text.ForceLayout();
    }

    void Apply()
    {
        var visible = text.Characters.Where(character => character.IsVisible).ToList();
        if (visible.Count == 0)
            return;

        var left = visible.Min(character => character.Box.Left);
        var width = visible.Max(character => character.Box.Right) - left;
        if (width <= 0)
            return;

        foreach (var character in visible)
        {
            foreach (var (index, corner) in character.Corners.Index())
            {
                var color = Color.Lerp(leftColor, rightColor, Math.Clamp((corner.X - left) / width, 0, 1));
                character.Colors[index] = color.WithAlpha(color.A * character.Colors[index].A);
            }
        }

        text.PushCharacters();
    }
}
