using Engine.Drawing;
using Engine.Sculpting;

namespace Game.Hero.Skins;

/// <summary>What tentacles look like at each of their levels.</summary>
public sealed class UpgradeData(params UpgradeData.Data[] data)
{
    public IReadOnlyList<Data> DataSkins => data;

    public readonly record struct Data(TentaclesData[] TentaclesDatas, Surface? IconShop);

    public readonly record struct TentaclesData(ModelMesh TentaclesSkin, bool IsSub);
}
