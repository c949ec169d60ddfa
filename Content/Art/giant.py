"""The colossal gingerbread figure in its space suit: two cells tall, in six parts in one space of 512 px."""
from draw import *
from rig import rig

JOINTS = dict(leg_left=((222, 372), None), leg_right=((290, 372), None), arm_left=((184, 250), 'body'),
              arm_right=((328, 250), 'body'), body=((256, 380), None), head=((256, 214), 'body'))


def leg(side):
    x = 256 + 40 * side
    boot = path(f'M{x - 32 * side} 446H{x + 30 * side}Q{x + 58 * side} 456 {x + 56 * side} 480'
                f'Q{x + 54 * side} 492 {x + 36 * side} 492H{x - 20 * side}Q{x - 32 * side} 492 {x - 32 * side} 480Z')
    return (solid(box(x - 33, 350, 66, 110, 28), 'white', rim=6) + solid(boot, 'red', rim=6)
            + solid(box(x - 36, 432, 72, 20, 10), 'gold', rim=4, drop=False))


def arm(side):
    along = lambda reach: (256 + side * (72 + reach * .8), 250 + reach * .6)
    cuff = turn(box(along(62)[0] - 9, along(62)[1] - 30, 18, 60, 9), 37 * side, *along(62))
    return (biscuit(circle(*along(88), 26), rim=6) + solid(tube([along(0), along(24), along(46)], [56, 52]), 'white', rim=6)
            + solid(cuff, 'gold', rim=4, drop=False))


def booster(x):
    """One of the two rockets on the figure's back."""
    return (solid(path(f'M{x - 15} 330H{x + 15}L{x + 22} 384H{x - 22}Z'), 'gold', rim=5)
            + solid(path(f'M{x - 25} 350V236Q{x - 22} 200 {x} 180Q{x + 22} 200 {x + 25} 236V350Q{x} 364 {x - 25} 350Z'),
                    'red', rim=6))


def body():
    suit = path('M256 206Q330 208 332 262L334 350Q330 396 256 396Q182 396 178 350L180 262Q182 208 256 206Z')
    drops = ''.join(solid(circle(x, 322, 8), family, rim=3, drop=False)
                    for x, family in ((232, 'green'), (256, 'yellow'), (280, 'pink')))
    return (booster(164) + booster(348) + solid(suit, 'white', rim=6, ball=True)
            + solid(box(178, 352, 156, 22, 11), 'red', rim=4, drop=False)
            + solid(box(240, 347, 32, 32, 9), 'gold', rim=4, drop=False)
            + solid(box(212, 256, 88, 82, 20), 'sky', rim=5, drop=False)
            + solid(star(256, 287, 21), 'gold', rim=3, drop=False) + drops)


def head(awake=True):
    eyes = (flat(oval(228, 124, 11, 15) + oval(284, 124, 11, 15), '#3A1410') + spark(224, 118, 4.5) + spark(280, 118, 4.5)
            if awake else line('M215 128Q228 113 241 128M271 128Q284 113 297 128', '#3A1410', 9))
    curl = 'M218 76Q237 92 256 76T294 76'
    face = (biscuit(circle(256, 128, 76), rim=6, drop=False) + eyes + line('M230 154Q256 180 282 154', '#3A1410', 9)
            + flat(circle(206, 150, 11) + circle(306, 150, 11), '#FF6A6A', .6)
            + line(curl, '#D98A4A', 13, .6) + line(curl, '#FFFFFF', 10))
    helmet = circle(256, 122, 102)
    return (outline(helmet, FAMILY['sky'][0], 8) + flat(helmet, radial([(0, '#2E9BF5'), (1, '#A4ECFF')], (256, 130), 106))
            + face + glass(helmet) + highlight('M172 104Q180 62 218 42', 12) + spark(169, 130, 7)
            + solid(box(186, 204, 140, 28, 14), 'gold', rim=5, drop=False))


def part(name, picture):
    return Picture(512, 512, picture, pivot=JOINTS[name][0])


PICTURES = dict(
    giant_leg_left=part('leg_left', leg(-1)), giant_leg_right=part('leg_right', leg(1)),
    giant_arm_left=part('arm_left', arm(-1)), giant_arm_right=part('arm_right', arm(1)),
    giant_body=part('body', body()),
    giant_head_open=part('head', head()), giant_head_closed=part('head', head(awake=False)),
    giant=(256, 256, place(head(), -128, 0)),
)
RIGS = dict(giant=rig('giant', JOINTS, ['leg_left', 'leg_right', 'body', 'arm_left', 'arm_right', 'head'], (256, 496), 512,
                      looks=dict(head=dict(open={}, closed={}))))
