using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AIStories;

/// <summary>Asks before the selected stories are deleted. The selection stays with the list.</summary>
public sealed class PopupDeleteAIGenStory : PopupBase
{
    void Delete()
    {
        ObserverManager.TriggerEvent(new AIGenStoryDeleteSelectedRequestChannel());
        Close();
    }
}
