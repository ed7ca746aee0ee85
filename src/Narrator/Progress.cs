namespace Pivran.Narrator;

/// <summary>A line on the terminal that counts how far a piece of work has come. A log gets none.</summary>
static class Progress
{
    public static void Show(string work, long done, long all)
    {
        if (!Console.IsErrorRedirected)
            Console.Error.Write($"\r{work}: {done} of {all}{(done == all ? Environment.NewLine : "")}");
    }
}
