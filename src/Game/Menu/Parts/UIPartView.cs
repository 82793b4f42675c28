using Engine.Interface;
using Orix.Pool;
using Toolkit.Animations;

namespace Game.Menu.Parts;

/// <summary>The picture of one part in a <see cref="UIPartsGrid"/>.</summary>
public sealed class UIPartView : PoolableComponent<UIPartView>
{
    public Panel BgImage { get; set; } = null!;
    public Image IcoImage { get; set; } = null!;

    /// <summary>None: it is simply there.</summary>
    public CoroutineAnimation? ShowAnim { get; set; }

    protected internal override void OnDeactivated() => ShowAnim?.ResetAnim();
}
