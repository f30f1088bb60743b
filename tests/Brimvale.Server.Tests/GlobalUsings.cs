global using Brimvale.Harness;
global using Brimvale.Wire;
global using BV.Gameplay;
global using BVModels;
global using KYR.Online;
global using Veltrane;
