/*
 * Resolves the listed identifiers to tips in order, dropping those that the catalogue lacks.
 */
namespace BVModels;

public sealed partial class AllTips
{
    public List<Tip> GetAllTips(ObjectMapper objectMapper) =>
        [.. allTipsIDs.Select(id => objectMapper.SafeGet<Tip>(id)).Where(tip => !tip.IsNull())];
}
