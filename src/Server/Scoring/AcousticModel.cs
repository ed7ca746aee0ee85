namespace Pivran.Server;

/// <summary>Where in its word a phone stands. The numbers are those of the model's file.</summary>
enum PhonePosition : byte { Inside, First, Last, Alone, Anywhere }

/// <summary>A phone between two others: the AE of "cat" does not sound like that of "man".</summary>
readonly record struct PhoneInContext(byte Phone, byte Left, byte Right, PhonePosition Position);

/// <summary>
/// How English sounds, learnt from many speakers. A phone (a speech sound, such as K) passes through three states: its
/// beginning, middle and end. Which of the model's five thousand states these are depends on the neighbouring phones.
/// </summary>
sealed class AcousticModel
{
    public const int StatesPerPhone = 3;
    public const string SilenceName = "SIL";

    /// <summary>A state that fits this much worse than the best adds too little to a sum to be worth the time.</summary>
    const float Negligible = 7;

    readonly Dictionary<string, byte> phones = [];
    readonly PhoneMixtures[] mixtures;

    /// <summary>The states are numbered phone by phone; these are where each phone's begin.</summary>
    readonly int[] firstStates;

    /// <summary>For each context, where its three states stand in <see cref="contextStates"/>.</summary>
    readonly Dictionary<PhoneInContext, int> contexts = [];
    readonly List<int> contextStates = [];

    public AcousticModel()
    {
        using var definitions = ModelFiles.Binary("phones.bin.gz");
        using var gaussians = ModelFiles.Binary("gaussians.bin.gz");
        using var weights = ModelFiles.Binary("weights.bin.gz");

        mixtures = new PhoneMixtures[definitions.ReadByte()];
        firstStates = new int[mixtures.Length];
        for (byte phone = 0; phone < mixtures.Length; phone++)
        {
            phones[definitions.ReadString()] = phone;
            mixtures[phone] = new(gaussians, weights);
            firstStates[phone] = StateCount;
            StateCount += mixtures[phone].StateCount;
        }

        for (var left = definitions.ReadInt32(); left > 0; left--)
        {
            var key = definitions.ReadBytes(4);
            contexts[new(key[0], key[1], key[2], (PhonePosition)key[3])] = contextStates.Count;
            for (var state = 0; state < StatesPerPhone; state++)
                contextStates.Add(firstStates[key[0]] + definitions.ReadUInt16());
        }
    }

    public int StateCount { get; }

    public byte Silence => Phone(SilenceName);

    public bool HasPhone(string name) => phones.ContainsKey(name);

    public byte Phone(string name) => phones[name];

    /// <summary>A context that the model never met is replaced by the nearest that it did.</summary>
    public List<int> States(PhoneInContext wanted)
    {
        var nearest = Enum.GetValues<PhonePosition>().Select(position => wanted with { Position = position })
            .Prepend(wanted)
            .Append(new(wanted.Phone, 0, 0, PhonePosition.Anywhere))
            .First(contexts.ContainsKey);
        return contextStates.GetRange(contexts[nearest], StatesPerPhone);
    }

    /// <summary>Writes how well a frame fits each state, as the logarithm of a likelihood.</summary>
    /// <returns>The best of the fits.</returns>
    public float Fit(float[] features, Span<float> fits)
    {
        var best = float.NegativeInfinity;
        for (var phone = 0; phone < mixtures.Length; phone++)
            best = Math.Max(best, mixtures[phone].Fit(features, fits.Slice(firstStates[phone], mixtures[phone].StateCount)));
        return best;
    }

    /// <summary>Like <see cref="Fit"/>, but returns the logarithm of the sum of all likelihoods.</summary>
    public float FitOfAll(float[] features, Span<float> fits)
    {
        var best = Fit(features, fits);
        var sum = 0f;
        foreach (var fit in fits)
        {
            if (fit > best - Negligible)
                sum += MathF.Exp(fit - best);
        }
        return best + MathF.Log(sum);
    }
}
