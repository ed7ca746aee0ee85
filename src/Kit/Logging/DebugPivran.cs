/// <summary>The module's way into the log. Texts begin with the writer's name in brackets.</summary>
public static class DebugPivran
{
    public static void Log(Func<string> message) => Pivran.Engine.Log.Info(message());

    public static void LogWarning(Func<string> message) => Pivran.Engine.Log.Warning(message());

    public static void LogError(Func<string> message) => Pivran.Engine.Log.Error(message());
}
