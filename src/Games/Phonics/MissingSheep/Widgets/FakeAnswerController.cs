namespace Pivran.Game.RadoriruZeder;

/// <summary>An invisible label of a fleece's size, which finds the size at which every letter fits.</summary>
public sealed class FakeAnswerController : Component
{
    [Scene] Text label;

    public async Task<float> GetSmallestFontSizeAsync(IEnumerable<string> texts, CancellationToken cancel)
    {
        var smallest = float.MaxValue;
        foreach (var text in texts)
        {
            label.Value = text;
            await Wait.Frame(cancel);
            smallest = Math.Min(smallest, label.FittedSize);
        }

        return smallest;
    }
}
