global using Server.Calls;
