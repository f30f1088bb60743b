global using Veltrane;
