/*
 * Runs the shared AudioBookDownloadManager for book 4 and compares its C# events, its progress
 * reports on the bus, the files on disk, the isDownloaded flag and the operations told to the
 * host. Plain transfers come from server, where faults can be set; those that must be stopped
 * halfway come from hand, which answers only when the test says so. Download starts a book and
 * settles it, while StartAndCancel leaves the transfer open after the cancellation so that a test
 * can decide how it ends.
 */
using Pivran.Course;
using Pivran.Data.Models.ORM;
using Pivran.Manager.Home.Downloaded;

namespace Pivran.Tests.Content;

public sealed class AudioBookDownloadTests : ContentTest
{
    readonly AudioBookDownloadManager manager;
    readonly List<string> events = [];
    readonly List<AudioBookDownloadProgressChannel> bus;

    public AudioBookDownloadTests()
    {
        stage.Insert(new AudioBook { id = 4 });
        manager = AudioBookDownloadManager.Instance;
        // The book row and both kinds of listeners must be in place before a start, since the
        // tests compare complete sequences from the first event on.
        bus = stage.Hear<AudioBookDownloadProgressChannel>();
        manager.OnDownloadStarted += id => events.Add($"started {manager.GetDownloadState(id).Status}");
        manager.OnDownloadCompleted += (_, index, paths) =>
            events.Add($"completed {index} {string.Join('+', paths.Select(Path.GetFileName))}");
        manager.OnDownloadCanceled += _ => events.Add("canceled");
        manager.OnDownloadFailed += (_, message) => events.Add(message);
    }

    [Fact]
    public void A_book_started_twice_arrives_once_under_the_names_of_its_files()
    {
        // The served name has a space, the address has %20 and a query containing a slash. The
        // saved name must be "part one.ogg", so the address is decoded and its query ignored.
        server.Put("audio/part one.ogg", Noise(10));
        string[] urls = [server.Url("audio/part%20one.ogg?sig=a/b"), server.Put("audio/two.ogg", Noise(20))];

        manager.StartDownloadAudioBook(4, 2, urls, isPriority: false, isManual: true);
        // This second start meets the first one still under way; the single "started" below shows
        // that it joins or is dropped instead of fetching the book again.
        Download(urls, isManual: true);

        Assert.Equal(["started Downloading", "completed 2 part one.ogg+two.ogg"], events);
        Assert.Equal(Noise(20), File.ReadAllBytes(Data("audiobooks/audio/two.ogg")));
        // Progress counts files, not bytes: after the first of two files it is 0.5, although only
        // 10 of 30 bytes have arrived.
        Assert.Equal([0, 0.5f, 1], bus.Select(report => report.Progress).Distinct());
        Assert.Equal(DownloadStatus.Success, bus[^1].Status);
        Assert.True(IsFlagged("AudioBook", 4) && manager.IsAudioBookDownloaded(4) && DownloadedDirtyFlags.IsAudioBookDirty);
        Assert.Equal(["start audiobook 4", "succeed audiobook 4"], Operations());
        // A finished book leaves no state behind, so success has to be read from the last bus
        // report or the flag.
        Assert.Equal(new(DownloadStatus.None, 0), manager.GetDownloadState(4));
    }

    [Fact]
    public void A_book_that_is_cut_off_keeps_its_earlier_files_and_does_not_count()
    {
        string[] urls = [server.Put("audio/one.ogg", Noise(10)), server.Put("audio/two.ogg", Noise(9000))];
        // Only the second file is cut, at 100 of 9000 bytes, so the first is complete on disk when
        // the book fails.
        server.Faults.Add(new("two") { CutAfterBytes = 100 });

        Download(urls, isManual: false);

        Assert.Equal(["one.ogg"], FilesIn("audiobooks/audio"));
        Assert.Equal(new(4, 0, DownloadStatus.Failed), bus[^1]);
        Assert.False(IsFlagged("AudioBook", 4) || manager.IsAudioBookDownloaded(4));
        ExpectLostConnection("DownloadAudioBook", urls[1], "background");
        // With isManual false the host is told of the lost connection as "background", but no
        // operation is started or failed.
        Assert.Empty(Operations());
    }

    [Fact]
    public void A_cancelled_book_ends_without_waiting_and_stays_silent_while_its_transfer_runs_out()
    {
        var transfer = StartAndCancel();

        transfer.Send("second half");
        Settle();

        Assert.Equal(new(4, 0, DownloadStatus.Canceled), bus[^1]);
        Assert.Equal("abandoned", (string?)FailedOperation()["failure_reason"]);
        Assert.False(IsFlagged("AudioBook", 4));
    }

    [Fact]
    public void A_book_started_again_after_a_cancellation_is_not_mixed_with_the_old_transfer()
    {
        var old = StartAndCancel();

        manager.StartDownloadAudioBook(4, 2, [server.Put("audio/book.ogg", Noise(5000))], isPriority: true, isManual: true);
        stage.Step(5);
        old.Send("second half");
        Settle();

        Assert.Equal("completed 2 book.ogg", events[^1]);
        Assert.Equal(Noise(5000), File.ReadAllBytes(Data("audiobooks/audio/book.ogg")));
    }

    [Fact]
    public void A_book_whose_file_is_lost_to_a_failed_second_download_counts_no_longer()
    {
        string[] urls = [server.Put("audio/book.ogg", Noise(10))];
        Download(urls, isManual: true);
        // The first download set the flag. The repeated one loses the file, so the flag must be
        // withdrawn, not merely left unset.
        server.Faults.Add(new("book") { Status = 404 });

        Download(urls, isManual: true);

        Assert.Empty(FilesIn("audiobooks/audio"));
        Assert.False(IsFlagged("AudioBook", 4));
    }

    [Fact]
    public void A_book_whose_file_is_lost_after_a_cancellation_counts_no_longer()
    {
        Download([server.Put("audio/book.ogg", Noise(10))], isManual: true);
        manager.StartDownloadAudioBook(4, 2, [hand.Address + "/book.ogg"], isPriority: true, isManual: true);
        var transfer = hand.Next();
        manager.CancelDownload(4);
        stage.Until(() => events[^1] == "canceled");
        // The cancellation alone does not touch the flag of the earlier download; it falls only
        // when the held transfer is answered with 404.
        Assert.True(IsFlagged("AudioBook", 4));

        transfer.Answer(404);
        Settle();

        Assert.False(IsFlagged("AudioBook", 4));
    }

    [Fact]
    public void An_answer_without_a_body_is_no_book()
    {
        Download([server.Put("audio/book.ogg", [])], isManual: true);

        Assert.Equal(new(4, 0, DownloadStatus.Failed), bus[^1]);
        Assert.False(IsFlagged("AudioBook", 4));
    }

    [Fact]
    public void A_book_without_files_starts_and_fails()
    {
        Download([], isManual: true);

        Assert.Equal(["started Downloading", "Dữ liệu tải xuống không hợp lệ hoặc rỗng."], events);
    }

    /// <summary>
    /// Returns a transfer that is still open although its book is already cancelled, so callers can
    /// send the rest late.
    /// </summary>
    HeldRequest StartAndCancel()
    {
        manager.StartDownloadAudioBook(4, 2, [hand.Address + "/book.ogg"], isPriority: true, isManual: true);
        var transfer = hand.Next();
        // "first half " is 11 of the announced 22 bytes, which gives the progress of 0.5 awaited
        // next; "second half" supplies the other 11.
        transfer.Begin(200, "first half ", "Content-Length: 22");
        stage.Until(() => manager.GetDownloadState(4).Progress == 0.5f);

        manager.CancelDownload(4);
        // CancelDownload raises nothing by itself. The event comes with the next step, and the
        // book leaves the active ones without waiting for the transfer to end.
        Assert.DoesNotContain("canceled", events);
        stage.Step();
        Assert.Equal("canceled", events[^1]);
        Assert.Empty(manager.GetAllActiveDownloadStates());
        return transfer;
    }

    void Download(string[] urls, bool isManual)
    {
        manager.StartDownloadAudioBook(4, 2, urls, isPriority: false, isManual);
        Settle();
    }
}
