"""Icings for the side of a layer. Each takes the tier, the family of its ground, and a second
family that stands out from it."""
from sweets import small
from tiers import *


def smooth(tier, ground, second):
    return line(tier.ring(.12), FAMILY[second][2], 9, .9)


def stripes(tier, ground, second, lean=0.):
    edges = [-1.6 + .2 * i for i in range(17)]
    return flat(''.join(tier.patch((a, a + lean), (a + .1, a + .1 + lean), 0, 1) for a in edges), FAMILY[second][2])


def twist(tier, ground, second):
    return stripes(tier, ground, second, .5)


def bands(tier, ground, second):
    return ''.join(flat(tier.patch(-1, 1, low, low + .17), FAMILY[second][2]) for low in (.06, .4, .74))


def dots(tier, ground, second):
    rows = max(2, round(tier.height / 40))
    return ''.join(flat(oval(*tier.at(a + row % 2 / 9, (row + .6) / rows), 9 * tier.turned(a), 9), FAMILY[second][2])
                   for row in range(rows) for a in spread(9))


def sprinkles(tier, ground, second):
    rnd = random.Random(tier.r)
    colours = [FAMILY[name][2] for name in (second, 'yellow', 'pink', 'sky', 'white')]
    drops = ''
    for i in range(int(tier.r * tier.height / 520)):
        x, y = tier.at(rnd.uniform(-.94, .94), rnd.uniform(.06, .9))
        drops += flat(turn(box(x - 4, y - 10, 8, 20, 4), rnd.uniform(0, 180), x, y), colours[i % 5])
    return drops


def quilt(tier, ground, second):
    edges = [-1.75 + .25 * i for i in range(15)]
    across = lambda a, lean: 'M' + 'L'.join('%g %g' % tier.at(max(-1, min(1, a + lean * t / 8)), t / 8) for t in range(9))
    seams = ''.join(line(across(a, lean), FAMILY[ground][1], 4) for a in edges for lean in (.5, -.5))
    return seams + ''.join(small(circle(*tier.at(a, up), 5.5), second, rim=2) for up, shift in ((.5, 0), (1, .125), (.02, .125))
                           for a in (-.875 + .25 * i + shift - .125 for i in range(8)) if abs(a) < .95)


def ruffles(tier, ground, second):
    """Rows of petals, each over the one above it."""
    rim, deep, base, light, _ = FAMILY[ground]
    rows, out = max(3, round(tier.height / 30)), ''
    for row in reversed(range(rows)):
        low, high, count = row / rows, (row + 1) / rows, 9
        d = 'M%g %g' % tier.at(-1, high)
        for i in range(count):
            right = -1 + 2 * (i + 1) / count
            x, y = tier.at(right - 1 / count, low)
            d += 'Q%g %g %g %g' % (x, y - 5 + tier.height / rows * .45, *tier.at(right, low + .35 / rows))
        d += 'L' + 'L'.join('%g %g' % tier.at(1 - i / 8, high) for i in range(17)) + 'Z'
        colour = mix(base, FAMILY[second][2], .75 * (1 - row / max(1, rows - 1)))
        out += line(d, mix(deep, rim, .3), 5, .55) + flat(path(d), colour) + line(d.split('L')[0], light, 3, .7)
    return out


def gingham(tier, ground, second):
    """Woven like a tablecloth."""
    step, rows = .25, max(2, round(tier.height / 44))
    upright = ''.join(tier.patch(a, a + step / 2, 0, 1) for a in (-1.06 + step * i for i in range(9)))
    level = ''.join(tier.patch(-1, 1, (row + .25) / rows, (row + .75) / rows) for row in range(rows))
    return flat(upright, FAMILY[second][2], .55) + flat(level, FAMILY[second][2], .55)


def fence(tier, ground, second):
    """Biscuit fingers all round."""
    return ''.join(small(tier.patch(a + .008, a + .165, .02, .9 if i % 2 else .98), second, rim=3, depth=.5)
                   for i, a in enumerate(-1.04 + .173 * i for i in range(12)))


def swags(tier, ground, second):
    """Garlands from bow to bow."""
    out, count = '', 5
    for i in range(count):
        left, right = -1 + 2 * i / count, -1 + 2 * (i + 1) / count
        (x, y), (u, v), middle = tier.at(left, .82), tier.at(right, .82), tier.at((left + right) / 2, .3)
        d = f'M{x} {y}Q{middle[0]} {middle[1]} {u} {v}'
        out += line(d, FAMILY[second][0], 15) + line(d, FAMILY[second][2], 9) + line(d, FAMILY[second][3], 3, .8)
    return out + ''.join(small(circle(*tier.at(-1 + 2 * i / count, .82), 9), second, rim=3) for i in range(1, count))


def drip(tier, ground, second):
    """Poured over the upper edge."""
    rnd, count = random.Random(tier.r + tier.height), 9
    d, step = 'M%g %g' % tier.at(-1, 1), 2 / count
    for i in range(count):
        a, low = -1 + step * i, 1 - rnd.uniform(.28, .62)
        turn_up = tier.at(a + step, .86)
        d += 'L%g %g' % tier.at(a + step * .12, (low + 1) / 2)
        d += 'Q%g %g %g %g' % (*tier.at(a + step * .1, low - .04), *tier.at(a + step * .42, low - .04))
        d += 'Q%g %g %g %g' % (*tier.at(a + step * .74, low - .04), *tier.at(a + step * .74, (low + 1) / 2))
        d += 'Q%g %g %g %g' % (*tier.at(a + step * .78, .84), *turn_up)
    d += 'L' + 'L'.join('%g %g' % tier.at(1 - i / 8, 1) for i in range(17)) + 'Z'
    return small(path(d) + tier.disc(1, 1.01), second, rim=5, depth=.6)


ICINGS = dict(smooth=smooth, stripes=stripes, twist=twist, bands=bands, dots=dots, sprinkles=sprinkles, quilt=quilt, ruffles=ruffles,
              gingham=gingham, fence=fence, swags=swags, drip=drip)
