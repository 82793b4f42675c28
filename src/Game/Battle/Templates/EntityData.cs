using System.Numerics;
using System.Text.Json;
using Engine.Drawing;
using Game.Looks.Creatures;
using Game.Looks.Things;

namespace Game.Battle.Templates;

/// <summary>A file below "entities/": how a thing looks, and the components its entity gets, in their order.</summary>
public sealed class EntityData
{
    /// <summary>What the player calls it. Only bosses need one.</summary>
    public string Name { get; set; } = "";
    public ViewData View { get; set; } = new();
    public JsonElement Components { get; set; }

    /// <summary>Views inside this one. "ConvertChildsRequest" makes entities of them.</summary>
    public ChildData[] Children { get; set; } = [];
}

public sealed class ChildData
{
    public required string Name { get; set; }
    public Vector3 At { get; set; }

    /// <summary>In degrees about the upward axis.</summary>
    public float Turn { get; set; }
    public ViewData View { get; set; } = new();
    public JsonElement Components { get; set; }
}

public sealed class ViewData
{
    /// <summary>Models that move as one body.</summary>
    public string[] Body { get; set; } = [];
    public BodyGait Gait { get; set; }

    /// <summary>A single model that stands still.</summary>
    public string? Model { get; set; }

    /// <summary>The model is a floor, which casts no shadow.</summary>
    public bool IsGround { get; set; }

    /// <summary>Something that is shot.</summary>
    public ShotLook? Shot { get; set; }

    /// <summary>How it answers hits, and how it ends. Without it does so in silence.</summary>
    public FeelLook? Feel { get; set; }

    /// <summary>One goes in here and comes out elsewhere.</summary>
    public bool IsPassage { get; set; }

    /// <summary>It lights up what is near, in this colour.</summary>
    public Colour? Lamp { get; set; }

    /// <summary>Below 1 it has fewer triangles, for what comes in crowds.</summary>
    public float Detail { get; set; } = 1;

    /// <summary>How much larger than it was sculpted.</summary>
    public float Size { get; set; } = 1;

    /// <summary>Named places on it, such as a muzzle.</summary>
    public Dictionary<string, Vector3> Points { get; set; } = [];
}

public enum BodyGait
{
    Walker,
    Treaded,
    Floating,
    ManyLegged,
    Hopping,
    Slithering,
}
