"""The panels of the timed sales in their colours, and the packs of their bundles."""
import interface
from draw import *
from interface import Palette, sliced


def palette(family):
    """All colours of a popup, from the tones of one family."""
    rim, deep, base, light, _ = FAMILY[family]
    dark = mix(rim, NIGHT, .25)
    return Palette(ink=rim, rim=(light, mix(light, base, .7), base, deep), groove=mix(rim, deep, .35),
                   plate=mix('#FFFFFF', light, .28), well=(mix(base, light, .62), mix('#FFFFFF', light, .62)),
                   cloth=(mix(light, base, .45), base, mix(base, deep, .5), deep), tails=(mix(base, deep, .6), mix(deep, rim, .5)),
                   seam=dark, fold=mix(rim, NIGHT, .45), frame=(light, base), hollow=(mix(base, deep, .5), mix(base, light, .5)),
                   family=family)


LOOKS = dict(pink='pink', red='red', orange='orange', gold='honey', green='green', teal='teal', purple='purple',
             chocolate='cocoa', navy='navy', sky='sky')


def card(colours):
    """The card of one bundle."""
    return (soft(box(14, 20, 172, 172, 44), '#04103F', .35, 6) + flat(box(6, 6, 188, 184, 46), colours.ink)
            + flat(box(12, 12, 176, 172, 41), down(12, 184, *colours.rim[:3])) + flat(box(20, 20, 160, 154, 33), colours.groove)
            + flat(box(20, 24, 160, 150, 32), down(24, 174, '#FFFFFF', colours.plate)) + line('M50 16H150', '#FFFFFF', 5, .8))


def coins(spots, size=.34):
    return ''.join(place(interface.coin(), x - 128 * size, y - 128 * size, size) for x, y in spots)


def pack(number, family):
    """A pack, from a purse to a treasure chest: 300 x 240, standing on y = 226."""
    bow = lambda x, y, size: place(solid(mirror(path('M0 0C-34 -42 -78 -38 -76 0C-74 36 -34 36 0 0Z'), 0), 'gold', rim=6)
                                   + solid(box(-16, -18, 32, 36, 12), 'gold', rim=5), x, y, size)
    if number == 1:
        bag = path('M112 86C60 118 50 222 96 226H204C250 222 240 118 188 86Z')
        return (coins(((150, 62), (118, 78), (184, 76)), .3) + solid(bag, family, rim=7) + solid(box(100, 78, 100, 24, 12), 'gold', rim=5)
                + place(interface.coin(), 112, 126, .3) + highlight('M86 160Q84 190 96 204', 9))
    if number == 2:
        jar = path('M92 74H208Q234 92 234 122V196Q234 226 204 226H96Q66 226 66 196V122Q66 92 92 74Z')
        heap = coins([(96 + 27 * i + (13 if row % 2 else 0), 206 - 24 * row) for row in range(4) for i in range(5 - row % 2)], .24)
        return (shadow(jar) + flat(jar, '#DDF4FF', .85) + clip(jar, heap) + f'<g fill="none" stroke="#3E6BB8" stroke-width="7">{jar}</g>'
                + highlight('M84 126V186', 11, .85) + solid(box(80, 50, 140, 32, 14), family, rim=6) + bow(150, 96, .5))
    if number == 3:
        basket = path('M46 138H254L232 212Q228 226 212 226H88Q72 226 68 212Z')
        weave = ''.join(solid(box(42 + 27 * i - (13 if row % 2 else 0), 144 + 25 * row, 25, 22, 9), 'biscuit', rim=3, drop=False, depth=.4)
                        for row in range(4) for i in range(9))
        return (coins(((94, 112), (150, 88), (206, 112), (122, 104), (178, 104), (80, 130), (220, 130), (150, 122), (116, 132), (186, 132)), .3)
                + solid(basket, 'cocoa', rim=6) + clip(basket, weave) + solid(box(36, 132, 228, 24, 12), family, rim=6) + bow(150, 176, .62))
    if number == 4:
        return (coins(((88, 86), (212, 86), (118, 66), (182, 66), (150, 52), (150, 84)), .3) + solid(box(44, 112, 212, 114, 20), family, rim=7)
                + solid(box(32, 88, 236, 42, 16), family, rim=7) + solid(box(132, 90, 36, 136, 4), 'gold', rim=5, drop=False)
                + bow(150, 84, .72) + highlight('M60 148V196', 9) + highlight('M50 104H98', 7))
    lid = path('M40 112Q40 26 104 22H196Q260 26 260 112Z')
    lining = path('M60 108Q62 44 110 40H190Q238 44 240 108Z')
    return (solid(lid, family, rim=7) + flat(lining, radial([(0, '#FFF3A0'), (1, '#8A4510')], (150, 108), 110))
            + coins(((76, 110), (112, 92), (150, 78), (188, 92), (224, 110), (130, 108), (172, 108), (94, 118), (206, 118)), .31)
            + solid(box(36, 120, 228, 106, 18), family, rim=7) + solid(box(28, 112, 244, 30, 12), 'gold', rim=6)
            + solid(mirror(box(60, 140, 26, 86, 5), 150), 'gold', rim=4, drop=False) + solid(path('M126 128H174V162Q172 184 150 190Q128 184 126 162Z'), 'gold', rim=5)
            + flat(circle(150, 152, 9) + path('M146 156H154L158 176H142Z'), '#6E3410') + highlight('M46 158V196', 8))


PACKS = range(1, 6)


def look(name, family):
    colours = palette(family)
    return {f'panel_{name}': sliced(320, 360, interface.panel(colours), 110, 110, 1.15),
            f'ribbon_{name}': sliced(720, 190, interface.ribbon(colours), 190, 94, 1.42),
            f'well_{name}': sliced(160, 160, interface.well(colours), 50, 50),
            f'card_{name}': sliced(200, 200, card(colours), 64, 64),
            **{f'sale_pack_{number}_{name}': (300, 240, pack(number, family)) for number in PACKS}}


def off_label():
    shape = path('M20 50L34 18Q38 12 46 13L160 9Q170 9 174 17L188 46L172 84Q168 92 158 91L44 95Q34 95 31 87Z')
    return solid(shape, 'red', rim=7, ink='#FFFFFF') + highlight('M46 26Q60 21 84 22', 7)


def last_chance():
    return (soft(box(12, 20, 216, 84, 42), '#04103F', .45, 6) + flat(box(6, 6, 228, 92, 46), '#7A0530') + flat(box(12, 12, 216, 80, 40), '#FFC933')
            + flat(box(18, 18, 204, 68, 34), down(18, 86, '#FF6E86', '#FF3355', '#E0123F')) + line('M48 26H192', '#FFFFFF', 6, .6))


PICTURES = {name: picture for key, family in LOOKS.items() for name, picture in look(key, family).items()} | dict(
    sale_off=(200, 104, off_label()), sale_last_chance=sliced(240, 108, last_chance(), 60, 50))
