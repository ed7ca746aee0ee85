using Pivran.GameSheet;
using Pivran.Tools;

// Plays a game without a window and draws its key moments on one sheet. Each is also saved at full size, beside the sheet.
if (args is not [var address, var png, .. var rest] || rest.Length > 2)
{
    Console.Error.WriteLine("dotnet run --project tests/GameSheet -- ADDRESS SHEET.png [SEED] [CONFIG.json]");
    return 2;
}

var seed = rest.Select(word => int.TryParse(word, out var number) ? number : (int?)null).Max() ?? 1;
var config = rest.Where(word => !int.TryParse(word, out _)).Select(File.ReadAllText).FirstOrDefault();

using var stage = new Stage(seed);
var photographer = new Photographer(stage);
var failure = Xunit.Record.Exception(() => photographer.Play(GameSample.AddressOf(address), config, seed));
Sheet.Save(photographer.KeyMoments(Sheet.Capacity), png);

string[] problems = [.. stage.Errors.Distinct(), .. failure is null ? [] : (string[])[failure.Message]];
foreach (var problem in problems) Console.Error.WriteLine(problem);
return problems.Length == 0 ? 0 : 1;
