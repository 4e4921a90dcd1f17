/*
 * Binds the shared steps popup to OpenADTicketStepUpPopup; param, model, state and view add
 * nothing of their own to the base types.
 */
namespace Tovrin;

/// <summary>The steps of tickets, free and paid in turn.</summary>
public class UIPopADTicketSUPParam : StepsPopupParam<UIPopADTicketSUPParam>;

public class UIPopADTicketSUPModel : UIBasePopupModel<UIPopADTicketSUPParam>;

[OpenedBy(EventMessageKeys.OpenADTicketStepUpPopup)]
public class UIPopADTicketSUPState : StepsPopupState<UIPopADTicketSUPModel, UIPopADTicketSUPParam, UIPopADTicketSUPView>;

public class UIPopADTicketSUPView : StepsPopupView<UIPopADTicketSUPModel, UIPopADTicketSUPParam>;
