namespace Tovrin;

/// <summary>One bit for each state, so that sets of states are masks.</summary>
[Flags]
public enum FISHING_STATE
{
    NONE = 0,

    /// <summary>The countdown runs.</summary>
    IDLE = 1,

    CASTING_ANIM = 2,

    /// <summary>The sinker carries the hook down, past everything.</summary>
    SINGKER = 4,

    FALLING = 8,

    /// <summary>The hook turns.</summary>
    HOOK_READY = 16,

    HOOK = 32,

    /// <summary>The hook is full, and shoots up.</summary>
    RANDING = 64,

    END_POINT = 128,
    FINISH = 256,
    CAN_TRY_HOOK = HOOK_READY | HOOK,
    CAN_MOVE_HOOK = FALLING | CAN_TRY_HOOK,

    /// <summary>What leaves the view comes back on the other side.</summary>
    OBJECT_RESET = SINGKER | CAN_MOVE_HOOK | RANDING,
}
