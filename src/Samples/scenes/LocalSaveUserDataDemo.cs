namespace Tovrin;

/// <summary>Changes, saves and loads the example save. The number that it shows is the gold.</summary>
public class LocalSaveUserDataDemo : Component
{
    private Label txtLv = null!;

    public void OnBtnChangeData()
    {
        ExampleUserDataManager.User.gold++;
        Refresh();
    }

    public void OnSaveData() => ExampleUserDataManager.UserData.Save();

    public void OnLoadData()
    {
        ExampleUserDataManager.UserData.Load();
        Refresh();
    }

    protected override void OnStart()
    {
        ExampleUserDataManager.Instance.Initialize();
        Refresh();
    }

    private void Refresh() => txtLv.Text = $"Lv:{ExampleUserDataManager.User.gold}";
}
