"""Mill Meadow and Tower Hill behind the board of a level. Things stand only at the sides and the
lower edge."""
import ground
import map_ground
import mill_looks
import mill_meadow
import mill_props
import tower_hill
import tower_looks
import tower_props
import village_things
import world
from backgrounds import SIDE, light, on_foot
from draw import *

THEMES = map_ground, village_things, mill_meadow, mill_looks, mill_props, tower_hill, tower_looks, tower_props, world
DRAWN = {name: Picture(*drawn) for theme in THEMES for name, drawn in theme.PICTURES.items()}


def stand(name, x, y, scale=1.):
    return on_foot(name, DRAWN[name], x, y, scale)


def row(name, y, scale=1.):
    """A picture side by side over the whole width, with its upper edge at y."""
    width, height = (side * scale for side in DRAWN[name][:2])
    return ''.join(stand(name, x * width + width / 2, y + height / 2, scale) for x in range(math.ceil(SIDE / width)))


def land(field, far=600):
    """Sky, mountains and hills, and the region's own ground from there to the lower edge."""
    meadow = ''.join(row(field, y) for y in range(far + 120, SIDE, map_ground.TILE))
    air = linear([(0, '#D9F4FF', 0), (.4, '#D9F4FF', .5), (1, '#D9F4FF', 0)], (0, far - 40), (0, far + 380))
    return (ground.sky(SIDE, far) + row('far_peaks', far - 300, 4 / 3) + row('far_hills', far - 130, 4 / 3) + meadow
            + row('near_hills', far - 60, 4 / 3) + flat(box(0, far - 40, SIDE, 420, 0), air))


def level(field, things):
    return land(field) + ''.join(stand(*thing) for thing in things) + light(400, 500)


MEADOW = (('tree_pine', 120, 840, .6), ('tree_gold', 250, 850, .55), ('tree_round', 430, 830, .65),
          ('tree_gold', 1500, 840, .65), ('tree_pine', 1620, 850, .6), ('tree_willow', 1840, 880, .7),
          ('r2_mill_2', 350, 1160, .75), ('r2_mill_sails', 332, 827, .75), ('hay_stack', 1600, 1040, .8),
          ('tree_apple', 1780, 1150, .9), ('tree_willow', 60, 1240, .9), ('corn_sheaf', 520, 1210, .8),
          ('r2_beehives_1', 1700, 1400, .9), ('sunflowers', 120, 1480, 1.2), ('poppies', 380, 1440, 1.3),
          ('cornflowers', 1500, 1480, 1.3), ('sunflowers', 1850, 1620, 1.3), ('hay_stack', 240, 1730, 1.1),
          ('poppies', 500, 1660, 1.5), ('cornflowers', 1420, 1670, 1.5), ('poppies', 1640, 1760, 1.5),
          ('cornflowers', 690, 1880, 1.7), ('poppies', 1000, 1900, 1.7), ('cornflowers', 1290, 1890, 1.7))
HILL = (('tree_pine', 110, 840, .6), ('tree_lilac', 260, 860, .65), ('tree_blossom', 440, 840, .65),
        ('tree_lilac_slim', 1480, 840, .6), ('tree_pine', 1880, 850, .65), ('tree_blossom', 1560, 880, .6),
        ('r3_tower_2', 1620, 1130, .72), ('r3_tower_flame', 1620, 460, .72), ('r3_sweetshop_2', 330, 1180, .74),
        ('tree_lilac', 40, 1330, .95), ('cliff', 1450, 1260, .75), ('cliff', 1800, 1270, .9),
        ('lollipops', 520, 1290, 1), ('hydrangea', 360, 1430, 1.2), ('lilac_bush', 110, 1560, 1.3),
        ('lilac_bush', 1820, 1500, 1.3), ('pale_rocks', 1540, 1500, 1.1), ('hydrangea', 480, 1660, 1.4),
        ('hydrangea', 1430, 1670, 1.4), ('pale_rocks', 230, 1740, 1.3), ('lavender', 1700, 1740, 1.6),
        ('lavender', 690, 1880, 1.7), ('lilac_bush', 1000, 1920, 1.5), ('lavender', 1290, 1890, 1.7))

PICTURES = dict(BOARD_BACKGROUND_2=(SIDE, SIDE, level('ground_golden', MEADOW)),
                BOARD_BACKGROUND_3=(SIDE, SIDE, level('ground_lilac', HILL)))
