using BV.UI;

namespace Brimvale.Client.Tests.Ui;

public sealed class DialogTests : WindowTest
{
    [Theory]
    [InlineData("Ok", false, "ok")]
    [InlineData("Cancel", false, "cancel")]
    [InlineData("Escape", false, "cancel")]
    [InlineData("Enter", false, "ok")]
    [InlineData("Enter", true)]
    public void A_prompt_gives_one_answer_however_often_it_is_given(string way, bool dangerous, params string[] answers)
    {
        Popup_PromptMessage.Ask("info", "Sure?", "", Note("ok"), Note("cancel"), dangerous);
        Settle();
        for (int i = 0; i < 2; i++)
        {
            if (Enum.TryParse(way, out Key key)) Strike(key);
            else Tap(way);
        }
        Settle();
        Assert.Equal(answers, Heard);
        Assert.Equal(answers.Length == 0, PopupManager.Top is not null);
    }

    [Fact]
    public void A_kept_prompt_forgets_the_questions_before()
    {
        foreach (var (question, answer) in new[] { ("reset", "Cancel"), ("buy", "Ok"), ("sell", "Cancel") })
        {
            PopupManager.PopWindow(() => new Popup_PromptMessage { reuseWindow = true })!.Initialize(
                Note(question), Note($"no {question}"));
            Settle();
            Tap(answer);
            Settle();
        }
        Assert.Equal(["no reset", "buy", "no sell"], Heard);
    }

    [Fact]
    public void A_waiting_message_ends_with_its_life_time_or_on_request_but_never_by_the_player()
    {
        var endless = Show(0);
        var timed = Show(10);
        var brief = Show(0);
        brief.Close();
        Settle();
        Strike(Key.Escape);
        Run.Tap(new(5, 5));
        Run.Run(9);
        Assert.Equal((true, true, false), (endless.IsShown, timed.IsShown, brief.IsShown));
        Run.Run(1);
        Assert.Equal((true, false), (endless.IsShown, timed.IsShown));

        static Popup_WaitingMessage Show(float seconds) => Popup_WaitingMessage.Show("Wait", "", seconds)!;
    }

    [Fact]
    public void A_dialog_reports_its_choices_by_index_and_the_cross_as_minus_one()
    {
        var dialog = PopupManager.PopWindow<BasePopupDialog>()!;
        dialog.Init(_ => Heard.Add("stale"), "First", "", "Ok");
        dialog.Init(index => Heard.Add($"{index}"), "Second", "Really?", "Yes", "No");
        Settle();
        foreach (var name in new[] { "No", "Yes", "close", "Yes" }) Tap(name);
        Settle();
        Assert.Equal(["1", "0", "-1"], Heard);

        BasePopupDialog.ShowInfo("Done", "", Note("closed"));
        Settle();
        Tap("Ok");
        Settle();
        Assert.Equal(("closed", null), (Heard[^1], PopupManager.Top));
    }

    [Fact]
    public void A_field_takes_the_keys_at_once_Enter_confirms_and_one_Escape_only_ends_the_typing()
    {
        var dialog = PopupManager.PopWindow<TMPInputDialog>()!;
        dialog.Init(_ => Heard.Add(dialog.Text), "Name", "", characterLimit: 4, "Cancel", "Ok");
        Settle();
        Input.Feed.Type("Fennick");
        Strike(Key.Enter);
        Assert.Equal(["Fenn"], Heard);

        Tap(dialog.Node.GetBelow<TextField>()!);
        Strike(Key.Escape);
        Assert.True(dialog.IsOpened);
        Strike(Key.Escape);
        Assert.True(dialog.IsClosing);
    }
}
