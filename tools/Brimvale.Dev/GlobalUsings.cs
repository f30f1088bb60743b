global using System.Numerics;
global using Brimvale.Engine;
global using Brimvale.Harness;
global using Brimvale.Wire;
global using BV;
global using BV.Gameplay;
global using BVModels;
global using KYR.Core;
global using Character = BV.Gameplay.Character;
