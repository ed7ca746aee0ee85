namespace Pivran.Data;

/// <summary>An index over several columns, made together with the table of the record that carries it.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class TableIndexAttribute(string name, string columns) : Attribute
{
    public string Name => name;
    public string Columns => columns;
}
