using Pivran.Server;

switch (args)
{
    case ["serve", var data, var media]:
        await ServerProcess.Serve(new(data, media));
        return 0;

    case ["pack", var repository, var media, var packaged]:
        try
        {
            Packer.Run(new(repository, media, packaged));
            return 0;
        }
        catch (SourceException error)
        {
            Console.Error.WriteLine($"{error.Place}: error: {error.Problem}");
            return 1;
        }

    default:
        Console.Error.WriteLine("""
            serve DATA MEDIA                 serves the media folder until the input closes; prints address and token first
            pack REPOSITORY MEDIA PACKAGED   builds what is served, and what lies beside the program, from the sources
            """);
        return 2;
}
