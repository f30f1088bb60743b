/*
 * Defines a reply of an error flag and a text, listed in Layout.
 */
namespace Veltrane.Dto;

public sealed class SystemResponse : IRecord<SystemResponse>
{
    public bool IsError;
    public string? Message;

    public static RecordLayout<SystemResponse> Layout => new() { r => ref r.IsError, r => ref r.Message };
}
