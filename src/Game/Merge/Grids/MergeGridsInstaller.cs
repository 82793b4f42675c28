using Game.Merge.Board;
using Game.Shell.Composition;

namespace Game.Merge.Grids;

/// <summary>Lets a scene's board show the grids of all styles.</summary>
public sealed class MergeGridsInstaller(MergeGrid grid) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        BindFromInstance(grid);
        BindFromNew<MergeGridsService>();
        BindFromNew<ItemComplectsService>();
    }
}
