using System.Collections;

namespace Tovrin;

public sealed partial class BaseBuildingActor
{
    private const int FramesPerStep = 5;
    private const float FlightSeconds = 0.5f;

    /// <summary>Takes what the player has of its needs. The site is idle again when that is over, however it ended.</summary>
    public void AddResource() => StartRoutine(CorAddResource());

    private IEnumerator CorAddResource()
    {
        var keeper = Kind == BuildingCategory.Repeatable ? NpcActor : null;
        var needs = CurrentDatas;
        var payments = needs.Select((need, index) => new Payment(need, index)).ToList();
        try
        {
            if (payments.TrueForAll(payment => payment.Plan.Steps == 0))
            {
                _ = needs.TrueForAll(need => need.CheckOrTell());
                yield break;
            }
            keeper?.SetActive();
            // From here on the save shares the needs: one written in between has both the wallet and the site as they are.
            Built.ResetBaseData(Key);
            for (var step = 1; payments.Exists(payment => payment.Plan.Steps >= step); step++)
            {
                foreach (var payment in payments.Where(payment => payment.Plan.Steps >= step)) Pay(payment, payment.Plan.Size);
                yield return Wait.Frames(FramesPerStep);
            }
            foreach (var payment in payments.Where(payment => payment.Plan.Rest > 0))
            {
                Pay(payment, payment.Plan.Rest);
                yield return null;
            }
            if (!UserDataManager.User.IsPrologue()) payments.ForEach(Report);
            yield return Wait.Until(() => payments.TrueForAll(payment => payment.Pending == 0));
            yield return null;
            UIStateManager.Send(EventMessageKeys.Update_Resource);
            Built.ResetBaseData();
        }
        finally
        {
            SetState(BUILDING_STATE.IDLE);
            ResetUI();
            keeper?.SetIdle();
        }
    }

    private void Pay(Payment payment, int part)
    {
        payment.IsRefused = payment.IsRefused || !payment.Need.Pay(part);
        if (payment.IsRefused) return;
        payment.Paid += part;
        StartRoutine(CorWaitSequence(payment, part));
        if (BuildingUI?.WorldUI is not { } label) return;
        payment.Pending++;
        var flight = new SequenceData(payment.Need.NeedId, 1, -part, UIManager.ToCanvas(HeroManager.Instance.GetHeroCenterPos()), label.TargetOf(payment.Index));
        UIStateManager.Send(EventMessageKeys.ShowSequence, flight, SEQUENCE_TYPE.STRAIGHT, (Action<int>)(_ => payment.Pending--));
    }

    /// <summary>The label counts down as the pieces arrive, not as they leave.</summary>
    private IEnumerator CorWaitSequence(Payment payment, int part)
    {
        payment.Pending++;
        yield return Wait.Seconds(FlightSeconds);
        payment.Pending--;
        BuildingUI?.ResetData(payment.Index, -part);
        BuildingBody?.Bounce();
    }

    private static void Report(Payment payment)
    {
        var need = payment.Need;
        string[] events = need.ResourceType == RESOURCE_TYPE.DIA ? ["Log_MONEY_DIA_SPEND", "Log_MONEY_SPEND"] : ["Log_MONEY_SPEND"];
        foreach (var key in events)
            LogManager.Send(LogData.Create(key)
                .Add(ParameterKey.MONEY_CAT, "SPEND")
                .Add(ParameterKey.MONEY_TYPE, need.ResourceType == RESOURCE_TYPE.NONE ? need.NeedId : need.ResourceType.ToString())
                .Add(ParameterKey.RSN, "BUILD")
                .Add(ParameterKey.MONEY_CHANGE, payment.Paid)
                .Add(ParameterKey.MONEY_BALANCE, need.Held()));
    }

    /// <summary>One need during one visit.</summary>
    private sealed class Payment(BuildingNeedData need, int index)
    {
        public BuildingNeedData Need => need;

        public int Index => index;

        public Instalments Plan { get; } = Instalments.Of(Math.Max(Math.Min(need.Held(), need.Amount), 0));

        public int Paid { get; set; }

        /// <summary>The goods were spent elsewhere meanwhile: nothing more is asked for.</summary>
        public bool IsRefused { get; set; }

        /// <summary>Pieces in the air, and steps that the label hasn't shown yet.</summary>
        public int Pending { get; set; }
    }
}
