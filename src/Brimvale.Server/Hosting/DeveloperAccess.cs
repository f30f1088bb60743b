using System.Security.Cryptography;
using System.Text;
using Veltrane;

namespace Brimvale.Server;

/// <summary>Who may cheat.</summary>
static class DeveloperAccess
{
    extension(ServerSettings settings)
    {
        public bool IsDeveloper(string? key) => settings.Developer && (string.IsNullOrEmpty(settings.DeveloperKey)
            || CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(key ?? ""), Encoding.UTF8.GetBytes(settings.DeveloperKey)));

        public void RequireDeveloperMode()
        {
            if (!settings.Developer) throw new ClientException("This server was not started for development.");
        }

        public void RequireDeveloper(string? key)
        {
            settings.RequireDeveloperMode();
            if (!settings.IsDeveloper(key)) throw new ClientException("Wrong developer key.");
        }
    }
}
