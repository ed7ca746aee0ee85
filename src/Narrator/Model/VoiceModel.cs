using System.Text;
using System.Text.Json;
using Microsoft.ML.OnnxRuntime;

namespace Pivran.Narrator;

/// <summary>The neural network that turns phones into sound. Several threads may use it at once.</summary>
sealed class VoiceModel
{
    /// <summary>An inner value of the model: how many frames each of its characters lasts.</summary>
    const string Durations = "/encoder/Clip_output_0";

    const int SamplesInFrame = 600, StyleSize = 256;

    readonly InferenceSession session;
    readonly Dictionary<char, long> tokens;

    public VoiceModel(byte[] onnx)
    {
        // Lines are spoken side by side, which is quicker than many threads for one line.
        using var options = new SessionOptions { IntraOpNumThreads = 1 };
        session = new(WithOutput(onnx, Durations), options);

        using var vocabulary = typeof(VoiceModel).Assembly.GetManifestResourceStream("vocabulary.json")!;
        tokens = JsonSerializer.Deserialize<JsonElement[][]>(vocabulary)!
            .ToDictionary(entry => entry[1].GetString()![0], entry => entry[0].GetInt64());
    }

    /// <param name="style">A voice: a row of numbers for each length of text.</param>
    public Speech Speak(string characters, float[] style, double speed)
    {
        if (characters.Length >= style.Length / StyleSize)
            throw new Mistake("This is too long to be said at once. Make two lines of it.");

        // A token of silence stands before and after the text.
        long[] text = [0, .. characters.Select(character => tokens[character]), 0];
        using var textInput = OrtValue.CreateTensorValueFromMemory(text, [1, text.Length]);
        using var styleInput = OrtValue.CreateTensorValueFromMemory(
            style[(characters.Length * StyleSize)..((characters.Length + 1) * StyleSize)], [1, StyleSize]);
        using var speedInput = OrtValue.CreateTensorValueFromMemory([(float)speed], [1]);
        using var run = new RunOptions();
        using var outputs = session.Run(
            run, ["tokens", "style", "speed"], [textInput, styleInput, speedInput], [.. session.OutputMetadata.Keys]);
        var samples = outputs[0].GetTensorDataAsSpan<float>().ToArray();

        // A character begins when the token before it ends.
        var frames = outputs[1].GetTensorDataAsSpan<float>();
        var times = new double[characters.Length + 1];
        var passed = 0f;
        for (var at = 0; at < times.Length; at++)
        {
            passed += frames[at];
            times[at] = passed * SamplesInFrame / Signal.Rate;
        }

        return new(samples, times);
    }

    /// <summary>
    /// The model with one more output. In its format, messages of the same field merge: so it is enough to append a graph that has
    /// nothing but this output.
    /// </summary>
    static byte[] WithOutput(byte[] onnx, string name)
    {
        const int Graph = 7, Output = 12, Name = 1;
        return [.. onnx, .. Field(Graph, Field(Output, Field(Name, Encoding.ASCII.GetBytes(name))))];

        static byte[] Field(int number, byte[] content) => [(byte)(number << 3 | 2), (byte)content.Length, .. content];
    }
}
