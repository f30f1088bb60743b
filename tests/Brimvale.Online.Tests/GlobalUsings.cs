global using Brimvale.Engine;
global using Brimvale.Harness;
global using BV;
global using BV.Gameplay;
global using BVModels;
global using KYR.Core;
global using KYR.Online;
global using KYR.Online.SyncTime;
global using static Brimvale.Engine.CurrentRun;
