namespace Pivran.Engine;

/// <summary>
/// The output of one run of ffmpeg, read by a worker thread. The run is ended when the token is cancelled, and when it keeps
/// the reader waiting for longer than <see cref="VideoPlayer.SilenceLimit"/>.
/// </summary>
sealed class DecoderPipe : IDisposable
{
    readonly Ffmpeg run;
    readonly CancellationToken cancel;
    readonly CancellationTokenSource watchdog;

    public DecoderPipe(string[] arguments, CancellationToken cancel)
    {
        cancel.ThrowIfCancellationRequested();
        try
        {
            run = Ffmpeg.Start([.. arguments, "pipe:1"]);
        }
        catch (IOException failure)
        {
            throw new VideoException(VideoError.NoDecoder, failure.Message);
        }

        this.cancel = cancel;
        watchdog = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        watchdog.Token.Register(run.Dispose);
    }

    /// <summary>Fills the buffer. It gives fewer bytes only at the end of a run that went well.</summary>
    /// <exception cref="VideoException">The decoder died or hangs.</exception>
    public int Read(Span<byte> buffer)
    {
        watchdog.CancelAfter(VideoPlayer.SilenceLimit);
        try
        {
            var count = run.Output.ReadAtLeast(buffer, buffer.Length, throwOnEndOfStream: false);
            if (count < buffer.Length) run.Finish();
            return count;
        }
        catch (Exception failure) when (failure is IOException or ObjectDisposedException)
        {
            cancel.ThrowIfCancellationRequested();
            throw new VideoException(
                VideoError.DecoderFailed, watchdog.IsCancellationRequested ? "ffmpeg does not answer." : failure.Message);
        }
        finally
        {
            watchdog.CancelAfter(Timeout.InfiniteTimeSpan);
        }
    }

    public void Dispose()
    {
        watchdog.Dispose();
        run.Dispose();
    }
}
