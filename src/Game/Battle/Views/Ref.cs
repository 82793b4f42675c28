namespace Game.Battle.Views;

/// <summary>Something of the scene that stands for the entity. The scene owns it.</summary>
public struct Ref<T>
    where T : class
{
    public T? value;
}
