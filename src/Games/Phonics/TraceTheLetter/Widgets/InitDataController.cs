namespace Pivran.Game.DivozUdiVovedi;

/// <summary>A turn's colour, with the markers and the drawing hand that go with it.</summary>
[Scene]
public sealed record Theme(Color ColorLine, Sprite SpriteItemPoint, Sprite SpriteItemHand);

/// <summary>Keeps the turn, and shows its word and picture.</summary>
public sealed class InitDataController : Component
{
    [Scene] List<Theme> themes;

    /// <summary>The whole word, and the word without its letter.</summary>
    [Scene] Text textWord, textWordRight;

    [Scene] Image imageAnswer;
    [Scene] SceneObject posRight;

    public InitData Turn { get; private set; }

    public Vector2 WordPosition => textWord.Owner.Position;

    /// <summary>Tells which theme chance has picked for the turn.</summary>
    public Theme SetUpAnswer(InitData turn)
    {
        Turn = turn;
        var theme = Chance.Pick(themes);
        var word = turn.Word?.TextWord ?? "";
        var colorHex = theme.ColorLine.ToString()[..7];
        textWord.Value = Replace(word, turn.TextChar, match => $"<color={colorHex}>{match}</color>");
        textWordRight.Value = Replace(word, turn.TextChar, _ => "");
        imageAnswer.Sprite = turn.Word?.SpriteWord;
        imageAnswer.Owner.SetActive(false);
        return theme;
    }

    public void PopImage()
    {
        imageAnswer.Owner.Scale = Vector2.Zero;
        imageAnswer.Owner.SetActive(true);
        imageAnswer.Owner.ScaleTo(1, 0.5f).Eased(Ease.OutBack);
    }

    public Tween MoveAndScaleWordRight()
    {
        var rest = textWordRight.Owner;
        rest.Position = posRight.Position;
        rest.Scale = new(4);
        rest.SetActive(true);
        rest.ScaleTo(0.5f, 0.3f).Eased(Ease.InOutQuad);
        return rest.MoveTo(WordPosition + Vector2.UnitX, 0.3f).Eased(Ease.InOutQuad).OnComplete(() => rest.SetActive(false));
    }

    public Tween SetTextWord()
    {
        textWord.Owner.Scale = new(0.7f);
        textWord.Owner.SetActive(true);
        return textWord.Owner.ScaleTo(1, 0.2f).Eased(Ease.OutBack);
    }

    public void HideWord() => textWord.Owner.SetActive(false);

    /// <summary>Only the first match, in whichever case the word has it.</summary>
    static string Replace(string word, string part, Func<string, string> replacement)
    {
        var at = word.IndexOf(part, StringComparison.OrdinalIgnoreCase);
        return at < 0 ? word : word[..at] + replacement(word.Substring(at, part.Length)) + word[(at + part.Length)..];
    }
}
