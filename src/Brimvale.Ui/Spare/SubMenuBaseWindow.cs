namespace KYR;

public abstract class SubMenuBaseWindow : BaseWindow;
