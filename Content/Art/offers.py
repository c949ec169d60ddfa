"""Pictures of the link campaigns, of the invitation to Wrenfold, and of the offer for players who
have been away."""
from draw import *
from service_popups import GLOW, heart, sparks


def recipe():
    """A cinnamon bun beside its recipe, with stains on the paper."""
    card = solid(box(250, 34, 214, 246, 18), 'cream', rim=6) + flat(box(270, 54, 174, 34, 10), FAMILY['red'][2])
    card += line('M280 116H432M280 142H410M280 168H426M280 194H372M280 220H404', '#C99A5E', 8) + soft(oval(414, 240, 24, 16), '#8A4510', .5, 2)
    swirl = 'M196 204C196 176 154 170 144 198C132 234 178 256 206 238C246 214 232 150 176 146C112 142 88 212 122 250'
    bun = (solid(oval(166, 206, 106, 80), 'biscuit', rim=8, ball=True) + line(swirl, '#8A4510', 13) + line(swirl, '#C26A22', 5)
           + solid(path('M84 176Q112 122 170 124Q232 128 250 178Q238 202 226 180Q212 160 200 182Q188 206 174 176Q160 156 146 180Q132 206 116 184Q100 172 84 176Z'),
                   'white', rim=5, drop=False) + highlight('M118 150Q140 134 164 134', 9))
    pin = turn(solid(box(60, 264, 190, 38, 18), 'wood') + solid(box(28, 274, 36, 18, 9), 'red', rim=4) + solid(box(246, 274, 36, 18, 9), 'red', rim=4), -6, 155, 283)
    return GLOW + turn(card, 7, 357, 157) + pin + bun + sparks((62, 84, 20), (502, 84, 24), (500, 240, 18))


def colouring():
    """A half-coloured drawing of the great candle."""
    sheet = solid(box(128, 30, 300, 256, 14), 'white', rim=6)
    ink = '#3A4FA0'
    candle = path('M238 148H322V246H238Z')
    flame = path('M280 58C252 92 254 128 280 132C306 128 308 92 280 58Z')
    hills = 'M150 262Q200 214 250 250M310 250Q360 206 408 262'
    drawing = (flat(flame, '#FFC421') + flat(path('M238 148H280V246H238Z'), '#FF8F92') + line('M280 132V148', ink, 6)
               + line(hills, ink, 6) + line('M150 262Q200 214 250 250', '#33CF4F', 6)
               + f'<g fill="none" stroke="{ink}" stroke-width="6" stroke-linejoin="round">{candle}{flame}</g>')
    def crayon(x, y, family, angle):
        body = solid(box(x - 16, y - 70, 32, 120, 8), family, rim=5) + solid(polygon([(x - 15, y - 68), (x + 15, y - 68), (x, y - 106)], 6), family, rim=5, drop=False)
        return turn(body + flat(box(x - 16, y - 40, 32, 10, 0), '#FFFFFF', .6), angle, x, y)
    return (GLOW + turn(sheet + drawing, -4, 280, 158) + crayon(92, 190, 'red', -28) + crayon(462, 150, 'blue', 20)
            + crayon(458, 246, 'green', 62) + sparks((70, 74, 22), (498, 66, 20)))


def wren():
    """A wren folded from paper, on the squares of its own puzzles."""
    squares = ''.join(
        solid(box(70 + 84 * i, 40 + 84 * j, 78, 78, 14), ('teal', 'white')[(i + j) % 2], rim=4, drop=False, depth=.4)
        for i in range(5) for j in range(3))
    fold = lambda points, colour: (f'<path d="M{"L".join(f"{x} {y}" for x, y in points)}Z" fill="{colour}" stroke="#6E3410" '
                                   f'stroke-width="6" stroke-linejoin="round"/>')
    bird = (fold([(392, 58), (352, 150), (414, 132)], '#C26A22') + fold([(352, 150), (438, 40), (414, 132)], '#EE9F48')
            + fold([(196, 108), (352, 150), (300, 246), (186, 200)], '#F9A350') + fold([(186, 200), (300, 246), (236, 262)], '#FFE6C4')
            + fold([(196, 108), (186, 200), (130, 150)], '#FFCB86') + fold([(130, 150), (150, 182), (88, 168)], '#FFC421')
            + fold([(240, 136), (352, 150), (284, 214)], '#DE7A2A') + fold([(240, 136), (284, 214), (232, 190)], '#C26A22')
            + flat(circle(176, 146, 11), '#2A0F2B') + flat(circle(172, 142, 4), '#FFFFFF')
            + line('M240 258V292M262 252V292M226 292H252M250 292H276', '#6E3410', 6))
    return turn(squares, -3, 280, 160) + soft(oval(270, 292, 120, 14), '#050B30', .35, 8) + place(bird, -10, -14, 1.06) + sparks((60, 70, 22), (506, 250, 24))


def basket():
    """A basket full of presents, for a player who has been away."""
    def present(x, y, w, h, family, ribbon, angle):
        bow = ''.join(turn(solid(oval(x, y - 16, 24, 13), ribbon, rim=4, drop=False), side, x, y) for side in (-38, 38))
        lid = solid(box(x - w / 2 - 6, y, w + 12, 26, 8), family, rim=5)
        return turn(solid(box(x - w / 2, y + 10, w, h, 10), family, rim=5) + flat(box(x - 11, y + 4, 22, h + 4, 3), FAMILY[ribbon][2]) + lid
                    + flat(box(x - 11, y + 3, 22, 20, 3), FAMILY[ribbon][3]) + bow, angle, x, y + h / 2)
    weave = textured(path('M72 220H488L448 402Q446 414 432 414H128Q114 414 112 402Z'), 'wood', planks(60, 216, 440, 204, 5), rim=8)
    handle = line('M110 226C120 12 440 12 450 226', FAMILY['wood'][0], 36) + line('M110 226C120 12 440 12 450 226', FAMILY['wood'][2], 20)
    coins = ''.join(solid(circle(x, y, 26), 'gold', rim=5, ball=True, drop=False) for x, y in ((128, 214), (172, 204), (402, 208), (446, 216)))
    ribbon = solid(path('M280 300L196 262V338ZM280 300L364 262V338Z'), 'red', rim=6) + solid(circle(280, 300, 26), 'red', rim=6, ball=True)
    return (handle + present(196, 104, 112, 120, 'blue', 'gold', -10) + present(372, 96, 116, 130, 'purple', 'white', 9)
            + present(282, 66, 124, 160, 'green', 'red', 0) + coins + weave + solid(box(54, 206, 452, 40, 20), 'biscuit', rim=7) + ribbon
            + place(heart(0, 0, .3, 'pink'), 280, 366) + sparks((52, 110, 24), (508, 96, 26), (520, 330, 18)))


PICTURES = dict(
    link_recipe=(560, 320, recipe()), link_colouring=(560, 320, colouring()), wrenfold_picture=(560, 320, wren()),
    lapsed_basket=(560, 430, basket()))
