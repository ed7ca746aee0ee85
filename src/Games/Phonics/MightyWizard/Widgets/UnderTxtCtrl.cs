namespace Pivran.Game.MightyWizard;

public sealed class UnderTxtCtrl : LetterSlot
{
    const float TIME_SCALE_TXT = 0.2f;

    [Scene] Color colorSelect, colorUnSelect;

    public void InitUnderTxt()
    {
        Letter.Value = "";
        Underline.Color = colorUnSelect;
    }

    /// <summary>The letter pops in.</summary>
    public void SetTxt(char letter)
    {
        Letter.Value = $"{letter}";
        Letter.Color = Underline.Color = colorUnSelect;
        Letter.Owner.Scale = Vector2.Zero;
        new Sequence()
            .Then(Letter.Owner.ScaleTo(1.2f, TIME_SCALE_TXT).Eased(Ease.Linear))
            .Then(Letter.Owner.ScaleTo(1, TIME_SCALE_TXT).Eased(Ease.Linear));
    }

    public void SetColorSelect() => Underline.Color = colorSelect;

    public void SetActiveUnderline(bool isOn) => Underline.Owner.SetActive(isOn);

    public void SetColorTxtSelect() => Letter.Color = colorSelect;

    public void SetColorTxtUnselect() => Letter.Color = colorUnSelect;
}
