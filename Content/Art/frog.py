"""The marzipan frog, with a belly of cream and a sugar blossom on its head."""
from draw import *
from rig import rig

INK = FAMILY['pine'][0]
JOINTS = dict(leg_left=((88, 196), None), leg_right=((168, 196), None), body=((128, 232), None),
              head=((128, 140), 'body'))


def leg(side):
    """A folded leg beside the body. `side` is -1 for the left one."""
    thigh = turn(oval(128 + 68 * side, 194, 29, 38), 24 * side, 128 + 68 * side, 194)
    return solid(thigh, 'pine', rim=6, ball=True) + solid(oval(128 + 80 * side, 229, 32, 12), 'pine', rim=5, drop=False)


def body():
    paws = mirror(path('M84 178Q96 170 104 182L108 220Q120 228 112 238H84Q74 230 86 220Z'))
    return (solid(oval(128, 180, 62, 56), 'pine', rim=6, ball=True)
            + solid(oval(128, 190, 38, 40), 'cream', rim=0, drop=False, depth=.5)
            + solid(paws, 'pine', rim=4, drop=False, depth=.4))


def head(awake):
    skull = oval(128, 108, 88, 52) + mirror(circle(82, 62, 31))
    eyes = ''.join(flat(circle(x, 63, 21), '#FFFFFF') + flat(oval(x + inwards, 65, 12, 14), '#2A0F2B')
                   + spark(x + inwards - 4, 59, 5) for x, inwards in ((82, 3), (174, -3)))
    lids = line('M66 68Q82 52 98 68M158 68Q174 52 190 68', INK, 7)
    blossom = solid(fluff(128, 50, 15, 13, 5, .6), 'pink', rim=4, drop=False) + flat(circle(128, 50, 6), '#FFE58A')
    return (solid(skull, 'pine', rim=6, ball=True, drop=False) + (eyes if awake else lids) + blossom
            + flat(mirror(oval(68, 120, 14, 10)), '#FF9FB8', .9) + line('M92 114Q128 146 164 114', INK, 7)
            + flat(mirror(circle(119, 98, 3.5)), INK) + highlight('M52 104Q53 96 58 91', 7))


PICTURES = {f'frog_{name}': Picture(256, 256, picture, pivot=JOINTS[part][0]) for name, part, picture in (
    ('leg_left', 'leg_left', leg(-1)),
    ('leg_right', 'leg_right', leg(1)),
    ('body', 'body', body()),
    ('head_open', 'head', head(True)),
    ('head_closed', 'head', head(False)),
)}
RIGS = dict(frog=rig('frog', JOINTS, list(JOINTS), (128, 240), 256, looks=dict(head=dict(open={}, closed={}))))
