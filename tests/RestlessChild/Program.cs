using Pivran.Restless;

// See scripts/restless-child.
var hours = args is [var given, ..] ? double.Parse(given, System.Globalization.CultureInfo.InvariantCulture) : 2;
var seed = args is [_, var chosen, ..] ? int.Parse(chosen) : Random.Shared.Next(10_000);
Console.WriteLine($"{hours} hours of game time with seed {seed}.");

using var program = new WholeProgram(withTours: true);
var whim = new Random(seed);
var witness = new Witness(program.Stage, Directory.CreateTempSubdirectory("pivran-findings-").FullName);
var child = new RestlessChild(program.Stage, witness, whim);
var mishaps = new Mishaps(program, witness, whim);
program.Stage.FrameLength = 0.05;
program.Boot();

while (witness.Seconds < hours * 3600)
{
    try
    {
        mishaps.LetOneHappen();
        child.PlayFor(seconds: whim.Next(20, 150));
        if (whim.Next(3) == 0)
        {
            mishaps.MendServer();
            child.FindTheWayHome();
        }

        witness.CheckProgress();
    }
    catch (Exception failure)
    {
        witness.Report(failure.ToString());
        mishaps.Kill();
    }
}

return witness.Conclude() ? 0 : 1;
