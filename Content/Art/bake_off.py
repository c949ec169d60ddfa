"""The collection league: a bowl of dough with a whisk in it."""
from draw import *


def whisk():
    """A whisk. Its wires stand above the dough; the handle points to the upper right."""
    wires = ''.join(line(f'M128 150C{128 - bend} 120 {128 - bend} 70 128 62', '#3B5288', 13) for bend in (-40, -14, 14, 40))
    shine = ''.join(line(f'M128 150C{128 - bend} 120 {128 - bend} 70 128 62', '#EFF8FF', 6) for bend in (-40, -14, 14, 40))
    handle = solid(box(114, -10, 28, 80, 14), 'red', rim=6, depth=.5) + solid(box(110, 52, 36, 20, 8), 'gold', rim=4, drop=False)
    return turn(wires + shine + handle, 32, 128, 130)


def bowl():
    body = path('M30 122H226C226 192 184 234 128 234C72 234 30 192 30 122Z')
    dough = fluff(122, 112, 78, 34, 9, .5)
    stars = ''.join(flat(star(x, y, r), '#FFFFFF', .85) for x, y, r in ((76, 168, 15), (128, 190, 18), (180, 168, 15)))
    return (solid(dough, 'cream', rim=6) + place(whisk(), 34, -6, .86) + solid(body, 'blue', rim=8, depth=.8) + stars
            + solid(box(18, 108, 220, 34, 17), 'white', rim=6, drop=False) + highlight('M48 158Q52 192 78 212', 10))


PICTURES = dict(bake_off=(256, 256, place(bowl(), 10, 20, .92)))
