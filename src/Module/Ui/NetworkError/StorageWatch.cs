using Pivran.Game.SyncSystem.Helpers;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>Tells the family when saving fails after the boot, where otherwise only the log would know.</summary>
public sealed class StorageWatch : Component, EventListener<CourseStateChangedChannel>
{
    const int PopupOrder = 10000;

    /// <summary>A child may play on with a full disk, and is not to be interrupted at every write.</summary>
    const double SecondsBetweenNotices = 120;

    double nextNotice;
    bool isTelling;

    /// <summary>Something could not be written while no notice was due.</summary>
    bool hasWaited;

    /// <summary>The family has been told since the child's progress fell behind.</summary>
    bool isDelayKnown;

    /// <summary>The boot has popups of its own, whose buttons go on from the step that failed.</summary>
    bool isBooting = true;

    public void OnMMEvent(CourseStateChangedChannel change)
    {
        if (change.StateName != StateName.None)
            isBooting = change.StateName is StateName.CheckInitSystem or StateName.GetDataFlutter or StateName.CheckUpdateData;
    }

    protected override void OnWake()
    {
        Disk.WriteFailed += Troubles.Report;
        this.ObserverStartListening();
    }

    protected override void OnDestroy()
    {
        Disk.WriteFailed -= Troubles.Report;
        this.ObserverStopListening();
    }

    protected override void OnFrame()
    {
        // A finished task that does not count keeps the next one locked, and a child has to be told why at once.
        isDelayKnown &= ProgressWriter.IsBehind;
        var isDue = Clock.RealTime >= nextNotice || (ProgressWriter.IsBehind && !isDelayKnown);
        if (!isDue || isBooting || isTelling || PopupHelper.Instance.HasActivePopup())
        {
            hasWaited |= !isTelling && Troubles.Reported is not null;
            return;
        }

        // There may be room again by now, and nothing to tell.
        if (ProgressWriter.IsBehind)
        {
            Troubles.Forget();
            ProgressWriter.TryAgain();
            if (ProgressWriter.IsBehind && Troubles.Reported is null)
                Troubles.Report(Trouble.Database);
        }

        if (Troubles.Reported is not null)
            Tell().Forget();
    }

    protected override void OnQuit() => ProgressWriter.TryLastTime();

    async Task Tell()
    {
        isTelling = true;
        if (!await IsOver())
        {
            await PopupNetworkError.Tell(await Troubles.Find(), PopupOrder);
            isDelayKnown = true;
            nextNotice = Clock.RealTime + SecondsBetweenNotices;
        }

        Troubles.Forget();
        ProgressWriter.TryAgain();
        isTelling = hasWaited = false;
    }

    /// <summary>While the report waited, the family may have made room.</summary>
    async Task<bool> IsOver()
    {
        if (!hasWaited || ProgressWriter.IsBehind || Troubles.Reported is not (Trouble.DiskFull or Trouble.DiskNotWritable))
            return false;

        var folder = Folders.Persistent;
        return await Worker.Run(() => Disk.Check(folder)) is null;
    }
}
