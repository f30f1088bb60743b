global using KYR.Core;
