"""The team's food truck, which stands at Bakery Green while orders come in."""
from buildings import stands
from draw import *
from team_trucks import HEIGHT, WIDTH, whole
from world import cast

SIZE = 1.12
FOOT = 30


def truck():
    """The truck's wheels stand 12 above the lower edge of its own picture."""
    return cast(150, 358, 330) + place(whole('yellow', cloth='red'), 12, 366 - (HEIGHT - 12) * SIZE, SIZE)


PICTURES = {'r1_truck_1': stands(WIDTH * SIZE + 130, 390, truck(), FOOT, 12 + WIDTH * SIZE / 2)}
