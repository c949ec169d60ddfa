"""The Cupcake Run: a stand of three cakes for the winners, and the pictures of its rules."""
from draw import *
from level_popups import sprinkles
from win import trophy

CREAMS = ('pink', 'mint', 'lilac')
CUPS = ('gold', 'blue', 'orange')


def cake(cup, cream, width, height, seed):
    """A wide cupcake with flat cream, to stand on. The middle of its foot is at 0, 0."""
    half, top = width / 2, -height
    paper = path(f'M{-half:g} {top + 34:g}H{half:g}L{half * .86:g} -8Q{half * .84:g} 0 {half * .76:g} 0H{-half * .76:g}'
                 f'Q{-half * .84:g} 0 {-half * .86:g} -8Z')
    pleats = ''.join(line(f'M{x:g} {top + 60:g}L{x * .86:g} -12', FAMILY[cup][0], 5, .35)
                     for x in (half * (i - 3.5) / 4 for i in range(8)))
    cloud = path(f'M{-half - 8:g} {top + 40:g}C{-half - 34:g} {top + 34:g} {-half - 30:g} {top - 4:g} {-half + 8:g} {top - 4:g}'
                 f'C{-half + 14:g} {top - 30:g} {half - 14:g} {top - 30:g} {half - 8:g} {top - 4:g}'
                 f'C{half + 30:g} {top - 4:g} {half + 34:g} {top + 34:g} {half + 8:g} {top + 40:g}'
                 f'C{half * .6:g} {top + 62:g} {half * .4:g} {top + 36:g} {half * .15:g} {top + 48:g}'
                 f'C{-half * .1:g} {top + 62:g} {-half * .3:g} {top + 34:g} {-half * .5:g} {top + 50:g}'
                 f'C{-half * .7:g} {top + 62:g} {-half * .9:g} {top + 48:g} {-half - 8:g} {top + 40:g}Z')
    rnd = random.Random(seed)
    spots = [(half * (i - 3) / 3.6, top + rnd.uniform(2, 28), rnd.uniform(-60, 60)) for i in range(7)]
    return (solid(paper, cup, rim=7) + pleats + solid(cloud, cream, rim=7, depth=.8) + sprinkles(spots)
            + highlight(f'M{-half - 10:g} {top + 20:g}Q{-half - 6:g} {top + 6:g} {-half + 12:g} {top + 4:g}', 8))


def bunting(width):
    """Paper flags on a string, with its ends at 0, 0 and width, 0."""
    at = lambda t: (width * t, 70 * 4 * t * (1 - t))
    string = line('M0 0Q' + f'{width / 2:g} 140 {width:g} 0', '#C2327C', 6)
    flags = ''
    for i in range(9):
        x, y = at((i + .8) / 9.6)
        family = ('red', 'yellow', 'blue', 'green')[i % 4]
        flags += place(turn(solid(polygon([(-24, 0), (24, 0), (0, 50)], 6), family, rim=4, depth=.4), (4 - i) * 4, 0, 0), x, y)
    return string + flags


def stand():
    """First, second and third, seen from the front, with the trophy on the highest cake."""
    rays = ''.join(turn(path('M360 190L336 -160H384Z'), 24 * i, 360, 190) for i in range(15))
    glow = radial([(0, '#FFFFFF', .95), (.5, '#FFF1A0', .5), (1, '#FFD1E6', 0)], (360, 190), 215)
    ground = soft(oval(360, 424, 330, 22), '#7D1656', .35, 8)
    number = lambda x, y, rank: place(medal_plate(rank), x - 34, y - 34, .27)
    return (flat(rays, glow) + flat(circle(360, 190, 215), glow, .7) + place(bunting(660), 30, 12) + ground
            + place(cake(CUPS[1], CREAMS[1], 190, 150, 2), 140, 424) + place(cake(CUPS[2], CREAMS[2], 190, 118, 3), 580, 424)
            + place(trophy(), 264, 22, .75) + place(cake(CUPS[0], CREAMS[0], 220, 210, 1), 360, 424)
            + number(360, 330, 1) + number(140, 356, 2) + number(580, 370, 3))


def medal_plate(rank):
    from leagues import RANKS
    return solid(circle(128, 128, 112), RANKS[rank - 1], rim=12) + solid(star(128, 132, 72), 'white', rim=6, drop=False, depth=.5)


def oven_mitt():
    """An oven mitt with its thumb up, for a won level."""
    hand = path('M76 232V128C76 96 66 78 82 62C98 48 116 58 118 82L120 100H178C206 100 216 122 206 140C220 150 220 172 206 182'
                'C212 204 200 222 180 226L172 232Z')
    return (solid(hand, 'pink', rim=8) + solid(box(64, 206, 124, 40, 16), 'white', rim=7, depth=.5)
            + line('M206 140H168M206 182H172', FAMILY['pink'][0], 6, .5) + highlight('M92 98Q86 80 96 74', 8)
            + solid(star(176, 60, 38), 'gold', rim=6, depth=.5) + spark(164, 50, 5))


PICTURES = dict(
    cupcake_stand=(720, 450, stand()),
    cupcake_mitt=(256, 256, oven_mitt()),
)
