namespace Pivran.Narrator;

/// <summary>Cuts the sound of a letter from a word, since a phone that is spoken alone comes out as a click.</summary>
static class Cutting
{
    /// <param name="phones">Where each phone of the word begins, in samples, and where the last one ends.</param>
    /// <param name="delivery">What to keep, counted in phones: 1.5 is the middle of the second.</param>
    public static float[] Cut(float[] samples, double[] phones, Delivery delivery)
    {
        var from = delivery.From;
        var to = delivery.To ?? phones.Length - 1;
        if (from < 0 || to <= from || to > phones.Length - 1)
            throw new Mistake($"This word has {phones.Length - 1} phones: from= must be less than to=, and to= at most that.");

        // What follows the first phone of the piece keeps its length.
        var first = PlaceOf(from);
        var piece = samples[first..PlaceOf(to)];
        if (piece.Length < Signal.Step)
            throw new Mistake("This piece of the word is too short to be heard. Keep more of it with from= and to=.");

        var held = PlaceOf(Math.Min(to, Math.Floor(from) + 1)) - first;
        var wanted = delivery.Hold * Signal.Rate;
        return wanted > held ? Stretching.StretchStart(piece, wanted / held, held) : piece;

        int PlaceOf(double phone)
        {
            var before = Math.Min((int)phone, phones.Length - 2);
            return (int)Math.Round(double.Lerp(phones[before], phones[before + 1], phone - before));
        }
    }
}
