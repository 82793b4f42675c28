namespace Game.Battle.Providers;

/// <summary>The shelves of the catalogue.</summary>
public static class CPGroups
{
    public const string COMBAT = "Combat";
    public const string ATTACK = "Combat/Attacks";
    public const string MOVEMENT = "Combat/Movement";
    public const string DMG_ZONE_INDICATOR = "Combat/Dmg-Zone-Indicator";
    public const string UNIT_SPAWN = "Combat/Unit-Spawn";
    public const string TARGETING = "Combat/Targeting";
    public const string PASSIVE_ABILITIES = "Combat/Passive-Abilities";
    public const string PASSIVE_ABILITIES_VISUAL = "Combat/Passive-Abilities/Visual";
    public const string ENTITY = "Entity";
    public const string PLAYER = "Entity/Player";
    public const string STATS = "Entity/Stats";
    public const string LES = "Entity/LES";
    public const string LIFECYCLE = "Entity/Lifecycle";
    public const string REF = "Entity/References";
    public const string SMB = "Entity/SMB";
    public const string ADD_COMPS_ON = "Entity/Add-Comps-On";
    public const string TRANSFORM = "Transform";
    public const string POSITION = "Transform/Position";
    public const string ROTATION = "Transform/Rotation";
    public const string SCALE = "Transform/Scale";
    public const string TRANSFORM_TAGS = "Transform/Tags";
    public const string LOOT = "Loot";
    public const string UI = "UI";
    public const string LEVEL = "Level";
    public const string WORLD_EVENTS = "WEvents";
    public const string W_EVENTS_LISTENER = "WEvents/Listener";
    public const string W_EVENTS_CALLER = "WEvents/Call";
    public const string W_EVENTS_FUNCTIONS = "WEvents/Functions";
    public const string OTHER = "Other";
    public const string CONVERTERS = "Other/Convert";
}
