"""The signs on the map's buttons, and the marks that draw attention to them."""
import ground
import world
from draw import *

WHEEL = ('red', 'orange', 'yellow', 'green', 'blue', 'purple', 'pink', 'gold')


def tasks():
    """A list with one task done."""
    paper = box(22, 20, 84, 100, 12)
    rows = ''.join(line(f'M56 {y}H90', '#9CC4EC', 8) for y in (62, 82, 102))
    marks = flat(star(40, 62, 11), '#FFC421') + flat(circle(40, 82, 6) + circle(40, 102, 6), '#C9DFF5')
    clip_ = solid(box(44, 8, 40, 26, 10), 'gold', rim=5, drop=False)
    return solid(paper, 'white', rim=6, depth=.5) + rows + marks + clip_ + highlight('M32 34V50', 5, .8)


def chart():
    """A folded sea chart with a pin on it."""
    sheet = path('M10 34L46 22L82 34L118 22V94L82 106L46 94L10 106Z')
    land = path('M18 58Q34 40 50 54T70 72T44 86T18 84Z') + path('M84 44Q104 36 110 48T94 62T84 44Z')
    folds = line('M46 24V92M82 36V104', '#1C6FC4', 4, .45)
    pin = path('M82 14Q104 14 104 36Q104 52 82 74Q60 52 60 36Q60 14 82 14Z')
    return (solid(sheet, 'blue', rim=6, depth=.6) + clip(sheet, flat(land, '#8BE05A')) + folds
            + solid(pin, 'red', rim=5, depth=.7) + flat(circle(82, 36, 9), '#FFFFFF'))


def team():
    """A shield with a heart."""
    shield = path('M64 10Q88 24 112 22Q116 88 64 120Q12 88 16 22Q40 24 64 10Z')
    heart = path('M64 92C36 72 32 58 38 48C46 38 58 40 64 52C70 40 82 38 90 48C96 58 92 72 64 92Z')
    return (solid(shield, 'blue', rim=6) + solid(heart, 'red', rim=5, drop=False, depth=.6)
            + highlight('M28 40Q28 60 36 74', 7, .7))


def events():
    """A wheel of fortune."""
    slice_ = path('M64 64L64 18A46 46 0 0 1 96.5 31.5Z')
    slices = ''.join(turn(flat(slice_, FAMILY[family][2]), 45 * i, 64, 64) for i, family in enumerate(WHEEL))
    return (solid(circle(64, 64, 54), 'gold', rim=5) + outline(circle(64, 64, 46), '#FFF3B0', 3) + slices
            + solid(circle(64, 64, 15), 'white', rim=4, drop=False, depth=.5) + flat(star(64, 64, 10), '#FFC421'))


def power_ups():
    """A flash of lightning."""
    bolt = path('M74 8L28 70Q26 76 32 76H56L46 116Q46 124 53 118L102 54Q104 48 98 48H74L84 12Q84 4 74 8Z')
    return solid(bolt, 'gold', rim=7) + highlight('M66 30L48 56', 7)


def arrow():
    """Points down at the button that a new player should press."""
    shape = path('M58 26Q58 20 64 20H96Q102 20 102 26V72H126Q138 72 130 82L88 134Q80 142 72 134L30 82Q22 72 34 72H58Z')
    return solid(shape, 'gold', rim=11, ink='#FFFFFF') + highlight('M70 34V62', 9)


def news():
    """Marks something that the player has not seen yet."""
    mark = box(38, 20, 16, 32, 8) + circle(46, 65, 9)
    return solid(circle(46, 46, 36), 'red', rim=6, ink='#FFFFFF') + flat(mark, '#FFFFFF')


def photo():
    """The village before the storm, with all lamps lit and the candle burning. The photo is a
    little faded."""
    wide, high = 720, 500

    def stand(name, x, feet, width):
        w, h, body, *_ = world.PICTURES[name]
        return place(body, round(x - width / 2), round(feet - (h - 30) * width / w), width / w)

    land = (ground.sky(wide, 190) + ground.mountains(wide, 205, 90, 3) + ground.hill(wide, high, 180, 10, 3, .3, 26)
            + ground.meadow(wide, 215, high, lambda x, y: abs(x - 380) > 60, 5)
            + ground.road([(360, 540), (390, 430), (330, 350), (400, 290), (372, 240)], (130, 80, 46, 20)))
    things = (('tree_pine', 60, 262, 62), ('tree_gold', 130, 258, 66), ('mill', 290, 282, 112),
              ('tree_blossom', 452, 276, 84), ('tower', 540, 330, 180), ('tree_pine', 676, 300, 84), ('bakery', 150, 446, 290),
              ('cottage', 640, 470, 210), ('lamp', 446, 420, 56), ('tree_apple', 30, 476, 130), ('bush', 520, 498, 120))
    faded = flat(box(0, 0, wide, high, 0), '#FFD08A', .22) + flat(
        box(0, 0, wide, high, 0), radial([(.55, '#7A3A10', 0), (1, '#7A3A10', .35)], (wide / 2, high / 2), wide * .62))
    return clip(box(0, 0, wide, high, 24), land + ''.join(stand(*thing) for thing in things) + faded)


PICTURES = dict(
    village_photo=(720, 500, photo()),
    hud_tasks=(128, 128, tasks()), hud_map=(128, 128, chart()), hud_team=(128, 128, team()), hud_events=(128, 128, events()),
    hud_power_ups=(128, 128, power_ups()), hud_arrow=(160, 160, arrow()), hud_new=(92, 92, news()))
