namespace Game.Modes.EndGame;

/// <summary>What a battle has come to. It knows the window that shows it.</summary>
internal interface IEndResult
{
    void ShowOn(AEndGameStraelScreen screen);
}
