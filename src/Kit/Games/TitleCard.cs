/// <summary>A game's name in bobbing letters. The game moves, scales or fades it in and out; its template is TitleCard.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class TitleCard : Component
{
    const float LineHeight = 0.98f, Tracking = 0.05f, SpaceWidth = 0.3f;

    /// <summary>The name, with \n where a line ends.</summary>
    [Scene] string title = "Title";

    /// <summary>The letters take these in turn.</summary>
    [Scene] Color[] colors;

    /// <summary>Copied for every letter.</summary>
    [Scene] Text letter;

    /// <summary>Holds the letters, and shrinks until they fit its rectangle.</summary>
    [Scene] SceneObject lettering;

    public Tween FadeTo(float alpha, float seconds) => Owner.Require<CanvasGroup>().FadeTo(alpha, seconds);

    protected override void OnWake()
    {
        var lines = title.Split('\n');
        var pitch = LineHeight * letter.FontSize;
        var widest = 0f;
        foreach (var (row, line) in lines.Index())
            widest = Math.Max(widest, Write(line, ((lines.Length - 1) / 2f - row) * pitch));
        lettering.Scale = new(Math.Min(1, Math.Min(lettering.Width / widest, lettering.Height / (lines.Length * pitch))));
    }

    /// <summary>Writes one centred line and tells its width.</summary>
    float Write(string line, float y)
    {
        var widths = line.Select(WidthOf).ToList();
        var left = -widths.Sum() / 2;
        foreach (var (character, width) in line.Zip(widths))
        {
            if (character != ' ') Place(character, new(left + width / 2, y));
            left += width;
        }

        return widths.Sum();
    }

    float WidthOf(char character)
    {
        letter.Value = $"{character}";
        return character == ' ' ? SpaceWidth * letter.FontSize : letter.PreferredWidth + Tracking * letter.FontSize;
    }

    void Place(char character, Vector2 place)
    {
        var index = lettering.Children.Count;
        var copy = letter.Copy(lettering);
        copy.Value = $"{character}";
        copy.Color = colors[index % colors.Length];
        copy.Owner.LocalPosition = place;
        copy.Owner.Rotation = index % 2 == 0 ? 3 : -3;
        copy.Owner.Require<KeyFrameAnimator>().Phase = 1 - 0.11f * index % 1;
        copy.Owner.SetActive(true);
    }
}
