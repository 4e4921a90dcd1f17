/*
 * Finds a state further up the popup tree with Above and hands the request to it, so that the
 * chain and the rules of that state apply and not those of the caller. The Add variants also ask
 * for the blur, the Set variants don't.
 */
namespace Tovrin;

/// <summary>A popup opens another one so many levels above itself. Null when a state on the way is covered, or there are too few.</summary>
public abstract partial class UIState
{
    public BaseUISubState? SetParentPopup(Type type, IEventParam? nextParams = null) => Parent?.SetPopup(type, nextParams);

    public BaseUISubState? RecursiveAddParentPopup(int parentCount, Type type, IEventParam? nextParams = null) =>
        Above(parentCount)?.AddPopup(type, nextParams, blur: true);

    public BaseUISubState? RecursiveAddParentSinglePopup(int parentCount, Type type, IEventParam? nextParams = null) =>
        Above(parentCount)?.AddSinglePopup(type, nextParams, blur: true);

    /// <summary>
    /// The target is found before the close, which clears the Parent of the popup it removes; that
    /// may be this one.
    /// </summary>
    public BaseUISubState? RecursiveCloseAddParentPopup(int parentCount, Type type, IEventParam? nextParams = null) =>
        Above(parentCount)?.CloseAddPopup(type, nextParams, blur: true);

    public BaseUISubState? RecursiveCloseAddParentPopup(int parentCount, Type closeType, Type openType, IEventParam? nextParams = null) =>
        Above(parentCount)?.CloseAddPopup(closeType, openType, nextParams, blur: true);

    public BaseUISubState? RecursiveSetParentPopup(int parentCount, Type type, IEventParam? nextParams = null) =>
        Above(parentCount)?.SetPopup(type, nextParams);

    public BaseUISubState? RecursiveSetParentSinglePopup(int parentCount, Type type, IEventParam? nextParams = null) =>
        Above(parentCount)?.SetSinglePopup(type, nextParams);

    public BaseUISubState? RecursiveCloseSetParentPopup(int parentCount, Type type, IEventParam? nextParams = null) =>
        Above(parentCount)?.CloseSetPopup(type, nextParams);

    public BaseUISubState? RecursiveCloseSetParentPopup(int parentCount, Type closeType, Type openType, IEventParam? nextParams = null) =>
        Above(parentCount)?.CloseSetPopup(closeType, openType, nextParams);

    /// <summary>
    /// Zero is this state itself, and each state on the way, the target included, must be active.
    /// Above(2) checks this popup, its parent and the parent of that; a negative count runs past
    /// the top and gives null.
    /// </summary>
    private UIState? Above(int levels) => !IsActive ? null : levels == 0 ? this : Parent?.Above(levels - 1);
}
