/*
 * Pairs a charm asset with the Rational value it carries.
 */
namespace Brimvale.Content.Authoring;

public sealed record CharmInstanceScriptable(CharmScriptable charmScriptable, Rational charmValue);
