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

    /// <summary>Fades the box, but not its letters.</summary>
    public Tween Fade(float alpha, float seconds)
    {
        textMark.FadeTo(alpha, seconds);
        return background.FadeTo(alpha, seconds);
    }

    /// <summary>Shows the missing letters.</summary>
    public void ReloadUIEndTurn() => textContent.Label.Alpha = 1;
}
