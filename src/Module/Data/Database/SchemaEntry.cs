using SQLite;

namespace Pivran.Data;

/// <summary>A table or an index, as "sqlite_master" lists it.</summary>
sealed class SchemaEntry
{
    public string type { get; set; } = "";
    public string name { get; set; } = "";
    public string tbl_name { get; set; } = "";
    public string sql { get; set; } = "";

    public bool IsTable => type == "table";

    /// <summary>Without those that SQLite makes by itself.</summary>
    public static List<SchemaEntry> ReadAll(SQLiteConnection database, string list) => database.Query<SchemaEntry>(
        $"SELECT type, name, tbl_name, sql FROM {list} WHERE sql IS NOT NULL AND name NOT LIKE 'sqlite%'");

    public void CreateWithIndexes(SQLiteConnection database, IEnumerable<SchemaEntry> schema)
    {
        database.Execute(sql);
        foreach (var index in schema.Where(entry => entry.type == "index" && entry.tbl_name == name))
            database.Execute(index.sql);
    }
}
