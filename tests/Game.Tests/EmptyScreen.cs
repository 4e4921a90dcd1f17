/*
 * Opens the popup that PopupRoutes finds for a message, and removes one when RemoveTypePopup
 * brings its type; the base handles each message first.
 */
namespace Tovrin.Tests;

/// <summary>A screen on which prompts can open.</summary>
internal sealed class EmptyScreen : BaseUIState
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.RemoveTypePopup && msg.InParams.TryCast(out Type? popup)) RemovePopup(popup!, true);
        else if (PopupRoutes.Find(msg.Msg) is { } route) AddPopup(route.State, msg.InParams, route.Blur);
    }
}
