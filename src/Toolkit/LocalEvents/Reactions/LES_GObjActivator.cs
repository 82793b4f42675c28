using Engine.Scenes;

namespace Toolkit.LocalEvents.Reactions;

/// <summary>Switches objects on and off.</summary>
public sealed class LES_GObjActivator : LESListenerBase<ModelObjEventContainer>
{
    /// <summary>Those that the white and the black list decide about.</summary>
    public SceneObject[] AllEngineObjects { get; set; } = [];

    protected override void OnLocalEventRecieved(ModelObjEventContainer container)
    {
        switch (container.Behavior)
        {
            case ModelObjEventContainer.Actions.Default:
                DefaultContainerHandler(container);
                break;
            case ModelObjEventContainer.Actions.WhiteList:
                WhiteListHandler(container);
                break;
            case ModelObjEventContainer.Actions.BlackList:
                BlackListHandler(container);
                break;
        }
    }

    private static void DefaultContainerHandler(ModelObjEventContainer container)
    {
        foreach (SceneObject thing in container.ActivateObjsList)
            thing.ActiveSelf = true;
        foreach (SceneObject thing in container.DeactivateObjsList)
            thing.ActiveSelf = false;
    }

    private void WhiteListHandler(ModelObjEventContainer container)
    {
        foreach (SceneObject thing in AllEngineObjects)
            thing.ActiveSelf = container.ActivateObjsList.Contains(thing);
    }

    private void BlackListHandler(ModelObjEventContainer container)
    {
        foreach (SceneObject thing in AllEngineObjects)
            thing.ActiveSelf = !container.DeactivateObjsList.Contains(thing);
    }
}

public sealed class ModelObjEventContainer : LESContainerBase
{
    public enum Actions
    {
        /// <summary>The first list goes on, then the second goes off.</summary>
        Default = 0,

        /// <summary>Of all objects only the first list is on.</summary>
        WhiteList = 1,

        /// <summary>Of all objects only the second list is off.</summary>
        BlackList = 2,
    }

    public Actions Behavior { get; set; }
    public SceneObject[] ActivateObjsList { get; set; } = [];
    public SceneObject[] DeactivateObjsList { get; set; } = [];
}
