using Brimvale.Engine.Ui;

namespace Brimvale.Art.Interface;

/// <summary>Tabs that share a row's width. Each has a node that is shown only while it is the chosen one; at first, the first is.</summary>
public sealed class TabBar() : Row(Gap.Tight)
{
    const float Height = 108, IconSide = 72;

    readonly ToggleGroup group = new();
    readonly List<Toggle> tabs = [];

    /// <summary>Another tab has been chosen, by the player or through <see cref="Current"/>.</summary>
    public event Action<int>? Changed;

    public int Current
    {
        get => tabs.FindIndex(tab => tab.IsOn);
        set => tabs[value].IsOn = true;
    }

    /// <param name="caption">Empty: the icon alone, for a bar of many.</param>
    /// <param name="content">Placed by the caller. Null for a tab that only filters a list, through <see cref="Changed"/>.</param>
    /// <returns>The tab, which may carry a pellet.</returns>
    public Toggle AddTab(string icon, string caption, RectNode? content = null) =>
        AddTab(caption == "" ? icon : caption, caption == "" ? TabIcon(icon) : Kit.Tag(icon, caption, Texts.Heading), content);

    /// <summary>For an icon that changes: the caller keeps it.</summary>
    public Toggle AddTab(string name, Image icon, RectNode? content = null) =>
        AddTab(name, new Row().With(icon.Sized(IconSide, IconSide)), content);

    static Row TabIcon(string icon) => new Row().With(Widgets.Icon(icon, IconSide));

    Toggle AddTab(string name, RectNode face, RectNode? content)
    {
        int index = tabs.Count;
        var tab = new Toggle(Frames.Button(Theme.Night)) { Name = name, IsOn = index == 0, Group = group };
        tab.Mark = tab.Add(new Image(Frames.Button(Theme.Plain)));
        tab.Add(face.Fill(Gap.Tight, 0, Gap.Tight, 8));
        content?.Active = tab.IsOn;
        tab.Changed += on =>
        {
            content?.Active = on;
            if (on) Changed?.Invoke(index);
        };
        tabs.Add(Add(tab.Sized(1, Height).Stretched()));
        return tab;
    }
}
