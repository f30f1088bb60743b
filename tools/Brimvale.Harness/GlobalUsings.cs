global using Brimvale.Engine;
global using Brimvale.Wire;
global using BV;
global using BV.Gameplay;
global using BVModels;
global using KYR.Core;
global using KYR.Online;
global using Character = BV.Gameplay.Character;
global using static Brimvale.Engine.CurrentRun;
