global using BV.Gameplay;
global using BVModels;
global using KYR.Core;
global using KYR.Core.Records;
