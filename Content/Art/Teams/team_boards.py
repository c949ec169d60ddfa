"""The boards of teams: the track with its flags, the podium, and the presents of the
championship."""
from draw import *
from interface import sliced
from leagues import prize_box
from team_trucks import HEIGHT, METALS, WIDTH, body, cone, wheel

def pennant(family, chequered=False):
    """A flag with room for its points in the middle."""
    cloth = path('M30 16Q78 2 122 16T214 14L196 52L214 92Q166 106 122 92T30 94Z')
    squares = ''.join(flat(box(178 - 18 * (row_ % 2) + 36 * i - 36, 8 + 18 * row_, 18, 18, 0), '#FFFFFF', .8) for row_ in range(6) for i in (0, 1, 2)) if chequered else ''
    return (solid(box(18, 4, 16, 128, 8), 'wood', rim=4, depth=.4) + solid(cloth, family, rim=6, depth=.7) + clip(cloth, flat(box(166, 0, 60, 120, 0), FAMILY[family][0], .25) + clip(box(160, 0, 60, 120, 0), squares) if chequered else '')
            + solid(circle(26, 10, 12), 'gold', rim=4, ball=True, depth=.4) + highlight('M46 26Q76 16 104 22', 7))


def tape(family):
    """The tape below a flag, across all lanes."""
    return flat(box(6, 4, 20, 152, 8), FAMILY[family][0], .35) + flat(box(6, 0, 20, 152, 8), FAMILY[family][3]) + flat(box(11, 4, 5, 144, 3), '#FFFFFF', .8)


def track():
    """The road. Its ends lie below the plates of the rows."""
    return flat(box(0, 0, 160, 160, 0), '#3E63C4') + flat(box(0, 7, 160, 146, 0), down(11, 147, '#8DB4FA', '#7A9BF0'))


def lane(own):
    """A lane. The player's has the colours of their row; the others are only lines between
    lanes."""
    if own:
        return flat(box(0, 0, 160, 96, 0), '#8FBC97') + flat(box(0, 6, 160, 84, 0), down(6, 90, '#FFFEA1', '#F0E97E'))
    return line('M14 92H146', '#FFFFFF', 5, .45)


def podium_step(place_):
    family = ('gold', 'steel', 'bronze', 'jade', 'blue')[place_ - 1]
    front = box(12, 30, 176, 126, 16)
    return solid(front, family, rim=6) + solid(box(6, 14, 188, 36, 16), family, rim=6, drop=False, depth=.5) + highlight('M18 26H60', 6)


def twinkles():
    return ''.join(solid(star(x, y, r, 4, .3), 'white', rim=2, drop=False, depth=.2) for x, y, r in ((96, 150, 26), (232, 196, 20), (158, 96, 15), (290, 176, 17)))


def metal_truck(metal):
    """A championship's prize: a whole truck of metal."""
    family = METALS[metal]
    return cone(family, (family, 'white', family)) + body(family, trim='white', cloth=family, shine=True) + wheel(92, 'navy', family) + wheel(252, 'navy', family)


PICTURES = {
    **{f'championship_truck_{metal.lower()}': (WIDTH, HEIGHT, metal_truck(metal)) for metal in ('Gold', 'Silver', 'Bronze')},
    **{f'Guild_Team_Championship_Present_{ranks}': (256, 256, prize_box(look)) for ranks, look in (('1', 1), ('2', 2), ('3', 3), ('4_10', 5), ('11_100', 4))},
    'derby_flag': (230, 148, place(pennant('red'), 0, 8)),
    'derby_flag_done': (230, 148, place(pennant('green'), 0, 8)),
    'derby_flag_last': (230, 148, place(pennant('gold', True), 0, 8)),
    'derby_tape': sliced(32, 160, tape('pink'), 15, 30),
    'derby_track': sliced(160, 160, track(), 50, 50),
    'derby_lane': sliced(160, 96, lane(False), 30, 40),
    'derby_lane_own': sliced(160, 96, lane(True), 30, 40),
    **{f'podium_{place_}': sliced(200, 170, podium_step(place_), 40, 56) for place_ in range(1, 6)},
    'truck_twinkles': (340, 320, twinkles()),
}
