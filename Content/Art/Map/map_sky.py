"""Things that pass over the land."""
from draw import *


def bird():
    """A bird from afar, with its wings up. It flaps by a change of its height."""
    wings = path('M4 10Q30 4 52 34Q60 42 68 34Q90 4 116 10Q96 22 82 40Q70 56 60 56Q50 56 38 40Q24 22 4 10Z')
    return outline(wings, '#3E6BB8', 4) + flat(wings, down(8, 56, '#FFFFFF', '#D9ECFF')) + flat(
        path('M4 10Q14 8 24 12L34 24Q20 16 4 10ZM116 10Q106 8 96 12L86 24Q100 16 116 10Z'), '#5B6E9E')


def shadow_of_cloud():
    puffs = oval(150, 120, 120, 52) + oval(260, 96, 130, 62) + oval(370, 124, 112, 48)
    return soft(puffs, '#1B5A78', .2, 26)


PICTURES = dict(sky_bird=Picture(120, 64, bird(), pivot=(60, 40)),
                sky_shadow=Picture(520, 220, shadow_of_cloud(), pivot=(260, 110)))
