using System.Globalization;

namespace Pivran.Narrator;

/// <summary>How a line is said: the options of a list, which Help.txt explains.</summary>
/// <param name="numbers">The options that have a number, as far as they are given.</param>
sealed class Delivery(string voice, bool isSlow, IReadOnlyDictionary<string, double> numbers)
{
    /// <summary>Each option that takes a number, with the least and the most.</summary>
    static readonly (string Name, double Least, double Most)[] Ranges =
        [("pitch", -24, 24), ("speed", 0.3, 3), ("volume", 0.1, 3), ("from", 0, 99), ("to", 0, 99), ("hold", 0.05, 3)];

    public string Voice => voice;
    public bool IsSlow => isSlow;
    public double Pitch => numbers.GetValueOrDefault("pitch");
    public double? Speed => Given("speed");
    public double Volume => Given("volume") ?? 1;
    public double From => numbers.GetValueOrDefault("from");
    public double? To => Given("to");
    public double Hold => numbers.GetValueOrDefault("hold");

    /// <summary>Only a part of the word is kept, as for a phonics sound.</summary>
    public bool IsCut => numbers.Keys.Any(name => name is "from" or "to" or "hold");

    /// <param name="narrator">The voice, if the options name no other.</param>
    public static Delivery Parse(string narrator, IEnumerable<string> options)
    {
        var isSlow = false;
        Dictionary<string, double> numbers = [];
        foreach (var option in options)
        {
            var (name, value) = option.Split('=', 2) is [var key, var given] ? (key, given) : (option, "");
            if (option == "slow")
                isSlow = true;
            else if (name == "voice")
                narrator = Known(value);
            else
                numbers[name] = Number(name, value);
        }
        return new(narrator, isSlow, numbers);
    }

    /// <summary>The same options, for the reading that is not drawn out.</summary>
    public Delivery Quickly() => new(voice, isSlow: false, numbers);

    public override string ToString()
    {
        var given = Ranges.Where(range => numbers.ContainsKey(range.Name)).Select(range => $"{range.Name}={numbers[range.Name]}");
        return string.Join(' ', [$"voice={voice}", .. given, .. isSlow ? ["slow"] : Array.Empty<string>()]);
    }

    static string Known(string voice) =>
        VoiceFiles.Voices.ContainsKey(voice) ? voice : throw new Mistake($"There is no voice \"{voice}\". {VoiceFiles.Known}");

    static double Number(string name, string value)
    {
        var range = Array.Find(Ranges, range => range.Name == name);
        if (range.Name is null)
        {
            var names = string.Join("=, ", Ranges.Select(each => each.Name));
            throw new Mistake($"There is no option \"{name}\". The options are slow, voice=, {names}=.");
        }

        return double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            && number >= range.Least && number <= range.Most
                ? number : throw new Mistake($"\"{name}=\" takes a number from {range.Least} to {range.Most}.");
    }

    double? Given(string name) => numbers.TryGetValue(name, out var number) ? number : null;
}
