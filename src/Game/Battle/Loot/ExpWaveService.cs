namespace Game.Battle.Loot;

/// <summary>
/// Shares the experience of a wave out among its units, in whole points: what a unit's share leaves over goes to the next.
/// </summary>
/// <param name="orbTiers">The sizes in which orbs come.</param>
public sealed class ExpWaveService(params IEnumerable<int> orbTiers)
{
    private readonly int[] _orbTiers = [.. orbTiers.Where(tier => tier > 0).OrderDescending()];
    private float _truncedExp;
    private float _expPerUnit;
    private float _expBank;

    /// <summary>What is given back comes again with later units, instead of being lost.</summary>
    public bool UseDebtRestore { get; set; }

    /// <summary>A wave without units leaves all of it in the bank.</summary>
    public void CalculateExpIssuance(int totalExp, int totalUnits)
    {
        float exp = _expBank + _truncedExp + totalExp;
        if (totalUnits <= 0)
        {
            (_expBank, _truncedExp, _expPerUnit) = (exp, 0, 0);
            return;
        }
        _expPerUnit = exp / totalUnits;
        _expBank = UseDebtRestore ? 0 : _expBank + _truncedExp;
        _truncedExp = 0;
    }

    public int GetUnitExp()
    {
        float share = _truncedExp + _expPerUnit;
        int whole = (int)MathF.Floor(share);
        _truncedExp = share - whole;
        return whole;
    }

    public void ReturnExpToBank(int exp)
    {
        if (UseDebtRestore)
            _expBank += exp;
    }

    public void ReturnUnitToBank(int unitsAmount)
    {
        for (int i = 0; UseDebtRestore && i < unitsAmount; i++)
            _expBank += GetUnitExp();
    }

    /// <summary>Adds as few orbs as make up the amount. What is too little for any waits in the bank, or makes one more.</summary>
    public void GetOrbsFromExp(ICollection<Orb> orbs, int expAmount, bool remainderToBank)
    {
        int left = expAmount;
        foreach (int tier in _orbTiers)
            for (; left >= tier; left -= tier)
                orbs.Add(new Orb { exp = tier });
        if (left < 1)
            return;
        if (remainderToBank)
            _expBank += left;
        else
            orbs.Add(new Orb { exp = left });
    }
}
