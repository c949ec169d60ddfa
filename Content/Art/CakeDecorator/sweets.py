"""The sweets on cakes. Each is about 48 wide, with its middle at 0, 0, and takes a family of
colours."""
from draw import *

HEART = 'M0 22C-38 -2 -24 -28 -6 -20Q-1 -18 0 -11Q1 -18 6 -20C24 -28 38 -2 0 22Z'


def small(shape, family, **how):
    return solid(shape, family, **{'rim': 4, 'drop': False, 'depth': .4, **how})


def berry(family):
    return (small(path('M0 24C-30 10 -26 -18 0 -16C26 -18 30 10 0 24Z'), 'red', ball=True)
            + ''.join(flat(oval(x, y, 1.8, 2.8), '#FFE58A') for x, y in ((-9, -2), (8, -4), (0, 6), (-5, 13), (9, 8)))
            + small(path('M0 -12L-16 -18L-6 -21L0 -28L6 -21L16 -18Z'), 'green', rim=3))


def cherry(family):
    return line('M0 -8Q4 -24 16 -28', '#0A5A33', 6) + small(circle(0, 5, 18), 'red', ball=True) + spark(-6, -2, 4)


def blueberry(family):
    return small(circle(0, 0, 18), 'navy', ball=True, paint='#5B6FE0') + small(star(0, -4, 8), 'navy', rim=0) + spark(-8, -7, 3)


def blossom(family):
    petals = ''.join(circle(13 * math.cos(a), 13 * math.sin(a), 11) for a in (i * math.tau / 5 - 1.57 for i in range(5)))
    return small(petals, family) + small(circle(0, 0, 8), 'yellow', rim=2)


def rose(family):
    rim, deep, _, light, _ = FAMILY[family]
    return (small(fluff(0, 0, 21, 18, 7, .42), family) + line('M-13 -2Q-10 -14 4 -12Q14 -8 8 2Q0 8 -4 0Q-2 -5 2 -4', deep, 4.5)
            + line('M-12 7Q0 17 13 6', light, 4, .8))


def leaf(family):
    one = path('M0 24C-24 8 -18 -14 0 -26C18 -14 24 8 0 24Z')
    return small(one, 'green') + line('M0 -14V14', '#0A5A33', 3.5, .6)


def mint_leaves(family):
    one = path('M0 10C-18 4 -18 -12 -16 -18C-4 -16 4 -8 0 10Z')
    return small(turn(one, -24, 0, 10), 'green') + small(flip(turn(one, -24, 0, 10), 0), 'green')


def heart(family):
    return small(path(HEART), family) + spark(-12, -11, 3.5)


def starlet(family):
    return small(star(0, 0, 25), family, rim=4)


def pearl(family):
    return small(circle(0, 0, 13), 'white', ball=True) + spark(-4, -4, 3)


def gem(family):
    rim, deep, base, light, _ = FAMILY[family]
    return (small(polygon([(-22, -6), (-11, -20), (11, -20), (22, -6), (0, 23)], 3), family)
            + line('M-20 -6H20M-8 -6L0 18L8 -6L0 -18L-8 -6', light, 2.5, .75))


def candy(family):
    wraps = path('M-13 0L-30 -13Q-25 0 -30 13Z') + path('M13 0L30 -13Q25 0 30 13Z')
    return small(wraps, family) + small(circle(0, 0, 17), family) + clip(circle(0, 0, 17), line('M-14 8Q-2 2 -4 -18M2 18Q6 4 16 0', '#FFFFFF', 6, .9))


def citrus(family):
    spokes = ''.join(f'M0 0L{17 * math.cos(a):.0f} {17 * math.sin(a):.0f}' for a in (i * math.tau / 8 for i in range(8)))
    peel = family if family in ('lime', 'yellow', 'orange') else 'orange'
    return small(circle(0, 0, 23), peel) + flat(circle(0, 0, 18), '#FFFBE0') + flat(circle(0, 0, 16), FAMILY[peel][2]) + line(spokes, '#FFFBE0', 3)


def button(family):
    """A chocolate button."""
    return small(circle(0, 0, 19), 'chocolate') + line('M-9 -4Q-6 -10 2 -11', '#F2BE8A', 4)


def biscuit_star(family):
    return small(star(0, 0, 25, 5, .62), 'biscuit') + ''.join(flat(circle(x, y, 2.4), '#FFFFFF') for x, y in ((0, -11), (-9, -1), (9, -1), (-5, 10), (5, 10)))


def macaron(family):
    return (small(box(-23, 3, 46, 15, 8), family, rim=3) + flat(box(-20, -2, 40, 8, 3), '#FFFAEE')
            + small(path('M-23 0Q-23 -20 0 -20Q23 -20 23 0Z'), family, rim=3) + highlight('M-14 -8Q-11 -14 -4 -14', 3.5))


def bow(family):
    loop = path('M0 0C-10 -18 -30 -20 -30 -2C-30 14 -10 14 0 0Z')
    tails = path('M0 0L-16 26L-4 22L0 6L4 22L16 26Z')
    return small(tails, family) + small(loop + flip(loop, 0), family) + small(circle(0, 0, 8), family, rim=3)


def shell(family):
    ribs = ''.join(f'M0 20L{x} {y}' for x, y in ((-18, -6), (-9, -15), (0, -18), (9, -15), (18, -6)))
    return small(path('M-8 24L-6 16C-34 4 -26 -22 0 -24C26 -22 34 4 6 16L8 24Z'), family) + line(ribs, FAMILY[family][0], 3, .45)


def moon(family):
    return small(path('M8 -25A25 25 0 1 0 24 10A21 21 0 0 1 8 -25Z'), family)


def bee(family):
    return (flat(oval(-5, -16, 9, 12) + oval(8, -16, 9, 12), '#E4F6FF') + small(oval(0, 2, 24, 16), 'yellow')
            + clip(oval(0, 2, 24, 16), line('M-6 -16V20M8 -16V20', '#4A2410', 7)) + flat(circle(-15, 0, 3), '#2A0F2B'))


def snow(family):
    d = ''.join(f'M0 0L{23 * math.cos(a):.0f} {23 * math.sin(a):.0f}' for a in (i * math.tau / 6 for i in range(6)))
    return line(d, '#3E6BB8', 12) + line(d, '#FFFFFF', 7) + flat(circle(0, 0, 7), '#FFFFFF')


def swirl(family):
    """A dab of whipped cream."""
    return (small(path('M-23 14Q-27 0 -15 -3Q-15 -13 -4 -16Q-2 -24 4 -28Q6 -18 11 -14Q18 -8 15 -2Q27 2 23 14Q0 26 -23 14Z'), family)
            + line('M-14 7Q2 12 16 2M-6 -6Q2 -4 8 -10', FAMILY[family][1], 3.5, .55))


def cream(family):
    """A round dab, for borders."""
    return small(fluff(0, 0, 23, 18, 7, .42), family) + flat(oval(0, -5, 12, 7), FAMILY[family][3], .9)


def lolly(family):
    return (box(-3, 10, 6, 30, 3).replace('/>', ' fill="#FFFFFF" stroke="#3E6BB8" stroke-width="2"/>') + small(circle(0, -4, 21), family)
            + line('M0 -4C6 -10 10 2 0 5C-12 6 -14 -12 0 -15C16 -16 18 8 4 13', '#FFFFFF', 4.5))


SWEETS = dict(berry=berry, cherry=cherry, blueberry=blueberry, blossom=blossom, rose=rose, leaf=leaf, mint=mint_leaves, heart=heart,
              star=starlet, pearl=pearl, gem=gem, candy=candy, citrus=citrus, button=button, biscuit=biscuit_star, macaron=macaron,
              bow=bow, shell=shell, moon=moon, bee=bee, snow=snow, swirl=swirl, cream=cream, lolly=lolly)
