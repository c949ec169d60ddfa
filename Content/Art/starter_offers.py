"""The offers for new players: a parcel, a box of gifts and a balloon with a full basket."""
from draw import *
from interface import coin  # noqa: F401
from store import heap, lying, thing, twinkle, upright, weave


def ribbon(x, y, size=1.0, family='gold'):
    """A bow with two loops and two ends."""
    loop = path('M0 0C-14 -40 -62 -46 -66 -14C-68 14 -28 18 0 0Z')
    end = path('M-4 4L-40 52L-22 50L-14 66L10 10Z')
    knot = solid(circle(0, 0, 15), family, rim=5, ball=True, drop=False, depth=.4)
    bow = (solid(mirror(end, 0), family, rim=5, depth=.4) + solid(mirror(loop, 0), family, rim=5, depth=.5)
           + line('M-50 -16Q-42 -30 -26 -28', '#FFFFFF', 6, .9) + knot)
    return place(bow, x, y, size)


def parcel():
    """A parcel from the post, with two surprises on top."""
    side, top = polygon([(36, 158), (264, 158), (256, 274), (44, 274)], 14), box(24, 132, 252, 40, 14)
    tape = flat(box(134, 150, 32, 130, 0), '#FFCB3A') + line('M134 168V276M166 168V276', '#D98400', 3, .7)
    tag = solid(turn(path('M0 0H58Q66 0 66 8V32Q66 40 58 40H0L-18 20Z'), 14, 0, 0), 'cream', rim=4, depth=.4)
    return (soft(oval(150, 284, 118, 15), NIGHT, .4, 7) + thing('SINGLE_BREAKER', 92, 92, 138, -16) + thing('ROW_BREAKER', 208, 96, 128, 10)
            + heap(150, 112, (4, 5), 22) + solid(side, 'red') + clip(side, tape) + solid(top, 'red', rim=6, depth=.6)
            + solid(box(130, 130, 40, 44, 6), 'gold', rim=4, drop=False, depth=.4) + ribbon(150, 152, .95)
            + place(tag, 196, 202) + thing('heart', 228, 230, 26) + highlight('M52 184L56 226', 9) + lying(34, 278, 24) + lying(268, 280, 26)
            + twinkle(44, 52, 18) + twinkle(262, 48, 14))


def gift_box():
    """An open box, whose gifts have jumped out."""
    side, rim_ = polygon([(40, 170), (260, 170), (248, 280), (52, 280)], 14), box(28, 154, 244, 34, 12)
    lid = turn(solid(box(0, 0, 200, 36, 12), 'purple', rim=6, depth=.6) + solid(box(82, -2, 36, 40, 6), 'gold', rim=4, drop=False, depth=.4), -24, 0, 0)
    dots = ''.join(flat(circle(60 + 36 * i + 18 * (row % 2), 206 + 26 * row, 7), '#FFFFFF', .35) for row in range(3) for i in range(6))
    return (soft(oval(150, 288, 122, 15), NIGHT, .4, 7) + soft(circle(150, 110, 96), '#FFF6B0', .75, 18) + place(lid, 84, 84, .8) + ribbon(150, 44, .62)
            + thing('COLUMN_BREAKER', 232, 92, 142, 12) + thing('SINGLE_BREAKER', 66, 126, 124, -20) + thing('ROW_BREAKER', 196, 132, 116, 4)
            + thing('UNLIMITED_LIVES', 128, 122, 106, -6) + heap(150, 142, (6, 6), 20) + solid(side, 'purple') + clip(side, dots)
            + solid(box(134, 176, 32, 104, 4), 'gold', rim=4, drop=False, depth=.4) + solid(rim_, 'purple', rim=6, depth=.6)
            + solid(box(130, 152, 40, 38, 6), 'gold', rim=4, drop=False, depth=.4) + highlight('M56 204L60 240', 8)
            + lying(30, 284, 24) + lying(272, 286, 24) + twinkle(30, 70, 20) + twinkle(268, 34, 16))


def balloon():
    skin = path('M150 4C232 4 274 58 262 112C254 146 222 166 196 180H104C78 166 46 146 38 112C26 58 68 4 150 4Z')
    bands = flat(box(20, 0, 260, 190, 0), '#FFFFFF') + ''.join(flat(path(d), colour) for d, colour in (
        ('M150 0C60 0 20 60 40 112Q52 150 104 182H116Q60 130 66 76T150 0Z', '#FF3355'), ('M150 0C240 0 280 60 260 112Q248 150 196 182H184Q240 130 234 76T150 0Z', '#FF3355'),
        ('M150 0Q112 40 112 94T136 182H164Q188 146 188 94T150 0Z', '#25B1FF')))
    ropes = line('M108 178L92 216M192 178L208 216M150 182V214', '#8A4510', 5)
    basket = path('M76 224H224L212 282Q210 292 198 292H102Q90 292 88 282Z')
    return place(ropes + textured(skin, 'red', bands, rim=7, depth=1.1) + highlight('M50 96Q50 58 80 34', 9)
            + solid(box(100, 168, 100, 18, 9), 'gold', rim=4, depth=.4) + thing('COLOR_BREAKER', 100, 206, 70, -14) + thing('X_BREAKER', 198, 204, 72, 12)
            + thing('SINGLE_BREAKER', 150, 202, 66) + heap(150, 216, (5,), 17) + textured(basket, 'wood', weave(70, 220, 160, 80))
            + solid(box(68, 216, 164, 20, 10), 'wood', rim=5, depth=.5) + upright(150, 262, 44) + twinkle(24, 40, 18) + twinkle(280, 160, 16) + twinkle(34, 190, 12), 10, 9, .94)


PICTURES = dict(STARTER_SMALL=(300, 300, place(parcel(), 8, 4, .95)), STARTER_MEDIUM=(300, 300, place(gift_box(), 8, 2, .95)), STARTER_LARGE=(300, 300, balloon()))
