using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Pivran.Server;

/// <summary>
/// The states of one phone. For each stream of features the phone has 128 Gaussians (bell curves around typical values), and a
/// state is a weighted sum of them. Nearly all of the scorer's time is spent here, so it computes in vectors.
/// </summary>
sealed class PhoneMixtures
{
    const int Gaussians = 128;

    /// <summary>A Gaussian whose logarithm is this far below the best one's adds too little to be worth the time.</summary>
    const float Negligible = 6;

    /// <summary>The model has a few Gaussians without any spread, which would make a frame infinitely likely.</summary>
    const float LeastVariance = 1;

    /// <summary>A weight is stored as a byte; this is the logarithm of one step.</summary>
    static readonly float WeightStep = (float)(-1024 * Math.Log(1.0001));

    readonly Codebook[] codebooks = new Codebook[Features.Streams];

    /// <summary>The count of states, rounded up to whole vectors.</summary>
    readonly int width;

    public PhoneMixtures(BinaryReader gaussians, BinaryReader weights)
    {
        StateCount = weights.ReadInt32();
        width = (StateCount + Vector<float>.Count - 1) / Vector<float>.Count * Vector<float>.Count;
        for (var stream = 0; stream < codebooks.Length; stream++)
            codebooks[stream] = ReadCodebook(gaussians, weights);
    }

    public int StateCount { get; }

    /// <inheritdoc cref="AcousticModel.Fit"/>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Fit(float[] features, Span<float> fits)
    {
        Span<float> logDensities = stackalloc float[Gaussians];
        Span<float> sums = stackalloc float[width];
        Span<float> products = stackalloc float[width];
        products.Fill(1);

        // Densities are taken relative to the best one, or they would be too small for a float.
        var scale = 0f;
        for (var stream = 0; stream < codebooks.Length; stream++)
        {
            var best = LogDensities(codebooks[stream], features.AsSpan(stream * Features.Terms, Features.Terms), logDensities);
            scale += best;
            Mix(codebooks[stream], logDensities, best, Vectors(sums));
            for (var i = 0; i < Vectors(sums).Length; i++)
                Vectors(products)[i] *= Vectors(sums)[i];
        }

        var highest = new Vector<float>(float.NegativeInfinity);
        foreach (ref var product in Vectors(products))
        {
            product = Vector.Log(product) + new Vector<float>(scale);
            highest = Vector.MaxNative(highest, product);
        }
        products[..StateCount].CopyTo(fits);
        return Highest(highest);
    }

    /// <returns>The highest of them.</returns>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static float LogDensities(Codebook codebook, ReadOnlySpan<float> terms, Span<float> into)
    {
        var means = Vectors(codebook.Means);
        var steepness = Vectors(codebook.Steepness);
        var results = Vectors(into);
        var highest = new Vector<float>(float.NegativeInfinity);
        for (var i = 0; i < results.Length; i++)
        {
            var sum = Vectors(codebook.LogHeights)[i];
            for (var term = 0; term < terms.Length; term++)
            {
                var distance = new Vector<float>(terms[term]) - means[term * results.Length + i];
                sum -= distance * distance * steepness[term * results.Length + i];
            }
            results[i] = sum;
            highest = Vector.MaxNative(highest, sum);
        }
        return Highest(highest);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Mix(Codebook codebook, ReadOnlySpan<float> logDensities, float best, Span<Vector<float>> sums)
    {
        sums.Clear();
        for (var gaussian = 0; gaussian < Gaussians; gaussian++)
        {
            if (logDensities[gaussian] < best - Negligible)
                continue;

            var density = new Vector<float>(MathF.Exp(logDensities[gaussian] - best));
            var weights = Vectors(codebook.Weights).Slice(gaussian * sums.Length, sums.Length);
            for (var i = 0; i < sums.Length; i++)
                sums[i] += density * weights[i];
        }
    }

    Codebook ReadCodebook(BinaryReader gaussians, BinaryReader weights)
    {
        const int Count = Features.Terms * Gaussians;
        var codebook = new Codebook(new float[Count], new float[Count], new float[Gaussians], new float[Gaussians * width]);
        var variances = new float[Count];
        gaussians.ReadExactly(MemoryMarshal.AsBytes(codebook.Means.AsSpan()));
        gaussians.ReadExactly(MemoryMarshal.AsBytes(variances.AsSpan()));
        for (var i = 0; i < Count; i++)
        {
            var variance = Math.Max(variances[i], LeastVariance);
            codebook.Steepness[i] = 0.5f / variance;
            codebook.LogHeights[i % Gaussians] -= 0.5f * MathF.Log(MathF.Tau * variance);
        }

        var stored = new byte[Gaussians * StateCount];
        weights.ReadExactly(stored);
        for (var i = 0; i < stored.Length; i++)
            codebook.Weights[i / StateCount * width + i % StateCount] = MathF.Exp(WeightStep * stored[i]);
        return codebook;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Span<Vector<float>> Vectors(Span<float> numbers) => MemoryMarshal.Cast<float, Vector<float>>(numbers);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Highest(Vector<float> numbers)
    {
        var highest = numbers[0];
        for (var i = 1; i < Vector<float>.Count; i++)
            highest = float.MaxNative(highest, numbers[i]);
        return highest;
    }

    /// <summary>The Gaussians of one stream. Means and steepness are [term][gaussian], weights [gaussian][state].</summary>
    sealed record Codebook(float[] Means, float[] Steepness, float[] LogHeights, float[] Weights);
}
