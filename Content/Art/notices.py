"""The frame of the notices at the map's edges, and the plate of their timers."""
from draw import *
from interface import INK, TROUGH


def frame():
    """A porcelain medal with a thread of gold, and rays behind the picture."""
    window = circle(100, 96, 65)
    rays = ''.join(turn(path('M100 96L88 20H112Z'), 36 * i, 100, 96) for i in range(10))
    sky = radial([(0, '#C4F0FF'), (.55, '#4DB8FF'), (1, '#1F7BEA')], (100, 98), 68)
    return (solid(circle(100, 94, 82), 'white', rim=6, ink=INK, depth=.6)
            + flat(circle(100, 95, 72), down(23, 167, '#F08C00', '#FFC933', '#FFE58A'))
            + flat(circle(100, 95, 67), '#1660CC') + flat(window, sky) + clip(window, flat(rays, '#FFFFFF', .2))
            + highlight('M44 78Q50 54 72 42', 7, .8))


def timer():
    return flat(box(2, 2, 164, 50, 25), INK) + flat(box(5, 5, 158, 44, 22), '#FFFFFF') + flat(
        box(9, 9, 150, 36, 18), down(9, 45, TROUGH, '#24489F'))


PICTURES = dict(notice_frame=(200, 200, frame()), notice_timer=(168, 54, timer()))
