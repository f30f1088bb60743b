global using Brimvale.Engine;
global using Brimvale.Engine.Ui;
global using Brimvale.Harness;
global using BV;
global using BV.Gameplay;
global using BVModels;
global using KYR;
global using KYR.Core;
global using Character = BV.Gameplay.Character;
