"""First-try treasures: the medal for a win at the first try, and three chests, each in the three
parts that the reward popup opens."""
from typing import NamedTuple

from draw import *


class Chest(NamedTuple):
    body: str
    trim: str
    gem: str
    lining: tuple[str, str, str]


CHESTS = (Chest('wood', 'steel', 'green', ('#DDFB8E', '#1E9C78', '#0B5E50')),
          Chest('blue', 'gold', 'red', ('#FFF1A0', '#FF7DB4', '#8E1F63')),
          Chest('purple', 'gold', 'sky', ('#FFFFFF', '#FFC421', '#A13600')))


def studs(family, spots, r=7):
    return ''.join(solid(circle(x, y, r), family, rim=3, ball=True, drop=False) for x, y in spots)


def jewel(family, x, y, size=1):
    stone = polygon([(0, -34), (30, -12), (22, 24), (0, 38), (-22, 24), (-30, -12)], 6)
    facets = line('M-28 -10L0 2L28 -10M0 2V36', '#FFFFFF', 4, .6)
    return place(solid(stone, family, rim=5, drop=False, depth=.5) + facets + spark(-10, -14, 5), x, y, size)


def scallops(y, family):
    """A hem of icing under the edge."""
    hem = drips(52, 348, y, y + 12, (12, 26, 14, 26, 12, 26, 14, 26, 12))
    return icing(hem, family, rim=4, drop=False, depth=.45)


def bottom(number):
    chest = CHESTS[number]
    trim = lambda shape: solid(shape, chest.trim, rim=5, drop=False, depth=.6)
    if number == 0:
        body = box(44, 214, 312, 154, 22)
        skin = planks(50, 232, 300, 132, 3)
    elif number == 1:
        body = path('M40 214H360L344 346Q341 370 318 370H82Q59 370 56 346Z')
        skin = clip(body, ''.join(flat(path(f'M{x} 200H{x + 34}L{x + 30} 380H{x + 6}Z'), '#A4ECFF', .35) for x in range(54, 350, 68)))
    else:
        body = path('M40 214H360Q372 300 340 352Q330 370 306 370H94Q70 370 60 352Q28 300 40 214Z')
        skin = clip(body, ''.join(solid(star(x, y, 17, 4, .5), 'gold', rim=0, drop=False, depth=.3)
                                  for x, y in ((128, 270), (272, 270), (98, 322), (302, 322), (152, 336), (248, 336))))
    feet = mirror(circle(80, 366, 17), 200) if number else ''
    straps = mirror(box(70, 214, 38, 156, 8), 200) if number == 0 else ''
    plate = path('M160 214H240V268Q240 300 200 314Q160 300 160 268Z')
    return ((solid(feet, chest.trim, ball=True) if feet else '') + solid(body, chest.body, rim=8) + skin
            + (trim(straps) + studs(chest.trim, ((x, y) for x in (89, 311) for y in (262, 304, 346)), 6) if straps else scallops(226, 'white' if number == 1 else 'pink'))
            + trim(box(34, 202, 332, 34, 15)) + trim(plate) + jewel(chest.gem, 200, 262, .82) + highlight('M54 213H130', 7))


def closed(number):
    chest = CHESTS[number]
    trim = lambda shape: solid(shape, chest.trim, rim=5, drop=False, depth=.6)
    if number == 0:
        dome = path('M44 206V160Q44 82 124 82H276Q356 82 356 160V206Z')
        skin = clip(dome, line('M52 130H348M46 164H354', FAMILY['wood'][0], 5, .6))
        strap = path('M70 196V150Q70 96 104 78H142Q110 98 110 150V196Z')
        crest = ''
    elif number == 1:
        dome = path('M40 206Q36 72 200 72Q364 72 360 206Z')
        skin = clip(dome, ''.join(flat(path(f'M200 40L{x} 214H{x + 36}Z'), '#A4ECFF', .35) for x in range(20, 380, 72)))
        strap = path('M72 200Q74 112 148 82L172 76Q112 116 112 200Z')
        crest = solid(star(200, 62, 42), 'gold', rim=6, depth=.5) + spark(188, 50, 5)
    else:
        dome = path('M40 206Q40 120 104 106Q130 64 200 64Q270 64 296 106Q360 120 360 206Z')
        skin = clip(dome, ''.join(solid(star(x, y, 17, 4, .5), 'gold', rim=0, drop=False, depth=.3) for x, y in ((140, 130), (260, 130), (92, 164), (308, 164))))
        strap = path('M66 200Q68 130 114 112L140 108Q102 140 102 200Z')
        crown = path('M142 82L126 30L166 55L200 20L234 55L274 30L258 82Q200 94 142 82Z')
        crest = (solid(crown, 'gold', rim=7) + studs('red', ((126, 30), (274, 30)), 11) + studs('green', ((200, 21),), 13)
                 + highlight('M151 70L145 52', 7))
    return (crest + solid(dome, chest.body, rim=8, drop=False) + skin + trim(mirror(strap, 200)) + highlight('M146 98Q164 90 184 89', 11)
            + trim(box(34, 176, 332, 34, 15)) + trim(circle(200, 182, 34)) + solid(circle(200, 182, 20), chest.gem, rim=4, ball=True, drop=False)
            + spark(193, 175, 5))


def opened(number):
    """The lid from inside, with glitter under it."""
    chest = CHESTS[number]
    shell = (path('M52 212L36 96Q32 44 92 44H308Q368 44 364 96L348 212Z'), path('M48 212L32 100Q40 30 200 30Q360 30 368 100L352 212Z'),
             path('M48 212L30 104Q36 62 100 56Q130 22 200 22Q270 22 300 56Q364 62 370 104L352 212Z'))[number]
    inside = (path('M78 212L64 100Q62 70 98 70H302Q338 70 336 100L322 212Z'), path('M78 212L62 106Q72 58 200 58Q328 58 338 106L322 212Z'),
              path('M78 212L60 110Q68 88 112 84Q140 50 200 50Q260 50 288 84Q332 88 340 110L322 212Z'))[number]
    light, middle, dark = chest.lining
    glow = radial([(0, light), (.5, middle), (1, dark)], (200, 206), 190)
    coins = ''.join(solid(oval(x, y, 27, 19), 'gold', rim=4, drop=False) + highlight(f'M{x - 15} {y - 4}Q{x - 9} {y - 11} {x} {y - 11}', 4)
                    for x, y in ((200, 158), (160, 174), (240, 172), (118, 192), (282, 192), (200, 186), (84, 206), (158, 202), (242, 202), (316, 206)))
    gems = ''.join(jewel(family, x, y, .62) for family, x, y in (('red', 138, 158), ('green', 262, 154), ('blue', 204, 138))[:number + 1])
    return solid(shell, chest.trim, rim=8, drop=False) + outline(inside, FAMILY[chest.trim][0], 4) + flat(inside, glow) + highlight('M54 92Q60 64 92 58', 8) + gems + coins


def medal():
    """For a win at the first try: a star on a short ribbon."""
    band = polygon([(60, 8), (112, 8), (148, 104), (100, 116)], 6)
    return (solid(flip(band), 'red', rim=6, depth=.6) + solid(band, 'red', rim=6, depth=.6) + line('M82 14L118 104M174 14L138 104', '#FFFFFF', 9, .8)
            + solid(circle(128, 154, 78), 'gold', rim=7, ball=True) + flat(circle(128, 154, 60), '#E08200') + solid(circle(128, 156, 56), 'red', rim=0, ball=True, drop=False)
            + solid(star(128, 158, 42), 'white', rim=5, ink='#9C0738', drop=False, depth=.5) + highlight('M62 140Q68 108 96 92', 9))


def gauge():
    """How full the chest is, for its notice."""
    return (flat(box(0, 0, 140, 34, 17), '#0B2F86') + flat(box(4, 4, 132, 26, 13), '#FFFFFF')
            + flat(box(8, 8, 124, 18, 9), down(8, 26, '#0E2468', '#1B3A94')))


def gauge_fill():
    return flat(box(8, 8, 124, 18, 9), down(8, 26, '#FFF1A0', '#FFC421', '#F59A00')) + line('M18 13H122', '#FFFFFF', 4, .7)


def whole(number):
    return bottom(number) + closed(number)


PICTURES = dict(
    **{f'FTT_Chest_Btm_0{number + 1}': (480, 480, place(bottom(number), 0, 0, 1.2)) for number in range(3)},
    **{f'FTT_Chest_Top_Closed_0{number + 1}': (480, 480, place(closed(number), 0, 0, 1.2)) for number in range(3)},
    **{f'FTT_Chest_Top_Open_0{number + 1}': (480, 480, place(opened(number), 0, 0, 1.2)) for number in range(3)},
    FTT_Progress_Bar_Medal=(256, 256, medal()),
    first_try_gauge=(140, 34, gauge()),
    first_try_gauge_fill=(140, 34, gauge_fill()),
    first_try_icon=(256, 256, place(whole(2), 8, 6, .6) + place(medal(), 128, 122, .5)),
)
