using Pivran.DataRepository;
using Pivran.Event;
using Pivran.UI.Lesson;
using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>Shows a list of activities, in which the child picks one to play or leaves.</summary>
public abstract class ListActivityState<TEntry> : ContentState, EventListener<EventChannel> where TEntry : class
{
    /// <summary>What the state was entered with.</summary>
    protected TEntry Entry { get; private set; }

    /// <summary>As they were when the list opened.</summary>
    protected LessonActivities Activities { get; private set; }

    protected abstract string Title { get; }

    protected abstract int LessonNumber { get; }

    public void OnMMEvent(EventChannel eventType)
    {
        if (eventType is { TypeEvent: TypeEvent.SelectItemInListActiviy, Data: DataGameItem chosen })
        {
            Popups?.ClosePopup();
            Select(chosen.Index);
        }
        else if (eventType.TypeEvent == TypeEvent.CloseListActivity)
        {
            GoBack();
        }
    }

    protected abstract LessonActivities ReadActivities();

    protected abstract void Select(int position);

    protected sealed override async Task Visit(object? data, CancellationToken visit)
    {
        Entry = Expect<TEntry>(data);
        Activities = ReadActivities();
        ListenDuring(visit, this);

        // The list is all that this state shows.
        var isShown = false;
        new CreateListActivityHandle().Create(
            Activities, Title, LessonNumber, onPopupPushed: _ => isShown = true, onPopupFailed: () => GiveUp(OpenFailure.Other));
        await Wait.Until(() => isShown, visit);
    }
}
