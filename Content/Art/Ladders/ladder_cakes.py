"""The cakes of the ladder: five layers that stand on each other, each a picture with its pivot below its middle.

`cake_INDEX_LAYER`, the lowest layer first; `cake_INDEX_top` comes last. They are drawn for the size that they have in the scene.
"""
from draw import *
from level_popups import SPRINKLES

TILT = .26  # how much of the upper sides is visible
SIZES = ((300, 150), (246, 140), (194, 130), (144, 120), (96, 104))  # half the width, and height, from the lowest on
# cake: for each layer sponge, icing and decoration
CAKES = {
    0: (('chocolate', 'mint', 'leaves'), ('cocoa', 'cream', 'drops'), ('chocolate', 'mint', 'swirls'), ('cocoa', 'cream', 'leaves'),
        ('chocolate', 'mint', 'drops')),
    1: (('pink', 'white', 'swirls'), ('cream', 'pink', 'berries'), ('sky', 'white', 'stars'), ('cream', 'yellow', 'drops'),
        ('pink', 'white', 'berries')),
    2: (('purple', 'gold', 'stars'), ('lilac', 'white', 'pearls'), ('blue', 'gold', 'swirls'), ('teal', 'white', 'pearls'),
        ('purple', 'gold', 'stars')),
}


def around(r, y, count, shown=.98):
    """Points along the front edge of a round layer, from left to right."""
    for i in range(count):
        a = math.pi * (1 - (i + .5) / count)
        yield round(r * shown * math.cos(a), 1) + 0., round(y + r * TILT * shown * math.sin(a), 1)


def rosette(x, y, r, family):
    return solid(fluff(x, y, r, r * .8, 7, .42), family, rim=4, drop=False, depth=.4) + flat(oval(x, y - r * .2, r * .42, r * .3), FAMILY[family][3], .9)


def decoration(kind, r, height, family):
    """The decoration of a layer's side, at half its height and along its foot."""
    side, whole, out = -height * .42, r, ''
    r *= .93
    if kind == 'swirls':
        for i, (x, y) in enumerate(around(r, side, 7)):
            out += place(line('M-26 0C-26 -26 10 -30 14 -8C16 10 -8 12 -8 0', FAMILY[family][1], 9), x, y, 1)
    if kind == 'stars':
        out = ''.join(solid(star(x, y, 19), 'yellow', rim=4, drop=False, depth=.35) for x, y in around(r, side, 7))
    if kind == 'berries':
        out = ''.join(solid(circle(x, y, 16), 'red', rim=4, ball=True, drop=False, depth=.4) + spark(x - 5, y - 5, 4)
                      for x, y in around(r, side, 7))
    if kind == 'drops':
        out = ''.join(flat(turn(box(x - 5, y + (i % 3) * 18 - 22, 10, 22, 5), (i * 47) % 90 - 45, x, y), SPRINKLES[i % 5])
                      for i, (x, y) in enumerate(around(r, side, 15)))
    if kind == 'leaves':
        leaf = path('M0 -20C16 -14 16 8 0 20C-16 8 -16 -14 0 -20Z')
        out = ''.join(place(solid(turn(leaf, 50 if i % 2 else -50, 0, 0), 'green', rim=4, drop=False, depth=.35), x, y)
                      for i, (x, y) in enumerate(around(r, side, 9)))
    if kind == 'pearls':
        out = ''.join(solid(circle(x, y + 10 * math.sin(i * 1.4), 11), 'white', rim=3, ball=True, drop=False, depth=.4)
                      for i, (x, y) in enumerate(around(r, side, 13)))
    return out + ''.join(rosette(x, y, 19, family) for x, y in around(whole, -4, max(5, round(whole / 21)), 1.02))


def layer(number, sponge, icing, kind):
    """Its foot's middle is at 0, 0."""
    r, height = SIZES[number]
    ry = r * TILT
    body = path(f'M{-r} {-height}V0A{r} {ry:.0f} 0 0 0 {r} 0V{-height}A{r} {ry:.0f} 0 0 1 {-r} {-height}Z')
    cream = path(f'M{-r * .94:.0f} {-height * .62:.0f}A{r * .94:.0f} {ry * .94:.0f} 0 0 0 {r * .94:.0f} {-height * .62:.0f}')
    hang = [(x, y) for x, y in around(r + 3, -height, 9 if r > 150 else 7, 1)]
    drip = f'M{-r - 4} {-height}'
    rnd = random.Random(number * 7 + len(kind))
    previous = -r - 4, -height
    for x, y in [*hang, (r + 4, -height)]:
        length = rnd.uniform(20, 46)
        middle_x, middle_y = (previous[0] + x) / 2, (previous[1] + y) / 2
        drip += f'Q{previous[0]:.0f} {previous[1] + length:.0f} {middle_x:.0f} {middle_y + length * .8:.0f}Q{x:.0f} {y + length * .7:.0f} {x:.0f} {y:.0f}'
        previous = x, y
    drip += f'A{r + 4} {ry + 2:.0f} 0 0 0 {-r - 4} {-height}Z'
    top = oval(0, -height, r + 4, ry + 2)
    return (solid(body, sponge, rim=7, depth=1.1) + clip(body, line(re.search(r'd="([^"]+)"', cream)[1], FAMILY[icing][2], 12, .8))
            + decoration(kind, r, height, icing) + solid(path(drip) + top, icing, rim=6, drop=False, depth=.8)
            + flat(oval(0, -height - 3, r * .9, ry * .84), FAMILY[icing][3], .55)
            + highlight(f'M{-r + 22:.0f} {-height * .7:.0f}V{-height * .34:.0f}', 10, .7))


def candle_top(index):
    """The top of the finished cake: the great candle of the village, small and edible."""
    families = {0: ('mint', 'chocolate'), 1: ('white', 'pink'), 2: ('gold', 'purple')}[index]
    stripe = ''.join(line(f'M-24 {-20 - 26 * i}L24 {-40 - 26 * i}', FAMILY[families[1]][2], 11) for i in range(5))
    candle = box(-22, -136, 44, 136, 10)
    flame = path('M0 -226C6 -196 38 -182 36 -152C34 -130 18 -120 0 -120C-18 -120 -34 -130 -36 -152C-36 -168 -28 -176 -22 -188'
                 'C-16 -180 -14 -176 -12 -170C-2 -184 2 -204 0 -226Z')
    glow = flat(circle(0, -160, 110), radial([(0, '#FFF3A0', .9), (1, '#FFF3A0', 0)], (0, -160), 110))
    ring = ''.join(solid(circle(x, y, 15), 'red', rim=4, ball=True, drop=False, depth=.4) for x, y in ((-46, -6), (-20, 8), (20, 8), (46, -6)))
    return (glow + solid(candle, families[0], rim=6) + clip(candle, stripe) + solid(flame, 'flame', rim=6, drop=False, depth=.7)
            + flat(path('M0 -174C4 -160 16 -152 14 -140C12 -130 6 -126 0 -126C-6 -126 -12 -130 -14 -140C-14 -150 -4 -160 0 -174Z'), '#FFFDE8')
            + ring)


def plate():
    """The stand of the cake."""
    foot = path('M-60 20L-130 96Q-130 116 0 118Q130 116 130 96L60 20Z')
    rim = oval(0, 22, 372, 100)
    lace = ''.join(circle(x, y, 20) for x, y in around(366, 22, 22, 1))
    return (solid(foot, 'white', rim=7) + solid(rim + lace, 'white', rim=7, depth=.8) + flat(oval(0, 14, 340, 84), '#CFE7FC')
            + flat(oval(0, 12, 334, 80), '#FFFFFF', .9) + line('M-330 34A336 84 0 0 0 330 34', '#FFC933', 7))


def standing(width, height, body, below):
    """A picture whose pivot lies `below` above its lower edge."""
    return Picture(width, height, place(body, width / 2, height - below), pivot=(width / 2, height - below))


def cake(index):
    layers = {f'cake_{index}_{i + 1}': standing(2 * r + 70, height + 2 * r * TILT + 70, layer(i, *CAKES[index][i]), r * TILT + 40)
              for i, (r, height) in enumerate(SIZES)}
    return layers | {f'cake_{index}_top': standing(240, 320, candle_top(index), 46)}


def icon(index):
    """The finished cake for notices and cards. It has only the three upper layers, or it would be
    all dots."""
    body, lift = plate(), 0
    for number in (1, 2, 3):
        body += place(layer(number, *CAKES[index][number]), 0, -lift)
        lift += SIZES[number][1] - 2
    return place(body + place(candle_top(index), 0, 14 - lift, 1.1), 128, 206, .32)


PICTURES = cake(1) | dict(
    cake_plate=standing(800, 300, plate(), 140),
    **{f'LADDER_EVENT_NOTICE_ICON_{index}': (256, 256, icon(index)) for index in CAKES})
