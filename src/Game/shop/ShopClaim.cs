namespace Tovrin;

/// <summary>Takes something that the shop owes. The screen is blocked meanwhile, and at the save's turn it is asked again whether it is still due.</summary>
internal static class ShopClaim
{
    /// <summary>The place in the world behind a widget, from where the icons of a reward fly.</summary>
    public static Vector2 PlaceOf(Component widget) => WorldCamera.Main?.ToWorld(widget.Object.Layout!.CanvasBox.Middle) ?? Vector2.Zero;

    public static async Task<bool> Run(string trigger, Func<bool> isDue, Action take, Action undo)
    {
        if (!isDue()) return false;
        using var block = new InputBlock();
        return await ServerSave.Run(trigger, isDue, take, undo);
    }
}
