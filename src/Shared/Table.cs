namespace Orvo.Shared;

using System.Globalization;

/// <summary>A tab-separated table with one header line; "-" stands for nothing.</summary>
sealed class Table
{
    readonly Dictionary<string, int> _columns;

    public Table(params string[] lines)
    {
        _columns = lines[0].Split('\t').Select((name, index) => (name, index)).ToDictionary(c => c.name, c => c.index);
        Rows = [.. lines.Skip(1).Where(line => line != "").Select(line => new Row(this, line.Split('\t')))];
    }

    public IReadOnlyList<Row> Rows { get; }

    public static Table Read(string path) => new(File.ReadAllLines(path));

    public readonly struct Row(Table table, string[] cells)
    {
        /// <summary>False for the row that a search did not find.</summary>
        public bool Exists => table != null;

        public string this[string column] => cells[table._columns[column]] is var text && text == "-" ? "" : text;

        public int Int(string column) => this[column] is { Length: > 0 } text ? int.Parse(text, CultureInfo.InvariantCulture) : 0;

        public long Long(string column) => long.Parse(this[column], CultureInfo.InvariantCulture);
    }
}
