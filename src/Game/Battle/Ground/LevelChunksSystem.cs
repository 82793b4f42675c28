/*
 * Keeps a block of three by three ground pieces round the cell of the spawn centre. Init takes the
 * settings from the wave loop, prewarms the pools, draws a seed and lays the first block; Run
 * works only when the centre enters another cell. Piece and turn are computed from the seed and
 * the cell, so a removed cell needs no record. _activeChunks knows what lies now, and removal goes
 * out as a DestroyRequest.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Space;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Battle.Waves;

namespace Game.Battle.Ground;

/// <summary>
/// Lays endless ground of square pieces round the hero and takes up what falls behind. The same place always has the same
/// piece, however often he comes back.
/// </summary>
public sealed class LevelChunksSystem(
    World world,
    Chance chance,
    WorldObjectAspect objects,
    EntityTemplates templates,
    ObjectPools pools,
    LevelBoundsService levelBounds,
    IWaveLoop? loop = null
) : ISystem
{
    /// <summary>
    /// Three by three cells. It only sets starting capacities: more pieces can lie while a boss
    /// arena stops the clearing.
    /// </summary>
    private const int MAX_CHUNKS = 9;

    private readonly Dictionary<(int X, int Y), Entity> _activeChunks = new(MAX_CHUNKS);
    private readonly List<(int X, int Y)> _chunksDestroyBuffer = new(MAX_CHUNKS);
    private readonly Pool<DestroyRequest> _requests = world.Pool<DestroyRequest>();
    private readonly Pool<Static> _static = world.Pool<Static>();
    private readonly Filter _arenas = world.Filter<BossArenaMarker>().Without<DestroyTag>().Build();
    private ChunksSettingsAsset? _settings;
    private ChunkPreset[] _forInitialPos = [];
    private (int, int)? _prevPlayerInChunk;
    private uint _initialSeed;

    public void Init()
    {
        _settings = loop?.Ground;
        if (_settings is null)
        {
            if (levelBounds.LevelType != LevelType.WithBounds)
                Log.Error("chunksSettings == null");
            return;
        }
        // Presets with an obstacle in the centre are kept out of cell (0, 0).
        _forInitialPos = [.. _settings.chunkPresets.Where(preset => !preset.obstOnCenter)];
        foreach (ChunkPreset preset in _settings.chunkPresets)
            if (templates.Find(preset.prefab) is { Object.Template: { } template })
                pools.Of(template).Prewarm(1);
        // Drawn before the first Run, since each choice of piece depends on it. Another seed later
        // would break the match between cells and pieces.
        _initialSeed = (uint)chance.Next(int.MaxValue);
        Run();
    }

    public void Run()
    {
        if (_settings is null)
            return;
        (int x, int y) = CellOf(levelBounds.SpawnCenter);
        if (_prevPlayerInChunk == (x, y))
            return;
        // Noted even when an arena holds up the clearing, so far pieces then wait for the next
        // change of cell after it has gone.
        _prevPlayerInChunk = (x, y);
        // In front of a boss nothing is taken away: his ring stands on it.
        if (_arenas.Count == 0)
            RemoveFarFrom(x, y);
        for (int i = x - 1; i <= x + 1; i++)
        for (int j = y - 1; j <= y + 1; j++)
            if (!_activeChunks.ContainsKey((i, j)))
                Lay(i, j);
    }

    private (int X, int Y) CellOf(Vector3 place)
    {
        Vector2 size = _settings!.size;
        // Cells are centred on multiples of the size. With a size of 20, X from -10 up to but not
        // including 10 is cell 0, and 10 is cell 1. Floor also keeps negatives right: -11 gives
        // -0.05 and so cell -1.
        return ((int)MathF.Floor(place.X / size.X + 0.5f), (int)MathF.Floor(place.Z / size.Y + 0.5f));
    }

    private void RemoveFarFrom(int x, int y)
    {
        // Collected first and removed afterwards, so the dictionary doesn't change while its keys
        // are walked. Diagonal neighbours stay, as each axis may differ by 1.
        foreach ((int X, int Y) cell in _activeChunks.Keys)
            if (Math.Abs(cell.X - x) > 1 || Math.Abs(cell.Y - y) > 1)
                _chunksDestroyBuffer.Add(cell);
        // The entry goes even if the entity no longer exists; only a living one gets a request.
        foreach ((int, int) cell in _chunksDestroyBuffer)
            if (_activeChunks.Remove(cell, out Entity chunk) && world.TryUnpack(chunk, out int entity))
                _requests.GetOrAdd(entity);
        _chunksDestroyBuffer.Clear();
    }

    private void Lay(int x, int y)
    {
        uint random = RandomOf(x, y);
        ChunkPreset[] choice = (x, y) == (0, 0) ? _forInitialPos : _settings!.chunkPresets;
        if (choice.Length == 0)
        {
            Log.Error("ChunksSettingsAsset - initial chunk not founded");
            return;
        }
        // Scales the 32-bit number to an index below the length. With 4 presets and 0xC0000000 the
        // product shifted down by 32 bits is 3. The 64-bit multiplication is needed, or the upper
        // bits would be lost.
        ChunkPreset preset = choice[(int)((ulong)choice.Length * random >> 32)];
        var place = new Vector3(_settings!.size.X * x, 0, _settings.size.Y * y);
        int entity = world.Create();
        // Without a view the cell stays unrecorded, so it is tried again at a later change of
        // cell.
        if (objects.CreateView(entity, templates.Find(preset.prefab), place, TurnOf(preset.rotType, random)) is null)
            return;
        _static.GetOrAdd(entity);
        _activeChunks[(x, y)] = world.Pack(entity);
    }

    /// <summary>
    /// Mixes the seed with X and then with Y, so the order of the two matters. Overflow and
    /// negative coordinates are meant to wrap. The result must depend on nothing else, or a cell
    /// would change its piece when laid again.
    /// </summary>
    private uint RandomOf(int x, int y)
    {
        uint mixed = _initialSeed;
        foreach (int part in (ReadOnlySpan<int>)[x, y])
        {
            mixed = (mixed ^ (uint)part) * 0x85EBCA6B;
            mixed = (mixed ^ mixed >> 13) * 0xC2B2AE35;
            mixed ^= mixed >> 16;
        }
        return mixed;
    }

    /// <summary>By other bits than those that chose the piece.</summary>
    private static Quaternion TurnOf(RotateType type, uint random) =>
        Quaternion.CreateFromAxisAngle(
            Vector3.UnitY,
            type switch
            {
                RotateType.Deg90 => MathF.PI / 2 * (random & 3),
                RotateType.Deg180 => MathF.PI * (random & 1),
                _ => 0,
            }
        );
}
