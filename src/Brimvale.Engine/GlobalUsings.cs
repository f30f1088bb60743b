global using System.Numerics;
global using KYR.Core;
global using Brimvale.Engine;
global using static Brimvale.Engine.CurrentRun;
