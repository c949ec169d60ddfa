"""Desserts: souffle, macarons on their cart, marshmallows, the pudding under its cover, biscuits that give moves."""
from draw import *

MACARONS = 'pink', 'lime', 'yellow', 'sky', 'purple'
ON_PLATE = 128, 200
DIGITS = {  # in icing, in a space of 50 x 84
    1: 'M10 16L30 0V84',
    2: 'M2 18C6 -8 50 -6 48 22C46 44 8 58 2 84H50',
    3: 'M4 10C18 -8 48 0 46 20C45 32 34 39 22 40C58 40 56 84 24 84Q10 84 2 74',
    4: 'M38 84V0L0 58H52',
    5: 'M46 0H10L6 38C56 20 62 84 22 84Q10 84 2 76',
    6: 'M42 2C14 -2 2 26 2 54C2 94 50 92 50 58C50 30 10 28 3 54',
    7: 'M2 0H50L18 84',
    8: 'M25 38C-2 32 0 0 25 0C50 0 52 32 25 38C-8 46 -4 84 25 84C54 84 58 46 25 38',
    9: 'M8 82C36 86 48 58 48 30C48 -10 0 -8 0 26C0 54 40 56 47 30',
}


def souffle(layers):
    """The souffle rises with each hit. Before the last one it is about to burst."""
    top = {3: 100, 2: 66, 1: 30}[layers]
    cup = path('M36 156H220L212 222Q210 238 192 238H64Q46 238 44 222Z')
    ribs = ''.join(line(f'M{x} 186L{128 + (x - 128) * .95:.0f} 222', '#8FB8E8', 8, .8) for x in range(62, 200, 22))
    sugar = ''.join(spark(128 + x, top + y, 4, .9) for x, y in ((-34, 34), (44, 26), (70, 42), (18, 42)))
    if layers == 1:
        crust = (oval(128, 76, 92, 42) + oval(54, 84, 40, 34) + oval(202, 84, 40, 34) + oval(92, 58, 46, 30)
                 + oval(166, 58, 46, 30))
        risen = (biscuit(path('M40 90H216L208 160H48Z'), paint=down(100, 156, '#F7B25A', '#FFF0BE', '#FFE6A8'))
                 + line('M78 130V142M112 132V142M146 132V142M180 130V142', '#E8A850', 6, .7)
                 + solid(crust, 'wood', rim=6, ball=True, depth=.5)
                 + line('M84 116L94 96L80 84L92 68M182 116L170 98L186 86L178 70M134 118L128 102L138 92', '#8A4510', 7)
                 + highlight('M30 84Q32 64 52 58', 10))
    else:
        risen = (biscuit(path(f'M30 160C20 {top + 20} 76 {top} 128 {top}C180 {top} 236 {top + 20} 226 160Z'), ball=True)
                 + highlight(f'M50 {top + 46}Q58 {top + 26} 80 {top + 18}', 9))
    cherry = (solid(oval(150, top - 2, 20, 10), 'green', rim=4, drop=False)
              + solid(circle(124, top, 19), 'red', rim=5, ball=True) + spark(117, top - 7, 5))
    return (solid(cup, 'white') + ribs + risen + sugar + cherry
            + solid(box(22, 150, 212, 26, 13), 'sky', rim=6, drop=False) + highlight('M56 192L58 210', 8))


def macaron(family):
    """Two shells with cream between them, in a space of 128."""
    _, _, base, light, _ = FAMILY[family]
    pastel = lambda y0, y1: down(y0, y1, mix(light, '#FFFFFF', .3), mix(base, light, .45), base)
    foot = lambda y: ''.join(circle(x, y, 7) for x in range(18, 112, 13))
    return (solid(path('M12 76H116Q116 100 88 100H40Q12 100 12 76Z')
                  + foot(77), family, rim=4, depth=.4, paint=pastel(56, 100))
            + solid(box(16, 56, 96, 17, 8), 'cream', rim=2, drop=False, depth=.15, paint='#FFFAEE')
            + solid(path('M12 52Q12 22 52 22H76Q116 22 116 52Z')
                    + foot(52), family, rim=4, drop=False, depth=.3, paint=pastel(22, 60))
            + highlight('M26 40Q32 31 48 30', 6))


def cart():
    """A stall on wheels with a striped awning, whose counter holds a pyramid of ten."""
    wheels = ''.join(solid(circle(x, 456, 36), 'gold', rim=6) + flat(circle(x, 456, 24), '#8E1F63')
                     + line(''.join(f'M{x} 456l{22 * math.cos(a):.0f} {22 * math.sin(a):.0f}'
                                    for a in (i * math.tau / 6 for i in range(6))), '#FFE58A', 6)
                     + solid(circle(x, 456, 9), 'gold', rim=0, drop=False) for x in (118, 394))
    strip = lambda i: path(f'M{44 + i * 53} 20H{97 + i * 53}L{76 + i * 60} 62V68A30 26 0 0 1 {16 + i * 60} 68V62Z')
    awning = ''.join(solid(strip(i), 'white' if i % 2 else 'pink', rim=0, drop=False, depth=.4) for i in range(8))
    hem = path('M44 20H468L496 62V68' + ''.join(f'A30 26 0 0 1 {436 - i * 60} 68' for i in range(8)) + 'V62Z')
    wall = box(34, 50, 444, 350, 10)
    panels = flat(''.join(box(x, 50, 26, 350, 0) for x in range(62, 460, 52)), '#FFFFFF', .07)
    return (flat(wall, down(50, 400, '#3A1410', '#6E3410', '#8A4A20')) + panels
            + metal(box(22, 50, 18, 350, 8), 'gold', rim=5) + metal(box(472, 50, 18, 350, 8), 'gold', rim=5)
            + shadow(hem, 6) + outline(hem, FAMILY['pink'][0], 6) + awning
            + solid(path('M30 400H482V432Q482 464 448 464H64Q30 464 30 432Z'), 'pink')
            + line('M172 428' + 'q21 24 42 0' * 4, '#FFFFFF', 7)
            + solid(box(14, 384, 484, 26, 13), 'white', rim=6, ink=FAMILY['pink'][0])
            + wheels + highlight('M38 54L54 32H84', 8))


def marshmallow(x, y, angle, family, size=1):
    body = path('M-34 -24H34V24Q34 42 0 42Q-34 42 -34 24Z') + oval(0, -24, 34, 17)
    side, top = dict(pink=(('#FFD9EA', '#FF9CC6'), '#FFE9F3'), white=(('#FFFFFF', '#DCE8FB'), '#FFFFFF'))[family]
    drawn = (solid(body, family, rim=5, ink='#8E3A78', drop=False, depth=.3, paint=down(-24, 42, *side))
             + flat(oval(0, -23, 30, 14), top) + line('M-28 -14Q0 2 28 -14', '#C77FAE', 4, .3)
             + highlight('M-24 4V20', 6))
    return place(turn(drawn, angle, 0, 0), x, y, size)


def marshmallows():
    """The heap in the bag."""
    return ''.join(marshmallow(*each) for each in ((128, 54, 8, 'white'), (68, 84, -26, 'pink'), (190, 82, 28, 'pink'),
                                                   (126, 106, -10, 'pink', .9)))


def bag():
    """Striped paper with the sign of infinity."""
    shape = path('M26 112' + ''.join(f'L{43 + i * 34} 126L{60 + i * 34} 112' for i in range(6))
                 + 'L214 222Q212 238 194 238H62Q44 238 42 222Z')
    stripes = flat(''.join(polygon([(x, 100), (x + 22, 100), (128 + (x - 106) * .84, 244),
                                    (128 + (x - 128) * .84, 244)], 0) for x in range(29, 230, 44)), '#A44FFF', .85)
    loop = 'M128 180C110 152 84 162 84 180C84 198 110 208 128 180C146 152 172 162 172 180C172 198 146 208 128 180Z'
    return (shadow(shape) + textured(shape, 'purple', flat(shape, '#FBF3FF') + stripes, depth=.7, drop=False)
            + solid(box(64, 146, 128, 68, 34), 'gold', rim=5) + line(loop, '#7A4300', 11))


def plate():
    return (solid(path('M16 204H240Q236 236 196 236H60Q20 236 16 204Z'), 'gold', rim=6)
            + solid(box(10, 196, 236, 20, 10), 'gold', rim=5, drop=False))


def pudding():
    """A pudding with caramel and a cherry."""
    body = path('M78 96H178Q192 98 196 116L212 186Q214 206 128 206Q42 206 44 186L60 116Q64 98 78 96Z')
    caramel = path('M62 108Q64 84 128 84Q192 84 194 108L199 132Q198 146 186 144Q176 142 172 130Q166 122 160 134'
                   'Q156 158 142 156Q130 154 128 138Q122 126 114 136Q108 146 98 142Q92 138 88 130Q82 126 78 138'
                   'Q72 154 62 148Q54 144 57 130Z')
    return (solid(body, 'yellow', rim=6, paint=down(96, 206, '#FFF6B0', '#FFEE8C', '#FFD14A'), drop=False)
            + line('M84 162L80 190M128 170V194M172 162L176 190', '#F0A818', 6, .6)
            + solid(caramel, 'sock', rim=4, drop=False, paint=down(84, 156, '#E08A3C', '#A5481A'))
            + solid(fluff(128, 86, 28, 15, 7, .6), 'cream', rim=4, drop=False, depth=.15)
            + solid(circle(128, 62, 19), 'red', rim=5, ball=True, drop=False)
            + spark(121, 55, 5) + highlight('M73 114Q75 103 88 100', 7))


def hood():
    """The open cover, seen from within."""
    dome = lambda gap: path(f'M{22 + gap} 200V128C{22 + gap} {gap - 14} {234 - gap} {gap - 14} {234 - gap} 128V200Z')
    lining = radial([(0, '#FFB3D3'), (.55, '#E0478F'), (1, '#8E1F63')], (128, 130), 120)
    return metal(dome(0), rim=6) + flat(dome(13), lining)


def cover():
    dome = path('M22 196C18 96 70 58 128 58C186 58 238 96 234 196Z')
    return (solid(box(116, 42, 24, 22, 6), 'gold', rim=5, drop=False)
            + solid(circle(128, 34, 19), 'gold', rim=5, ball=True, drop=False)
            + solid(dome, 'steel', ball=True, drop=False)
            + soft(tube([(176, 92), (204, 130), (210, 172)], [8, 22, 18]), '#5C7CBC', .45, 4)
            + metal(box(16, 180, 224, 20, 10), rim=5, drop=False) + highlight('M48 140Q54 100 86 84', 13)
            + spark(45, 164, 7))


def moves_biscuit(moves):
    """A biscuit whose icing shows how many moves it gives."""
    teeth = [(x, y) for x in range(38, 220, 36) for y in (50, 206)]
    teeth += [(x, y) for x in (32, 224) for y in (89, 128, 167)]
    piped = lambda d: place(line(d, '#064A48', 31), 0, 4) + line(d, '#064A48', 31) + line(d, '#FFFFFF', 19)
    return turn(biscuit(box(30, 48, 196, 160, 20) + ''.join(circle(x, y, 19) for x, y in teeth), rim=6, depth=.7)
                + icing(box(38, 56, 180, 142, 30), 'pine', rim=4, drop=False, depth=.6)
                + highlight('M51 92Q51 71 72 68', 8, .8)
                + piped('M64 128H112M88 104V152') + place(piped(DIGITS[moves]), 140, 86, .98), -6)


PICTURES = dict(
    **{f'souffle_{layers}': (256, 256, souffle(layers)) for layers in (1, 2, 3)},
    **{f'macaron_{family}': (128, 128, macaron(family)) for family in MACARONS},
    macarons=(256, 256, ''.join(place(macaron(family), x, y, 1.5)
                                for family, x, y in (('lime', 50, 72), ('pink', 14, -4)))),
    macaron_cart=(512, 512, cart()),
    marshmallow_heap=(256, 256, marshmallows()),
    marshmallow_bag=(256, 256, bag()),
    marshmallow=(256, 256, marshmallow(128, 128, 14, 'pink', 2.3)),
    marshmallow_white=(128, 128, marshmallow(64, 64, 0, 'white', 1.2)),
    pudding=Picture(256, 256, pudding(), pivot=ON_PLATE),
    pudding_plate=(256, 256, plate()),
    pudding_hood=Picture(256, 256, hood(), pivot=ON_PLATE),
    pudding_cover=(256, 256, cover()),
    pudding_served=(256, 256, place(plate() + pudding(), 0, -10)),
    **{f'moves_biscuit_{moves}': (256, 256, inset(moves_biscuit(moves), .97)) for moves in DIGITS},
)
