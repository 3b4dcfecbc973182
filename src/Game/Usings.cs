// What the client's code uses everywhere besides the shared data and messages.
global using System.Numerics;
global using GaleHarbour.Engine;
global using static GaleHarbour.Engine.Life;
global using static GaleHarbour.GameDefine;
global using static GaleHarbour.NFlatBufferBuilder;
global using static GaleHarbour.GameDefine.eFIELD_MOVE_COMBAT;
global using static GaleHarbour.GameDefine.eFIELD_MOVE_GOTO;
global using static GaleHarbour.GameDefine.eFIELD_MOVE_OCCUPANCY;
global using static GaleHarbour.GameDefine.eFIELD_MOVE_RETURN;
