using System.Text.RegularExpressions;

/// <summary>Draws a dotted box over every blank of a text: a word in brackets whose colour is fully transparent.</summary>
public sealed class InvisibleBlankReplacer : Component
{
    const float FirstDelay = 5.05f, RefreshDelay = 0.05f;

    readonly List<SceneObject> createdBoxes = [];

    [Scene] Text storyText;
    [Scene] Sprite dottedBoxSprite;
    [Scene] float border = 24;
    [Scene] string blankPattern = @"\<color=#00000000\>\[(.*?)\]\<\/color\>";
    [Scene] Vector2 paddingOffset = new(5);
    [Scene] Color boxColor = new(0.4f, 0.14f, 0.12f, 1);

    /// <summary>Without it, a box is sized by the number of letters and the font size.</summary>
    [Scene] bool useCharacterBounds = true;

    /// <summary>For after a change of the text.</summary>
    public void RefreshBlanks() => Tweens.After(RefreshDelay, ProcessInvisibleBlanks).For(this);

    public void ProcessInvisibleBlanks()
    {
        ClearBoxes();
        foreach (Match blank in Regex.Matches(storyText.Value, blankPattern))
        {
            if (TextCharacters.VisibleIn(storyText, blank) is [_, ..] letters)
                CreateDottedBox(blank.Groups[1].Value, letters);
        }
    }

    public void ClearBoxes()
    {
        createdBoxes.ForEach(box => box.Destroy());
        createdBoxes.Clear();
    }

    protected override void OnStart() => Tweens.After(FirstDelay, ProcessInvisibleBlanks).For(this);

    protected override void OnDestroy() => ClearBoxes();

    void CreateDottedBox(string content, List<TextCharacter> letters)
    {
        var box = new SceneObject($"DottedBox_{content}", storyText.Owner);
        if (useCharacterBounds)
        {
            var span = TextCharacters.Span([letters[0], letters[^1]]);
            box.Size = span.Size + paddingOffset;
            box.LocalPosition = new(span.Center.X, span.Bottom + box.Height / 2);
        }
        else
        {
            var fontSize = storyText.FontSize;
            box.Size = new Vector2(fontSize * content.Length / 2, fontSize) + paddingOffset;
            box.LocalPosition = new(letters[0].Box.Left, storyText.Lines[letters[0].Line].Baseline + fontSize / 2);
        }

        box.Add(new Image { Sprite = dottedBoxSprite, Border = new(border), Color = boxColor });
        createdBoxes.Add(box);
    }
}
