namespace Pivran.Game.MightyWizard;

static class StepNames
{
    /// <summary>The log tells by that name how the steps ended, if not well.</summary>
    public static Task Told(this Task steps, string name) =>
        steps.Logged($"MightyWizard.{name} Canceled.", $"MightyWizard: Unhandled error during {name}: ");
}
