using Pivran.Data;
using Pivran.Service.Helper;

namespace Pivran.DataRepository;

/// <summary>The SQL behind <see cref="IDataRepository"/>. This file holds what all lists share; each kind has its own.</summary>
public sealed partial class DataRepository : IDataRepository
{
    const long NEW_FOR_SECONDS = 7 * 24 * 60 * 60;

    static readonly Sql Any = $"TRUE";

    readonly SqlManager _sqlManager = DatabaseHelper.Instance.SQLManager;

    /// <summary>What was published from this moment on is new, until the child has finished it.</summary>
    static long NewSince => Clock.UnixSeconds - NEW_FOR_SECONDS;

    /// <summary>A kind of content as one child sees it.</summary>
    /// <param name="Id">The key of the content table.</param>
    /// <param name="Table">The content table with its alias.</param>
    /// <param name="ProgressJoin">Adds the child's own progress to each row.</param>
    /// <param name="Columns">What <paramref name="Read"/> needs.</param>
    sealed record ContentQuery<TItem>(Sql Id, Sql Table, Sql ProgressJoin, Sql Columns, Func<SqlRow, TItem> Read);

    /// <summary>One list: which rows, and in which order.</summary>
    /// <param name="Ranks">A row goes with the first of these conditions that it meets. Every row must meet one.</param>
    /// <param name="Order">The order within a rank.</param>
    sealed record Listing(Sql Where, Sql[] Ranks, Order Order)
    {
        /// <summary>For a list that is chosen by progress: the plain count sees only the content table.</summary>
        public Sql? Total { get; init; }

        /// <summary>The lists of what the child has downloaded tag nothing as new.</summary>
        public bool TagsNew { get; init; } = true;
    }

    sealed record Order(Sql Column, bool Descending = false);

    TPage Page<TPage, TItem>(ContentQuery<TItem> query, Listing list, int? offset, int? limit)
        where TPage : DataPage<TItem>, new() where TItem : HomeItem => _sqlManager.Exclusively(() =>
    {
        var count = list.Total ?? Sql.Of($"SELECT COUNT(*) AS total FROM {query.Table} WHERE {list.Where}");
        var total = _sqlManager.QueryGeneric(count)[0].SafeInt("total");

        // A total of progress rows says nothing exact about the length of the list.
        var length = list.Total == null ? total : int.MaxValue;
        var skip = offset != null && limit != null ? Math.Clamp(offset.Value, 0, length) : 0;
        var take = offset != null && limit != null ? Math.Clamp(limit.Value, 0, length - skip) : length;
        var after = length - skip - take;
        var ids = after < skip && list.Total == null
            ? Walk(query, list, after, take, backwards: true).Reverse()
            : Walk(query, list, skip, take, backwards: false);

        var items = ById(query, ids);
        foreach (var item in items) item.isNew &= list.TagsNew;
        return new TPage { total = total, data = items };
    });

    /// <summary>
    /// The ids of a page. Sorting ten thousand stories by rank for every page is too slow, so the ranks are walked one after
    /// the other, each along an index and from the nearer end of the list, until the page is full.
    /// </summary>
    IEnumerable<int> Walk<TItem>(ContentQuery<TItem> query, Listing list, int skip, int take, bool backwards)
    {
        // The id settles ties, or an item could be on two pages.
        Sql order = $"{list.Order.Column} {Direction(list.Order.Descending != backwards)}, {query.Id} {Direction(backwards)}";

        // SQLite gives the arms of a UNION ALL in turn, and "LIMIT -1" makes it keep the order within each.
        var arms = list.Ranks.Select((rank, place) => Sql.Of($"""
            SELECT id FROM (
                SELECT {query.Id} FROM {query.Table} {query.ProgressJoin}
                WHERE {rank} AND {list.Where} AND {NoneOf(list.Ranks[..place])}
                ORDER BY {order} LIMIT -1)
            """));
        var all = (backwards ? arms.Reverse() : arms).Aggregate((earlier, next) => Sql.Of($"{earlier} UNION ALL {next}"));
        return Select(row => row.SafeInt("id"), $"{all} LIMIT {take} OFFSET {skip}");

        static Sql Direction(bool descending) => descending ? Sql.Of($"DESC") : Sql.Of($"ASC");

        static Sql NoneOf(Sql[] conditions) => Sql.All(conditions.Select(condition => Sql.Of($"({condition}) IS NOT TRUE")));
    }

    List<TItem> ById<TItem>(ContentQuery<TItem> query, IEnumerable<int> ids) => Select(query.Read, $"""
        SELECT {query.Columns}
        FROM {Sql.List(ids)} wanted CROSS JOIN {query.Table} ON {query.Id} = wanted.value {query.ProgressJoin}
        ORDER BY wanted.key
        """);

    List<T> Select<T>(Func<SqlRow, T> read, Sql query) => [.. _sqlManager.QueryGeneric(query).Select(read)];

    /// <summary>A typed "%" or "_" stands for itself, and not for any letters.</summary>
    static Sql? NameContains(Sql name, string? searchTerm)
    {
        var literal = SearchText.WithoutMarks(searchTerm ?? "").Replace("!", "!!").Replace("%", "!%").Replace("_", "!_");
        var plainName = SearchText.Marks.Aggregate(name, (text, mark) => Sql.Of($"REPLACE({text}, {mark}, '')"));
        return Sql.When(literal != "", $"{plainName} LIKE {"%" + literal + "%"} ESCAPE '!'");
    }

    List<int> CategoryIdsOf(Sql table, string operation) => Attempt.Or([], $"[DataRepository.{operation}] Exception: ", () =>
        Select(row => row.SafeInt("categoryId"), $"SELECT DISTINCT categoryId FROM {table} WHERE categoryId > 0"));
}
