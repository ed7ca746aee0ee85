using Pivran.Support;

namespace Pivran.Manager.Story.Shared;

/// <summary>A popup whose buttons close it first and then tell whoever opened it which one was pressed.</summary>
public abstract class AnsweringPopup : PopupBase
{
    protected void Answer(string buttonName)
    {
        Close();
        OnClickButton(buttonName);
    }
}
