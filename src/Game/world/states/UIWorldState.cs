namespace Tovrin;

/// <summary>A screen of the world scene.</summary>
public class UIWorldState : BaseUIState
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.RemoveTypePopup && msg.InParams.TryCast<Type>(out var type)) RemovePopup(type, true);
    }
}

/// <summary>The title while the game loads. Questions and the terms open on it directly.</summary>
public sealed class UIWorldReadyState : UIWorldState;
