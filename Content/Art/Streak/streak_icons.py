"""The streak league on the map and in lists: its beans, and its machine as a sign."""
from bean_machines import MACHINES, small
from bean_parts import *
from interface import pill, sliced


def beans(bordered=False):
    """Three beans, which look like one shape when small."""
    spots = ((92, 74, -24, 'yellow', 1.36), (172, 116, 26, 'blue', 1.3), (114, 170, -8, 'pink', 1.66))
    border = ''.join(place(turn(outline(path(BEAN), '#FFFFFF', 13), angle, 0, 0), x, y, size) for x, y, angle, _, size in spots)
    under = ''.join(place(turn(shadow(path(BEAN), 6), angle, 0, 0), x, y, size) for x, y, angle, _, size in spots)
    return under + (border if bordered else '') + ''.join(place(turn(bean(family), angle, 0, 0), x, y, size) for x, y, angle, family, size in spots)


PICTURES = dict(
    bean_pill=sliced(240, 80, pill(), 40, 39, 1.65),
    Icn_InfiniteStreakLeague_ScoreIcon=(256, 256, place(beans(), 4, 6, .94)),
    Icn_InfiniteStreakLeague_ScoreIconBordered=(256, 256, place(beans(True), 8, 9, .89)),
    streak_notice=small(MACHINES[2], 'awake', 190),
    **{f'bean_{family}': (128, 128, place(bean(family), 62, 64, .96)) for family in ('pink', 'yellow', 'blue', 'green', 'purple')},
)
