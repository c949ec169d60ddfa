"""The pictures of the text-message offer, the survey and the apology, with the friends who bring
them."""
from characters import FRIENDS
from draw import *

GLOW = soft(oval(280, 165, 215, 115), '#FFE58A', .55, 16)


def heart(x, y, size, family='red'):
    shape = path('M128 226C60 180 20 140 20 92C20 30 100 14 128 72C156 14 236 30 236 92C236 140 196 180 128 226Z')
    return place(solid(shape, family, rim=9) + highlight('M48 92Q50 64 76 58'), x - 128 * size, y - 128 * size, size)


def sparks(*places):
    return ''.join(solid(star(x, y, r, 4, .42), 'gold', rim=3, drop=False) for x, y, r in places)


def text_offer():
    """A phone from which a heart flies, for endless lives."""
    talk = (flat(box(138, 76, 88, 40, 16), '#FFFFFF') + line('M154 90H208M154 103H188', '#8FAEDC', 6)
            + solid(box(160, 130, 88, 40, 16), 'green', rim=3, drop=False) + line('M176 144H230M176 157H212', '#FFFFFF', 6)
            + flat(box(138, 186, 70, 36, 16), '#FFFFFF') + flat(''.join(circle(x, 204, 5) for x in (157, 173, 189)), '#8FAEDC'))
    phone = (solid(box(112, 26, 162, 262, 30), 'navy') + flat(box(127, 56, 132, 196, 12), down(56, 252, '#A4ECFF', '#25B1FF'))
             + line('M178 42H208', '#6A8BEA', 6) + flat(circle(193, 269, 9), '#6A8BEA') + talk)
    loop = 'M376 146C358 118 326 122 326 146C326 170 358 174 376 146C394 118 426 122 426 146C426 170 394 174 376 146Z'
    return (GLOW + turn(phone, -10, 193, 157) + heart(376, 152, .92) + line(loop, FAMILY['red'][0], 23)
            + line(loop, '#FFFFFF', 13) + sparks((62, 110, 22), (492, 58, 20), (470, 250, 26), (84, 240, 14)))


def survey():
    """A clipboard with two of three answers ticked, and the pencil."""
    rows = ''
    for i, y in enumerate((104, 160, 216)):
        rows += (flat(box(184, y - 17, 36, 36, 9), '#8FAEDC') + flat(box(189, y - 12, 26, 26, 6), '#FFFFFF')
                 + line(f'M238 {y - 7}H326M238 {y + 10}H298', '#A9CDF2', 8))
        if i < 2:
            tick = f'M190 {y - 2}L202 {y + 10}L224 {y - 20}'
            rows += line(tick, FAMILY['green'][0], 15) + line(tick, FAMILY['green'][2], 8)
    board = (solid(box(150, 36, 212, 256, 24), 'wood') + solid(box(168, 60, 176, 212, 10), 'white', rim=3, drop=False, depth=.4)
             + rows + solid(box(212, 20, 88, 46, 16), 'steel', rim=5))
    pencil = (solid(polygon([(388, 216), (432, 216), (410, 276)], 5), 'cream', rim=5, drop=False)
              + flat(polygon([(402, 256), (418, 256), (410, 278)], 3), '#141C55')
              + solid(box(388, 44, 44, 50, 16), 'pink', rim=5) + solid(box(388, 86, 44, 134, 4), 'yellow', rim=5, drop=False)
              + solid(box(386, 76, 48, 18, 4), 'steel', rim=4, drop=False) + highlight('M400 106V200', 7, .7))
    return (GLOW + turn(board, -7, 256, 164) + turn(pencil, 24, 410, 160) + heart(92, 120, .34, 'pink')
            + sparks((96, 232, 20), (492, 216, 24), (396, 40, 14)))


def apology():
    """A letter sealed with a heart, among flowers."""
    def flower(x, y, family):
        petals = ''.join(turn(oval(x, y - 27, 19, 24), 72 * i, x, y) for i in range(5))
        return solid(petals, family, rim=5, depth=.5) + solid(circle(x, y, 16), 'gold', rim=4, ball=True, drop=False)

    def leaf(x, y, angle):
        return turn(solid(path(f'M{x} {y}Q{x - 34} {y - 46} {x} {y - 96}Q{x + 34} {y - 46} {x} {y}Z'), 'green', rim=5), angle, x, y)

    letter = (solid(box(146, 66, 268, 184, 20), 'white') + line('M158 238L250 160M402 238L310 160', '#A9CDF2', 6)
              + solid(polygon([(146, 66), (414, 66), (280, 186)], 22), 'white', rim=5, depth=.5) + heart(280, 172, .38))
    return (GLOW + leaf(130, 226, -52) + leaf(140, 200, -14) + leaf(430, 226, 58) + leaf(424, 196, 20) + turn(letter, -5, 280, 158)
            + flower(134, 226, 'pink') + flower(428, 222, 'purple') + flower(196, 258, 'orange') + sparks((82, 70, 20), (484, 66, 24)))


PICTURES = dict(
    text_offer_picture=(560, 320, text_offer()), survey_picture=(560, 320, survey()), apology_picture=(560, 320, apology()),
    red_panda_portrait_sad=(512, 512, place(FRIENDS['red_panda'].bust('sad'), -44, 34)),
    **{f'{name}_paws': (600, 100, friend.paws(440, 50)) for name, friend in FRIENDS.items()})
