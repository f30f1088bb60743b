global using Brimvale.Harness.Fights;
global using BV;
global using BV.Gameplay;
global using BVModels;
global using KYR.Core;
global using Character = BV.Gameplay.Character;
