"""The island behind the board of a level. It is as calm as the village: things stand only at the
sides and the lower edge."""
import cliff_looks
import cliff_things
import harbour
import harbour_looks
import harbour_things
import lantern_cliffs
import sugar_gardens
import sugar_things
from backgrounds import SIDE, light, on_foot
from draw import *
from island_ground import SIDE as TILE
from island_ground import PICTURES as GROUNDS
from island_ground import evening_cloud, horizon, surf_band

THINGS = {
    name: Picture(*drawn)
    for theme in (harbour, harbour_looks, harbour_things, sugar_gardens, sugar_things, lantern_cliffs, cliff_looks,
                  cliff_things) for name, drawn in theme.PICTURES.items()
}
SHORE = 800


def stand(name, x, y, scale=1.):
    return on_foot(name, THINGS[name], x, y, scale)


def repeated(picture, top, height=TILE, rows=1):
    """A picture side by side over the whole width. What leaves the tile is cut off."""
    name = define(f'<g id="NAME">{clip(box(0, 0, TILE, height, 0), picture)}</g>')
    return ''.join(f'<use href="#{name}" x="{x}" y="{top + row * height}"/>' for row in range(rows)
                   for x in range(0, SIDE, TILE))


def shore(ground):
    """Sky, sea, a beach, and the region's own ground down to the lower edge."""
    far = flat(box(0, 0, SIDE, 100, 0), '#5E86EE') + repeated(horizon(), 90, 720)
    clouds = ''.join(
        place(evening_cloud(), x, y, size)
        for x, y, size in ((120, 330, .9), (760, 90, 1), (1330, 300, .8), (1640, 150, 1)))
    land = flat(box(0, SHORE, SIDE, SIDE, 0), '#FFE6AE') + repeated(GROUNDS[ground][2], SHORE + 60, rows=3)
    sand = flat(box(0, SHORE - 4, SIDE, 170, 0),
                linear([(0, '#FFE6AE'), (.5, '#FFE6AE'), (1, '#FFE6AE', 0)], (0, SHORE), (0, SHORE + 160)))
    surf = f'<g transform="translate(0 {SHORE + 60}) scale(1 -1)">{repeated(surf_band(), 0, 240)}</g>'
    return far + clouds + land + sand + surf


def level(ground, things, dusk=0.0):
    """A level's background. `dusk` lays violet over sky and sea."""
    evening = flat(
        box(0, 0, SIDE, SHORE + 160, 0),
        linear([(0, '#3B2790', dusk), (.8, '#8A5AD8', dusk * .5), (1, '#8A5AD8', 0)], (0, 0), (0, SHORE + 160)))
    return shore(ground) + evening + ''.join(stand(*thing) for thing in things) + light(400, 500)


HARBOUR = (('r4_sailing_boat', 560, 742, .55), ('r4_ferry', 1330, 760, .5), ('r4_palm_tall', 60, 960, 1),
           ('r4_hut_coral', 250, 980, .9), ('r4_hut_teal', 400, 1000, .9), ('r4_palm', 520, 940, .8),
           ('r4_palm', 1560, 930, .85), ('r4_market_2', 1700, 1150, .72), ('r4_palm_tall', 1880, 1010, .95),
           ('r4_boathouse_2', 160, 1280, .74), ('r4_hibiscus', 380, 1330, 1), ('r4_barrels', 1560, 1330, 1),
           ('r4_hibiscus', 1840, 1410, 1.2), ('r4_fan_palm', 60, 1500, 1.2), ('r4_beach_grass', 480, 1560, 1.2),
           ('r4_shells', 1480, 1570, 1), ('r4_hibiscus', 470, 1650, 1.2), ('r4_fan_palm', 1440, 1660, 1.3),
           ('r4_buoys', 260, 1720, 1.2), ('r4_coil', 1690, 1720, 1.2), ('r4_fan_palm', 680, 1890,
                                                                        1.4), ('r4_hibiscus', 1240, 1900, 1.4))
GARDENS = (('r5_mint_tree', 70, 930, .8), ('r5_candy_tree', 240, 950, .8), ('r5_mint_tree', 420, 920, .75),
           ('r5_candy_tree', 1510, 930, .85), ('r5_mint_tree', 1660, 950, .85), ('r5_candy_tree', 1850, 960, .85),
           ('r5_teahouse_2', 210, 1240, .74), ('r5_glasshouse_2', 1690, 1230, .74), ('r5_topiary_ball', 440, 1250, .9),
           ('r5_topiary_ball', 1480, 1290, .9), ('r5_rose_bush', 100, 1440, 1.2), ('r5_lilies', 390, 1480, 1),
           ('r5_rose_bush', 1820, 1450, 1.2), ('r5_lilies', 1530, 1480, 1), ('r5_rose_bush', 490, 1640,
                                                                             1.3), ('r5_rose_bush', 1430, 1640, 1.3),
           ('r5_urn', 230, 1720, 1.2), ('r5_urn', 1700, 1720, 1.2), ('r5_rose_bush', 690, 1890, 1.4), ('r5_rose_bush',
                                                                                                       1230, 1890, 1.4))
CLIFFS = (('r6_sea_stack', 600, 790, .5), ('r6_sea_stack_low', 1290, 780, .5), ('r6_fir', 60, 950, .85),
          ('r6_fir_small', 200, 930, .8), ('r6_fir', 440, 940, .8), ('r6_fir_small', 1500, 930, .8),
          ('r6_fir', 1860, 960, .9), ('r6_observatory_2', 230, 1220, .72), ('r6_lighthouse_2', 1700, 1170, .72),
          ('r6_lantern_line', 420, 1400, .9), ('r6_wind_pine', 1540, 1280, .9), ('r6_heather', 90, 1420, 1.2),
          ('r6_heather', 1830, 1400, 1.2), ('r6_mushrooms', 1560, 1500, 1.1), ('r6_heather', 490, 1640,
                                                                               1.3), ('r6_heather', 1430, 1640, 1.3),
          ('r6_rune_stone_low', 240, 1710, 1), ('r6_boulders', 1700, 1720, 1.1), ('r6_heather', 690, 1890,
                                                                                  1.4), ('r6_heather', 1230, 1890, 1.4))

PICTURES = dict(BOARD_BACKGROUND_4=(SIDE, SIDE, level('ground_dune', HARBOUR)),
                BOARD_BACKGROUND_5=(SIDE, SIDE, level('ground_mint', GARDENS)),
                BOARD_BACKGROUND_6=(SIDE, SIDE, level('ground_heather', CLIFFS, .45)))
