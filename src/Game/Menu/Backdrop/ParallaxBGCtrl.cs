using System.Numerics;
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Hero.Roster;
using Game.Looks.Backdrop;
using Game.Merge.Taps;
using Game.Shell.Composition;
using Game.Shell.Phases;
using Gloomhold;
using Orix.Addressed;
using Orix.Pool;
using Toolkit.Utils;

namespace Game.Menu.Backdrop;

/// <summary>
/// What lies behind the menu's hero: the floor, and lines of pieces that scroll by without end, each faster than the one
/// behind it. What leaves at one end makes room for another piece at the other.
/// </summary>
public sealed class ParallaxBGCtrl : Component, IInitializable
{
    private const int MostRemovals = 1000;

    private readonly List<List<ParallaxChunk>> _activeLines = [];
    private Master _master = null!;
    private HeroesService _heroes = null!;
    private TappingDoors _doors = null!;
    private ObjectReference<ParallaxPreset>? _reference;
    private ParallaxPreset? _preset;
    private float _globalScrollSpeedMult_2 = 1;

    /// <summary>Stays where it is, but is painted with the rest.</summary>
    public ModelView? Floor { get; set; }

    /// <summary>Where the lines hang, the nearest first. There are no more lines than these.</summary>
    public IReadOnlyList<Transform> LinePivots { get; set; } = [];
    public bool ScrollLeft { get; set; } = true;

    /// <summary>Units a second that a line of speed 1 makes.</summary>
    public float GlobalScrollSpeedMult { get; set; } = 1;

    public IEnumerable<ParallaxChunk> Chunks => _activeLines.SelectMany(line => line);

    private int CurrLines => Math.Min(LinePivots.Count, _preset?.lines.Count ?? 0);

    /// <summary>Towards where new pieces come from, and along the line.</summary>
    private float Side => ScrollLeft ? 1 : -1;

    public void Construct(Master master, HeroesService heroes, TappingDoors doors) =>
        (_master, _heroes, _doors) = (master, heroes, doors);

    public void Initialize() => RefereshView();

    /// <summary>Shows what the menu wants behind its hero. Until the hero can run there, that is nothing.</summary>
    public void RefereshView()
    {
        if (!_doors.IsTappingOpen)
            return;
        if (!_heroes.TryGetCurrentHeroData(out _, out _, out _))
            Log.Error("No hero data found");
        else if (_master.GetAllPhasesByType<MainMenuOneHeroGridsData>() is not [var menu, ..])
            Log.Error("Requested menu:  MainMenuOneHeroGridsData not FOUND!!!");
        else if (menu.MenuParallaxBG is { IsValid: true } wanted)
            SetPreset(wanted);
        else
            Log.Error(
                $"Phase {_heroes.GetEndGamePhaseIndexHero(_heroes.ActiveHeroType)}. ParallaxPreset is null or invalid. Check Phases SO."
            );
    }

    public void SetPreset(ObjectReference<ParallaxPreset> reference)
    {
        if (ReferenceEquals(reference, _reference))
            return;
        DisposePreset(_reference, _preset);
        (_reference, _preset) = (reference, AssetsDB.Manager.Load(reference));
        PreparePreset(_preset);
    }

    /// <summary>For those who know how fast the hero runs.</summary>
    public void SetSpeedMult(float speed) => _globalScrollSpeedMult_2 = speed;

    public void SetChunkMaterial(ModelLook material)
    {
        // A floor stays one, whatever it looks like.
        Floor?.Look = material with { CastsShadow = Floor.Look.CastsShadow, HasOutline = Floor.Look.HasOutline };
        foreach (ParallaxChunk chunk in Chunks)
            chunk.ChangeMaterial(material);
    }

    protected override void WhenCreated() => _activeLines.AddRange(LinePivots.Select(_ => new List<ParallaxChunk>()));

    protected override void EveryFrame()
    {
        float way = -Side * Clock.Delta * GlobalScrollSpeedMult * _globalScrollSpeedMult_2;
        if (way == 0)
            return;
        for (int line = 0; line < CurrLines; line++)
        {
            TryCleanupAndSpawnChunks(line);
            var move = new Vector3(way * _preset!.lines[line].scrollSpeedMult, 0, 0);
            foreach (ParallaxChunk chunk in _activeLines[line])
                chunk.Transform.LocalPosition += move;
        }
    }

    protected override void WhenDestroyed() => DisposePreset(_reference, _preset);

    private static int GetMaxChunksOnLine(ParallaxPreset.LineSetings line) => Math.Max(line.chunksOnLineCount, 1);

    private void DisposePreset(ObjectReference<ParallaxPreset>? reference, ParallaxPreset? preset)
    {
        if (reference is null || preset is null)
            return;
        foreach (ParallaxPreset.ChunkPreset chunk in preset.lines.SelectMany(line => line.chunks))
            if (chunk.Piece is { } piece)
                ItemsPool.ReleaseAllInstancesByRef(piece);
        AssetsDB.Manager.Unload(reference);
        foreach (List<ParallaxChunk> line in _activeLines)
            line.Clear();
    }

    private void PreparePreset(ParallaxPreset? preset)
    {
        if (preset is null)
            return;
        Loop.TryGet<LightManager>()?.SetLightSetting(preset.envType);
        for (int line = 0; line < CurrLines; line++)
        {
            LinePivots[line].LocalPosition = new Vector3(0, 0, preset.lines[line].distanceZ);
            Fill(line);
        }
    }

    private void TryCleanupAndSpawnChunks(int line)
    {
        List<ParallaxChunk> chunks = _activeLines[line];
        ParallaxPreset.LineSetings settings = _preset!.lines[line];
        int most = GetMaxChunksOnLine(settings);
        if (chunks.Count > most)
            while (chunks.Count >= most)
                Remove(chunks, most - 1);
        float end = settings.chunkSizeX * (Math.Max(most - 1, 1) + 1) / 2;
        for (int removed = 0; chunks.Count > 0 && -Side * chunks[0].Transform.LocalPosition.X >= end; removed++)
        {
            if (removed == MostRemovals)
            {
                Log.Error("Hit max iterations; Infinity loop detected");
                break;
            }
            Remove(chunks, 0);
        }
        Fill(line);
    }

    /// <summary>A piece that can't be made is tried again in the next frame.</summary>
    private void Fill(int line)
    {
        int most = GetMaxChunksOnLine(_preset!.lines[line]);
        while (_activeLines[line].Count < most && CreateChunk(line)) { }
    }

    private bool CreateChunk(int line)
    {
        List<ParallaxChunk> chunks = _activeLines[line];
        ParallaxPreset.LineSetings settings = _preset!.lines[line];
        float width = settings.chunkSizeX;
        float x =
            chunks.Count > 0
                ? chunks[^1].Transform.LocalPosition.X + Side * width
                : -Side * width * Math.Max(GetMaxChunksOnLine(settings) - 1, 1) / 2;
        ParallaxPreset.ChunkPreset chosen = settings.chunks.GetOneRandom();
        if (chosen.Piece is not { } template)
        {
            Log.Error("prefab is null");
            return false;
        }
        // Turned round instead of mirrored: a mirrored mesh would show its inside.
        bool isTurned = chosen.rotType == ParallaxPreset.RotateType.MirrorRnd && Loop.Chance.Next(2) == 0;
        Quaternion turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, isTurned ? MathF.PI : 0);
        if (ItemsPool.GetItem(template, new Vector3(x, 0, 0), turn, LinePivots[line].Object, false) is not { } made)
            return false;
        chunks.Add(made);
        return true;
    }

    private static void Remove(List<ParallaxChunk> chunks, int index)
    {
        chunks[index].ReturnToPool();
        chunks.RemoveAt(index);
    }
}

/// <summary>For a scene with something to scroll behind its hero.</summary>
public sealed class ParalaxBGInstaller(ParallaxBGCtrl background) : SerializedSceneInstaller
{
    protected override void InstallBindings() => BindFromInstance(background);
}
