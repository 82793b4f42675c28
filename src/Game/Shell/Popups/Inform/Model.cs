/*
 * Shows a message until its button is clicked. Init ties the button to WhenButtonClicked, which
 * closes the popup unless a derived design gives the click another meaning.
 */
using Engine.Interface;

namespace Game.Shell.Popups.Inform;

/// <summary>A message and a button that closes it.</summary>
public class Model : AMessageModel
{
    public Button? CloseBtn { get; set; }

    public override void Init()
    {
        base.Init();
        CloseBtn?.Clicked.Add(WhenButtonClicked);
    }

    public virtual void Show(string title, string mess, IDataInformer? dataInformer)
    {
        Shake();
        SetTexts(title, mess);
    }

    protected virtual void WhenButtonClicked() => OnDone?.Invoke();
}
