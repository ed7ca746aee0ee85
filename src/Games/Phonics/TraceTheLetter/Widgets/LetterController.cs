namespace Pivran.Game.DivozUdiVovedi;

/// <summary>The big letter on the easel, drawn from its strokes, and the ruled lines on which it stands.</summary>
public sealed class LetterController : Component
{
    [Scene] SceneObject objectCenter, ruledLines;

    /// <summary>Fills the easel between two letters.</summary>
    [Scene] Image doodle;

    /// <summary>Copied for every stroke. All borders lie under all insides, so that the strokes make one shape.</summary>
    [Scene] Line border, inside;

    readonly List<DrawnStroke> drawn = [];

    /// <summary>Fills the letter once it is finished.</summary>
    Color ColorLetter;

    /// <summary>Each stroke's waypoints in world units, while the letter stands in its place.</summary>
    public List<List<Vector2>> Waypoints { get; private set; } = [];

    public void InitObjectLetter(DictionaryLetter letter, Color color)
    {
        ColorLetter = color;
        ShowDoodle();
        var points = letter.Strokes.SelectMany(stroke => stroke.Outline).ToList();
        var middle = (points.Aggregate(Vector2.Min) + points.Aggregate(Vector2.Max)) / 2;
        Waypoints = letter.Strokes.ConvertAll(stroke => stroke.Waypoints.ConvertAll(at => objectCenter.ToWorld(at - middle)));
        ruledLines.Position = objectCenter.ToWorld(new(0, -middle.Y));

        drawn.ForEach(old => old.Line.Owner.Destroy());
        drawn.Clear();
        foreach (var template in (Line[])[border, inside])
        {
            foreach (var stroke in letter.Strokes)
                drawn.Add(new(template.Copy(Owner), template, stroke.Outline.ConvertAll(at => at - middle)));
        }

        foreach (var (line, _, _) in drawn)
        {
            line.Points = [];
            line.Owner.SetActive(true);
        }
    }

    /// <summary>In the middle of the easel, still unseen.</summary>
    public void SetPosOriginal()
    {
        Owner.Position = objectCenter.Position;
        Owner.Scale = Vector2.Zero;
    }

    public Tween PopLetter()
    {
        Owner.SetActive(true);
        ruledLines.SetActive(true);
        doodle.Owner.SetActive(false);
        return Owner.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
    }

    public void FillColor()
    {
        var darker = Color.Lerp(ColorLetter, Color.Black, 0.22f);
        drawn.ForEach(stroke => stroke.Line.Color = stroke.Template == inside ? ColorLetter : darker);
    }

    public void Bounce() => new Sequence()
        .Then(Owner.ScaleTo(1.1f, 0.15f))
        .Then(Owner.ScaleTo(0.9f, 0.15f).Eased(Ease.InOutQuad))
        .Then(Owner.ScaleTo(1, 0.15f).Eased(Ease.OutBack))
        .For(Owner);

    public void MoveAndScaleImageLetter(Vector2 word)
    {
        ruledLines.SetActive(false);
        Owner.MoveTo(word - new Vector2(0.5f, 0), 0.3f).Eased(Ease.InOutQuad);
        Owner.ScaleTo(0.5f, 0.3f).Eased(Ease.InOutQuad);
    }

    public void SetActiveFalseImage()
    {
        Owner.SetActive(false);
        ruledLines.SetActive(false);
    }

    public void ShowDoodle()
    {
        if (doodle.Owner.ActiveSelf) return;

        doodle.Owner.SetActive(true);
        doodle.Alpha = 0;
        doodle.FadeTo(1, 0.3f);
    }

    /// <summary>Lines lie in the world, so they are made to follow the letter's place and size.</summary>
    protected override void OnLateFrame()
    {
        foreach (var (line, template, outline) in drawn)
        {
            line.Width = template.Width * Owner.Scale.X;
            line.Points.Clear();
            foreach (var point in outline) line.Points.Add(Owner.ToWorld(point));
        }
    }

    sealed record DrawnStroke(Line Line, Line Template, List<Vector2> Outline);
}
