namespace Pivran.Server;

/// <summary>What is packed of one story.</summary>
interface IStoryBundle
{
    Voice Title { get; }

    /// <summary>Which player reads it: one of the kinds of <see cref="StoryInfo"/>.</summary>
    int Kind { get; }

    IEnumerable<OutputFile> OutputFiles { get; }

    /// <summary>Further files that follow from the inputs of those, and are slow even to list.</summary>
    IEnumerable<OutputFile> DerivedFiles() => [];
}
