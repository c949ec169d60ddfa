"""The frame around the visible cells of a board, in pieces for the quarters of a cell.

All are drawn for the upper left quarter. They are shaded only across their thickness, so they can
be turned. Corner pieces have the cell's corner in their middle. An edge is half a cell long and
lies along the cell's side.
"""
from draw import *

THICK, SHADOW = 68, 24
# The last band reaches a little over the cell, or the village would show through the joint.
BANDS = ((0, .10, '#0F3F9E'), (.09, .70, None), (.68, .86, '#F8B21E'), (.85, 1.05, '#0D1C55'))  # from outside to inside
WHITE, SKY, AIR = '#FFFFFF', '#E3F4FF', '#8CCFFF'


def shadow(band):
    """Soft layers that reach farther and farther out. `band` returns the shape between two parts of
    the thickness."""
    return ''.join(flat(band(-reach / THICK, .05), '#050B30', .045 - reach / 800) for reach in range(2, SHADOW, 2))


def edge():
    """An edge, in the picture's middle."""
    band = lambda start, end: box(-1, SHADOW + THICK * start, 130, THICK * (end - start), 0)
    paint = down(SHADOW + THICK * .1, SHADOW + THICK * .7, WHITE, SKY, AIR)
    return shadow(band) + ''.join(flat(band(start, end), colour or paint) for start, end, colour in BANDS)


def ring(x, y, outer, inner):
    """A quarter of a ring around x, y, to its upper left, with straight ends that reach the picture's edges."""
    return path(f'M{x - outer} 257V{y}A{outer} {outer} 0 0 1 {x} {y - outer}H257V{y - inner}H{x}'
                f'A{inner} {inner} 0 0 0 {x - inner} {y}V257Z')


def corner():
    """The visible cell lies to the lower right; the frame bends around it."""
    middle = 128 + THICK
    at = lambda share: 2 * THICK - share * THICK
    glow = radial([(0, AIR), (at(.7) / at(0), AIR), (at(.4) / at(0), SKY), (at(.1) / at(0), WHITE), (1, WHITE)],
                  (middle, middle), at(0))
    side = lambda x, y, w, h, start, end: flat(box(x, y, w, h, 0), linear(
        [(0, WHITE), (.5, SKY), (1, AIR)], start, end))
    near, far = 128 - THICK * .3, 128 - THICK * .9
    straight = (side(middle, far, 257 - middle, THICK * .6, (0, far), (0, near))
                + side(far, middle, THICK * .6, 257 - middle, (far, 0), (near, 0)))
    band = lambda start, end: ring(middle, middle, at(start), at(end))
    parts = [flat(band(start, end), colour or glow) for start, end, colour in BANDS]
    return shadow(band) + parts[0] + parts[1] + straight + parts[2] + parts[3]


def inner_corner():
    """The corner of an empty cell that has cells above and to the right. The frame runs along
    both."""
    bend = 92
    x, y = 128 - bend, 128 + bend
    at = lambda share: bend - (1 - share) * THICK  # the radius at a part of the thickness
    between = lambda r, s: path(f'M-1 {y - s:.1f}H{x}A{s:.1f} {s:.1f} 0 0 1 {x + s:.1f} {y}V257'
                                f'H{x + r:.1f}V{y}A{r:.1f} {r:.1f} 0 0 0 {x} {y - r:.1f}H-1Z')
    band = lambda start, end: between(at(start), at(end))
    shades = ((.1, WHITE), (.4, SKY), (.7, AIR))
    glow = radial([(at(share) / bend, colour) for share, colour in shades], (x, y), bend)
    straight = lambda start, end: linear([(i / 2, colour) for i, (_, colour) in enumerate(shades)], start, end)
    white = (flat(band(.09, .70), glow)
             + flat(box(-1, y - at(.7), x + 1, .6 * THICK, 0), straight((0, y - at(.1)), (0, y - at(.7))))
             + flat(box(x + at(.1), y, .6 * THICK, 257 - y, 0), straight((x + at(.1), 0), (x + at(.7), 0))))
    nook = flat(path(f'M{x} {y - at(1.05)}H{x + at(1.05)}V{y}H{x + bend}A{bend} {bend} 0 0 0 {x} {y - bend}Z'),
                BANDS[3][2])
    bands = ''.join(flat(band(start, end), colour) if colour else white for start, end, colour in BANDS)
    return shadow(band) + nook + bands


def hole():
    """A dark shaft in place of the frame's light bands, so that nobody takes it for a piece."""
    return (flat(box(2, 2, 252, 252, 30), '#16286A') + flat(box(22, 26, 212, 212, 56), '#3A5BB8')
            + flat(box(22, 20, 212, 212, 56), '#0A1444')
            + flat(box(30, 46, 196, 180, 50), linear([(0, '#050B30'), (1, '#0E1D5C')], (0, 46), (0, 226))))


PICTURES = dict(frame_hole=(256, 256, hole()), frame_edge=(128, THICK + 2 * SHADOW, edge()), frame_corner=(256, 256, corner()),
                frame_corner_inner=(256, 256, inner_corner()))
