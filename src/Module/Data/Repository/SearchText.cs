namespace Pivran.DataRepository;

/// <summary>Few people type a title's marks: "hello zur" and "zurs picnic" find their stories too.</summary>
static class SearchText
{
    public static readonly string[] Marks = [",", ".", "!", "?", "'", "\u2019"];

    public static string WithoutMarks(string text) => Marks.Aggregate(text, (rest, mark) => rest.Replace(mark, "")).Trim();
}
