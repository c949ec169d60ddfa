"""Photographs of the made-up members of the social network in Data/SocialNetwork.json. Only the
hosting site has them."""
from draw import *
from villagers import VILLAGERS

MOODS = 'happy', 'laughing', 'happy', 'determined', 'happy'
FURS = 'orange', 'stone', 'cream', 'pink', 'lime', 'purple', 'blue', 'white', 'yellow', 'pine', 'red'
# The places of the photographs: the sky's two colours and the ground's.
PLACES = (('#8FD8FF', '#E9FBFF', 'green'), ('#FFC58A', '#FFEFD0', 'orange'), ('#B7A4FF', '#FFE3F4', 'purple'),
          ('#7FE0CF', '#F0FFF4', 'pine'), ('#FFA9C4', '#FFF0E4', 'red'), ('#5E7BD8', '#C9DBFF', 'blue'))


def scenery(number, sky, horizon, ground):
    sun = 40 + number * 37 % 120
    hills = (f'M-10 {120 + number % 3 * 8}C30 {96 + number % 4 * 5} 70 {100 + number % 5 * 4} 110 {122}'
             f'C150 {138 - number % 3 * 6} 180 116 210 {112 + number % 4 * 4}V210H-10Z')
    return (flat(box(0, 0, 200, 200, 0), down(0, 150, sky, horizon)) + soft(circle(sun, 48, 26), '#FFFFFF', .9, 7)
            + flat(path(hills), down(110, 200, FAMILY[ground][3], FAMILY[ground][1])))


def photograph(number):
    """The village's heads in other furs, so that they are nobody from the village. From the
    shoulders up, and a little to a side."""
    kinds = list(VILLAGERS.values())
    kind = kinds[number % len(kinds)]
    fur = FURS[(number * 3 + number // len(kinds)) % len(FURS)]
    person = type('Member', (type(kind),), dict(fur=fur))()
    shoulders = solid(path('M44 210C48 168 72 152 100 152C128 152 152 168 156 210Z'), FURS[(number * 5 + 2) % len(FURS)], rim=4)
    head = place(person.portrait(MOODS[number % len(MOODS)], number * 7 % 17 - 8), 4 + number % 3 * 4 - 4, 30, .32)
    return scenery(number, *PLACES[number % len(PLACES)]) + shoulders + head


def portraits(members):
    """Portraits by id, in the order of the members in the file."""
    return {member['id']: svg(200, 200, photograph(number)) for number, member in enumerate(members)}
