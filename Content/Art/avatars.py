"""Profile pictures: a head on a coloured tile. They are named by their ids in the player's record."""
from characters import FRIENDS
from draw import *
from hero import DIZ


def avatar(figure, mood, family, tilt):
    rim, deep, base, light, _ = FAMILY[family]
    window = box(28, 26, 144, 142, 42)
    head = place(figure.portrait(mood, tilt), 4, 26, .32)
    return (soft(box(16, 24, 168, 166, 54), '#04103F', .4, 6) + flat(box(10, 8, 180, 180, 58), rim)
            + flat(box(16, 14, 168, 168, 52), down(14, 182, '#FFFFFF', '#FFFFFF', light))
            + flat(window, deep) + clip(window, flat(box(28, 31, 144, 137, 41), down(31, 168, base, light)) + head))


PENGUIN, RED_PANDA, ALPACA = FRIENDS['penguin'], FRIENDS['red_panda'], FRIENDS['alpaca']
PICTURES = {f'PLAYER_ICON_{index}': (200, 200, avatar(*look)) for index, look in enumerate((
    (DIZ, 'happy', 'blue', 0), (PENGUIN, 'happy', 'yellow', 0),
    (RED_PANDA, 'happy', 'green', 0), (ALPACA, 'happy', 'purple', 0),
    (ALPACA, 'laughing', 'red', -7), (RED_PANDA, 'determined', 'blue', 7),
    (PENGUIN, 'laughing', 'green', -7), (DIZ, 'laughing', 'purple', 7)))}
PICTURES['avatar_selected'] = (200, 200, solid(box(12, 10, 176, 176, 60), 'gold', rim=4, drop=False))
