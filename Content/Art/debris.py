"""The flying remains of broken pieces, in their colours."""
from draw import *

CHUNKS = (
    (polygon([(24, 34), (84, 18), (108, 62), (70, 108), (26, 84)], 16), 'M38 62L40 44L62 38'),
    (polygon([(16, 92), (58, 14), (112, 98)], 17), 'M42 72L56 46'),
    (path('M20 40Q58 8 100 26Q114 34 106 50L78 100Q68 114 56 100L22 58Q14 48 20 40Z'), 'M38 46Q52 34 68 34'),
)
DROP = (path('M64 12C76 44 104 62 104 80A40 36 0 0 1 24 80C24 62 52 44 64 12Z'), 'M42 82Q44 70 52 62')
FAMILIES = ('red', 'orange', 'yellow', 'green', 'blue', 'purple', 'pink', 'cream', 'biscuit', 'chocolate', 'gold')


def chunk(shape, shine, family):
    """A chunk that is lighter than a whole piece, to stand out in front of it."""
    _, _, base, light, _ = FAMILY[family]
    return solid(shape, family, rim=5, paint=down(14, 112, light, light, base, base), drop=False,
                 depth=.4) + highlight(shine, 10)


def bar():
    """A bar of a cage."""
    return turn(metal(box(52, 10, 24, 108, 12), rim=6, depth=.45, drop=False), 30, 64, 64)


def padlock():
    """An open padlock."""
    bow = 'M42 60V30A20 20 0 0 1 82 30V36'
    return (line(bow, '#3B5288', 21) + line(bow, '#F2F9FF', 11)
            + solid(box(26, 56, 76, 62, 19), 'gold', rim=6, drop=False)
            + flat(circle(64, 81, 9) + path('M59 83H69L72 102H56Z'), '#7A4300') + highlight('M38 78Q38 68 49 66', 7))


def twist():
    """The paper end of a sweet."""
    return (solid(path('M112 64L40 18Q22 12 24 32L36 64L24 96Q22 116 40 110Z'), 'pink', rim=6, drop=False)
            + line('M42 36L88 60M46 64H82M42 92L88 68', '#FFFFFF', 6, .75))


def gold_star():
    return solid(star(64, 68, 50, waist=.55), 'gold', rim=7, drop=False, depth=.5) + spark(54, 52, 6)


def gust():
    """A gust with a curl at its head, which blows to the right."""
    fade = linear([(0, '#FFFFFF', 0), (.45, '#FFFFFF', .8), (1, '#FFFFFF')], (0, 0), (500, 0))
    curl = [(8, 122), (130, 134), (270, 122), (400, 112), (470, 78), (456, 30), (408, 30), (404, 66)]
    return (flat(tube(curl, [4, 12, 20, 24, 22, 17, 12, 8]), fade)
            + flat(tube([(60, 166), (200, 170), (330, 156), (420, 160)], [4, 9, 13, 6]), fade, .7))


def cell_light():
    """A cell that lights up, brightest at its rim."""
    return (soft(box(30, 30, 196, 196, 44), '#FFFFFF', .55, 11)
            + f'<g fill="none" stroke="#FFFFFF" stroke-width="12">{box(32, 32, 192, 192, 40)}</g>')


def turtle():
    """A chocolate turtle from above, which swims to the right."""
    paws = oval(160, 58, 24, 34) + oval(160, 198, 24, 34) + oval(62, 72, 26, 22) + oval(62, 184, 26, 22)
    plates = 'M92 104H132L148 128L132 152H92L76 128ZM92 104L82 78M132 104L142 80M92 152L82 178M132 152L142 176'
    return (biscuit(paws, rim=6) + biscuit(oval(206, 128, 38, 33), rim=6)
            + flat(circle(218, 113, 6) + circle(218, 143, 6), '#3A1410')
            + chocolate(oval(112, 128, 80, 68), ball=True) + line(plates, '#FFDF9E', 7, .9)
            + highlight('M50 116Q54 92 72 80', 11))


PICTURES = {f'chunk_{family}_{number}': (128, 128, chunk(shape, shine, family))
            for family in FAMILIES for number, (shape, shine) in enumerate(CHUNKS, 1)}
PICTURES.update({f'drop_{family}': (128, 128, chunk(*DROP, family)) for family in FAMILIES[:6]})
PICTURES.update(
    chunk_bar=(128, 128, bar()),
    chunk_padlock=(128, 128, padlock()),
    chunk_twist=(128, 128, twist()),
    chunk_star=(128, 128, gold_star()),
    gust=(512, 192, gust()),
    cell_flash=(256, 256, cell_light()),
    seeker_turtle=(256, 256, turtle()),
)
