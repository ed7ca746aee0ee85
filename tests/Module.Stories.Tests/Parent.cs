namespace Pivran.Manager.Story.Tests;

/// <summary>Grants what is asked for unless told otherwise, and can leave a question open.</summary>
public sealed class Parent : IPermissionPlatform
{
    readonly HashSet<string> granted = [];

    public Func<string, bool> Allows { get; set; } = _ => true;
    public bool Hesitates { get; set; }
    public Action? Answer { get; private set; }
    public List<string> Questions { get; } = [];

    public int ApiLevel => 33;

    public bool IsGranted(string permission) => granted.Contains(permission);

    public void Request(string permission, Action<PermissionAnswer> answer)
    {
        Questions.Add(permission);
        Answer = () =>
        {
            if (Allows(permission))
                granted.Add(permission);
            answer(IsGranted(permission) ? PermissionAnswer.Granted : PermissionAnswer.Denied);
        };
        if (!Hesitates)
            Answer();
    }

    public void OpenAppSettings() { }

    public void OpenSystemSettings() { }
}
