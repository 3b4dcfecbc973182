global using System.Numerics;
global using static GaleHarbour.Engine.Life;
