global using Brimvale.Net.Hosting;
global using Brimvale.Wire;
global using BV.Gameplay;
global using BVModels;
global using Character = BVModels.Character;
