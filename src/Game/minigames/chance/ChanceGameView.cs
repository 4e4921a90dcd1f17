namespace Tovrin;

/// <summary>The messages that all games of chance hear.</summary>
public abstract class ChanceGameState<TModel, TView> : UIEventPopupState<TModel, TView>
    where TModel : UIBasePopupModel, new()
    where TView : ChanceGameView<TModel>
{
    protected override void OnEvent(TView view, EventMessage msg)
    {
        switch (msg.Msg)
        {
            case EventMessageKeys.Update_Item or EventMessageKeys.Update_Resource:
                view.OnRefresh();
                break;
            case EventMessageKeys.CloseEventShopPopup:
                view.CheckTopView();
                break;
        }
    }
}

/// <summary>What stands around every game of chance: the clock, and the ways to the event's board, pass and shop. The top bar is away meanwhile.</summary>
public abstract class ChanceGameView<TModel> : UIEventPopupView<TModel> where TModel : UIBasePopupModel
{
    public SceneObject? QusetRedDot { get; set; }

    public SceneObject? PassReddot { get; set; }

    public SceneObject? ShopRedDot { get; set; }

    /// <summary>A spin, a draw or a roll is under way: the window stays, and its side buttons rest.</summary>
    public virtual bool IsBusy => false;

    public override void OnRefresh() => CheckRedDot();

    public void CheckTopView() => WorldBehind.IsTopBarShown = false;

    public void OnClickQuest()
    {
        if (IsFreeAndOnline()) UIStateManager.Send(EventMessageKeys.OpenInstantEventQuestPopup, UIInstantquestEventPopupParam.Create(Record));
    }

    public void OnClickShop()
    {
        if (IsFreeAndOnline()) Logic_Event.OnClickEventShop(Row);
    }

    public void OnClickInfo() => Toast.Show("LocalizeSeasonEventUiInfo35");

    public void OnClickPass() => Logic_Event.OnClickEventPass(Row.Key);

    /// <summary>Stamps were granted, perhaps inside a save that is yet to be refused.</summary>
    public void AddPassExp(int count)
    {
        Record.AddPassExp(count);
        UserDataManager.Instance.OnSaveData(UserDataType.EVENT);
    }

    public override void OnCloseClick()
    {
        if (!IsBusy) CloseSelf();
    }

    /// <summary>Also in the middle of a game: what was saved stands, and only the show is cut short.</summary>
    public override void OnExit()
    {
        StopRoutines();
        LeftTime?.Stop();
        WorldBehind.IsTopBarShown = true;
        base.OnExit();
    }

    protected static int Held(string item) => UserDataManager.UserInventory.GetInventoryItemCount(item);

    protected bool IsFreeAndOnline() => !IsBusy && APIManager.IsInternetConnected(true);

    protected sealed override void OnEnterEvent()
    {
        CheckTopView();
        OnEnterGame();
        OnRefresh();
        LeftTime?.Ticked = OnSecond;
    }

    protected abstract void OnEnterGame();

    protected virtual void OnSecond()
    {
        CheckRedDot();
        // A popup that has lain over this one may have brought the bar back.
        if (OpenPopups.Window == State) CheckTopView();
    }

    private void CheckRedDot()
    {
        QusetRedDot?.SetActive(UserDataManager.UserQuest.HasBoardNote(PURCHASE_RESET_TYPE.EVENT_QUEST, Row.Index));
        PassReddot?.SetActive(Record.passData?.CanReceivePassReward() == true);
        ShopRedDot?.SetActive(
            TableAccess.RowsOf(TableAccess.GetTableShopDictionary()).LastOrDefault(row => row.category == Row.shopCategory && row.priceType == CURRENCY_TYPE.ADS) is { } gift
            && UserDataManager.UserShop.GetProductData(gift.Key)?.IsAvailable() == true);
    }
}
