namespace Pivran.Narrator;

/// <summary>A text to speak, and the file that is to say it.</summary>
/// <param name="Place">The file and line in which it is written, for messages.</param>
sealed record Line(string Place, string File, string Text, Delivery Delivery)
{
    /// <summary>What the file will say that it was made from. A line that still reads so is not spoken again.</summary>
    public string Source => $"{Text} | {Delivery}";
}
