/// <summary>The names under which the log tells that a step was cut short or has failed.</summary>
/// <param name="Game">The game, or its state.</param>
public readonly record struct StepName(string Game, string Step)
{
    public string Canceled => $"{Game}.{Step} Canceled.";

    /// <summary>Stands before the failure's message and stack.</summary>
    public string Failed => $"{Game}: Unhandled error during {Step}: ";
}
