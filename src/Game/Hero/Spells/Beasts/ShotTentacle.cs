using Engine.Scenes;
using Game.Battle.Views;
using Game.Hero.Skins;

namespace Game.Hero.Spells.Beasts;

/// <summary>A tentacle that spits when its blow lands.</summary>
public sealed class ShotTentacle : ATentaclePart
{
    private TentaclesSpell? _spell;

    /// <summary>Where its shots leave; by default where something may sit on it.</summary>
    public Transform SpawnPoint
    {
        get => field ?? SubPartAnchor;
        set;
    }

    /// <summary>What it wears, and what there is to wear at each level, if it has a look of its own.</summary>
    public TentaclesSkin? Skin { get; set; }
    public UpgradeData? SkinsData { get; set; }

    public override void Init(AAdditionalSpell spell, int level)
    {
        if (spell is not TentaclesSpell own)
            return;
        _spell = own;
        Aggregator?.AddCodeEventListener<SurvUnitFeedback>(this, OnFeedback);
    }

    public override void SetSkin(int index)
    {
        if (Skin is not { } skin || SkinsData is not { } looks || index < 0 || index >= looks.DataSkins.Count)
            return;
        skin.UnequipAll();
        foreach (UpgradeData.TentaclesData look in looks.DataSkins[index].TentaclesDatas)
            skin.EquipSkin(TentaclesSkinType.tentacle_gun_mesh, look.TentaclesSkin, look.IsSub);
    }

    private void OnFeedback(SurvUnitFeedback feedback)
    {
        if (feedback == SurvUnitFeedback.OnAttack)
            OnShot();
    }

    private void OnShot()
    {
        _spell!.Spit(SpawnPoint.Position, Direction, Target);
        Target = null;
    }
}
