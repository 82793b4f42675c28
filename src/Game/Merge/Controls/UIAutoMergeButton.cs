using Engine.Interface;
using Engine.Scenes;
using Game.Merge.Board;
using Game.Toolkit.Events;

namespace Game.Merge.Controls;

/// <summary>Merges everything; it can be pressed while there are two equal items.</summary>
public sealed class UIAutoMergeButton : Component
{
    private Button _equipButton = null!;

    protected override void WhenCreated()
    {
        _equipButton = Object.Require<Button>();
        _equipButton.Clicked.Add(static () => EventAggregator.Invoke(new DoAutoMergeEvent()));
    }

    protected override void WhenEnabled() =>
        EventAggregator.AddListener<CanMergePairOnGrid>(this, pair => _equipButton.Interactable = pair.isActive);

    protected override void WhenDisabled() => EventAggregator.RemoveListener<CanMergePairOnGrid>(this);
}
