/*
 * Supplies the body of AddSpare, which AddPlatformRecords calls before adding its own records.
 */
using Veltrane.Dto;

namespace Veltrane;

public static partial class PlatformRecords
{
    static partial void AddSpare(CodecTable table) => table
        .Record<SystemResponse>()
        .Record<TransactionCommandDto>().Record<UpdateDto>().Record<UpdateResponseDto>();
}
