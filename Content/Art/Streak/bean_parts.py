"""The parts of the bean machines: beans, funnels, gears, globes, and the face that all five
share."""
from draw import *
from faces import PLUM, round_eye

BEANS = ('red', 'yellow', 'blue', 'pink', 'green', 'orange', 'purple')
BEAN = 'M-52 -6C-54 -34 -30 -42 -6 -27C10 -17 24 -20 36 -27C58 -36 66 -8 52 11C34 33 4 35 -20 28C-40 22 -51 10 -52 -6Z'


def bean(family, rim=6, ink=None):
    """A jelly bean on its back, with its middle at 0, 0."""
    return (solid(path(BEAN), family, rim=rim, ink=ink, drop=False, depth=.5) + highlight('M-37 -10Q-34 -23 -20 -22', 8)
            + spark(44, -11, 4.5))


def small_bean(family):
    """For heaps: cheap to draw."""
    ink, _, base, light, _ = FAMILY[family]
    return outline(path(BEAN), ink, 5) + flat(path(BEAN), down(-40, 40, light, base, base)) + highlight('M-36 -9Q-31 -21 -18 -20', 8)


def heap(x0, y0, x1, y1, size, seed):
    """Beans that fill a box. The caller clips them."""
    rnd, out, row = random.Random(seed), '', 0
    step = 74 * size
    y = y0
    while y < y1 + step:
        for i in range(int((x1 - x0) / step) + 2):
            x = x0 + (i + .5 * (row % 2)) * step + rnd.uniform(-5, 5)
            out += place(turn(small_bean(BEANS[rnd.randrange(len(BEANS))]), rnd.uniform(0, 360), 0, 0), x, y, size)
        y, row = y + step * .74, row + 1
    return out


def globe(x, y, r, level, seed=1, size=.5):
    """A glass ball, filled with beans up to `level` of its height."""
    ball, top = circle(x, y, r), y + r - 2 * r * level
    inside = flat(ball, radial([(0, '#F4FDFF'), (.6, '#BFE9FF'), (1, '#7CC4F5')], (x - r * .3, y - r * .4), r * 1.5))
    return (shadow(ball) + outline(ball, '#2B6FC4', 6) + inside + clip(ball, heap(x - r, top, x + r, y + r, size, seed))
            + flat(ball, radial([(.62, '#0A3EA6', 0), (1, '#0A3EA6', .45)], (x - r * .12, y - r * .15), r * 1.12))
            + highlight(f'M{x - r * .72:.0f} {y - r * .12:.0f}Q{x - r * .66:.0f} {y - r * .58:.0f} {x - r * .22:.0f} {y - r * .72:.0f}', r * .11)
            + spark(x - r * .66, y + r * .16, r * .06))


def gear(radius, family, teeth=10):
    """A gear with its middle at 0, 0, where the game turns it."""
    cog = ''.join(turn(box(-radius * .13, -radius, radius * .26, radius * .4, radius * .07), 360 / teeth * i, 0, 0)
                  for i in range(teeth))
    holes = ''.join(flat(circle(*(radius * .47 * f(a) for f in (math.cos, math.sin)), radius * .13), FAMILY[family][0], .75)
                    for a in (math.tau * i / 5 for i in range(5)))
    return (solid(cog + circle(0, 0, radius * .8), family, rim=6, depth=.5) + holes
            + solid(circle(0, 0, radius * .24), 'white', rim=4, ink=FAMILY[family][0], drop=False, depth=.35))


def funnel(x, y, width, height, family, neck=.34, band='gold'):
    """A funnel whose rim is `height` above x, y."""
    top, w, n = y - height, width / 2, width * neck / 2
    cone = path(f'M{x - w} {top}H{x + w}L{x + n} {y - height * .25}V{y}H{x - n}V{y - height * .25}Z')
    mouth = oval(x, top, w, width * .12)
    return (metal(cone, family, rim=6) + solid(mouth, band, rim=6, drop=False, depth=.5)
            + flat(oval(x, top + 2, w * .84, width * .075), '#1B1440'))


def eye(mood):
    """An eye with its middle at 0, 0."""
    if mood == 'glee':
        return line('M-34 12Q0 -34 34 12', PLUM, 15)
    if mood == 'sleepy':
        lid = flat(path('M-40 -60H40V-4Q0 10 -40 -4Z'), '#F0B878')
        return round_eye(0, 0) + clip(oval(0, 0, 35, 44), lid) + line('M-35 -4Q0 9 35 -4', PLUM, 10)
    return round_eye(0, 0) + (spark(-10, 22, 8, .9) if mood == 'sad' else '')


def face(x, y, size, gap, mood, blush='#FF5F6F'):
    """Cheeks and eyes. 'bare' leaves out the eyes: in the celebration they blink, so they are
    pictures of their own."""
    drawn = soft(oval(-gap / 2 - 38, 52, 26, 16) + oval(gap / 2 + 38, 52, 26, 16), blush, .55)
    if mood != 'bare':
        drawn += ''.join(place(eye(mood), side * gap / 2, 0) for side in (-1, 1))
    if mood == 'sad':
        drawn += line(f'M{-gap / 2 - 40} -48Q{-gap / 2 - 10} -58 {-gap / 2 + 18} -74M{gap / 2 + 40} -48Q{gap / 2 + 10} -58 {gap / 2 - 18} -74', PLUM, 12)
        drawn += solid(path(f'M{gap / 2 + 40} 30C{gap / 2 + 64} 62 {gap / 2 + 60} 86 {gap / 2 + 40} 86C{gap / 2 + 20} 86 {gap / 2 + 16} 62 {gap / 2 + 40} 30Z'),
                       'sky', rim=4, drop=False, depth=.4)
    return place(drawn, x, y, size)


def chute(x, y, width, height, family='gold', sad=False):
    """The mouth, from which beans come over a red tongue."""
    w = width / 2
    top, low = (y + height, y) if sad else (y, y + height)
    hole = path(f'M{x - w} {top}H{x + w}Q{x + w} {low} {x} {low}Q{x - w} {low} {x - w} {top}Z')
    tongue = oval(x, round(y + height * .95), round(w * .72), round(height * .5))
    return (solid(hole, family, rim=13, ink=FAMILY[family][2], drop=False) + outline(hole, FAMILY[family][0], 5)
            + flat(hole, down(y, y + height, '#4A0A22', '#7A1730')) + clip(hole, flat(tongue, '#FF6F7F')))


def bulbs(points, r=10):
    return ''.join(soft(circle(round(x), round(y), r + 5), '#FFE58A', .8, 5) + solid(circle(x, y, r), 'flame', rim=3, drop=False, depth=.35)
                   + spark(x - r * .3, y - r * .3, r * .3) for x, y in points)


def moustache(x, y, size, family='chocolate'):
    half = path('M0 -6C-22 -30 -54 -26 -72 -8C-88 8 -112 4 -116 -18C-136 10 -116 40 -78 36C-44 34 -16 24 0 6Z')
    return place(solid(mirror(half, 0), family, rim=5, drop=False, depth=.5) + highlight('M-62 -8Q-44 -16 -28 -10', 6, .7), x, y, size)
