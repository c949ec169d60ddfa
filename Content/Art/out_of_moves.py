"""The out-of-moves popup: its offer, Diz's thought, and the signs of what the player would lose in
events."""
from draw import *

INK = '#0F3F9E'
BEANS = ('red', 'yellow', 'green', 'purple', 'orange', 'blue', 'pink')


def cloud():
    width, height = 1000, 820
    rows = [(x, y, r) for y in (128, 676) for x, r in ((190, 104), (345, 110), (500, 112), (655, 110), (810, 104))]
    sides = [(x, y, r) for x in (122, 878) for y, r in ((262, 102), (402, 106), (542, 102))]
    shape = box(110, 110, 780, 590, 60) + ''.join(circle(*puff) for puff in rows + sides)
    return (width, height, shadow(shape, 8, 1.3) + outline(shape, INK, 8) + flat(shape, '#A9CDF2')
            + clip(shape, place(flat(shape, down(20, 780, '#FFFFFF', '#FFFFFF', '#E4F3FF')), 0, -16))
            + ''.join(line(d, '#CFE7FC', 9) for d in ('M104 166Q112 190 134 200', 'M896 166Q888 190 866 200',
                                                      'M104 626Q112 604 134 596', 'M896 626Q888 604 866 596')))


def token():
    """The plate for a number of moves."""
    return (solid(circle(128, 122, 110), 'gold', rim=7) + flat(circle(128, 122, 92), '#B86A00')
            + solid(circle(128, 124, 86), 'blue', rim=3, ball=True, drop=False) + highlight('M30 96Q42 54 82 30', 9))


def burst():
    """`token` for the special deal."""
    return (solid(star(128, 122, 114, 14, .84), 'gold', rim=6) + solid(circle(128, 123, 80), 'red', rim=5, ball=True, drop=False)
            + highlight('M66 98Q76 68 102 58', 8))


def tag():
    return solid(polygon([(10, 8), (350, 8), (330, 40), (350, 72), (10, 72), (30, 40)], 7), 'red', rim=5, depth=.5)


def cross():
    bars = turn(box(14, 47, 100, 30, 15), 45, 64, 62) + turn(box(14, 47, 100, 30, 15), -45, 64, 62)
    return shadow(bars, 11, .5) + outline(bars, '#FFFFFF', 11) + solid(bars, 'red', rim=5, drop=False, depth=.45)


def eye():
    lid = path('M10 64Q64 4 118 64Q64 124 10 64Z')
    return (outline(lid, '#0B2F86', 6) + flat(lid, '#FFFFFF') + flat(circle(64, 64, 23), '#0C78EE')
            + flat(circle(64, 64, 12), '#0B2F86') + spark(55, 55, 6))


def plate(y=214):
    return solid(oval(128, y, 112, 22), 'white', rim=6)


def pancakes(tier):
    count = tier + 2
    top = 196 - 27 * (count - 1)
    stack = ''.join(solid(box(42 + (4, -3)[i % 2], 196 - 27 * i - 18, 172, 36, 18), 'biscuit', rim=5, drop=False, depth=.5)
                    for i in range(count))
    syrup = solid(drips(62, 198, top - 22, top - 4, (14, 34, 10, 24)), 'honey', rim=4, drop=False, depth=.45)
    butter = turn(solid(box(106, top - 46, 46, 30, 8), 'yellow', rim=4, drop=False, depth=.35), -8, 128, top - 30)
    return plate() + stack + syrup + butter + highlight(f'M76 {top - 12}H100', 7)


def bean(x, y, angle, family, size=1):
    shape = path('M-24 -2C-26 -16 -12 -18 0 -12C12 -18 26 -16 24 -2C22 18 -22 18 -24 -2Z')
    return place(turn(solid(shape, family, rim=4, drop=False) + highlight('M-16 -6Q-13 -9 -8 -7', 4), angle, 0, 0), x, y, size)


def bell_jar(tier):
    dome = path('M48 200V122C48 22 208 22 208 122V200Z')
    spots = ((128, 176), (82, 176), (174, 176), (105, 136), (151, 136))
    if tier == 2:
        spots = ((104, 176), (152, 176))
    sweets = ''.join(solid(circle(x, y, 22), BEANS[i], rim=4, ball=True, drop=False) + spark(x - 8, y - 9, 5)
                     for i, (x, y) in enumerate(spots[:tier]))
    return (solid(circle(128, 34, 17), 'gold', rim=5, ball=True) + outline(dome, '#3E6BB8', 6)
            + flat(dome, down(46, 200, '#E4F6FF', '#9FD8FF')) + sweets + glass(dome)
            + solid(box(26, 196, 204, 32, 16), 'gold', rim=6) + highlight('M66 120Q68 76 102 64', 11))


def team():
    shield = path('M128 16Q170 38 218 38V122Q218 196 128 232Q38 196 38 122V38Q86 38 128 16Z')
    member = lambda x, y, size, family: place(
        solid(path('M-34 62Q-34 20 0 20Q34 20 34 62Z') + circle(0, 0, 22), family, rim=5, drop=False), x, y, size)
    return (solid(shield, 'gold') + place(solid(shield, 'green', rim=4, drop=False), 23, 21, .82)
            + member(90, 96, .76, 'sky') + member(166, 96, .76, 'sky') + member(128, 102, 1, 'white')
            + highlight('M48 112V50Q80 49 104 38', 7))


def cup():
    bowl = path('M62 26H194V84C194 130 166 152 128 152C90 152 62 130 62 84Z')
    handles = mirror(tube([(66, 54), (30, 56), (34, 102), (80, 124)], [17, 15]))
    return (solid(handles, 'gold', rim=6) + solid(box(112, 140, 32, 60, 8), 'gold', rim=6)
            + solid(box(72, 190, 112, 38, 12), 'purple', rim=6) + solid(bowl, 'gold')
            + solid(star(130, 84, 34), 'red', rim=4, drop=False) + highlight('M80 44V86', 11))


def target():
    rings = ''.join(solid(circle(124, 128, r), family, rim=7 if r > 90 else 3, drop=r > 90, ball=True)
                    for r, family in ((98, 'red'), (68, 'white'), (38, 'red')))
    feather = polygon([(184, 68), (186, 36), (212, 12), (214, 38), (240, 40), (216, 66)], 4)
    return (rings + highlight('M42 106Q52 66 88 48', 10) + line('M126 126L206 46', '#6E3410', 18)
            + line('M126 126L206 46', '#EE9F48', 9) + solid(feather, 'blue', rim=5, drop=False))


def season_ticket():
    paper = path('M34 62H222Q234 62 234 74V104Q214 106 214 124Q214 142 234 144V174Q234 186 222 186H34Q22 186 22 174V144'
                 'Q42 142 42 124Q42 106 22 104V74Q22 62 34 62Z')
    return turn(solid(paper, 'gold') + solid(box(58, 80, 140, 88, 14), 'purple', rim=4, drop=False)
                + solid(star(128, 126, 36), 'yellow', rim=4, drop=False) + highlight('M36 92V75H100', 7), -14)


def medal():
    band = lambda flipped: solid(flipped(polygon([(56, 16), (112, 16), (156, 112), (104, 120)], 6)), 'blue', rim=6, depth=.6)
    return (band(flip) + band(str) + solid(circle(128, 156, 72), 'gold', ball=True) + flat(circle(128, 156, 54), '#E08200')
            + solid(star(128, 158, 44), 'yellow', rim=4, drop=False) + highlight('M66 142Q72 112 98 98', 8))


def bean_jar():
    jar = path('M78 56H178V70Q210 82 210 120V196Q210 228 178 228H78Q46 228 46 196V120Q46 82 78 70Z')
    spots = ((80, 204, 10), (128, 206, -15), (176, 202, 25), (86, 170, -35), (134, 172, 30), (180, 164, -60),
             (78, 134, 40), (124, 138, -10), (170, 126, 20), (118, 104, 25))
    return (shadow(jar) + outline(jar, '#3E6BB8', 7) + flat(jar, down(56, 228, '#E4F6FF', '#9FD8FF'))
            + ''.join(bean(*spot, BEANS[i % 7]) for i, spot in enumerate(spots)) + glass(jar)
            + solid(box(66, 22, 124, 42, 14), 'red', rim=6, depth=.6) + highlight('M61 150V120Q61 98 78 88', 9))


def cake():
    tier = lambda x, y, width, height, lengths: (
        solid(box(x, y, width, height, 14), 'biscuit', rim=6, drop=False)
        + icing(drips(x - 2, x + width + 2, y - 6, y + 18, lengths), 'pink', drop=False, depth=.5))
    return (plate() + tier(42, 138, 172, 76, (14, 26, 10, 22, 14)) + tier(74, 74, 108, 62, (18, 8, 16))
            + solid(circle(128, 48, 22), 'red', rim=5, ball=True, drop=False) + spark(120, 40, 6) + highlight('M56 144H70', 7))


PICTURES = dict(
    thought=cloud(),
    thought_dot=(64, 64, solid(circle(32, 30, 22), 'white', rim=4, ink=INK, ball=True)),
    moves_token=(256, 256, token()),
    deal_burst=(256, 256, burst()),
    deal_tag=(360, 90, tag()),
    icon_eye=(128, 128, eye()),
    lost_cross=(128, 128, cross()),
    **{f'lost_pancakes_{tier}': (256, 256, pancakes(tier)) for tier in (1, 2, 3)},
    **{f'lost_bell_jar_{tier}': (256, 256, bell_jar(tier)) for tier in (1, 2, 3, 4, 5)},
    lost_team=(256, 256, team()),
    lost_league=(256, 256, cup()),
    lost_first_attempt=(256, 256, target()),
    lost_season=(256, 256, season_ticket()),
    lost_treasures=(256, 256, medal()),
    lost_beans=(256, 256, bean_jar()),
    lost_cake=(256, 256, cake()),
)
