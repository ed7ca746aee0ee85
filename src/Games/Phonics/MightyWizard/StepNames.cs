namespace Pivran.Game.MightyWizard;

/// <summary>The log tells by a name how steps ended, if not well.</summary>
static class StepNames
{
    public static string Canceled(string name) => $"MightyWizard.{name} Canceled.";

    public static string Failed(string name) => $"MightyWizard: Unhandled error during {name}: ";

    public static Task Told(this Task steps, string name) => steps.Logged(Canceled(name), Failed(name));
}
