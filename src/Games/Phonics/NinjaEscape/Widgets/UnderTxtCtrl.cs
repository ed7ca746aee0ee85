namespace Pivran.Game.NinjaEscape;

/// <summary>The slot of one letter. Its line is lit while its phonic is asked for, and gone once the letter is there.</summary>
public sealed class UnderTxtCtrl : LetterSlot
{
    [Scene] Color colorSelect = Color.Parse("#E55200");
    [Scene] Color colorUnSelect = Color.White;

    public void InitUnderTxt()
    {
        Letter.Value = "";
        SetColorUnSelect();
    }

    public void SetColorSelect() => Underline.Color = colorSelect;

    public void SetColorUnSelect() => Underline.Color = colorUnSelect;

    public void SetTxt(string letter)
    {
        Letter.Value = letter;
        Underline.Owner.SetActive(false);
    }
}
