/*
 * Exposes a file's version without its item type being known.
 */
namespace Pivran.Data.Models.DTO;

public interface IVersionedDto
{
    int Version { get; set; }
}
