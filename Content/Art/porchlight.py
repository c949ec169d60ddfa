"""The social network, which is called Porchlight: its mark, and the pictures of its popups and
notices."""
from characters import FRIENDS
from draw import *
from hero import DIZ
from interface import coin as village_coin
from service_popups import GLOW, heart, sparks


def lamp():
    """The lamp of the mark, 128 x 128."""
    rays = ''.join(turn(path('M64 64L52 -20H76Z'), angle, 64, 64) for angle in range(18, 378, 36))
    cage = path('M42 50H86L78 94H50Z')
    return (flat(rays, '#FFFFFF', .16) + flat(circle(64, 70, 48), radial([(0, '#FFF3A0', .95), (1, '#FFF3A0', 0)], (64, 70), 48))
            + line('M64 30V14', '#3B2778', 12) + line('M64 30V14', '#FFFFFF', 5) + solid(cage, 'flame', rim=5, drop=False)
            + flat(path('M64 56Q78 74 64 88Q50 74 64 56Z'), '#FFFFFF') + solid(path('M64 24L92 46Q94 54 86 54H42Q34 54 36 46Z'), 'white', rim=5, drop=False)
            + solid(box(46, 92, 36, 11, 5), 'white', rim=4, drop=False))


def mark(size=128):
    tile = box(8, 6, 112, 112, 32)
    return place(solid(tile, 'violet', rim=6) + clip(tile, lamp()), 0, 0, size / 128)


def coin(x, y, r):
    size = r / 112
    return place(village_coin(), x - 128 * size, y - 128 * size, size)


def tile(face, x, y, size, family, shift=(0, 0), scale=.23):
    """A member's picture, as the network shows it."""
    window = box(0, 0, 120, 120, 34)
    return place(solid(window, 'white', rim=6) + clip(box(8, 8, 104, 104, 27), flat(window, FAMILY[family][2]) + place(face, *shift, scale)), x, y, size)


def connected():
    """Light on the friends who have already connected, and on the reward."""
    thread = line('M150 130H410', '#FFFFFF', 9) + line('M150 130H410', '#FFC421', 4)
    return (GLOW + thread + tile(FRIENDS['red_panda'].portrait(), 42, 70, 1.02, 'sky', (-9, 14)) + tile(FRIENDS['alpaca'].portrait(), 396, 70, 1.02, 'green', (1, 14))
            + place(mark(), 188, 48, 1.44) + ''.join(coin(*spot) for spot in ((196, 250, 27), (364, 250, 27), (240, 264, 29), (322, 264, 29), (281, 274, 31)))
            + sparks((120, 34, 18), (440, 34, 20), (470, 258, 24), (88, 256, 20)))


def liked():
    """The makers' page, with the village on it and a heart from the player."""
    view = (flat(box(152, 82, 256, 112, 0), down(82, 194, '#63C8FF', '#B9ECFF')) + flat(path('M152 170Q210 134 280 160Q350 128 408 166V194H152Z'), '#6BD463')
            + place(DIZ.portrait('laughing'), 214, 84, .26))
    page = (solid(box(130, 26, 300, 256, 26), 'white', rim=8) + flat(box(152, 46, 256, 24, 12), '#DCCBFF') + flat(circle(168, 58, 7) + circle(190, 58, 7), '#A184EA')
            + clip(box(152, 82, 256, 112, 14), view) + line('M170 218H300M170 242H262', '#A9CDF2', 11))
    return GLOW + turn(page, -4, 280, 154) + heart(404, 226, .46) + place(mark(), 78, 190, .86) + sparks((84, 96, 22), (486, 84, 24), (508, 262, 16))


def thanks():
    """A rosette for all participants."""
    tails = solid(path('M236 176L196 300L240 278L262 312L292 190Z'), 'sky', rim=6) + solid(path('M324 176L364 300L320 278L298 312L268 190Z'), 'sky', rim=6)
    pleats = ''.join(turn(circle(280, 54, 25), angle, 280, 140) for angle in range(0, 360, 24))
    return (GLOW + tails + solid(pleats + circle(280, 140, 84), 'blue', rim=7) + solid(circle(280, 140, 78), 'white', rim=6, drop=False, depth=.7)
            + heart(280, 146, .44) + heart(116, 112, .2, 'pink') + heart(448, 100, .24, 'pink') + heart(470, 232, .16) + heart(92, 226, .17)
            + sparks((158, 44, 18), (404, 38, 16), (420, 190, 22), (140, 174, 16)))


def on_notice(small=''):
    return place(mark(), 14, 10, 1.34) + small


PICTURES = dict(
    porchlight=(128, 128, mark()), connect_picture=(560, 320, connected()), like_picture=(560, 320, liked()), thanks_picture=(560, 320, thanks()),
    FB_CONNECT_ICON=(200, 200, on_notice()), FB_LIKE_ICON=(200, 200, on_notice(heart(150, 146, .36))),
    SOCIAL_HUB_ICON=(200, 200, on_notice(place(solid(circle(30, 22, 17) + path('M2 74Q4 44 30 44Q56 44 58 74Z'), 'white', rim=6), 120, 104))))
