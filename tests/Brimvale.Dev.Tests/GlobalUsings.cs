global using Brimvale.Engine;
global using Brimvale.Harness;
