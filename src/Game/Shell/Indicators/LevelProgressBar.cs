using Engine.Interface;
using Engine.Scenes;
using Engine.Storage;
using StraelUtils;

namespace Game.Shell.Indicators;

/// <summary>The levels of one cycle, with a boss at its end, between the surroundings of this cycle and the next.</summary>
public sealed class LevelProgressBar : Component
{
    public IndicatorData IndicatorData { get; set; } = null!;
    public SceneObject IndictorsParent { get; set; } = null!;
    public int LevelsCount { get; set; } = 5;

    /// <summary>None where all levels of a cycle look differently.</summary>
    public Image? CurrentEnvIcon { get; set; }
    public Image? NextEnvIcon { get; set; }

    /// <param name="levelIndex">Counted from 1.</param>
    public void Init(int levelIndex)
    {
        Utilities.ClearContainer(IndictorsParent);
        int real = Math.Max(levelIndex - 1, 0) % LevelsCount;
        for (int slot = 0; slot < LevelsCount - 1; slot++)
            Add(
                slot < real ? IndicatorData.Completed
                : slot == real ? IndicatorData.Current
                : IndicatorData.Next
            );
        Add(real == LevelsCount - 1 ? IndicatorData.CurrentBoss : IndicatorData.Boss);
        int count = IndicatorData.EnvIcons.Count;
        if (count == 0)
            return;
        int surroundings = Math.Clamp(Loop.Get<Preferences>().GetInt("EnvMaterial"), 0, count - 1);
        CurrentEnvIcon?.Surface = IndicatorData.EnvIcons[surroundings];
        NextEnvIcon?.Surface = IndicatorData.EnvIcons[(surroundings + 1) % count];
    }

    private void Add(Template look) => look.AddTo(IndictorsParent).Get<LevelIndicator>()?.Init();
}
