namespace Pivran.Engine;

public enum LogLevel { Information, Warning, Error, Exception }

public readonly record struct LogEntry(LogLevel Level, string Text, Exception? Failure = null);

/// <summary>The log of the process. It writes nowhere by itself: the program and the tests listen.</summary>
public static class Log
{
    /// <summary>Raised on the thread that wrote.</summary>
    public static event Action<LogEntry>? Written;

    public static void Info(string text) => Written?.Invoke(new(LogLevel.Information, text));

    public static void Warning(string text) => Written?.Invoke(new(LogLevel.Warning, text));

    public static void Error(string text) => Written?.Invoke(new(LogLevel.Error, text));

    public static void Exception(Exception failure) => Written?.Invoke(new(LogLevel.Exception, failure.ToString(), failure));

    /// <summary>Runs somebody else's callback so that its failure is logged and ends only itself.</summary>
    public static void Guard(Action? callback)
    {
        try
        {
            callback?.Invoke();
        }
        catch (Exception failure)
        {
            Exception(failure);
        }
    }

    /// <inheritdoc cref="Guard(Action)"/>
    public static void Guard<T>(Action<T>? callback, T argument)
    {
        try
        {
            callback?.Invoke(argument);
        }
        catch (Exception failure)
        {
            Exception(failure);
        }
    }
}
