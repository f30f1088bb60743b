using System.Net;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Connections;
using Orleans.Connections.Security;

namespace Brimvale.Server.Hosting;

/// <summary>Who may speak to a silo. Orleans asks nobody who he is, and lets every caller do everything.</summary>
static class SiloDoor
{
    /// <summary>A lone silo has business with no other, so it does not even listen.</summary>
    public static void WallUp(this ISiloBuilder silo)
    {
        // Those of Orleans have keys, the web side's has none.
        var doors = silo.Services.Where(service => service.IsKeyedService && service.ServiceType == typeof(IConnectionListenerFactory));
        foreach (var door in doors.ToList()) silo.Services.AddKeyedSingleton<IConnectionListenerFactory>(door.ServiceKey, new Wall());
    }

    /// <summary>Each end of every connection proves that it holds the cluster's certificate.</summary>
    public static void OpenTo(this ISiloBuilder silo, X509Certificate2 cluster) => silo.UseTls(cluster, tls =>
    {
        tls.RemoteCertificateMode = tls.ClientCertificateMode = RemoteCertificateMode.RequireCertificate;
        tls.RemoteCertificateValidation = (shown, _, _) => shown.RawDataMemory.Span.SequenceEqual(cluster.RawDataMemory.Span);
        // Silos know each other by their addresses, which may change.
        tls.OnAuthenticateAsClient = (_, options) => options.TargetHost = cluster.Subject;
    });

    sealed class Wall : IConnectionListenerFactory
    {
        public ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken cancellationToken) =>
            new(new Nobody(endpoint));
    }

    sealed class Nobody(EndPoint endpoint) : IConnectionListener
    {
        public EndPoint EndPoint => endpoint;
        public ValueTask<ConnectionContext?> AcceptAsync(CancellationToken cancellationToken) => default;
        public ValueTask UnbindAsync(CancellationToken cancellationToken) => default;
        public ValueTask DisposeAsync() => default;
    }
}
