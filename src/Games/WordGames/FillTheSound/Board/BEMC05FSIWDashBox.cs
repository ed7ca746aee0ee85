namespace Pivran.XQ5.BEMC05FillSoundInWord;

/// <summary>Stands for a run of missing letters, which it holds unseen.</summary>
public sealed class BEMC05FSIWDashBox : Component
{
    [Scene] BEMC05FSIWText textContent;
    [Scene] Text textMark;
    [Scene] Image background;

    public void InitData(string letters)
    {
        textContent.InitData(letters);
        Owner.Width = BEMC05FSIWHandleData.WidthAround(textContent);
    }

    /// <summary>The letters show at once, while the box fades.</summary>
    public void Reveal(float seconds)
    {
        textContent.Label.Alpha = 1;
        textMark.FadeTo(0, seconds);
        background.FadeTo(0, seconds);
    }
}
