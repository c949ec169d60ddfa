"""Boxes and drums that stand on the ground as the houses do: crates, tables, steps, basins, pots."""
from draw import *
from world import spot


def block(corner, width, depth, height, family, front='', side='', top='', rim=5):
    """A box. `corner` is its nearest foot. `front`, `side` and `top` are flat pictures as large as
    their faces."""
    at = lambda x, y, z: spot(corner, x, y, z)
    face = lambda *points: polygon([at(*point) for point in points], 4)
    near = face((0, 0, 0), (width, 0, 0), (width, 0, height), (0, 0, height))
    far = face((0, 0, 0), (0, depth, 0), (0, depth, height), (0, 0, height))
    lid = face((0, 0, height), (width, 0, height), (width, depth, height), (0, depth, height))
    (fx, fy), (sx, sy) = at(width, 0, height), at(0, 0, height)
    across, back = (.92 * width, .2 * width), (.5 * depth, -.27 * depth)
    _, deep, base, light, _ = FAMILY[family]
    laid = lambda picture, shape, *how: clip(shape, lay(picture, *how)) if picture else ''
    return (outline(near + far + lid, FAMILY[family][0], rim) + f'<g filter="{gloss(family, .4)}">'
            + flat(far, mix(deep, FAMILY[family][0], .25)) + laid(side, far, depth, height, (sx, sy), back,
                                                                  (0, height)) + flat(lid, mix(base, light, .6))
            + laid(top, lid, width, depth, at(width, depth, height), across,
                   (-back[0], -back[1])) + flat(near, down(fy, corner[1], mix(base, light, .3), base))
            + laid(front, near, width, height, (fx, fy), across,
                   (0, height)) + '</g>' + line(f'M{fx:.0f} {fy:.0f}L{sx:.0f} {sy:.0f}', light, 4, .9))


def drum_shape(x, y, r, height, foot=None, tilt=.36):
    """The shape of a drum from its upper rim down to y, the middle of its foot. `foot` is the
    radius below."""
    foot = foot or r
    return path(f'M{x - r} {y - height}A{r} {r * tilt:.1f} 0 0 1 {x + r} {y - height}L{x + foot} {y}'
                f'A{foot} {foot * tilt:.1f} 0 0 1 {x - foot} {y}Z')


def drum(x, y, r, height, family, foot=None, inside=None, texture='', rim=5, tilt=.36):
    """A round thing seen a little from above. `inside` colours its contents; without it, the top is
    closed."""
    shape = drum_shape(x, y, r, height, foot, tilt)
    _, deep, base, light, _ = FAMILY[family]
    round_ = linear([(0, base), (.2, light), (.5, base), (1, deep)], (x - r, 0), (x + r, 0))
    lid = oval(x, y - height, r, r * tilt)
    out = solid(shape, family, rim=rim, drop=False, paint=round_)
    if texture:
        out += clip(shape, texture)
    out += outline(lid, FAMILY[family][0], 2) + flat(lid, mix(base, light, .7))
    if inside:
        well = oval(x, y - height + 2, r * .82, r * tilt * .76)
        out += outline(well, FAMILY[family][0], 2) + flat(well, inside)
    return out


def hoops(x, y, r, height, spots, colour, width=7, tilt=.36):
    """Bands around a drum."""
    return ''.join(
        line(f'M{x - r} {y - height * t:.0f}A{r} {r * tilt:.0f} 0 0 0 {x + r} {y - height * t:.0f}', colour, width)
        for t in spots)


def along_front(picture, width, height, x, y):
    """Lays a flat picture upright on the ground, in line with the houses' fronts. x, y is its lower
    left corner."""
    return lay(picture, width, height, (x, y - height), (.92 * width, .2 * width), (0, height))


def along_side(picture, width, height, x, y):
    return lay(picture, width, height, (x, y - height), (.88 * width, -.475 * width), (0, height))
