using BV.UI;

namespace Brimvale.Client.Startup;

/// <summary>Where a player enters the address of a server. What is wrong with it stands below until he changes it.</summary>
public sealed class AddressField : Column
{
    readonly TextField entry = Widgets.TextField("https://", characterLimit: 0);
    readonly Label complaint = Kit.Paragraph("", Texts.Paper).Hidden();

    public AddressField(string address) : base(Gap.Usual)
    {
        this.With(entry, complaint);
        entry.Text = address;
        entry.Changed += _ => complaint.Active = false;
    }

    public string Text => entry.Text;

    /// <summary>What is pasted next replaces all of it.</summary>
    public void Select()
    {
        entry.BeginEditing();
        entry.SelectAll();
    }

    public void Refuse(string reason)
    {
        complaint.Text = reason;
        complaint.Active = true;
        entry.Refuse();
        Select();
    }
}
