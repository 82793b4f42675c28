namespace Toolkit.Observer;

/// <summary>What observable components of the shell tell each other.</summary>
public enum DispatchedType
{
    PostData = 0,
    GetData = 1,
    Ping = 2,
    Global_OnSceneStart = 3,
    Global_PostData = 4,
    Global_GetData = 5,
    Process_Start = 6,
    Process_End_Start = 7,
    Process_End_Finish = 8,
    Process_Restart = 9,
    Process_Fail = 10,
}
