global using System.Numerics;
global using KYR;
global using KYR.Core;
