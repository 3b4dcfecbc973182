using System.IO.Compression;

namespace GaleHarbour;

/// <summary>Battle reports as they travel, zipped. Whatever comes in passes here first.</summary>
public static class BattleReport
{
    const int MaxSize = 16 << 20, MaxLords = 100, MaxShips = 100, MaxTurrets = 100, MaxStacks = 20, MaxSkills = 20, MaxEffects = 8;

    public static byte[] Zip(byte[] report)
    {
        var zipped = new MemoryStream();
        using (var archive = new ZipArchive(zipped, ZipArchiveMode.Create, leaveOpen: true))
        using (var entry = archive.CreateEntry("report", CompressionLevel.Fastest).Open())
            entry.Write(report);
        return zipped.ToArray();
    }

    /// <summary>A lord's ships as he keeps them for the arena: his part of a report, before any battle.</summary>
    public static byte[] OfDeck(ReportLord lord) => ReportWriter.Write(lord);

    /// <param name="version">The form that it has. The newest leaves out what follows from the tables.</param>
    public static BATTLE_RESULT UnzipDeck(ReadOnlySpan<byte> zipped, int originalSize, int version)
    {
        var deck = Unpack(zipped, originalSize);
        if (version == TableConstData.Instance.CONST_BATTLEGROUND_DECK_VERSION)
            return Guard(() =>
                GS_GUILD_BATTLEGROUND_NEW_REPORT.GetRootAsGS_GUILD_BATTLEGROUND_NEW_REPORT(new ByteBuffer(deck)).User is { } owner
                ? new BATTLE_RESULT(owner) : throw new InvalidDataException("A deck without its lord"));
        return Guard(() => GS_MERIDIA_BATTLE_REPORT.GetRootAsGS_MERIDIA_BATTLE_REPORT(new ByteBuffer(deck)).User is { } lord
            ? new BATTLE_RESULT(lord)
            : throw new InvalidDataException("A deck without its lord"));
    }

    /// <summary>Throws <see cref="InvalidDataException"/> when it is damaged, or larger than any battle.</summary>
    public static GS_MAIL_BATTLE_REPORT Unzip(ReadOnlySpan<byte> zipped, int originalSize)
    {
        var read = Read(Unpack(zipped, originalSize));
        Guard(() => new Battle(read));   // whatever is wrong shows before anybody relies on it
        return read;
    }

    /// <summary>Whether it can be fought again and end as it did: it is whole, and the rules have not changed since.</summary>
    public static bool CanBeShown(ReadOnlySpan<byte> zipped, int originalSize)
    {
        try
        {
            return Read(Unpack(zipped, originalSize)).Base!.Version >= TableConstData.Instance.CONST_REPLAY_VERSION;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }

    static byte[] Unpack(ReadOnlySpan<byte> zipped, int originalSize)
    {
        if (originalSize is < 1 or > MaxSize) throw new InvalidDataException($"A battle report of {originalSize} bytes");
        using var archive = new ZipArchive(new MemoryStream(zipped.ToArray(), writable: false));
        if (archive.Entries.Count == 0) throw new InvalidDataException("Unzip size 0");
        using var entry = archive.Entries[0].Open();
        var report = new byte[originalSize];
        var size = entry.ReadAtLeast(report, originalSize, throwOnEndOfStream: false);
        if (size == 0) throw new InvalidDataException("Unzip size 0");
        if (size == originalSize && entry.ReadByte() >= 0) throw new InvalidDataException("Unzip size is bigger than original size");
        return report;
    }

    /// <summary>Reads a report and sees that it can be fought by: nothing missing, nothing beyond all measure.</summary>
    public static GS_MAIL_BATTLE_REPORT Read(byte[] bytes) => Guard(() =>
    {
        var report = GS_MAIL_BATTLE_REPORT.GetRootAsGS_MAIL_BATTLE_REPORT(new ByteBuffer(bytes));
        if (report.Base == null) throw new InvalidDataException("A battle report without its base");
        HashSet<long> fleet = [];
        Check(report.Attackers, fleet);
        Check(report.Defenders, fleet);
        return report;
    });

    static T Guard<T>(Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception broken) when (broken is ArgumentException or IndexOutOfRangeException)
        {
            throw new InvalidDataException("A damaged battle report", broken);
        }
    }

    static void Check(Records<MAIL_USER> lords, HashSet<long> fleet)
    {
        Limit(lords.Count, MaxLords);
        int ships = 0, turrets = 0;
        foreach (var lord in lords)
        {
            Limit(ships += lord.Ship.Count, MaxShips);
            Limit(turrets += Math.Max(0, lord.Wall?.TurretCount ?? 0), MaxTurrets);
            Limit(lord.Units.Count, MaxStacks);
            foreach (var ship in lord.Ship)
            {
                if (ship.Base is not { UID: > 0 and < SeaFireRecord.TARGETEDATTACK_BASEID and var uid } || !fleet.Add(uid))
                    throw new InvalidDataException("A battle report in which a ship has no number of her own");
                Limit(ship.Units.Count, MaxStacks);
                if (ship.Mate is not { } mate) continue;
                Limit(mate.SkillDetails.Count, MaxSkills);
                foreach (var skill in mate.SkillDetails) Limit(skill.EffectList.Count, MaxEffects);
            }
        }
    }

    static void Limit(int count, int most)
    {
        if (count > most) throw new InvalidDataException($"A battle report with {count} where {most} are possible");
    }
}
