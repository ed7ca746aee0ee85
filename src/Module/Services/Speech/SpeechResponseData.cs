using System.Text;

namespace PivranBase.Record;

public class AudioRecoderResponse
{
    public int type;

    /// <summary>The server ends the recording with this result.</summary>
    public bool early_stop;
}

public sealed class WebsocketAudioRecoderResponse<T> : AudioRecoderResponse
{
    public T? data;
}

/// <summary>A scored piece of the target text.</summary>
public sealed class Phoneme
{
    public string? text, trans, trans_arpabet;
    public float score;
}

/// <summary>The score of one utterance, from 0 to 100. The names of the fields are the server's keys.</summary>
public sealed class SpeechResponseData
{
    const string Orange = "<color=#FFA600>", Green = "<color=#83D420>", End = "</color>";
    const float LowestGreenScore = 60;

    public float score, pronunciation_score, intonation_score, fluency_score, speaking_rate;
    public string? sentence, request_id;
    public bool status;
    public string? audio_path;
    public List<Phoneme>? phonemes;

    public bool IsCorrect(float scoreCheck) => score >= scoreCheck - 0.5f;

    /// <summary>The text in the colours of its pieces' scores. Only the pieces' lengths count, and spaces take part.</summary>
    public string GetHighlight(string sourceData)
    {
        DebugPivran.Log(() => "START GET HIGHLIGHT TEXT");
        var highlighted = phonemes is [_, ..] ? Highlight(sourceData, phonemes) : Orange + sourceData + End;
        DebugPivran.Log(() => "Get HIGHLIGHT TEXT SUCCESS");
        return highlighted;
    }

    public (string Tag, string Text) ChangeColorByScore(string text, float score)
    {
        var tag = score < LowestGreenScore ? Orange : Green;
        return (tag, tag + text + End);
    }

    string Highlight(string source, List<Phoneme> pieces)
    {
        var result = new StringBuilder();
        var lastTag = "";
        for (int at = 0, next = 0; at < source.Length;)
        {
            if (source[at] is '\'' or '.' or '!' or '?' || next == pieces.Count)
            {
                result.Append(lastTag).Append(source[at++]).Append(End);
                continue;
            }

            var piece = pieces[next++];
            var length = Math.Clamp(piece.text?.Length ?? 0, 1, source.Length - at);
            (lastTag, var coloured) = ChangeColorByScore(source.Substring(at, length), piece.score);
            result.Append(coloured);
            at += length;
        }

        return result.ToString();
    }
}
