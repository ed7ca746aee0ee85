namespace Pivran.DataRepository;

/// <summary>Few people type a title's marks: "hello zur" and "zurs picnic" find their stories too.</summary>
static class SearchText
{
    public static readonly string[] Marks = [",", ".", "!", "?", "'", "\u2019"];

    /// <summary>A text of nothing but marks stays as it is, and finds nothing: without them it would find every title.</summary>
    public static string WithoutMarks(string text) =>
        Marks.Aggregate(text, (rest, mark) => rest.Replace(mark, "")).Trim() is { Length: > 0 } plain ? plain : text.Trim();
}
