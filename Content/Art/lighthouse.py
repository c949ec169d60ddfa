"""The lighthouse of striped sugar: asleep in the dusk, and lit."""
from draw import *


def lighthouse(lit):
    dusk = lambda colour: colour if lit else mix(colour, '#8F86EC', .36)
    tower = path('M72 116H184Q204 160 206 208Q128 230 50 208Q52 160 72 116Z')
    stripes = flat(path('M40 146Q128 150 216 116V144Q128 180 40 174Z')
                   + path('M40 200Q128 206 216 170V198Q128 236 40 228Z'), dusk('#FF3355'))
    wall = linear([(0, dusk('#FFFFFF')), (.6, dusk('#FFFFFF')), (1, dusk('#C9DCF5'))], (60, 0), (196, 0))
    lamp = box(82, 54, 92, 56, 12)
    light = (radial([(0, '#FFFFFF'), (.5, '#FFF291'), (1, '#FFB81C')], (128, 82), 52) if lit
             else down(54, 110, '#141C55', '#2C3B8C'))
    bulb = (flat(star(128, 84, 22, 4, .4), '#FFFFFF') if lit else flat(circle(128, 84, 14), '#5468B8')
            + highlight('M92 88L104 70', 6, .5))
    red = lambda y0, y1: down(y0, y1, *map(dusk, ('#FF8F92', '#FF3355', '#E0123F')))
    gold = lambda y0, y1: down(y0, y1, *map(dusk, ('#FFF1A0', '#FFC421', '#F08C00')))
    islet = oval(48, 214, 32, 22) + oval(208, 214, 32, 22) + oval(128, 218, 86, 21)
    return (shadow(tower)
            + solid(islet, 'green', rim=6, paint=down(192, 240, *map(dusk, ('#A9F57C', '#33CF4F', '#0E9E48'))))
            + outline(tower, '#7A1238', 6)
            + f'<g filter="{gloss("white", .4)}">{flat(tower, wall)}{clip(tower, stripes)}</g>'
            + outline(path('M110 218V194A18 18 0 0 1 146 194V218Z'), '#7A1238', 4)
            + flat(path('M110 218V194A18 18 0 0 1 146 194V218Z'), down(176, 214, '#FFF291', '#FFB81C') if lit
                   else '#141C55')
            + outline(lamp, '#7A4300', 9) + outline(lamp, dusk('#FFC421'), 5) + flat(lamp, light) + bulb
            + solid(box(48, 104, 160, 20, 10), 'gold', rim=5, drop=False, paint=gold(104, 124))
            + solid(circle(128, 17, 9), 'gold', rim=4, drop=False, paint=gold(8, 26))
            + solid(path('M58 58Q76 24 128 22Q180 24 198 58Q128 66 58 58Z'), 'red', rim=6, drop=False,
                    paint=red(22, 62))
            + highlight('M82 47Q92 36 108 33', 7, .95 if lit else .5))


def beams():
    """Beams to both sides of the lamp."""
    fade = linear([(0, '#FFF291', 0), (.3, '#FFF291', .75), (.5, '#FFFFFF'), (.7, '#FFF291', .75), (1, '#FFF291', 0)],
                  (0, 0), (384, 0))
    return soft(path('M4 14L192 56L380 14V114L192 72L4 114Z'), fade, 1, 2.5)


PICTURES = dict(
    lighthouse_dark=(256, 256, lighthouse(False)),
    lighthouse_lit=(256, 256, lighthouse(True)),
    lighthouse_beams=(384, 128, beams()),
)
