"""The simple, fat shapes of the six plain pieces, which show a colour on other things."""
from bonuses import EMBLEMS
from draw import *

LOBE = path('M128 140C108 112 68 98 68 56C68 20 108 8 128 36C148 8 188 20 188 56C188 98 148 112 128 140Z')
SHAPES = dict(
    red=path('M128 80C152 52 230 52 230 134C230 196 186 238 154 233C142 231 136 226 128 226C120 226 114 231 102 233'
             'C70 238 26 196 26 134C26 52 104 52 128 80Z') + path('M124 66C124 26 156 6 198 10C196 46 164 66 124 66Z'),
    orange=mirror(path('M124 124C128 72 176 24 218 28C248 32 246 104 204 130C236 150 226 232 170 230'
                       'C144 226 130 186 124 150Z')),
    yellow=path('M128 30C186 30 196 80 200 122C203 152 222 164 235 180C246 196 236 208 218 208H38'
                'C20 208 10 196 21 180C34 164 53 152 56 122C60 80 70 30 128 30Z') + circle(128, 214, 30)
    + circle(128, 28, 18),
    green=''.join(turn(LOBE, angle, 128, 130) for angle in (0, -112, 112))
    + path('M116 140C122 190 120 216 104 240C120 252 140 248 145 234C153 204 148 176 140 140Z'),
    blue=polygon([(128, 0), (256, 128), (128, 256), (0, 128)], 26),
    purple=box(34, 34, 188, 188, 44),
)
COLORS = tuple(SHAPES)


def at(picture, x, y, size):
    """A picture of 256 px, `size` wide, with its middle at x, y."""
    return place(picture, x - size / 2, y - size / 2, size / 256)


def stamp(colour, x, y, size):
    """A shape of white sugar, for things in its colour."""
    shape, ink = SHAPES[colour], FAMILY[colour][0]
    sugar = flat(shape, down(20, 240, '#FFFFFF', '#FFFFFF', mix('#FFFFFF', FAMILY[colour][3], .7)))
    return at(place(outline(shape, ink, 4 * 256 / size), 0, 8) + outline(shape, ink, 4 * 256 / size) + sugar, x, y, size)


def medal(colour, x, y, r, ink=None):
    """The plain piece itself on a white button."""
    return (solid(circle(x, y, r), 'white', rim=5, ink=ink or FAMILY[colour][0], ball=True, depth=.4)
            + at(EMBLEMS[colour](), x, y - r * .04, r * 1.62))


def stripes(x, y, width, height, colours=COLORS):
    """Upright bands of all colours, for things that change their colour or can have any."""
    step = width / len(colours)
    return ''.join(flat(box(x + i * step, y, step + 1, height, 0), FAMILY[colour][2]) for i, colour in enumerate(colours))
