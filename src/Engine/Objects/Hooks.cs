using System.Reflection;

namespace Pivran.Engine;

enum Hook { Wake, Enable, Start, FixedStep, Frame, LateFrame, Disable, Destroy, Pause, Focus, Quit }

/// <summary>Knows which components are due to start and which want a call in every frame.</summary>
static class Hooks
{
    public static readonly Repeating FixedStep = new(Hook.FixedStep), Frame = new(Hook.Frame), LateFrame = new(Hook.LateFrame);

    static readonly Queue<Component> starting = new();

    public static bool StartsAreDue => starting.Count > 0;

    public static void QueueStart(Component component) => starting.Enqueue(component);

    public static void RunStarts()
    {
        while (starting.TryDequeue(out var component)) component.StartIfDue();
    }

    public static void Join(Component component)
    {
        FixedStep.Offer(component);
        Frame.Offer(component);
        LateFrame.Offer(component);
    }

    public sealed class Repeating(Hook hook)
    {
        readonly List<Component> members = [];
        readonly Dictionary<Type, bool> overrides = [];

        public void Offer(Component component)
        {
            var type = component.GetType();
            if (!overrides.TryGetValue(type, out var wanted))
            {
                var method = type.GetMethod($"On{hook}", BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)!;
                overrides[type] = wanted = method.DeclaringType != typeof(Component);
            }

            if (wanted) members.Add(component);
        }

        public void Run()
        {
            members.RemoveAll(static member => member.IsDestroyed);
            for (var i = 0; i < members.Count; i++)
                if (members[i].IsLive) members[i].Run(hook);
        }
    }
}
