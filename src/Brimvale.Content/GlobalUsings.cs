global using System.Runtime.CompilerServices;
global using Brimvale.Content.Authoring;
global using KYR.Core;
