/*
 * Keeps the ten distinct entries of (normal, offset) multiplied by itself, so a sum of many planes
 * stays as small as one and ErrorAt evaluates it in one go.
 */
using System.Numerics;

namespace Engine.Sculpting;

/// <summary>The sum of squared distances to a set of planes, as one small symmetric matrix.</summary>
internal struct Planes(Vector3 normal, double offset)
{
    private double _xx = normal.X * normal.X,
        _xy = normal.X * normal.Y,
        _xz = normal.X * normal.Z,
        _xw = normal.X * offset,
        _yy = normal.Y * normal.Y,
        _yz = normal.Y * normal.Z,
        _yw = normal.Y * offset,
        _zz = normal.Z * normal.Z,
        _zw = normal.Z * offset,
        _ww = offset * offset;

    public void Add(in Planes other)
    {
        _xx += other._xx;
        _xy += other._xy;
        _xz += other._xz;
        _xw += other._xw;
        _yy += other._yy;
        _yz += other._yz;
        _yw += other._yw;
        _zz += other._zz;
        _zw += other._zw;
        _ww += other._ww;
    }

    /// <summary>
    /// A normal that is not of unit length scales its plane's share by its length squared.
    /// </summary>
    public readonly double ErrorAt(Vector3 point)
    {
        (double x, double y, double z) = (point.X, point.Y, point.Z);
        // Entries off the diagonal count twice. Normal (0, 1, 0) with offset -2 is the plane y =
        // 2; at y = 5 this gives 5 * (5 - 4) + 4 = 9, or 3 squared.
        return x * (_xx * x + 2 * (_xy * y + _xz * z + _xw))
            + y * (_yy * y + 2 * (_yz * z + _yw))
            + z * (_zz * z + 2 * _zw)
            + _ww;
    }
}
