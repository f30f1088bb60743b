using Brimvale.Engine.Rendering;
using BV.CharacterCusto;
using static BV.FacialExpressionScriptable;

namespace BV;

/// <summary>A hero's face: its expression, the mouth while it speaks, the blinking, and where the eyes look.</summary>
public sealed partial class CharacterExpressionBehaviour(
    SkinnedMeshRenderer headMeshRenderer, SkinnedMeshRenderer? facialHairMeshRenderer) : KYRMono
{
    public const int headBSMouthOpenFemale = 5, headBSMouthOpenMale = 8, headBSBlinkLeft = 13, headBSBlinkRight = 14,
        facialhairBlendshapesCount = 13;
    const int Shut = 100;
    const float SpeechRadiansASecond = 21, WidestSpeech = 25;

    public AnimationCurve facialExpressionTransitionCurve = AnimationCurve.Linear(0, 0, 1, 1);
    /// <summary>Seconds for one unit of the curve's time.</summary>
    public float facialExpressionTransitionDuration = 0.5f;
    /// <summary>Seconds.</summary>
    public MinMaxRange delayBewteenBlinks = new(1.5f, 5);
    public float blinkDuration = 0.1f;
    public SceneNode[] eyeTransforms = [];

    CharacterBodyGender gender;
    FacialExpressionScriptable? facialExpression;
    SceneNode? eyesFocus;
    Routine? transition;
    bool isSpeaking, eyesBlinkEnabled = true;
    float nextBlinkTime;

    public bool isFemale => gender == CharacterBodyGender.Female;

    public void SetGender(CharacterBodyGender gender) => this.gender = gender;

    /// <param name="eyesFocus">null: the eyes look straight ahead.</param>
    public void SetEyesFocus(SceneNode? eyesFocus) => this.eyesFocus = eyesFocus;

    public FacialExpressionScriptable? GetCurrentFacialExpression() => facialExpression;

    public void SetFacialExpression(FacialExpressionScriptable? fe, bool smoothtransition)
    {
        facialExpression = fe;
        // A transition that still runs would paint the expression before over this one.
        this.DestroyCoroutine(ref transition);
        if (smoothtransition && Node.ActiveInTree && fe is not null) this.StopAndStartCoroutine(ref transition, BlendTo(fe));
        else ApplyFacialExpression();
    }

    public void ApplyFacialExpression()
    {
        for (int row = 0; row < RowCount && facialExpression is not null; row++) Write(row, facialExpression[row]);
    }

    public void SetSpeaking(bool isSpeaking)
    {
        this.isSpeaking = isSpeaking;
        if (!isSpeaking) OpenMouth(0);
    }

    public void SetEyesBlink(bool eyesBlinkEnabled)
    {
        this.eyesBlinkEnabled = eyesBlinkEnabled;
        PlanNextBlink();
        SetEyesBlendShapeWeight(0);
    }

    public void BlinkEyes()
    {
        if (!eyesBlinkEnabled) return;
        if (Time.Now >= nextBlinkTime + blinkDuration) PlanNextBlink();
        SetEyesBlendShapeWeight(Time.Now >= nextBlinkTime ? Shut : 0);
    }

    public void SetEyesBlendShapeWeight(int weight)
    {
        headMeshRenderer.SetShapeWeight(headBSBlinkLeft, weight);
        headMeshRenderer.SetShapeWeight(headBSBlinkRight, weight);
    }

    protected override void OnEnable() => PlanNextBlink();

    protected override void LateStep()
    {
        if (isSpeaking) OpenMouth((MathF.Cos(Time.Now * SpeechRadiansASecond) + 1) / 2 * WidestSpeech);
        foreach (var eye in eyeTransforms)
            if (eyesFocus.Exists()) eye.LookAt(eyesFocus.Position);
            else eye.LocalRotation = Quaternion.Identity;
        BlinkEyes();
        if (!isFemale) MoveBeardWithFace();
    }

    void PlanNextBlink() => nextBlinkTime = Time.Now + delayBewteenBlinks.Value;

    void OpenMouth(float weight) => Write(isFemale ? headBSMouthOpenFemale : headBSMouthOpenMale, weight);

    void Write(int row, float weight)
    {
        headMeshRenderer.SetShapeWeight(HeadShapeOf(row), weight);
        if (row < BeardRowCount) facialHairMeshRenderer?.SetShapeWeight(row, weight);
    }

    void MoveBeardWithFace()
    {
        if (facialHairMeshRenderer is null)
            EngineLog.Error(
                "Hard return: this error should NOT happen. Please verify character initialization regarding the value \"isFemale\".");
        else
            for (int shape = 0; shape < facialhairBlendshapesCount; shape++)
                facialHairMeshRenderer.SetShapeWeight(shape, headMeshRenderer.GetShapeWeight(shape));
    }

    IEnumerator BlendTo(FacialExpressionScriptable goal)
    {
        float[] start = [.. Enumerable.Range(0, RowCount).Select(row => headMeshRenderer.GetShapeWeight(HeadShapeOf(row)))];
        for (float t = 0; t < facialExpressionTransitionCurve.GetDuration();)
        {
            float share = facialExpressionTransitionCurve.Evaluate(t += Time.Delta / facialExpressionTransitionDuration);
            for (int row = 0; row < RowCount; row++) Write(row, CoreMath.Lerp(start[row], goal[row], share));
            yield return null;
        }
    }
}
