/*
 * Carries two counts of drawing work, compared by value.
 */
namespace Engine.Devices.Graphics;

public readonly record struct DrawingCost(int DrawCalls, int Triangles);
