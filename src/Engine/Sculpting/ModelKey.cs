namespace Engine.Sculpting;

/// <summary>One model to have: a sculpture, its merge level, and how finely it is meshed.</summary>
public readonly record struct ModelKey(string Name, int Level = 0, float Detail = 1);

/// <summary>What to bake first.</summary>
public enum Urgency
{
    Now,
    Soon,
    Background,
}
