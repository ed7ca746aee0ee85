namespace Pivran.DataRepository;

public sealed class CategoryItem
{
    public int id { get; set; }
    public string name { get; set; } = "";
    public string thumbPath { get; set; } = "";
    public int order { get; set; }
}
