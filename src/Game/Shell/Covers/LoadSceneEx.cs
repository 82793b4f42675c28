namespace Game.Shell.Covers;

public static class LoadSceneEx
{
    /// <summary>From a load's progress to the bar's: the last tenth, when the scene comes to life, fills half of it.</summary>
    public static float ConvertValue(float progress01)
    {
        float progress = Math.Clamp(progress01, 0, 1);
        return progress <= 0.9f ? progress / 1.8f : (progress - 0.9f) / 0.2f + 0.5f;
    }
}
