global using KYR.Core.Records;
global using Veltrane;
