"""What people on the map have in their hands. Each picture turns about the place where the left hand holds it."""
from draw import *
from neighbours import LANTERN


def held(body, left=150, up=150, right=200, below=150):
    """A drawing around its grip at 0, 0."""
    return Picture(left + right, up + below, place(body, left, up), pivot=(left, up))


def rolling_pin():
    return solid(box(-16, -13, 170, 26, 13), 'sock', rim=6) + solid(box(18, -29, 102, 58, 20), 'wood', rim=7) + highlight(
        'M34 -14H92', 9)


def letter():
    flap = path('M0 -66H136L76 -14Q68 -8 60 -14Z')
    return turn(solid(box(-4, -68, 144, 100, 12), 'white', rim=7) + line('M4 24L50 -16M132 24L86 -16', '#A9CDF2', 7)
                + solid(flap, 'white', rim=6, drop=False) + solid(circle(68, -14, 16), 'red', rim=5, drop=False), -5, 68, -20)


def needle():
    thread = 'M66 -118C120 -110 100 -40 130 -20S104 40 136 44'
    return (line(thread, '#9C0738', 16) + line(thread, '#FF3355', 8) + line('M-12 16L64 -124', '#3B5288', 24)
            + line('M-12 16L64 -124', '#D3E6FB', 11) + line('M56 -110L62 -121', '#3B5288', 6))


def sack():
    bag = path('M18 -64C-24 -30 -34 40 0 62C40 78 96 78 136 62C170 40 160 -30 118 -64Q136 -92 112 -98Q68 -84 24 -98Q0 -92 18 -64Z')
    return solid(bag, 'cream', rim=8) + line('M20 -64Q68 -48 116 -64', '#C26A22', 13) + flat(
        oval(68, 0, 12, 24) + turn(oval(48, 8, 10, 20), -34, 48, 8) + turn(oval(88, 8, 10, 20), 34, 88, 8), '#E8912A')


def whisk():
    wires = 'M0 -50C-50 -110 -30 -160 0 -160C30 -160 50 -110 0 -50M0 -50C-16 -110 -10 -160 0 -160C10 -160 16 -110 0 -50'
    return line(wires, '#3B5288', 16) + line(wires, '#D3E6FB', 7) + solid(
        fluff(0, -150, 34, 20, 8, .5), 'white', rim=6) + solid(box(-12, -54, 24, 76, 12), 'red', rim=6)


def telescope():
    """From the eye, on the right, to its lens."""
    return turn(solid(box(-10, -62, 150, 40, 8), 'gold', rim=7) + solid(box(-70, -70, 84, 56, 10), 'navy', rim=7)
                + solid(box(-84, -76, 22, 68, 8), 'gold', rim=6) + highlight('M24 -52H110', 8), 6, 0, -40)


def rod():
    """The line hangs down to the water."""
    return (line('M-196 -104Q-204 20 -196 150', '#FFFFFF', 5, .9) + solid(circle(-196, 156, 15), 'red', rim=5)
            + line('M34 30L-196 -104', '#6E3410', 19) + line('M34 30L-196 -104', '#EE9F48', 9)
            + solid(circle(-14, 10, 17), 'steel', rim=5))


TOOLS = dict(
    rolling_pin=held(rolling_pin()), letter=held(letter()), needle=held(needle()), sack=held(sack()), whisk=held(whisk(), up=200),
    telescope=held(telescope()), lantern=held(place(LANTERN, -60, 6), below=190), rod=held(rod(), left=240, below=200))
RAISED = 'telescope',  # before the face
PICTURES = {f'held_{name}': drawn for name, drawn in TOOLS.items()}
