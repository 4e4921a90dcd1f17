namespace Tovrin; public partial class UIWorldMainView : Component;
