"""The five bean machines of the streak league. They are one character, who becomes grander.

All share one space, stand on the same ground and have their middle at the same place.
"""
from bean_parts import *

WIDTH, HEIGHT, MIDDLE, GROUND = 760, 820, 380, 780


def ground(half):
    return soft(oval(MIDDLE, GROUND + 4, half, 20), NIGHT, .45, 8)


# ---------- 1: a crate, a bucket and a wooden spoon ----------
def plaster(x, y, angle):
    strip = box(-44, -17, 88, 34, 17)
    dots = ''.join(flat(circle(a, b, 3), '#C98A5A') for a in (-7, 3, 13) for b in (-6, 6))
    one = solid(strip, 'cream', rim=4, drop=False, depth=.35) + flat(box(-16, -13, 34, 26, 5), '#FFD9A8') + dots
    return place(turn(one, angle, 0, 0), x, y)


def crate_machine(mood):
    bucket = polygon([(256, 330), (470, 330), (436, 490), (290, 490)], 12)
    ears = line('M262 350C240 240 486 240 464 350', '#3B5288', 15) + line('M262 350C240 240 486 240 464 350', '#D3E6FB', 7)
    pail = (ears + metal(bucket, rim=7) + solid(box(244, 314, 238, 30, 15), 'steel', rim=6, drop=False)
            + solid(box(278, 420, 170, 17, 8), 'steel', rim=4, drop=False))
    legs = solid(box(272, 730, 58, 50, 8), 'rust', rim=6) + solid(box(430, 742, 66, 18, 8), 'biscuit', rim=5) + solid(
        box(426, 760, 74, 20, 9), 'biscuit', rim=5)
    body = box(236, 474, 290, 268, 22)
    gutter = path('M330 690H432L446 742Q381 762 316 742Z')
    return (ground(170) + legs + turn(pail, -7, 363, 480) + solid(body, 'wood', rim=8) + planks(244, 484, 274, 250, 4)
            + solid(box(236, 474, 34, 268, 10), 'wood', rim=5, drop=False) + solid(box(492, 474, 34, 268, 10), 'wood', rim=5, drop=False)
            + ''.join(solid(circle(x, y, 6), 'steel', rim=3, drop=False) for x in (253, 509) for y in (500, 716))
            + face(381, 590, .92, 92, 'sleepy' if mood == 'awake' else mood) + chute(381, 656, 92, 40, 'wood', mood == 'sad') + solid(gutter, 'steel', rim=5, depth=.4)
            + place(turn(bean('green'), 14, 0, 0), 384, 718, .5) + plaster(300, 690, -28) + plaster(474, 528, 34))


def spoon_crank():
    """The spoon, which turns about its middle."""
    return (solid(box(88, 22, 24, 96, 12), 'wood', rim=5, depth=.4) + solid(oval(100, 36, 27, 34), 'wood', rim=5, ball=True, depth=.5)
            + solid(circle(100, 108, 17), 'steel', rim=5, drop=False))


# ---------- 2: a kettle that has steam ----------
def kettle_machine(mood):
    belly = path('M178 560C178 440 262 392 380 392C498 392 582 440 582 560C582 680 508 736 380 736C252 736 178 680 178 560Z')
    spout = tube([(560, 600), (640, 590), (650, 500), (688, 452)], [84, 56, 46, 40])
    wheel = lambda x: (solid(circle(x, 736, 44), 'wood', rim=7) + solid(circle(x, 736, 27), 'yellow', rim=4, drop=False)
                       + solid(circle(x, 736, 9), 'wood', rim=3, drop=False))
    rivets = ''.join(solid(circle(380 + 178 * math.sin(a), 560 - 0 + 148 * math.cos(a) * -1, 7), 'gold', rim=3, drop=False)
                     for a in (-.3, .5, .76, 1.02))
    rims = ''.join(solid(circle(380 + s * 52, 552, 58), 'gold', rim=6, drop=False) + flat(circle(380 + s * 52, 552, 47), '#FFF8E6')
                   for s in (-1, 1))
    gauge = (solid(circle(250, 660, 32), 'gold', rim=4, drop=False) + flat(circle(250, 660, 23), '#FFFFFF')
             + line('M250 660L262 646', '#E0123F', 7) + flat(circle(250, 660, 5), '#9C0738'))
    return (ground(230) + solid(spout, 'teal', rim=8) + solid(turn(oval(690, 450, 36, 15), 40, 690, 450), 'gold', rim=5, drop=False)
            + funnel(380, 410, 250, 150, 'sky') + solid(box(296, 374, 168, 44, 18), 'gold', rim=6) + solid(belly, 'teal', rim=8, ball=True)
            + wheel(262) + wheel(498) + rivets + line('M322 552H438', '#9A5200', 24) + line('M322 552H438', '#FFC421', 13) + rims
            + face(380, 554, .86, 120, mood, FAMILY['teal'][2]) + chute(380, 640, 118, 58, sad=mood == 'sad') + gauge + highlight('M214 552C218 494 240 460 278 438', 16)
            + spark(212, 590, 8))


# ---------- 3: a gentleman of the fair, with a bow tie ----------
def globe_machine(mood):
    foot = path('M226 700H534L566 776Q566 784 554 784H206Q194 784 194 776Z')
    body = path('M258 470H502L540 712H220Z')
    wing = path('M380 700L316 668Q300 664 300 682V724Q300 742 316 738Z')
    tie = solid(mirror(wing, 380), 'blue', rim=5, depth=.5) + solid(box(362, 680, 36, 46, 14), 'blue', rim=5, drop=False) + spark(330, 688, 5)
    collar = box(236, 452, 288, 42, 18)
    return (ground(215) + solid(foot, 'gold', rim=7) + bulbs((x, 752) for x in range(232, 540, 49)) + solid(body, 'red', rim=8)
            + highlight('M282 510L262 650', 14) + globe(380, 300, 178, .74, 3, .62) + solid(collar, 'gold', rim=7)
            + bulbs(((x, 473) for x in range(262, 510, 47)), 8) + funnel(380, 152, 190, 104, 'red') + solid(
                path('M282 176Q300 128 380 126Q460 128 478 176Q380 150 282 176Z'), 'gold', rim=6, drop=False)
            + face(380, 560, .92, 92, mood, '#FF9AB4') + chute(380, 614, 104, 50, sad=mood == 'sad') + tie)


# ---------- 4: an organ on wheels, in a top hat ----------
def pipe(x, top, bottom, width=46):
    mouth = path(f'M{x - 9} {bottom - 60}H{x + 9}L{x + 5} {bottom - 30}H{x - 5}Z')
    return (metal(box(x - width / 2, top, width, bottom - top, 10), 'gold', rim=6) + solid(
        box(x - width / 2 - 6, top - 4, width + 12, 24, 10), 'gold', rim=5, drop=False) + flat(mouth, '#7A4300'))


def great_wheel(x, y, r):
    spokes = ''.join(turn(box(x - 6, y - r * .8, 12, r * 1.6, 6), a, x, y) for a in (0, 45, 90, 135))
    return (solid(circle(x, y, r), 'purple', rim=7) + flat(circle(x, y, r * .7), '#471089') + solid(spokes, 'gold', rim=3, drop=False, depth=.4)
            + solid(circle(x, y, r * .26), 'gold', rim=4, drop=False, ball=True))


def awning(x0, x1, y, height, count, family):
    step = (x1 - x0) / count
    out = ''
    for i in range(count):
        a = x0 + i * step
        flap = path(f'M{a:.1f} {y}H{a + step:.1f}V{y + height}Q{a + step:.1f} {y + height + step * .5:.1f} {a + step / 2:.1f} '
                    f'{y + height + step * .5:.1f}Q{a:.1f} {y + height + step * .5:.1f} {a:.1f} {y + height}Z')
        out += solid(flap, family if i % 2 == 0 else 'white', rim=4, ink=FAMILY[family][0], drop=False, depth=.5)
    return out


def organ_machine(mood):
    body = box(150, 400, 460, 330, 44)
    hat = path('M282 66H478L462 214H298Z')
    brim = oval(380, 216, 146, 26)
    pipes = ''.join(pipe(x, top, 470) for x, top in ((112, 330), (166, 262), (220, 204), (540, 204), (594, 262), (648, 330)))
    return (ground(300) + pipes + globe(380, 314, 112, .8, 8, .5) + solid(body, 'purple', rim=8) + highlight('M180 560V470', 14)
            + awning(136, 624, 398, 34, 10, 'purple') + solid(box(126, 380, 508, 32, 16), 'gold', rim=6) + bulbs(
                ((x, 396) for x in range(150, 640, 46)), 8)
            + solid(brim, 'navy', rim=7) + solid(hat, 'navy', rim=7, drop=False) + solid(path('M292 160H468L464 204H296Z'), 'pink', rim=4, drop=False, depth=.4)
            + solid(oval(380, 66, 98, 20), 'navy', rim=6, drop=False) + flat(oval(380, 68, 80, 12), '#050B30') + highlight('M306 92L312 140', 10, .8)
            + solid(box(176, 706, 408, 38, 16), 'gold', rim=6) + great_wheel(216, 720, 62) + great_wheel(544, 720, 62)
            + face(380, 528, 1.02, 104, mood) + chute(380, 612, 136, 66, sad=mood == 'sad') + moustache(380, 602, .86))


# ---------- 5: His Majesty ----------
def flag(x, y, family):
    return (line(f'M{x} {y}V{y - 66}', '#9A5200', 11) + line(f'M{x} {y}V{y - 66}', '#FFD84E', 5)
            + solid(path(f'M{x + 4} {y - 66}L{x + 58} {y - 50}L{x + 4} {y - 32}Z'), family, rim=4, depth=.4))


def tower(x, top, width, family='white'):
    w = width / 2
    roof = path(f'M{x} {top - 118}Q{x + 14} {top - 60} {x + w + 16} {top}Q{x} {top + 20} {x - w - 16} {top}Q{x - 14} {top - 60} {x} {top - 118}Z')
    window = path(f'M{x - 15} {top + 104}V{top + 66}A15 15 0 0 1 {x + 15} {top + 66}V{top + 104}Z')
    return (flag(x, top - 110, 'pink') + solid(box(x - w, top - 10, width, 750 - top, 14), family, rim=7, ink='#9A5200')
            + solid(roof, 'red', rim=6, drop=False) + highlight(f'M{x - w * .6:.0f} {top - 14}Q{x - 18} {top - 46} {x - 10} {top - 72}', 8)
            + outline(window, '#9A5200', 5) + flat(window, down(top + 50, top + 104, '#FFF6B0', '#FF9A12')))


def crown(x, y, size):
    band = box(-130, -36, 260, 40, 14)
    points = path('M-128 -30L-152 -142L-80 -92L-48 -166L0 -104L48 -166L80 -92L152 -142L128 -30Z')
    gems = ''.join(solid(circle(a, -16, 11), f, rim=3, drop=False, ball=True) for a, f in ((-88, 'blue'), (-44, 'green'), (0, 'red'), (44, 'green'), (88, 'blue')))
    pearls = ''.join(solid(circle(a, b, 14), 'red', rim=4, drop=False, ball=True) + spark(a - 4, b - 4, 4) for a, b in ((-152, -148), (-48, -174), (48, -174), (152, -148)))
    return place(flat(oval(0, -104, 110, 26), '#6E2A0C') + solid(points, 'gold', rim=7) + pearls + solid(band, 'gold', rim=5, drop=False) + gems
                 + highlight('M-116 -54L-126 -104', 9), x, y, size)


def palace_machine(mood):
    body = path('M196 436H564L592 752H168Z')
    cape = path('M196 440C120 500 70 640 40 776Q110 800 190 776C196 680 226 560 262 476Z')
    fur = tube([(250, 462), (214, 560), (196, 668), (184, 772)], [34, 38, 42, 46])
    spots = ''.join(flat(oval(x, y, 5, 9), '#2A0F2B') for x, y in ((236, 506), (216, 562), (202, 622), (196, 686), (186, 744)))
    robe = lambda: solid(mirror(cape, 380), 'red', rim=8)
    hem = solid(mirror(fur, 380), 'white', rim=5, drop=False, depth=.6) + mirror(spots, 380)
    carpet = path('M330 716H430L472 790H288Z')
    monocle = (line('M486 566Q526 620 506 690', '#7A4300', 11) + line('M486 566Q526 620 506 690', '#FFF1A0', 5)
               + solid(circle(436, 544, 60), 'white', rim=6, ink='#7A4300', drop=False, depth=.6, paint='#D4F1FF'))
    return (ground(350) + tower(118, 356, 92) + tower(642, 356, 92) + ''.join(pipe(x, t, 500, 40) for x, t in ((196, 300), (236, 250), (524, 250), (564, 300)))
            + globe(380, 290, 148, .86, 5, .56) + robe() + solid(box(176, 742, 408, 42, 12), 'white', rim=6, ink='#9A5200') + solid(body, 'gold', rim=8) + highlight('M232 520L216 640', 12) + hem
            + solid(box(180, 416, 400, 44, 20), 'gold', rim=7) + bulbs(((x, 438) for x in range(206, 570, 43)), 9)
            + crown(380, 178, .88) + solid(carpet, 'red', rim=5, depth=.5) + line('M344 722L312 784M416 722L448 784', '#FFD242', 7)
            + monocle + face(380, 544, 1.06, 106, mood, '#FF6A3C') + chute(380, 634, 150, 74, sad=mood == 'sad') + moustache(380, 622, 1, 'white'))


MACHINES = (crate_machine, kettle_machine, globe_machine, organ_machine, palace_machine)



# ---------- what hides a machine while it is being rebuilt ----------
def hammer():
    return (solid(box(-11, -20, 22, 150, 11), 'wood', rim=5, depth=.5) + solid(box(-58, -66, 116, 56, 16), 'steel', rim=6, depth=.5)
            + highlight('M-42 -46H-10', 7))


def wrench():
    head = path('M-34 -92Q-52 -70 -36 -42L-12 -26V112Q0 126 12 112V-26L36 -42Q52 -70 34 -92L26 -58L0 -48L-26 -58Z')
    return solid(head, 'sky', rim=6, depth=.5) + highlight('M-4 -8V70', 6)


def cloud():
    """A cloud of dust and tools."""
    puffs = fluff(330, 300, 230, 170, 13, .42)
    curls = 'M190 300Q200 250 250 262Q284 276 262 306Q244 322 232 304M380 220Q420 196 446 228Q458 262 426 268Q406 266 412 248M330 386Q362 352 402 372Q424 396 398 414Q380 418 380 402'
    tools = (place(turn(hammer(), -42, 0, 0), 132, 116, 1.1) + place(turn(wrench(), 38, 0, 0), 540, 120, 1.05)
             + place(turn(gear(52, 'gold'), 0, 0, 0), 330, 66) + place(turn(bean('pink'), -20, 0, 0), 70, 330, .9)
             + place(turn(bean('green'), 24, 0, 0), 600, 330, .9))
    stars = ''.join(solid(star(x, y, r), 'gold', rim=4, drop=False, depth=.35) for x, y, r in ((222, 92, 30), (448, 96, 26), (598, 226, 24)))
    return (tools + solid(puffs, 'white', rim=8, ink='#6F9AD6', paint=down(100, 500, '#FFFFFF', '#F4FAFF', '#CFE4FA')) + stars
            + line(curls, '#A9CBEF', 13, .9) + highlight('M148 250Q160 196 208 176', 13))


def small(machine, mood, width):
    scale = width / WIDTH
    return Picture(width, HEIGHT * scale, place(machine(mood), 0, 0, scale), pivot=(MIDDLE * scale, GROUND * scale))


PICTURES = {}
for number, machine in enumerate(MACHINES, 1):
    PICTURES[f'bean_machine_{number}'] = Picture(WIDTH, HEIGHT, machine('bare'), pivot=(MIDDLE, GROUND))
    PICTURES[f'bean_machine_{number}_sad'] = small(machine, 'sad', 660)
PICTURES |= {f'bean_eye_{mood}': (96, 104, place(eye(mood), 48, 52)) for mood in ('awake', 'sleepy', 'glee')}
PICTURES |= dict(
    bean_spoon=Picture(200, 220, place(spoon_crank(), 6, 6, .94), pivot=(100, 108)),
    bean_cloud=(660, 560, cloud()),
    bean_gear=(200, 200, place(gear(88, 'gold'), 100, 96)),
)
