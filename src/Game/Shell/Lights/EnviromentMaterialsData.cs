using Engine.Drawing;
using Engine.Scenes;
using Toolkit.Utils;

namespace Game.Shell.Lights;

/// <summary>Which looks a level's pieces take on, and after how many levels others have their turn.</summary>
public sealed record EnviromentMaterialsData(EnviromentMaterialsData.Materials[] Datas, int FrequencyOfChangeMaterials)
{
    public sealed record Materials(ModelLook[] FloorMateials, ModelLook[] WallMateials, ModelLook[] DoorMateials, ModelLook Sky);
}

public enum EnvObjectType
{
    Floor = 0,
    Wall = 1,
    Door = 2,
}

/// <summary>A piece of a level that takes on the looks of the surroundings.</summary>
public sealed class MaterialSwitcher : Component
{
    public EnvObjectType Type { get; set; }

    /// <summary>A model has one look; the first of them is meant for it.</summary>
    public void SetMaterial(ModelLook[] materials)
    {
        if (materials is [var look, ..])
            Object.Require<ModelView>().Look = look;
    }
}

/// <summary>The sky over a level, for those who try looks out.</summary>
public sealed class SkySphereDebug : SingletonBehavior<SkySphereDebug>
{
    protected override bool KeepsAcrossScenes => false;

    public void SetMaterial(ModelLook material) => Object.Require<ModelView>().Look = material;
}
