namespace Pivran.Game.SnailBlast;

/// <summary>One phonic of the word on the board.</summary>
public sealed class WordItemCtrl : Component
{
    const float PopSeconds = 0.1f, TIME_DESTROY = 0.2f;

    static readonly Color ColorRead = Color.Parse("#FFCD0F"), ColorDefault = Color.Parse("#02C3FF");

    [Scene] Text txtWord;

    /// <summary>A copy of this template, as wide as its text and unseen until it pops in.</summary>
    public WordItemCtrl Spawn(string text)
    {
        var item = this.Copy(Owner.Parent);
        item.Owner.SetActive(true);
        item.SetText(text);
        item.Owner.Width = item.txtWord.PreferredWidth;
        item.Owner.Scale = Vector2.Zero;
        item.SetColotDefaultWord();
        return item;
    }

    public void SetText(string text) => txtWord.Value = text;

    public void PopIn() => Owner.ScaleTo(1, PopSeconds);

    public void SetColorReadWord() => ChangeColorText(ColorRead);

    public void SetColotDefaultWord() => ChangeColorText(ColorDefault);

    public void ChangeColorText(Color color) => txtWord.Color = color;

    public void SetEffectDestroy() => Owner.ScaleTo(0, TIME_DESTROY).Eased(Ease.Linear).OnComplete(Owner.Destroy);
}
