global using Brimvale.Content.Authoring;
global using Brimvale.Content.Game;
global using BV;
global using BV.Gameplay;
global using BVModels;
global using KYR.Core;
