using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>Spreads a change of the signed-in account, as <see cref="ProfileManager"/> does for the child.</summary>
public sealed class UserManager : Component
{
    public const string STATE_AIGENSTORY = "AIGenStory";

    static readonly TaggedLog log = new("[UserManager]");

    readonly RefreshFlags flags = new("[UserManager]", STATE_AIGENSTORY);
    int oldUserId;
    int newUserId;

    public void HandleUserChange(int oldId, int newId, string newToken)
    {
        log.Info($"User changed from {oldId} to {newId}");
        oldUserId = oldId;
        newUserId = newId;
        MarkAllStatesForRefresh();
        ObserverManager.TriggerEvent(new UserChangedEvent(oldId, newId, newToken));
        log.Info("All states marked for refresh and event triggered");
    }

    public void MarkAllStatesForRefresh() => flags.MarkAll();

    /// <summary>Whether the last change replaced one account with another. A first sign-in does not count.</summary>
    public bool HasUserChanged() => oldUserId >= 1 && oldUserId != newUserId;

    /// <summary>A boot has dealt with the change: the next one must not take it for another.</summary>
    public void MarkUserKnown() => oldUserId = newUserId;

    public bool HasUserChanged(string stateKey) => flags.IsSet(stateKey);

    public void MarkRefreshed(string stateKey) => flags.Clear(stateKey);
}
