using Brimvale.Engine.Ui;
using Veltrane.Plugins.Friends.Dto;
using Veltrane.Plugins.RaidGroupNs.Dto;

namespace BV;

/// <summary>What other players have written, fit for a label, beside <c>GetColoredDisplayName</c>. The records hold it raw.</summary>
public static class SocialTexts
{
    extension(Friend friend)
    {
        public string ShownName => RichText.Neutralise(friend.Name ?? "");
        public string ShownDetails => RichText.Neutralise(friend.Details ?? "");
    }

    extension(RaidMemberCustom member)
    {
        public string ShownName => RichText.Neutralise(member.MemberName ?? "");
    }
}
