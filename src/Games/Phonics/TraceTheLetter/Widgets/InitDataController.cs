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

    /// <summary>The turn's colour as the tags in a text write it.</summary>
    string colorHex = "";

    public InitData Turn { get; private set; }

    public Vector2 getPosWord() => textWord.Owner.Position;

    /// <summary>Picks the turn's colours by chance.</summary>
    public Theme GetRandomNumber()
    {
        var theme = Chance.Pick(themes);
        colorHex = theme.ColorLine.ToString()[..7];
        return theme;
    }

    public void SetUpAnswer(InitData turn)
    {
        Turn = turn;
        var word = turn.Word?.TextWord ?? "";
        textWord.Value = GetColoredText(word, turn.TextChar);
        textWordRight.Value = GetRemovedText(word, turn.TextChar);
        imageAnswer.Sprite = turn.Word?.SpriteWord;
        imageAnswer.Owner.SetActive(false);
    }

    public void PopImage()
    {
        imageAnswer.Owner.Scale = Vector2.Zero;
        imageAnswer.Owner.SetActive(true);
        imageAnswer.Owner.ScaleTo(1, 0.5f).Eased(Ease.OutBack);
    }

    public void SetWordRight() => textWordRight.Owner.Position = posRight.Position;

    public Tween MoveAndScaleWordRight()
    {
        var rest = textWordRight.Owner;
        rest.Scale = new(4);
        rest.SetActive(true);
        rest.ScaleTo(0.5f, 0.3f).Eased(Ease.InOutQuad);
        return rest.MoveTo(getPosWord() + Vector2.UnitX, 0.3f).Eased(Ease.InOutQuad).OnComplete(() => rest.SetActive(false));
    }

    public Tween SetTextWord()
    {
        textWord.Owner.Scale = new(0.7f);
        SetActiveTextWord(true);
        return textWord.Owner.ScaleTo(1, 0.2f).Eased(Ease.OutBack);
    }

    public void SetActiveTextWord(bool isShown) => textWord.Owner.SetActive(isShown);

    string GetColoredText(string word, string part) => Replace(word, part, match => $"<color={colorHex}>{match}</color>");

    static string GetRemovedText(string word, string part) => Replace(word, part, _ => "");

    /// <summary>Only the first match, in whichever case the word has it.</summary>
    static string Replace(string word, string part, Func<string, string> replacement)
    {
        var at = word.IndexOf(part, StringComparison.OrdinalIgnoreCase);
        return at < 0 ? word : word[..at] + replacement(word.Substring(at, part.Length)) + word[(at + part.Length)..];
    }
}
