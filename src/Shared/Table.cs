namespace Orvo.Shared;

using System.Collections.Frozen;
using System.Globalization;

/// <summary>A tab-separated table with one header line; "-" stands for nothing. What is wrong in it is told with file and line.</summary>
sealed class Table
{
    readonly string _name;
    readonly Dictionary<string, int> _columns;

    /// <param name="lines">The lines, the header first.</param>
    public Table(params string[] lines)
        : this("The table", lines)
    {
    }

    Table(string name, string[] lines)
    {
        _name = name;
        _columns = lines[0].Split('\t').Index().ToDictionary(column => column.Item, column => column.Index);
        Rows = [.. lines.Index().Skip(1).Where(line => line.Item != "").Select(line => new Row(this, line.Index + 1, line.Item.Split('\t')))];
        foreach (var row in Rows)
            row.CheckCells();
    }

    public IReadOnlyList<Row> Rows { get; }

    /// <exception cref="InvalidDataException">A row has gaps.</exception>
    public static Table Read(string path) => new(path, File.ReadAllLines(path));

    /// <summary>Reads one of the tables that are part of the program.</summary>
    /// <param name="path">The path of the table in the repository.</param>
    public static Table ReadOwn(string path)
    {
        using var reader = new StreamReader(typeof(Table).Assembly.GetManifestResourceStream(path)!);
        return new(path, reader.ReadToEnd().ReplaceLineEndings("\n").Split('\n'));
    }

    /// <summary>Reads a table that has one row for each member of an enumeration, by "name" and "number".</summary>
    /// <exception cref="InvalidDataException">A member has no row, or two.</exception>
    public FrozenDictionary<TMember, T> ReadAll<TMember, T>(Func<Row, TMember, T> read) where TMember : struct, Enum
    {
        var found = new Dictionary<TMember, T>();
        foreach (var row in Rows)
        {
            var member = row.Member<TMember>("name");
            int number = Convert.ToInt32(member, CultureInfo.InvariantCulture);
            if (row.Int("number") != number)
                throw row.Error($"the number of {member} is {number}");
            if (!found.TryAdd(member, read(row, member)))
                throw row.Error($"{member} has a row already");
        }

        foreach (var member in Enum.GetValues<TMember>())
        {
            if (!found.ContainsKey(member))
                throw new InvalidDataException($"{_name} has no row for {member}.");
        }

        return found.ToFrozenDictionary();
    }

    public readonly struct Row(Table table, int line, string[] cells)
    {
        /// <summary>Whether there is a row. False when a search did not find one.</summary>
        public bool Exists => table != null;

        public string this[string column]
        {
            get
            {
                string text = cells[table._columns[column]];
                return text == "-" ? "" : text;
            }
        }


        public int Int(string column) => (int)Number(column);

        public long Long(string column) => long.TryParse(this[column], CultureInfo.InvariantCulture, out long number) ? number : throw Wrong(column);

        /// <summary>Reads a number; 0 if there is none.</summary>
        public double Number(string column) =>
            this[column] == "" ? 0 : double.TryParse(this[column], CultureInfo.InvariantCulture, out double number) ? number : throw Wrong(column);

        /// <summary>Reads the names of members of an enumeration, joined by "+".</summary>
        public T[] Members<T>(string column) where T : struct, Enum
        {
            var row = this;
            return [.. this[column].Split('+', StringSplitOptions.RemoveEmptyEntries).Select(name =>
                Enum.TryParse(name, out T member) && Enum.IsDefined(member) ? member : throw row.Wrong(column))];
        }

        /// <summary>Reads the name of a member of an enumeration.</summary>
        public T Member<T>(string column) where T : struct, Enum => Members<T>(column) is [var member] ? member : throw Wrong(column);

        public InvalidDataException Wrong(string column) => Error($"'{this[column]}' can't stand under '{column}'");

        public InvalidDataException Error(string message) => new($"{table._name}, line {line}: {message}.");

        internal void CheckCells()
        {
            if (cells.Length != table._columns.Count)
                throw Error($"there are {cells.Length} cells in place of {table._columns.Count}");
            int gap = Array.IndexOf(cells, "");
            if (gap >= 0)
                throw Error($"nothing stands under '{table._columns.First(column => column.Value == gap).Key}'; write a \"-\" if there is nothing");
        }
    }
}
