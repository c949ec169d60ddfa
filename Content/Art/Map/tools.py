"""Tools in the hands of characters on the map: in the left hand, about which they turn, or carried
in both."""
from draw import *
from neighbours import LANTERN


def around(body, left=150, up=150, right=200, below=150):
    """A drawing that turns about 0, 0."""
    return Picture(left + right, up + below, place(body, left, up), pivot=(left, up))


def rolling_pin():
    return solid(box(-16, -13, 170, 26, 13), 'sock', rim=6) + solid(box(18, -29, 102, 58, 20), 'wood', rim=7) + highlight(
        'M34 -14H92', 9)


def letter():
    flap = path('M-72 -52H72L10 6Q0 14 -10 6Z')
    return (solid(box(-76, -54, 152, 108, 12), 'white', rim=7) + line('M-66 46L-16 2M66 46L16 2', '#A9CDF2', 7)
            + solid(flap, 'white', rim=6, drop=False) + solid(circle(0, 6, 18), 'red', rim=5, drop=False))


def needle():
    thread = 'M66 -118C120 -110 100 -40 130 -20S104 40 136 44'
    return (line(thread, '#9C0738', 16) + line(thread, '#FF3355', 8) + line('M-12 16L64 -124', '#3B5288', 24)
            + line('M-12 16L64 -124', '#D3E6FB', 11) + line('M56 -110L62 -121', '#3B5288', 6))


def sack():
    bag = path('M-56 -70C-104 -34 -116 46 -78 70C-32 88 32 88 78 70C116 46 104 -34 56 -70Q78 -102 50 -108Q0 -92 -50 -108'
               'Q-78 -102 -56 -70Z')
    return solid(bag, 'cream', rim=8) + line('M-54 -70Q0 -52 54 -70', '#C26A22', 14) + flat(
        oval(0, 0, 13, 26) + turn(oval(-23, 9, 11, 22), -34, -23, 9) + turn(oval(23, 9, 11, 22), 34, 23, 9), '#E8912A')


def whisk():
    wires = 'M0 -50C-50 -110 -30 -160 0 -160C30 -160 50 -110 0 -50M0 -50C-16 -110 -10 -160 0 -160C10 -160 16 -110 0 -50'
    return line(wires, '#3B5288', 16) + line(wires, '#D3E6FB', 7) + solid(
        fluff(0, -150, 34, 20, 8, .5), 'white', rim=6) + solid(box(-12, -54, 24, 76, 12), 'red', rim=6)


def telescope():
    """A telescope from its eyepiece, on the right, to its lens."""
    return turn(solid(box(-10, -62, 150, 40, 8), 'gold', rim=7) + solid(box(-70, -70, 84, 56, 10), 'navy', rim=7)
                + solid(box(-84, -76, 22, 68, 8), 'gold', rim=6) + highlight('M24 -52H110', 8), 6, 0, -40)


def rod():
    """A fishing rod, whose line hangs down to the water."""
    return (line('M-196 -104Q-204 20 -196 150', '#FFFFFF', 5, .9) + solid(circle(-196, 156, 15), 'red', rim=5)
            + line('M34 30L-196 -104', '#6E3410', 19) + line('M34 30L-196 -104', '#EE9F48', 9)
            + solid(circle(-14, 10, 17), 'steel', rim=5))


HELD = dict(rolling_pin=around(rolling_pin()), needle=around(needle()), whisk=around(whisk(), up=200),
            telescope=around(telescope()), lantern=around(place(LANTERN, -60, 6), below=190),
            rod=around(rod(), left=240, below=200))
CARRIED = dict(letter=around(letter()), sack=around(sack()))
BEFORE_FACE = 'telescope',
PICTURES = {f'tool_{name}': drawn for name, drawn in (HELD | CARRIED).items()}
