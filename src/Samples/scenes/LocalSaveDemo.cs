/*
 * Lets buttons raise, save and reload a small record, kept in a file apart from the example save.
 */
namespace Tovrin;

/// <summary>Keeps a record of its own in a file. It lives in memory until it is saved.</summary>
public class LocalSaveDemo : Component
{
    private readonly LocalSave local = new();
    private Label txtLv = null!;
    private TestData data = new();

    public void OnBtnChangeData()
    {
        data.lv++;
        Refresh();
    }

    public void OnSaveData() => local.Save(data);

    public void OnLoadData()
    {
        // If nothing can be read, the present record stays; on a first start that is the one made
        // in OnStart, shown as Lv:10.
        data = ExampleJson.Read<TestData>(local) ?? data;
        Refresh();
    }

    protected override void OnStart()
    {
        data = new TestData { attendances = new("A"), testDatas = new() };
        // The file has to be open before OnLoadData reads from it.
        local.Open("TestData", "01", isEncryption: false);
        OnLoadData();
    }

    private void Refresh() => txtLv.Text = $"Lv:{data.lv}";

    public class TestData
    {
        public int lv = 10;
        public string str = "가나다라마바사";
        public float fValue = 11.223f;
        public ExampleUserAttendanceData? attendances;
        public ExampleUser? testDatas;
    }
}
