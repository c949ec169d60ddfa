"""Blockers with rules of their own: the daisies of a chain, the metal gem and the sponge."""
from draw import *

PETALS = {  # by chain id: family, ink, paint from tip to root, and one petal that points up from the flower's middle
    1: ('white', '#3E6BB8', ('#FFFFFF', '#FFFFFF', '#BFDDFA'), 'M128 112C96 84 92 22 128 20C164 22 160 84 128 112Z'),
    2: ('pink', '#8E1F63', ('#FFD9EA', '#FF8FC0', '#E0478F'),
        'M128 112C92 80 92 24 112 22Q122 22 128 32Q134 22 144 22C164 24 164 80 128 112Z'),
    3: ('sky', '#0F4FB4', ('#E6FAFF', '#8FDCFF', '#2E9BF5'), 'M128 112C88 76 102 40 128 14C154 40 168 76 128 112Z'),
    4: ('rust', '#7A1F0A', ('#FFE0C2', '#FFA66E', '#F56F33'),
        'M128 112C98 84 96 50 102 26L116 32L128 18L140 32L154 26C160 50 158 84 128 112Z'),
}


def petal(chain):
    family, ink, colours, d = PETALS[chain]
    return (solid(path(d), family, rim=5, ink=ink, drop=False, depth=.35, paint=down(20, 100, *colours))
            + line('M128 56V84', colours[2], 5, .8))


def petals(chain):
    """A quarter of a flower, which one hit plucks."""
    return turn(petal(chain), 22.5) + turn(petal(chain), 67.5)


def daisy_leaves():
    leaf = path('M128 128C84 84 96 22 128 -18C160 22 172 84 128 128Z')
    leaves = ''.join(turn(leaf, angle) for angle in (45, 135, 225, 315))
    veins = ''.join(turn(line('M128 90V12', '#8FF0B8', 5, .7), angle) for angle in (45, 135, 225, 315))
    return solid(leaves, 'pine', rim=5, depth=.5, paint=down(20, 240, '#3FD79C', '#0B8A6B')) + veins


def daisy_face():
    eyes = flat(oval(112, 124, 6, 8.5) + oval(144, 124, 6, 8.5), '#2A0F2B') + spark(110, 121, 2.5) + spark(
        142, 121, 2.5)
    return (solid(circle(128, 128, 43), 'gold', rim=5, ball=True) + eyes
            + line('M118 141Q128 151 138 141', '#7A2F0C', 5)
            + flat(circle(100, 139, 7) + circle(156, 139, 7), '#FF7F6E', .6) + highlight('M99 112Q104 99 116 96', 6))


def daisy(chain):
    return daisy_leaves() + ''.join(turn(petals(chain), angle) for angle in range(0, 360, 90)) + daisy_face()


def stem():
    """The stem from the middle of one cell to that of the next."""
    vine = tube([(16, 64), (80, 48), (144, 64), (208, 80), (272, 64)], [26, 28, 26])
    leaves = path('M140 58C124 34 136 14 156 8C168 28 162 50 140 58Z') + path(
        'M148 70C164 94 152 114 132 120C120 100 126 78 148 70Z')
    return solid(leaves, 'lime', rim=4, drop=False) + solid(vine, 'lime', rim=5, drop=False, depth=.35)


def octagon(r, y=128):
    return [(128 + r * math.sin(a), y - r * math.cos(a)) for a in (math.radians(22.5 + 45 * i) for i in range(8))]


def metal_gem():
    """Cut steel with rivets. The blast on its face shows that only a blast breaks it."""
    outer, inner = octagon(120, 126), octagon(78, 124)
    shades = ('#B7CDF0', '#6F8CC4', '#4A63A0', '#5A76B2', '#8FAEDC', '#DCEBFD', '#FFFFFF', '#EAF4FF')
    facets = ''.join(
        flat(polygon([outer[i], outer[(i + 1) % 8], inner[(i + 1) % 8], inner[i]], 0), shade)
        for i, shade in enumerate(shades))
    rivets = ''.join(
        flat(circle(round(x), round(y + 2), 9), '#26356B') + flat(circle(round(x), round(y), 8), '#FFC421')
        + spark(round(x - 2), round(y - 2), 3) for x, y in ((63, 60), (193, 60), (63, 190), (193, 190)))
    body = polygon(outer, 14)
    blast = solid(star(128, 124, 62, 9, .64), 'flame', rim=4, drop=False, ball=True)
    bomb = (line('M140 106Q146 92 156 94', '#0B1238', 7)
            + solid(circle(126, 128, 26), 'navy', rim=3, drop=False, ball=True) + spark(117, 119, 6))
    return (solid(body, 'steel', ink='#26356B') + clip(body, facets) + solid(
        polygon(inner, 8), 'steel', rim=3, ink='#EAF4FF', drop=False, paint=down(50, 200, '#3B5288', '#6F8CC4'))
            + blast + bomb + rivets + highlight('M30 138V96', 8))


def bubble(x, y, r):
    film = radial([(.5, '#FFFFFF', .25), (1, '#BDEBFF', .9)], (x, y), r)
    return (f'<g fill="{film}" stroke="#FFFFFF" stroke-width="4">{circle(x, y, r)}</g>'
            + spark(round(x - r * .35), round(y - r * .35), round(r * .22, 1)))


def sponge():
    """A soft sponge with a green back and suds. The holes in its middle point in the direction that
    is open."""
    body = path('M44 52H212Q240 52 238 84Q230 144 238 206Q240 238 208 238'
                'Q128 230 48 238Q16 238 18 206Q26 144 18 84Q16 52 44 52Z')
    holes = ''.join(
        flat(oval(x, y + 3, r, r * .85), '#FFF6B0')
        + flat(oval(x, y, r, r * .85), down(y - r, y + r, '#B87400', '#F0A810'))
        for x, y, r in ((54, 134, 14), (62, 198, 17), (202, 128, 12), (198, 192, 18), (42, 166, 7), (216, 158, 7),
                        (96, 216, 7), (164, 216, 6)))
    arrows = 'M100 122L128 144L156 122M100 164L128 186L156 164'
    pad = path('M42 30Q128 38 214 30Q240 30 240 56V72Q240 94 214 92Q128 100 42 92Q16 94 16 72V56Q16 30 42 30Z')
    suds = circle(176, 36, 21) + circle(206, 34, 25) + circle(226, 58, 18) + circle(196, 56, 17)
    return (solid(body, 'yellow', paint=down(60, 238, '#FFF6B0', '#FFE566', '#FFCE33')) + holes
            + place(line(arrows, '#FFF6B0', 17), 0, 3) + line(arrows, '#D98E08', 17)
            + solid(pad, 'pine', rim=6, drop=False) + solid(suds, 'white', rim=4, drop=False) + bubble(142, 28, 14)
            + highlight('M32 62Q32 46 52 45H84', 9))


PICTURES = dict(
    **{f'daisy_petals_{chain}': (256, 256, petals(chain)) for chain in PETALS},
    **{f'chunk_petal_{chain}': (128, 128, place(petal(chain), -64, 0)) for chain in PETALS},
    daisy_leaves=(256, 256, daisy_leaves()),
    daisy_face=(256, 256, daisy_face()),
    daisy_goal=(256, 256, daisy(1)),
    daisy_stem=(288, 128, stem()),
    metal_gem=(256, 256, metal_gem()),
    sponge=(256, 256, inset(sponge(), .98)),
    chunk_steel=(128, 128,
                 solid(polygon([(20, 44), (78, 16), (110, 70),
                                (56, 112)], 9), 'steel', rim=5, drop=False, depth=.4) + highlight('M40 50L70 36', 8)),
)
