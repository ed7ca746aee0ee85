using System.Reflection;
using PivranBase.Observer;

namespace Pivran.Testing;

/// <summary>Notes what is alive before a game, and tells in words what has come on top of that.</summary>
sealed class Leftovers
{
    readonly HashSet<object> before = new([.. World.Roots, .. ObserverManager.Listeners], ReferenceEqualityComparer.Instance);

    /// <summary>Waits that no token can end. They are faults while the game still runs.</summary>
    public static IEnumerable<string> WaitsWithoutToken() =>
        Wait.Pending.Where(wait => !wait.HasToken).Select(wait => $"A wait in {Awaiter(wait.Task)} has no token.");

    public List<string> Find() =>
    [
        .. from listener in ObserverManager.Listeners
           where !before.Contains(listener) && listener is not (Component { IsDestroyed: false } or Stage.GameEndings)
           select $"{listener.GetType().Name} still listens.",
        .. from root in World.Roots
           where !before.Contains(root) && !root.KeepAcrossScenes
           select $"The object {root} is still there.",
        .. from tween in Tweens.Active
           select $"A tween of {tween.Duration} s for {tween.Target ?? "no target"} still runs.",
        .. from wait in Wait.Pending
           select $"A wait in {Awaiter(wait.Task)} goes on.",
        .. from source in World.FindAll<AudioSource>()
           where source.IsPlaying
           select $"{source.Owner} still sounds.",
    ];

    /// <summary>The async method that awaits the task, as far as the runtime lets it be seen.</summary>
    static string Awaiter(Task task)
    {
        const BindingFlags Hidden = BindingFlags.Instance | BindingFlags.NonPublic;
        var next = typeof(Task).GetField("m_continuationObject", Hidden)?.GetValue(task);
        if (next?.GetType().GetField("m_action", Hidden)?.GetValue(next) is Action resume) next = resume.Target;
        return next?.GetType().GenericTypeArguments is [.., { DeclaringType: { } owner } method]
            ? $"{owner.Name}.{method.Name.Split('<', '>').FirstOrDefault(part => part != "")}"
            : "an unknown method";
    }
}
