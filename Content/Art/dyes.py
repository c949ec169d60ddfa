"""Blockers that take a colour or give one: the malt shake, the scoop of ice cream, the bottle of
food colouring."""
import pieces
from draw import *

COLOURS = ('red', 'orange', 'yellow', 'green', 'blue', 'purple')
GLASS_INK = '#3E6BB8'


def plain_piece(colour, x, y, size):
    """The piece of a colour, with its middle at x, y."""
    return place(pieces.PICTURES[f'piece_{colour}'][2], x - size / 2, y - size / 2 + size * .02, size / 256)


def medal(colour, x, y, r):
    """Shows a colour by its piece; all six pieces if any colour will do."""
    disc = solid(circle(x, y, r), 'white', rim=5, ink=FAMILY[colour or 'white'][0], depth=.4)
    if colour:
        return disc + plain_piece(colour, x, y, r * 1.66)
    dots = ((x + r * .58 * math.sin(i * math.tau / 6), y - r * .58 * math.cos(i * math.tau / 6)) for i in range(6))
    return disc + ''.join(outline(circle(*at, r * .21), FAMILY[each][0], 2) + flat(circle(*at, r * .21), FAMILY[each][2])
                          for at, each in zip(dots, COLOURS))


def liquid(vessel, colour, level, bubbles=()):
    """The liquid in a vessel up to a height, with a lit surface."""
    x0, _, x1, y1 = extent(vessel)
    _, deep, base, light, _ = FAMILY[colour]
    across = linear([(0, base), (.25, mix(base, light, .55)), (.55, base), (1, deep)], (x0, 0), (x1, 0))
    wave = f'M{x0} {level}Q{(3 * x0 + x1) / 4} {level - 14} {(x0 + x1) / 2} {level}T{x1} {level}'
    return clip(vessel, flat(path(f'{wave}V{y1}H{x0}Z'), across) + soft(oval(128, y1 + 6, 110, 30), deep, .9, 10)
                + line(wave, mix(light, '#FFFFFF', .55), 14) + flat(''.join(circle(*b) for b in bubbles), light, .8))


def hollow(vessel):
    """The far wall of an empty glass, pale enough to be seen on the board."""
    x0, _, x1, _ = extent(vessel)
    pale = linear([(0, '#E6F7FF'), (.3, '#A9D6F8'), (.75, '#86B9EE'), (1, '#C4E6FF')], (x0, 0), (x1, 0))
    return shadow(vessel, 6) + outline(vessel, GLASS_INK, 6) + flat(vessel, pale)


# ---------- the malt shake, two cells tall ----------
SHAKE = path('M30 150H226C230 232 200 300 184 392Q180 424 128 424Q76 424 72 392C56 300 26 232 30 150Z')
SHAKE_INSIDE = path('M41 150H215C218 232 189 300 174 388Q170 412 128 412Q86 412 82 388C67 300 38 232 41 150Z')
STRAW_JOINT = 128, 150


def shake_glass():
    foot = path('M108 410H148Q146 452 196 462Q216 468 214 480Q212 494 128 494Q44 494 42 480Q40 468 60 462Q110 452 108 410Z')
    return (metal(foot, rim=6) + highlight('M62 477Q78 470 96 466', 7) + hollow(SHAKE)
            + solid(box(92, 416, 72, 22, 11), 'gold', rim=5, drop=False))


def shake_liquid(colour, level):
    bubbles = [b for b in ((150, 384, 7), (104, 372, 5), (186, 214, 8), (166, 196, 5), (84, 204, 6)) if b[1] > level + 20]
    return liquid(SHAKE_INSIDE, colour, level, bubbles)


def shake_gloss():
    flutes = 'M96 176C96 250 106 320 111 396M160 176C160 250 150 320 145 396M204 176C202 250 178 320 170 380'
    return (line(flutes, '#FFFFFF', 6, .32) + solid(box(20, 134, 216, 28, 14), 'white', rim=6, drop=False)
            + highlight('M54 186C55 214 60 240 67 264', 13) + spark(73, 289, 7))


def shake_cream():
    swirls = (box(30, 104, 196, 50, 25), box(56, 74, 144, 46, 23))
    return ''.join(solid(swirl, 'cream', rim=5, drop=i == 0, depth=.5) for i, swirl in enumerate(swirls)) + highlight(
        'M48 126Q50 117 62 115', 7)


def straw(top, bottom):
    pipe = box(111, top, 34, bottom - top, 12)
    stripes = ''.join(path(f'M100 {y}L156 {y - 24}V{y - 6}L100 {y + 18}Z') for y in range(top, bottom + 38, 38))
    return solid(pipe, 'white', rim=5, ink=FAMILY['pink'][0], drop=False) + clip(pipe, flat(stripes, '#FF5C9E'))


def shake_arrow():
    """An arrow that shows where the straw of a full shake will fire."""
    head = polygon([(128, -14), (180, 62), (76, 62)], 14)
    return straw(46, 170) + solid(head, 'gold', rim=6, drop=False) + highlight('M104 46L122 20', 8)


def shake():
    """The goal's picture: a full shake, tilted to fill a square."""
    whole = (shake_glass() + shake_liquid('pink', 150) + shake_gloss() + turn(straw(20, 140), 20, *STRAW_JOINT)
             + shake_cream() + medal(None, 128, 282, 50))
    return turn(place(whole, 62, -8, .51), 16)


# ---------- the scoop ----------
def scoop(colour):
    """Vanilla with sprinkles of all colours, until the sauce of one colour covers it."""
    bowl = path('M20 152Q128 176 236 152Q230 212 186 238H70Q26 212 20 152Z')
    lattice = ''.join(f'M{x} 140L{x + 100} 250M{x + 100} 140L{x} 250' for x in range(-70, 250, 40))
    ball = circle(128, 108, 86)
    ruffle = ''.join(circle(x, y, 22) for x, y in ((44, 148), (76, 160), (111, 165), (146, 165), (181, 160), (212, 148)))
    drawn = (biscuit(bowl) + clip(bowl, line(lattice, '#A65A1C', 6, .6))
             + solid(clip(box(0, 0, 256, 170, 0), ball) + ruffle, colour or 'cream', rim=6, drop=False, depth=.7,
                     paint=body_paint(circle(128, 104, 90), colour or 'cream', True))
             + line('M58 140Q72 136 80 143M104 147Q126 141 146 148M172 143Q186 135 200 139',
                    FAMILY[colour or 'cream'][1], 6))
    shine = highlight('M60 92C63 68 76 52 94 44', 12) + spark(60, 114, 6)
    if colour:
        return drawn + shine + medal(colour, 134, 98, 46)
    spots = ((118, 52, 20), (164, 58, -40), (186, 100, 60), (144, 92, 100), (98, 92, -30), (122, 122, 10))
    return drawn + shine + ''.join(
        turn(outline(box(x - 15, y - 6, 30, 12, 6), FAMILY[each][0], 2.5) + flat(box(x - 15, y - 6, 30, 12, 6), FAMILY[each][2]),
             angle, x, y) for (x, y, angle), each in zip(spots, COLOURS))


# ---------- the bottle ----------
FLASK = path('M98 78H158C160 96 224 104 224 172Q224 238 164 238H92Q32 238 32 172C32 104 96 96 98 78Z')
FLASK_INSIDE = path('M106 80H150C154 104 215 110 215 172Q215 229 162 229H94Q41 229 41 172C41 110 102 104 106 80Z')


def bottle_front(colour):
    nozzle = path('M104 64C106 44 118 34 119 16Q128 6 137 16C138 34 150 44 152 64Z')
    ribs = ''.join(f'M{x} 66V80' for x in range(100, 160, 14))
    cap = colour or 'pink'
    rim = f'<g fill="none" stroke="{FAMILY[colour][2]}" stroke-width="16">{FLASK}</g>' if colour else ''
    return (rim + highlight('M54 160C56 138 68 124 84 115', 11) + spark(54, 182, 6) + solid(nozzle, cap, rim=6, drop=False)
            + solid(box(84, 58, 88, 30, 11), cap, rim=6, drop=False) + line(ribs, FAMILY[cap][0], 4, .45)
            + medal(colour, 128, 168, 48))


def splat():
    """A white splash, to be tinted in the colour of the liquid."""
    arms = ((0, 92, 17), (50, 76, 13), (95, 98, 15), (150, 80, 18), (200, 96, 13), (250, 78, 17), (305, 94, 15))
    shape = circle(128, 128, 62) + ''.join(
        turn(tube([(128, 90), (128, 128 - reach * .7), (128, 128 - reach)], [56, r * 1.3, r * 2]), angle)
        for angle, reach, r in arms)
    return outline(shape, '#A0A0A8', 5) + flat(shape, radial([(.3, '#FFFFFF'), (1, '#E0E0E4')], (112, 108), 130))


def waffle_shard():
    shard = polygon([(18, 30), (110, 22), (92, 104), (40, 92)], 12)
    return biscuit(shard, rim=5, drop=False) + clip(shard, line('M20 20L110 110M56 10L120 74M90 14L14 90M116 40L46 110',
                                                                '#A65A1C', 6, .6))


def glass_shard():
    return solid(polygon([(22, 100), (54, 14), (108, 78)], 12), 'white', rim=5, drop=False,
                 paint=down(14, 100, '#FFFFFF', '#A9D6F8')) + highlight('M44 76L57 42', 8)


def part(body, x, y, width, height, pivot):
    """One box of a larger drawing. Its pivot is a point of that drawing."""
    return Picture(width, height, place(body, -x, -y), pivot=(pivot[0] - x, pivot[1] - y))


PICTURES = dict(
    shake=(256, 256, shake()),
    shake_glass=(256, 512, shake_glass()),
    shake_gloss=part(shake_gloss(), 8, 120, 240, 288, (128, 256)),
    shake_cream=part(shake_cream(), 8, 60, 240, 116, STRAW_JOINT),
    shake_straw=part(straw(30, 400), 96, 16, 64, 396, (128, 400)),
    shake_arrow=part(shake_arrow(), 64, -24, 128, 212, STRAW_JOINT),
    medal_any=(128, 128, medal(None, 64, 60, 50)),
    scoop=(256, 256, inset(scoop(None), .97)),
    bottle=(256, 256, hollow(FLASK) + liquid(FLASK_INSIDE, 'pink', 136) + bottle_front(None)),
    bottle_front_any=(256, 256, bottle_front(None)),
    bottle_glass=(256, 256, hollow(FLASK)),
    splat=(256, 256, splat()),
    chunk_waffle=(128, 128, waffle_shard()),
    chunk_glass=(128, 128, glass_shard()),
)
for colour in COLOURS:
    PICTURES |= {
        f'medal_{colour}': (128, 128, medal(colour, 64, 60, 50)),
        f'shake_half_{colour}': part(shake_liquid(colour, 272), 56, 250, 144, 168, (128, 412)),
        f'shake_full_{colour}': part(shake_liquid(colour, 150), 36, 144, 184, 274, (128, 412)),
        f'scoop_{colour}': (256, 256, inset(scoop(colour), .97)),
        f'bottle_half_{colour}': part(liquid(FLASK_INSIDE, colour, 158), 36, 138, 184, 96, (128, 229)),
        f'bottle_full_{colour}': part(liquid(FLASK_INSIDE, colour, 70), 36, 74, 184, 160, (128, 229)),
        f'bottle_front_{colour}': (256, 256, bottle_front(colour)),
    }
