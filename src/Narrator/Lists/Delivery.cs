using System.Globalization;

namespace Pivran.Narrator;

/// <summary>How a line is said: the options of a list, which the help text explains. Null is an option that was not given.</summary>
sealed record Delivery(string Voice)
{
    public const string Options = "slow, voice=NAME, pitch=, speed=, volume=, from=, to= and hold=";

    public bool IsSlow { get; init; }
    public double? Pitch { get; init; }
    public double? Speed { get; init; }
    public double? Volume { get; init; }
    public double? From { get; init; }
    public double? To { get; init; }
    public double? Hold { get; init; }

    /// <summary>Only a part of the word is kept, as for a phonics sound.</summary>
    public bool IsCut => (From ?? To ?? Hold) is not null;

    /// <summary>The same with one more option, written as in a list.</summary>
    public Delivery With(string option)
    {
        if (option == "slow")
            return this with { IsSlow = true };

        var name = option.Split('=')[0];
        var value = option[(name.Length + 1)..];
        if (name == "voice")
            return this with { Voice = value };
        if (!double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            throw new Mistake($"\"{option}\" needs a number: {name}=0.8");

        return name switch
        {
            "pitch" => this with { Pitch = number },
            "speed" => this with { Speed = number },
            "volume" => this with { Volume = number },
            "from" => this with { From = number },
            "to" => this with { To = number },
            "hold" => this with { Hold = number },
            _ => throw new Mistake($"There is no option \"{name}=\". The options are {Options}."),
        };
    }

    public override string ToString()
    {
        (string Name, double? Value)[] numbers =
            [("pitch", Pitch), ("speed", Speed), ("volume", Volume), ("from", From), ("to", To), ("hold", Hold)];
        var given = numbers.Where(each => each.Value is not null).Select(each => $"{each.Name}={each.Value}");
        return string.Join(' ', [$"voice={Voice}", .. given, .. IsSlow ? ["slow"] : Array.Empty<string>()]);
    }
}
