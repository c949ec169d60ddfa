"""Fixed parts of the board: portals, the arrows where collectibles leave, the hoppers of periodic
spawners."""
from draw import *


def portal_mouth():
    """A white mouth, to be tinted in the colour of its pair of portals."""
    ring = box(14, 26, 228, 44, 22)
    return (shadow(ring, 5, .5) + outline(ring, '#50505C', 5) + flat(ring, down(26, 70, '#FFFFFF', '#F4F4F4', '#A8A8B0'))
            + outline(circle(128, 48, 33), '#50505C', 5) + flat(circle(128, 48, 33), down(15, 81, '#E0E0E0', '#9898A0')))


def portal_gloss():
    return highlight('M30 42Q32 35 42 35H80', 7, .9) + highlight('M176 35H206', 7, .6)


def portal_light():
    """Light that falls from the mouth, at the picture's lower edge, into the cell."""
    fade = linear([(0, '#FFFFFF', 0), (.55, '#FFFFFF', .35), (1, '#FFFFFF', 1)], (0, 0), (0, 192))
    return flat(box(6, 0, 244, 192, 14), fade)


def sign(shape):
    return 64, 64, outline(shape, '#14267A', 6) + outline(shape, '#FFFFFF', 2)


SIGNS = dict(star=star(32, 34, 22), dot=circle(32, 32, 16), diamond=polygon([(32, 11), (51, 32), (32, 53), (13, 32)], 4),
             heart=path('M32 50C8 36 12 16 23 16Q30 16 32 24Q34 16 41 16C52 16 56 36 32 50Z'),
             triangle=polygon([(32, 11), (53, 48), (11, 48)], 5), square=box(17, 17, 30, 30, 5))


def collector(family, points_up=False):
    arrow = polygon([(67, 44), (93, 44), (93, 72), (114, 72), (80, 112), (46, 72), (67, 72)], 6)
    if points_up:
        arrow = turn(arrow, 180, 80, 76)
    return (solid(circle(80, 76, 62), 'gold', rim=6) + solid(circle(80, 76, 52), family, rim=3, drop=False, ball=True)
            + outline(arrow, FAMILY[family][0], 5) + flat(arrow, down(44, 112, '#FFFFFF', '#FFFFFF', '#E4F3FF'))
            + highlight('M41 62Q45 46 57 38', 7, .85))


def hopper():
    """A hopper. Its window shows what it delivers."""
    return (solid(box(16, 134, 224, 30, 15), 'gold', rim=6)
            + solid(path('M28 138V100Q28 62 66 62H190Q228 62 228 100V138Z'), 'sky', rim=6, drop=False)
            + ''.join(solid(circle(x, 106, 9), 'gold', rim=3, drop=False) for x in (48, 208))
            + solid(circle(128, 80, 68), 'gold', rim=6, drop=False)
            + flat(circle(128, 80, 58), '#0F3F9E') + flat(circle(128, 82, 55), down(28, 136, '#CFE7FC', '#FFFFFF'))
            + highlight('M39 88Q42 77 52 73', 6))


PICTURES = dict(
    portal_mouth=(256, 96, portal_mouth()),
    portal_gloss=(256, 96, portal_gloss()),
    portal_light=Picture(256, 192, portal_light(), pivot=(128, 192)),
    **{f'portal_sign_{name}': sign(shape) for name, shape in SIGNS.items()},
    collector=(160, 160, collector('green')),
    collector_colossal=(160, 160, collector('blue')),
    collector_up=(160, 160, collector('green', points_up=True)),
    hopper=Picture(256, 192, hopper(), pivot=(128, 150)),
)
