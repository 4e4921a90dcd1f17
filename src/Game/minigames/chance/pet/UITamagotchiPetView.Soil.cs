/*
 * Draws the pet's soil on a fixed set of marks and sweeps it away. Place and reward of a soil
 * share an index in two lists of the pet's record, and mark i shows entry i. OnBtnClean starts the
 * animation, and only when that has ended does OnCleanAction save the sweep and have the tab
 * rebuilt.
 */
using System.Collections;

namespace Tovrin;

// What the pet drags out from under the sofa, and the broom.
public sealed partial class UITamagotchiPetView
{
    private const int PlacesTried = 8;

    private Layout soilRect = null!;
    private List<SceneObject> objSoil = [];
    private List<Picture> imgSoilReward = [];
    private SceneObject Broom = null!;

    /// <summary>Draws all that lies about; what is new gets a place, and keeps it.</summary>
    public void AddSoil()
    {
        var soil = petData.soilData;
        foreach (var (i, mark) in objSoil.Index())
        {
            // The shorter list decides, so that both can be read at i: with three rewards but two
            // places, two marks show. The rest are hidden.
            var lies = i < Math.Min(soil.soilPos.Count, soil.rewardKey.Count);
            mark.SetActive(lies);
            if (!lies) continue;
            // New soil is recorded at zero, which here means that it has no place yet. The chosen
            // one is written back to the record, so the next drawing finds it there.
            if (SerializeVector3.sqrMagnitude(soil.soilPos[i]) < 1e-10f) soil.soilPos[i] = GetSoilPos();
            // A sweep shrinks the marks to nothing. Its tweens are stopped and the scale is set
            // back, or soil drawn afterwards would stay invisible.
            Tween.StopAll(mark);
            (mark.LocalPosition, mark.LocalScale) = (new Vector2(soil.soilPos[i].x, soil.soilPos[i].y), Vector2.One);
            imgSoilReward[i].Sprite = ResourceManager.GetSprite(TableAccess.GetTableItemData(soil.rewardKey[i].Key)?.image);
        }
    }

    public void OnBtnClean()
    {
        if (!APIManager.IsInternetConnected(true)) return;
        if (petData.soilData.soilCount < 1) Toast.Show("LocalizeSeasonEventToast000010");
        else StartRoutine(CorSweep());
    }

    /// <summary>Of a few places the one with the most room, so that no prize hides another.</summary>
    private Vector3 GetSoilPos()
    {
        Layouts.Refresh();
        var half = soilRect.Size / 2;
        // Each candidate is judged by its nearest neighbour, and the farthest wins: of two whose
        // nearest are 40 and 90 away, the second. The new soil's own zero is in the list too, so
        // the centre counts as taken, and the list is never empty here.
        return Enumerable.Range(0, PlacesTried).Select(_ => new Vector3(Chance.Range(-half.X, half.X), Chance.Range(-half.Y, half.Y), 0))
            .MaxBy(place => petData.soilData.soilPos.Min(other => Vector3.Distance(place, other)));
    }

    private IEnumerator CorSweep()
    {
        // The block is held through the whole animation and on into the save, whose end releases
        // it.
        UIManager.SetBlock(true);
        SoundManager.OnPlay("SOUND_EVENT_PET_0001");
        var across = soilRect.Object.Position - Broom.Position + new Vector2(-soilRect.Size.X / 2, -70);
        // The first sine goes from 0 to 1 and back, so the broom is all the way across at half
        // time and home again after a second. The second makes four full swings of 22 to either
        // side on the way.
        var sweep = Tween.Value(0, 1, 1, part =>
            (Broom.LocalPosition, Broom.LocalRotation) = (across * MathF.Sin(part * MathF.PI), 22 * MathF.Sin(part * 4 * MathF.Tau)), Broom).With(Ease.Linear);
        // The marks begin to shrink after 0.4 seconds, just as the wait below ends and the pet
        // joins in.
        foreach (var mark in objSoil) Tween.Scale(mark, 0, 0.3f).After(0.4f).With(Ease.InBack);
        yield return Wait.Seconds(0.4);
        OnCleanPetAction();
        yield return sweep.Ended;
        OnCleanAction().Forget();
    }

    private void OnCleanPetAction() => OnStartAnim(Animator.Attack);

    private async Task OnCleanAction()
    {
        // Without a party the rewards start from zero. The result isn't asked for, since the
        // rebuild that follows shows the soil as the record has it, swept or put back.
        await Blocking(() => Care.Sweep(LiveField.Party?.Object.Position ?? Vector2.Zero));
        UIStateManager.Send(EventMessageKeys.PetRefreshView);
    }
}
