namespace BV;

public sealed partial class FacialExpressionScriptable
{
    public int mouthAEI { get => this[0]; init => this[0] = value; }
    public int mouthOU { get => this[1]; init => this[1] = value; }
    public int mouthBMP { get => this[2]; init => this[2] = value; }
    public int mouthFV { get => this[3]; init => this[3] = value; }
    public int mouthStretch { get => this[4]; init => this[4] = value; }
    public int mouthOpen { get => this[5]; init => this[5] = value; }
    public int mouthTeeth { get => this[6]; init => this[6] = value; }
    public int mouthKiss { get => this[7]; init => this[7] = value; }
    public int smileL { get => this[8]; init => this[8] = value; }
    public int smileR { get => this[9]; init => this[9] = value; }
    public int sulkL { get => this[10]; init => this[10] = value; }
    public int sulkR { get => this[11]; init => this[11] = value; }
    public int expandL { get => this[12]; init => this[12] = value; }
    public int expandR { get => this[13]; init => this[13] = value; }
    public int cheeks { get => this[14]; init => this[14] = value; }
    public int tongueSize { get => this[15]; init => this[15] = value; }
    public int tongueStretched { get => this[16]; init => this[16] = value; }
    public int eyebrowLAngry { get => this[17]; init => this[17] = value; }
    public int eyebrowRAngry { get => this[18]; init => this[18] = value; }
    public int eyebrowLSad { get => this[19]; init => this[19] = value; }
    public int eyebrowRSad { get => this[20]; init => this[20] = value; }
    public int eyebrowLSurprised { get => this[21]; init => this[21] = value; }
    public int eyebrowRSurprised { get => this[22]; init => this[22] = value; }
    public int blinkL { get => this[23]; init => this[23] = value; }
    public int blinkR { get => this[24]; init => this[24] = value; }
    public int eyelidL { get => this[25]; init => this[25] = value; }
    public int eyelidR { get => this[26]; init => this[26] = value; }
}
