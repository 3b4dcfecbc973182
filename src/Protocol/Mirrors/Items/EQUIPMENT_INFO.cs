namespace PROTOCOL.COMMON;

/// <summary>One piece of equipment. What the data tables say about it is in EquipmentTexts.</summary>
public sealed class EQUIPMENT_INFO
{
    const int Options = 6;

    /// <summary>The texts that dialogs show.</summary>
    public sealed class DISPLAY_INFO
    {
        public string Name = "", IconName = "", AtlasName = "", Level = "", GrowPoint = "";
        public readonly EquipOptionUnit?[] Options = new EquipOptionUnit?[EQUIPMENT_INFO.Options];

        public void Clear()
        {
            Name = IconName = AtlasName = Level = GrowPoint = "";
            foreach (var option in Options) option?.Clear();
        }
    }

    /// <summary>One option as shown: what it changes and by how much.</summary>
    public sealed class EquipOptionUnit
    {
        public string Name = "", Value = "";

        public void Clear() => Name = Value = "";

        public bool IsValid() => Name.Length > 0 && Value.Length > 0;
    }

    public long _id;
    public byte _state;
    public short _type, _grade, _setKind;
    public int _kind;
    public readonly int[] _optBuffKind = new int[Options];
    public readonly float[] _optValue = new float[Options];

    /// <summary>In hundredths of a percent.</summary>
    public readonly float[] _optPercentage = new float[Options];

    public short _slotCount;
    public byte _presetNum;
    public readonly short[] _growingLv = new short[Options];
    public readonly DISPLAY_INFO _displayInfo = new();

    public void Clear()
    {
        _id = 0;
        _state = _presetNum = 0;
        _type = _grade = _setKind = _slotCount = 0;
        _kind = 0;
        Array.Clear(_optBuffKind);
        Array.Clear(_optValue);
        Array.Clear(_optPercentage);
        Array.Clear(_growingLv);
    }

    public void Set(EQUIPMENT_INFO other)
    {
        _id = other._id;
        _state = other._state;
        _type = other._type;
        _grade = other._grade;
        _setKind = other._setKind;
        _kind = other._kind;
        _presetNum = other._presetNum;
        other._optBuffKind.CopyTo(_optBuffKind, 0);
        other._optValue.CopyTo(_optValue, 0);
        other._optPercentage.CopyTo(_optPercentage, 0);
        other._growingLv.CopyTo(_growingLv, 0);
    }

    public void Set(Fb.EQUIPMENT table)
    {
        _id = table.Id;
        _state = table.State;
        _type = table.Type;
        _grade = table.Grade;
        _setKind = 0;
        _kind = table.Kind;
        _presetNum = table.PresetNum;
        for (var i = 0; i < Options; i++)
        {
            _optBuffKind[i] = table.OptKind[i];
            _optValue[i] = table.OptValue[i];
            _optPercentage[i] = table.OptPercentage[i];
            _growingLv[i] = table.GrowingLv[i];
        }
    }

    public void Set(Fb.GS_GM_EQUIPMENT_NFY table)
    {
        _id = table.ID;
        _state = table.State;
        _type = table.Type;
        _grade = table.Grade;
        _setKind = 0;
        _kind = table.Image;
        _presetNum = 0;
        for (var i = 0; i < Options; i++)
        {
            _optBuffKind[i] = table.OptKind[i];
            _optValue[i] = table.OptValue[i];
            _optPercentage[i] = table.OptPercentage[i];
            _growingLv[i] = table.GrowingLv[i];
        }
    }

    public EQUIPMENT_INFO Clone()
    {
        var copy = new EQUIPMENT_INFO();
        copy.Set(this);
        return copy;
    }

    public int GetTotalGrowPoint()
    {
        var total = 0;
        for (var i = 0; i < Options; i++)
            if (_optBuffKind[i] > 0) total += Math.Max((short)0, _growingLv[i]);
        return total;
    }

    public void SetSlotCount()
    {
        _slotCount = 0;
        for (var i = 0; i < Options; i++)
            if (_optBuffKind[i] > 0 && (_optValue[i] != 0 || _optPercentage[i] != 0)) _slotCount++;
    }

    public int GetMaterialKind() => Array.Find(_optBuffKind, kind => kind > 0);

    public bool IsSame(EQUIPMENT_INFO other) => (_grade, _type, _kind) == (other._grade, other._type, other._kind);

    public DISPLAY_INFO GetDisplayInfo() => _displayInfo;

    /// <summary>Reads the text by which mails and chat lines carry equipment; null when it is none. Players write such lines.</summary>
    public static EQUIPMENT_INFO? FromString(string? equipString)
    {
        var parts = equipString?.Split('&') ?? [];
        var equipment = new EQUIPMENT_INFO();
        return parts.Length >= 7
            && short.TryParse(parts[1], out equipment._grade) && int.TryParse(parts[2], out equipment._kind)
            && Fill(equipment._optBuffKind, parts[3]) && Fill(equipment._optValue, parts[4])
            && Fill(equipment._optPercentage, parts[5]) && Fill(equipment._growingLv, parts[6])
            ? equipment : null;
    }

    static bool Fill<T>(T[] target, string list) where T : IParsable<T>
    {
        var elements = list.Split(':');
        for (var i = 0; i < Math.Min(elements.Length, target.Length); i++)
            if (elements[i].Length > 0 && !T.TryParse(elements[i], null, out target[i]!)) return false;
        return true;
    }
}
