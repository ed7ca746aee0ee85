namespace Pivran.Engine;

/// <summary>Changes the rate of a sound.</summary>
public static class Resampler
{
    /// <summary>Half the length of the filter, in samples of the lower rate.</summary>
    const int Reach = 8;

    /// <summary>Takes a sample of one channel every so many, without the frequencies that are too high for the new rate.</summary>
    public static float[] Resample(float[] samples, double step)
    {
        var stretch = Math.Max(step, 1);
        var result = new float[(int)(samples.Length / step)];
        for (var i = 0; i < result.Length; i++)
        {
            var centre = i * step;
            var last = Math.Min((int)(centre + Reach * stretch), samples.Length - 1);
            for (var at = Math.Max((int)(centre - Reach * stretch) + 1, 0); at <= last; at++)
                result[i] += samples[at] * (float)(LowPass((at - centre) / stretch) / stretch);
        }
        return result;
    }

    /// <summary>A sinc that fades out at the filter's ends.</summary>
    static double LowPass(double distance)
    {
        var angle = Math.PI * distance;
        return distance == 0 ? 1 : Math.Sin(angle) / angle * (1 + Math.Cos(angle / Reach)) / 2;
    }
}
