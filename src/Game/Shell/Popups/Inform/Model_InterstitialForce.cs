/*
 * Asks for an advertisement each time the connection is confirmed, and closes once one is started
 * or the tries run out. Between tries it waits a second and checks the connection again.
 */
using Engine.Motion;
using Game.Shell.Mediation;

namespace Game.Shell.Popups.Inform;

/// <summary>Waits for an advertisement to show, but not for ever: where there are none, the player must get on.</summary>
public sealed class Model_InterstitialForce : AOnlineModel
{
    private const int Patience = 10;

    private string _placeHolder = "";
    private int _tries;

    public override void Show(string title, string mess, IDataInformer? dataInformer)
    {
        _placeHolder = (dataInformer as InterstitialInformerData)?.placeHolder ?? "";
        _tries = 0;
        // A retry still waiting from an earlier Show would run beside the new one and use up its
        // tries.
        StopTweens();
        base.Show(title, mess, dataInformer);
    }

    public void ShowInterstitial() => VerifyConnection();

    protected override void WhenOnline()
    {
        bool isReady = AdsManager.isInterstitialAvailable(_placeHolder);
        if (isReady)
            AdsManager.showInterstitial(_placeHolder);
        // Ten misses each lead to another wait, and the eleventh closes the popup. Only checks
        // that found a connection count.
        if (isReady || ++_tries > Patience)
            OnDone?.Invoke();
        else
            Loop.Get<Tweens>().Wait(1, ShowInterstitial).For(Object);
    }
}
