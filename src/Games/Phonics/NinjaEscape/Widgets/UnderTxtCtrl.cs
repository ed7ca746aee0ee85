namespace Pivran.Game.NinjaEscape;

public sealed class UnderTxtCtrl : LetterSlot
{
    [Scene] Color colorSelect = Color.Parse("#E55200");

    public void SetColorSelect() => Underline.Color = colorSelect;

    public void SetTxt(string letter)
    {
        Letter.Value = letter;
        Underline.Owner.SetActive(false);
    }
}
