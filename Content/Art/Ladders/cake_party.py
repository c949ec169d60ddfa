"""The background of the cake ladder: the village green on a feast day. The middle is free for the
cake and its guests.

An upright screen shows the square in the middle, a wide one the whole picture.
"""
import ground
from backgrounds import SIDE, stand
from buildings import bulbs, garland
from draw import *
from world import flower

STAGE = 960, 1330  # the middle of the round stage


def tent(x, y, size, family):
    """A striped tent with a pennant, seen from the front."""
    base = FAMILY[family][2]
    walls, roof = box(-136, -160, 272, 160, 6), path('M0 -330Q-40 -220 -170 -160Q-150 -140 -128 -152Q-106 -132 -84 -150Q-62 -130 '
                                                     '-42 -150Q-20 -130 0 -150Q20 -130 42 -150Q62 -130 84 -150Q106 -132 128 -152'
                                                     'Q150 -140 170 -160Q40 -220 0 -330Z')
    bands = ''.join(flat(box(-136 + 45.4 * i, -170, 22.7, 180, 0), base) for i in range(7))
    wedges = ''.join(flat(path(f'M0 -334L{-170 + 48.6 * i:.0f} -120L{-170 + 48.6 * i + 24.3:.0f} -120Z'), base) for i in range(8))
    opening = path('M0 -130Q-44 -60 -52 0H52Q44 -60 0 -130Z')
    flag = polygon([(4, -392), (70, -374), (4, -352)], 4)
    return place(soft(oval(20, 4, 170, 20), MEADOW_SHADE, .45, 8)
                 + textured(walls, family, flat(box(-140, -170, 280, 180, 0), '#FFF8EC') + bands, rim=6, drop=False)
                 + flat(opening, down(-130, 0, '#2A1060', '#5A2A8E'))
                 + line('M0 -334V-396', '#6E3410', 10) + solid(flag, 'yellow', rim=5, depth=.4)
                 + textured(roof, family, flat(box(-180, -340, 360, 230, 0), '#FFF8EC') + wedges, rim=6, drop=False), x, y, size)


def stage():
    """Three round steps with a hem of flowers."""
    x, y = STAGE
    out = soft(oval(x + 26, y + 130, 640, 150), MEADOW_SHADE, .5, 14)
    for r, lift, family in ((600, 0, 'wood'), (540, 44, 'cream'), (486, 86, 'wood')):
        ry = r * .25
        side = path(f'M{x - r} {y + 60 - lift}V{y + 100 - lift}A{r} {ry} 0 0 0 {x + r} {y + 100 - lift}V{y + 60 - lift}Z')
        out += solid(side, family, rim=6, drop=False) + outline(oval(x, y + 60 - lift, r, ry), FAMILY[family][0], 4) + flat(
            oval(x, y + 60 - lift, r, ry), linear([(0, FAMILY[family][3]), (1, FAMILY[family][2])], (x - r, 0), (x + r, 0)))
    boards = ''.join(line(f'M{x - 486} {y - 26 + dy}H{x + 486}', '#C26A22', 5, .4) for dy in range(-100, 110, 34))
    out += clip(oval(x, y - 26, 480, 118), boards)
    rnd = random.Random(5)
    for i in range(34):
        a = math.pi * (i + .5) / 34
        fx, fy = x + 606 * math.cos(a), y + 100 + 152 * math.sin(a)
        out += flat(circle(round(fx), round(fy), 17), rnd.choice(('#2CAA58', '#57C24A')))
        out += flower(round(fx), round(fy - 8), 11, rnd.choice(('#FFFFFF', '#FFD84A', '#FF8FC0', '#C79BFF')))
    return out


def pole(x, top, foot):
    """A candy cane that holds the lines."""
    shape = box(x - 13, top, 26, foot - top, 12)
    stripes = ''.join(line(f'M{x - 20} {y + 16}L{x + 20} {y - 16}', '#FF3355', 15) for y in range(top, foot, 46))
    return (soft(oval(x + 16, foot, 46, 10), MEADOW_SHADE, .45, 5) + textured(shape, 'red', flat(box(x - 20, top, 40, foot - top, 0),
            '#FFFFFF') + stripes, rim=5, drop=False, depth=.5) + solid(star(x, top - 6, 34), 'yellow', rim=5, depth=.5))


WIDE = SIDE * 3 // 2


def land(free):
    far = 560
    sun = radial([(0, '#FFF7C8', .3), (.5, '#FFF7C8', 0), (.8, '#06206A', 0), (1, '#06206A', .2)], (900, 480), WIDE)
    road = ground.road([(1440, 2040), (1430, 1820), (1445, 1640), (1440, 1480)], (460, 360, 300, 260))
    return (ground.sky(WIDE, far) + ground.mountains(WIDE, far + 30, 180, 5) + ground.hill(WIDE, SIDE, far - 10, 16, 3, .25, 75)
            + ground.hill(WIDE, SIDE, far + 44, 18, 8, .6, 60) + ground.hill(WIDE, SIDE, far + 100, 16, 5, 1)
            + ground.meadow(WIDE, far + 100, SIDE, free, 11) + road + flat(box(0, 0, WIDE, SIDE, 0), sun))


def party():
    free = lambda x, y: ((x - 480 - STAGE[0]) / 660)**2 + ((y - STAGE[1] - 60) / 240)**2 > 1 and abs(x - 1440) > (y - 1400) * .5
    things = (('tree_pine', 70, 800, 170), ('tree_round', 190, 810, 190), ('tree_gold', 330, 790, 160), ('bakery', 250, 1090, 480),
              ('tree_slim', 520, 800, 150), ('tower', 1400, 920, 300), ('tree_blossom', 1260, 820, 190), ('tree_pine', 1540, 820, 180),
              ('cottage', 1670, 1080, 420), ('tree_round', 1850, 900, 230), ('tree_blossom', 640, 850, 190),
              ('tree_gold', -370, 800, 180), ('tree_slim', -250, 790, 150), ('tree_blossom', -120, 830, 210), ('cottage', -250, 1120, 430),
              ('tree_pine', 2030, 810, 180), ('tree_gold', 2320, 800, 190), ('tree_slim', 2160, 790, 150), ('bakery', 2170, 1130, 460))
    front = (('tree_apple', 60, 1380, 300), ('tree_wide', 1870, 1370, 310), ('tree_wide', -400, 1400, 330), ('tree_apple', 2330, 1410, 320),
             ('bush', 180, 1640, 340), ('bush_lime', 1740, 1650, 340), ('bush_lime', -180, 1660, 340), ('bush', 2120, 1670, 340),
             ('bush_lime', 420, 1850, 330), ('bush', 1500, 1860, 330), ('bush', -330, 1880, 330), ('bush_lime', 2280, 1880, 330))
    flags = ''.join(garland(a, b, sag, 11, 40) for a, b, sag in (
        ((-520, 360), (-40, 380), 60), ((-40, 380), (640, 330), 70), ((640, 330), (1300, 330), 70), ((1300, 330), (1960, 380), 70),
        ((1960, 380), (2440, 360), 60)))
    lamps = ''.join(bulbs(a, b, sag, 10, 13) for a, b, sag in (
        ((-520, 540), (-40, 560), 50), ((-40, 560), (640, 480), 50), ((1300, 480), (1960, 560), 50), ((1960, 560), (2440, 540), 50)))
    poles = pole(-40, 380, 980) + pole(640, 330, 1010) + pole(1300, 330, 1010) + pole(1960, 380, 980)
    tents = tent(470, 1180, 1.05, 'red') + tent(1440, 1180, 1.05, 'blue') + tent(-80, 1240, 1.1, 'yellow') + tent(1990, 1240, 1.1, 'purple')
    return land(free) + place(''.join(stand(*thing) for thing in things) + poles + flags + lamps + tents + stage()
                              + ''.join(stand(*thing) for thing in front), 480, 0)


PARTY = party()
PICTURES = dict(back_cake_party=(SIDE, SIDE, place(PARTY, -480, 0)), back_cake_party_left=(480, SIDE, PARTY),
                back_cake_party_right=(480, SIDE, place(PARTY, -2400, 0)))
