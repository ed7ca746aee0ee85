using Pivran.Data;
using Pivran.Service.Helper;

namespace Pivran.DataRepository;

/// <summary>The SQL behind <see cref="IDataRepository"/>. This file holds what all lists share; each kind has its own.</summary>
public sealed partial class DataRepository : IDataRepository
{
    const long NEW_FOR_SECONDS = 7 * 24 * 60 * 60;

    readonly SqlManager _sqlManager = DatabaseHelper.Instance.SQLManager;

    /// <summary>What was published from this moment on is new, until the child has finished it.</summary>
    static long NewSince => Clock.UnixSeconds - NEW_FOR_SECONDS;

    /// <summary>A kind of content as one child sees it.</summary>
    /// <param name="Id">The key of the content table.</param>
    /// <param name="Table">The content table with its alias.</param>
    /// <param name="ProgressJoin">Adds the child's own progress to each row.</param>
    /// <param name="Columns">What <paramref name="Read"/> needs.</param>
    sealed record Shelf<TItem>(Sql Id, Sql Table, Sql ProgressJoin, Sql Columns, Func<SqlRow, TItem> Read);

    /// <summary>One list: which rows, and in which order.</summary>
    /// <param name="Ranks">A row goes with the first of these conditions that it meets; those that meet none come last.</param>
    /// <param name="Order">The order within a rank.</param>
    sealed record Listing(Sql Where, Sql[] Ranks, Sql Order)
    {
        /// <summary>Takes the place of counting the list's own rows.</summary>
        public Sql? Total { get; init; }

        /// <summary>The lists of what the child has finished or downloaded tag nothing as new.</summary>
        public bool TagsNew { get; init; } = true;
    }

    /// <summary>
    /// Finds the ids of a page and only then reads their rows. Sorting ten thousand stories by rank for every page is too slow,
    /// so the ranks are walked one after the other, each along an index, until the page is full.
    /// </summary>
    TPage Page<TPage, TItem>(Shelf<TItem> shelf, Listing list, int? offset, int? limit)
        where TPage : DataPage<TItem>, new() where TItem : HomeItem => _sqlManager.Exclusively(() =>
    {
        Sql rows = $"FROM {shelf.Table} {shelf.ProgressJoin} WHERE {list.Where}";
        var total = _sqlManager.QueryGeneric(list.Total ?? Sql.Of($"SELECT COUNT(*) AS total {rows}"))[0].SafeInt("total");

        var (skip, take) = offset is { } first && limit is { } most ? (first, most) : (0, int.MaxValue);
        if (list.Total == null) take = Math.Min(take, total - Math.Max(skip, 0));

        // The id settles ties, or an item could be on two pages or on none.
        var ranks = Exclusive(list.Ranks)
            .Select(rank => Sql.Of($"SELECT {shelf.Id} {rows} AND {rank} ORDER BY {list.Order}, {shelf.Id}"));
        var items = ById(shelf, _sqlManager.QueryPage(ranks, skip, take));
        foreach (var item in items) item.isNew &= list.TagsNew;
        return new TPage { total = total, data = items };
    });

    static IEnumerable<Sql> Exclusive(Sql[] ranks) => Enumerable.Range(0, ranks.Length + 1).Select(place =>
        Sql.All([ranks.ElementAtOrDefault(place), .. ranks.Take(place).Select(earlier => Sql.Of($"({earlier}) IS NOT TRUE"))]));

    List<TItem> ById<TItem>(Shelf<TItem> shelf, IEnumerable<int> ids) => Select(shelf.Read, $"""
        SELECT {shelf.Columns}
        FROM {Sql.List(ids)} wanted CROSS JOIN {shelf.Table} ON {shelf.Id} = wanted.value {shelf.ProgressJoin}
        ORDER BY wanted.key
        """);

    List<T> Select<T>(Func<SqlRow, T> read, Sql query) => [.. _sqlManager.QueryGeneric(query).Select(read)];

    static Sql? NameContains(Sql name, string? searchTerm) =>
        Sql.When(!string.IsNullOrWhiteSpace(searchTerm), $"{name} LIKE {"%" + searchTerm?.Trim() + "%"}");

    List<int> CategoryIdsOf(Sql table, string operation) => Attempt.Or([], $"[DataRepository.{operation}] Exception: ", () =>
        Select(row => row.SafeInt("categoryId"), $"SELECT DISTINCT categoryId FROM {table} WHERE categoryId > 0"));
}
