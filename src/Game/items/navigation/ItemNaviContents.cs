namespace Tovrin;

/// <summary>A place that gives the item. Its description is also the answer while it is closed; the first of two lines says when it opens, and goes once it has.</summary>
public sealed class ItemNaviContents : ItemNaviCell
{
    private Picture imgIcon = null!;
    private Label txtTitle = null!;
    private Label txtDesc = null!;
    private SceneObject objBtn = null!;

    public void OnEnter(TableItemNaviContentsData place)
    {
        (imgIcon.Sprite, txtTitle.Text) = (ResourceManager.GetSprite(place.icon), UtilDunmere.Localize(place.guideName));
        var says = place.guideDesc.Length > 0 ? UtilDunmere.Localize(place.guideDesc) : "";
        txtDesc.Text = ItemRoutes.IsOpen(place.eventKey) ? says[(says.IndexOf('\n') + 1)..] : says.Replace('\n', ' ');
        objBtn.SetActive(place.eventKey.Length > 0);
        Take = () => OnBtnContents(place.eventKey);
    }

    private void OnBtnContents(string eventKey)
    {
        if (ItemRoutes.IsTooFar(eventKey)) Toast.Show("LocalizeOutingAtHome");
        else if (!ItemRoutes.Follow(eventKey)) UIManager.ShowToast(txtDesc.Text);
        else if (eventKey != ItemRoutes.Shop) UIPopItemNavigationView.Close();
    }
}
