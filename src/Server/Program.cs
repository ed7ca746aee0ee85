using Pivran.Server;

switch (args)
{
    case ["serve", var data, var media]:
        try
        {
            await ServerProcess.Serve(new(data, media));
            return 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SQLite.SQLiteException)
        {
            Console.Error.WriteLine($"[Server] {error.GetType().Name}: {error.Message}");
            return 1;
        }

    case ["pack", var repository, var media, var packaged]:
        try
        {
            Warn(Packer.Run(new(repository, media, packaged)).Warnings);
            return 0;
        }
        catch (SourceException error)
        {
            Warn(error.Warnings);
            foreach (var mistake in error.Others.Prepend(error))
                Console.Error.WriteLine($"{mistake.Place}: error: {mistake.Problem}");
            return 1;
        }

    default:
        Console.Error.WriteLine("""
            serve DATA MEDIA                 serves the media folder until the input closes; prints address and token first
            pack REPOSITORY MEDIA PACKAGED   builds what is served, and what lies beside the program, from the sources
            """);
        return 2;
}

static void Warn(IEnumerable<SourceException> warnings)
{
    foreach (var warning in warnings)
        Console.WriteLine($"{warning.Place}: warning LIBRARY1: {warning.Problem}");
}
