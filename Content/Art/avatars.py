"""Profile pictures: a head on a coloured tile. Their names are their ids in the player's record."""
from characters import FRIENDS
from draw import *
from hero import DIZ
from interface import INK
from villagers import VILLAGERS


def avatar(figure, mood, family, tilt):
    rim, deep, base, light, _ = FAMILY[family]
    window = box(28, 26, 144, 142, 42)
    head = place(figure.portrait(mood, tilt), 4, 26, .32)
    return (soft(box(16, 24, 168, 166, 54), '#04103F', .4, 6) + flat(box(10, 8, 180, 180, 58), rim)
            + flat(box(16, 14, 168, 168, 52), down(14, 182, '#FFFFFF', '#FFFFFF', light))
            + flat(window, deep) + clip(window, flat(box(28, 31, 144, 137, 41), down(31, 168, base, light)) + head))


def frame(ink, *colours):
    """Only the tile's rim, to lay over any picture."""
    window = 'M70 28H130A40 40 0 0 1 170 68V126A40 40 0 0 1 130 166H70A40 40 0 0 1 30 126V68A40 40 0 0 1 70 28Z'
    ring = lambda grow: (f'M68 {14 - grow}A{52 + grow} {52 + grow} 0 0 0 {16 - grow} 66V130A{52 + grow} {52 + grow} 0 0 0 68 '
                         f'{182 + grow}H132A{52 + grow} {52 + grow} 0 0 0 {184 + grow} 130V66'
                         f'A{52 + grow} {52 + grow} 0 0 0 132 {14 - grow}Z')
    return (flat(path(ring(6) + window), ink) + flat(path(ring(0) + window), down(14, 182, *colours))
            + line(window, ink, 4, .8))


PENGUIN, RED_PANDA, ALPACA = FRIENDS['penguin'], FRIENDS['red_panda'], FRIENDS['alpaca']
PICTURES = {f'PLAYER_ICON_{index}': (200, 200, avatar(*look)) for index, look in enumerate((
    (DIZ, 'happy', 'blue', 0), (PENGUIN, 'happy', 'yellow', 0),
    (RED_PANDA, 'happy', 'green', 0), (ALPACA, 'happy', 'purple', 0),
    (ALPACA, 'laughing', 'red', -7), (RED_PANDA, 'determined', 'blue', 7),
    (PENGUIN, 'laughing', 'green', -7), (DIZ, 'laughing', 'purple', 7)))}
PICTURES |= {f'USER_PROFILE_{name}': (200, 200, avatar(VILLAGERS[name], *look)) for name, look in dict(
    VEZ=('happy', 'orange', -4), KIT=('happy', 'purple', 4), BUZZ=('laughing', 'blue', -5), HAMSTER=('happy', 'green', 3),
    WILLIE=('happy', 'lime', -4), SCOOPS=('happy', 'red', -4), BEAN=('happy', 'pine', 3),
    DUNCAN=('happy', 'blue', 0)).items()}
PICTURES |= dict(
    JOY_ICON=(200, 200, avatar(DIZ, 'happy', 'blue', 0)),
    avatar_frame=(200, 200, frame(INK, '#FFFFFF', '#FFFFFF', '#A9D6FB')),
    avatar_selected=(200, 200, frame(FAMILY['gold'][0], '#FFF1A0', '#FFC421', '#F08C00')),
    avatar_glow=(220, 220, soft(box(24, 22, 172, 172, 56), '#FFD220', .95, 9)))
