// What every project above the protocol sees: plain names are the mirrors, Fb.NAME is the message table.
global using Fb = PROTOCOL.FLATBUFFERS;
global using PROTOCOL.FLATBUFFERS;
global using PROTOCOL.GAME.ID;
global using ByteBuffer = Google.FlatBuffers.ByteBuffer;
global using FlatBufferBuilder = Google.FlatBuffers.FlatBufferBuilder;
global using VectorOffset = Google.FlatBuffers.VectorOffset;
