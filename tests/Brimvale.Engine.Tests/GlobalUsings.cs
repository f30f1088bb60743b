global using System.Numerics;
global using KYR;
global using KYR.Core;
global using static Brimvale.Engine.CurrentRun;
