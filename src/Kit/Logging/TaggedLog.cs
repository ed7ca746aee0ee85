/// <summary>One writer's way into the log: each text gets its tag, such as "[Tooltips]". Keep one as the class's <c>log</c>.</summary>
public sealed class TaggedLog(string tag)
{
    public void Info(string text) => DebugPivran.Log(() => $"{tag} {text}");

    public void Warning(string text) => DebugPivran.LogWarning(() => $"{tag} {text}");

    public void Error(string text) => DebugPivran.LogError(() => $"{tag} {text}");
}
