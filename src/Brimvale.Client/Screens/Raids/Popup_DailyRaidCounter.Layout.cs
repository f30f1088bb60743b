namespace BV.UI;

public sealed partial class Popup_DailyRaidCounter
{
    /// <summary>Four waves, and enough of the fifth to show that there are more.</summary>
    const float LadderHeight = 4.25f * WaveRewardParent.RowHeight;

    readonly Label allTimeBestText = new("", Texts.Number);
    readonly WaveLadder waveRewards = new();

    void Build() => frame.Body.With(
        Head(330,
            Kit.Chip(Kit.Tag("crown", allTimeBestText, Texts.Number)).Pinned(Point.BottomLeft, Gap.Usual),
            ResetTimer("Reset: ").Pinned(Point.BottomRight, Gap.Usual)),
        GateTexts(),
        new Column().On(Frames.Field).With(
            new Row().Sized(0, 64).With(
                new RectNode().Stretched().With(new Label("Alone", Texts.PaperHeading)),
                new Label("Wave", Texts.PaperHeading).Sized(WaveRewardParent.NumberWidth, 0),
                new RectNode().Stretched().With(new Label("With friends", Texts.PaperHeading))),
            waveRewards.Sized(0, LadderHeight)));

    /// <summary>Makes only the rows that are in view: a good group leaves hundreds behind.</summary>
    sealed class WaveLadder() : ScrollView(Axis.Vertical, new RectNode())
    {
        readonly Dictionary<int, WaveRewardParent> rows = [];
        Func<int, WaveRewardParent>? make;
        int count;

        public void Clear() => Show(0, makeRow: null);

        public void Show(int waves, Func<int, WaveRewardParent>? makeRow)
        {
            foreach (var row in rows.Values) row.Destroy();
            rows.Clear();
            count = waves;
            make = makeRow;
            Content.SizeDelta = new(0, waves * WaveRewardParent.RowHeight);
            Offset = 0;
            Velocity = 0;
        }

        protected override void Step(float realSeconds)
        {
            base.Step(realSeconds);
            if (make is null) return;
            int first = Math.Max(0, (int)(Offset / WaveRewardParent.RowHeight)),
                last = Math.Min(count - 1, (int)((Offset + ViewLength) / WaveRewardParent.RowHeight));
            foreach (var (wave, row) in rows)
            {
                if (wave >= first && wave <= last) continue;
                row.Destroy();
                rows.Remove(wave);
            }
            for (int wave = first; wave <= last; wave++)
                if (!rows.ContainsKey(wave))
                    rows[wave] = Content.Add(make(wave)
                        .Strip(Point.Top, WaveRewardParent.RowHeight, -wave * WaveRewardParent.RowHeight));
        }
    }
}
