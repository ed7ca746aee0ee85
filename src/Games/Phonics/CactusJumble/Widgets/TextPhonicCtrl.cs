namespace Pivran.Game.CactusJumble;

/// <summary>The letters on a pot, which later fly into the word.</summary>
public sealed class TextPhonicCtrl : Component
{
    [Scene] Text txtPhonic;

    public string Text { get => txtPhonic.Value; set => txtPhonic.Value = value; }

    public void FadeInText(float seconds) => txtPhonic.FadeTo(1, seconds).From(0).Eased(Ease.Linear);

    public Tween ScaleTxtPhonic(float scale, float seconds) => Owner.ScaleTo(scale, seconds).Eased(Ease.Linear);

    public Tween MoveTxtPhonic(Vector2 place, float seconds) => Owner.MoveLocalTo(place, seconds).Eased(Ease.Linear);

    public float GetWidthText() => txtPhonic.PreferredWidth;

    public void SetColorText(Color color) => txtPhonic.Color = color;
}
