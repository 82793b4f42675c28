/*
 * Collects placed models and hands them to the view once their meshes have come. Add files a piece
 * and queues its model key, EveryFrame asks the ModelLibrary for queued keys, and Show draws the
 * pieces whose mesh is known, skipping the others.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Sculpting;

namespace Game.Looks.Rooms;

/// <summary>
/// Everything that only stands there, as one object: a floor has hundreds of pieces, and none of them ever does anything.
/// </summary>
internal sealed class Scenery : Visual
{
    private readonly List<Piece> _pieces = [];
    private readonly Dictionary<ModelKey, ModelMesh> _meshes = [];
    private readonly List<ModelKey> _awaited = [];

    private readonly record struct Piece(ModelKey Model, Matrix4x4 World, ModelLook Look);

    public void Add(ModelKey model, in Matrix4x4 place, in ModelLook look)
    {
        _pieces.Add(new Piece(model, place, look));
        if (!_awaited.Contains(model))
            _awaited.Add(model);
    }

    public override void Show(View view)
    {
        // The span hands out each piece by reference instead of copying its matrix and look;
        // _pieces must not grow during this loop.
        foreach (ref readonly Piece piece in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_pieces))
            if (_meshes.TryGetValue(piece.Model, out ModelMesh? mesh))
                view.Add(mesh, piece.World, piece.Look);
    }

    protected override void EveryFrame()
    {
        if (_awaited.Count == 0 || Loop.TryGet<ModelLibrary>() is not { } library)
            return;
        // Backwards, so that RemoveAt shifts only entries already visited.
        for (int i = _awaited.Count - 1; i >= 0; i--)
        {
            // A key without a mesh stays queued and is asked for again next frame.
            if (library.Ask(_awaited[i], Urgency.Now) is not { } mesh)
                continue;
            _meshes.Add(_awaited[i], mesh);
            _awaited.RemoveAt(i);
        }
    }
}
