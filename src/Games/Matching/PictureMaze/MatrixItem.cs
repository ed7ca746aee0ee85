using System.Globalization;

namespace Pivran.Game.FunMazes;

/// <summary>A cell of the board, counted from the top left.</summary>
public readonly record struct MatrixPoint(int Row, int Col)
{
    /// <summary>As a scene file writes it: the row, a space and the column.</summary>
    public static MatrixPoint Parse(string text) => text.Split(' ') is [var row, var col]
        ? new(int.Parse(row, CultureInfo.InvariantCulture), int.Parse(col, CultureInfo.InvariantCulture))
        : throw new FormatException($"\"{text}\" is not a row and a column.");

    public static MatrixPoint operator +(MatrixPoint cell, MatrixPoint step) => new(cell.Row + step.Row, cell.Col + step.Col);
}

/// <summary>Which picture a cell shows, and where on the path it lies.</summary>
public readonly record struct MatrixItem(int Row, int Col, MatrixItem.TypeItem Type, int IndexInPath)
{
    public const int INDEX_NO_IN_PATH = -1;

    public enum TypeItem { None, Correct, IncorrectOne, IncorrectTwo }
}
