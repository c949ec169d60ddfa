"""The phone's advertisements: three tradespeople at their market stalls.

They are squares, like the backgrounds. The board below the counter is free for words.
"""
import boxes  # noqa: F401 (its pictures stand on the counters, as do those of the next two)
import creators  # noqa: F401
import ground
import map_chart  # noqa: F401
from backgrounds import SIDE, far_land, light, stand
from characters import FRIENDS
from draw import *
from neighbours import CAPTAIN, TAILOR

WORDS_TOP, WORDS_FOOT = 1236, 1476


def ware(name, x, foot, width, height):
    """A finished picture that stands on the counter."""
    return f'<image href="picture:{name}" x="{x - width / 2:g}" y="{foot - height:g}" width="{width:g}" height="{height:g}"/>'


def spool(x, foot, family, size=1.):
    thread = solid(box(-44, -118, 88, 92, 18), family, rim=6) + line('M-38 -96H38M-38 -74H38M-38 -52H38', FAMILY[family][1], 5, .6)
    ends = ''.join(solid(box(-58, y, 116, 30, 14), 'wood', rim=6) for y in (-146, -30))
    return place(thread + ends, x, foot, size)


def awning(family, left=300, right=1620, top=250, foot=600, stripes=11):
    """Scalloped cloth. A wide screen shows only its lower half."""
    width = (right - left) / stripes
    cloth = ''
    for i in range(stripes):
        x, colour = left + i * width, ('white', family)[i % 2 == 0]
        strip = path(f'M{x:.1f} {top}H{x + width:.1f}V{foot - 50}A{width / 2:.1f} 54 0 0 1 {x:.1f} {foot - 50}Z')
        cloth += solid(strip, colour, rim=6, drop=False)
    return (soft(box(left, foot - 20, right - left, 60, 20), '#0A4A38', .35, 14) + cloth
            + solid(box(left - 24, top - 34, right - left + 48, 60, 26), 'gold', rim=7))


def stall(family, keeper, wares):
    free = lambda x, y: True
    things = (('tree_round', 130, 1180, 330), ('tree_blossom', 1800, 1190, 340), ('bush', 190, 1330, 380), ('bush_lime', 1740, 1340, 380),
              ('tree_pine', 300, 1120, 200), ('tree_gold', 1640, 1120, 210))
    posts = ''.join(solid(box(x, 420, 44, 820, 12), 'wood', rim=7) for x in (360, 1516))
    inside = flat(box(404, 420, 1112, 760, 0), down(420, 1180, '#0F3F9E', '#2A6FD6'), .55)
    front = textured(box(290, 1180, 1340, 800, 20), 'wood', planks(290, 1180, 1340, 800, 9), rim=8)
    top = solid(box(250, 1140, 1420, 78, 30), 'biscuit', rim=8)
    board = solid(box(470, WORDS_TOP, 980, WORDS_FOOT - WORDS_TOP, 54), family, rim=9) + solid(
        box(494, WORDS_TOP + 20, 932, WORDS_FOOT - WORDS_TOP - 40, 38), family, rim=5, ink=FAMILY['gold'][2], drop=False)
    flowers = ''.join(ground.flower(x, y, r, c) for x, y, r, c in (
        (450, 1600, 30, '#FFFFFF'), (600, 1690, 36, '#FFD84A'), (1330, 1680, 34, '#FF8FC0'), (1470, 1590, 30, '#FFFFFF'), (960, 1740, 42, '#FFFFFF')))
    return (far_land(640, 6) + ground.meadow(SIDE, 740, SIDE, free, 5) + ''.join(stand(*thing) for thing in things) + light(500, 480)
            + inside + posts + awning(family) + place(keeper, 540, 500, 1.4) + front + top + wares + board + flowers
            + stand('bush', 330, 1930, 520) + stand('bush_lime', 1600, 1930, 520))


PICTURES = dict(
    advert_bakery=(SIDE, SIDE, stall('red', FRIENDS['red_panda'].pose('laughing', 'wave', 'rest'),
                                     ware('ginger_house', 565, 1176, 230, 230) + ware('cupcake_1', 1310, 1170, 160, 160)
                                     + ware('cupcake_2', 1415, 1182, 160, 160))),
    advert_ferry=(SIDE, SIDE, stall('blue', CAPTAIN.pose('happy', 'point', 'rest'),
                                    ware('boat', 560, 1180, 250, 198) + ware('chart_compass', 1370, 1176, 190, 196))),
    advert_tailor=(SIDE, SIDE, stall('purple', TAILOR.pose('happy', 'rest', 'wave'),
                                     spool(510, 1160, 'red', 1.05) + spool(620, 1176, 'yellow', .9) + spool(1300, 1160, 'green', 1.05)
                                     + spool(1410, 1176, 'pink', .9))))
