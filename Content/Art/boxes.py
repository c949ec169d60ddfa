"""Blockers that hold something: the cupcake case, the ice chest, the ice cube and the box of
truffles."""
from blockers import sweet
from draw import *
from pieces import apple, bell, butterfly, clover

ICE_INK = '#2F7FD0'
PLACES = ((146, 140), (366, 140), (146, 352), (366, 352))  # in a cupcake case
FLAVOURS = {1: 'pink', 2: 'pine'}  # by key id

PAPER_CUP = path('M44 148H212L192 224Q188 240 170 240H86Q68 240 64 224Z')
SWIRL = (path('M52 112H204C238 116 238 162 200 164C160 174 96 174 56 164C18 162 18 116 52 112Z'),
         path('M78 76H178C210 80 210 120 176 124C146 132 110 132 80 124C46 120 46 80 78 76Z'),
         path('M104 48H152C178 54 178 84 152 88C136 92 120 92 104 88C78 84 78 54 104 48Z'))
TOPPINGS = {1: circle(128, 38, 24), 2: polygon([(120, 66), (100, 30), (142, 10), (162, 48)], 8)}


def cupcake(key):
    """Strawberry with a cherry, or mint with a piece of chocolate."""
    cup, cream = (('gold', 'pink'), ('biscuit', 'pine'))[key - 1]
    pleats = ''.join(
        line(f'M{x} 176L{128 + (x - 128) * .82:.0f} 228', FAMILY[cup][0], 7, .45) for x in range(76, 190, 26))
    _, _, base, light, _ = FAMILY[cream]
    tiers = ''.join(
        solid(tier, cream, rim=6, drop=False, paint=down(*extent(tier)[1::2], '#FFFFFF', light, mix(light, base, .7)))
        for tier in SWIRL)
    sprinkles = line('M82 146L92 150M128 152L138 148M176 148L184 142M108 108L118 112M156 110L164 104',
                     '#FFFFFF' if key == 1 else '#5E2418', 8)
    topping = solid(TOPPINGS[key], 'red' if key == 1 else 'chocolate', rim=5, drop=False, ball=True)
    topping += spark(119, 33, 6)
    return solid(PAPER_CUP, cup) + pleats + tiers + sprinkles + topping + highlight('M42 138Q44 128 56 126', 9)


def wanted_cupcake(key):
    """The pale shape in an empty place."""
    rim, _, _, light, _ = FAMILY[FLAVOURS[key]]
    return ''.join(
        outline(shape, mix(rim, light, .8), 5) + flat(shape, mix(rim, light, .36))
        for shape in (PAPER_CUP, *SWIRL, TOPPINGS[key]))


def case(family):
    """An open pastry box with a scalloped edge and four hollows."""
    rim, deep, base, light, _ = FAMILY[family]
    edge = [(x, y) for x in range(46, 467, 42) for y in (44, 446)]
    edge += [(x, round(44 + i * 40.2)) for x in (46, 466) for i in range(11)]
    lace = box(40, 38, 432, 414, 20) + ''.join(circle(x, y, 24) for x, y in edge)
    stripes = ''.join(box(x, 440, 21, 60, 0) for x in range(36, 490, 42))
    side = box(20, 60, 472, 434, 36)
    hollows = ''.join(
        flat(circle(x, y + 5, 92), light) + flat(circle(x, y, 92), down(y - 92, y + 92, rim, mix(rim, deep, .6)))
        for x, y in PLACES)
    return (solid(side, family, depth=.6) + clip(side, flat(stripes, '#FFFFFF', .75))
            + solid(lace, 'cream', rim=5, ink=rim, drop=False, depth=.5, paint='#FFF8EC')
            + solid(box(46, 40, 420, 410, 64), family, rim=4, drop=False, depth=.8) + hollows
            + solid(star(256, 248, 26, 4, .45), 'cream', rim=3, ink=rim, drop=False)
            + highlight('M60 92Q62 62 90 54', 9))


def bow(x, y, family, size=1):
    loop = path('M0 0C-24 -46 -84 -56 -84 -10C-84 34 -30 26 0 0Z')
    tails = mirror(path('M-4 4L-52 66L-28 62L-18 84L10 10Z'), 0)
    return place(
        solid(tails, family, rim=5, depth=.4) + solid(mirror(loop, 0), family, rim=5, depth=.5)
        + flat(mirror(path('M-16 -3C-34 -20 -56 -22 -56 -8C-56 4 -34 4 -16 -3Z'), 0), FAMILY[family][0], .55)
        + solid(box(-19, -20, 38, 38, 15), family, rim=5, drop=False) + highlight('M-72 -16Q-70 -30 -56 -30', 6), x,
        y, size)


def case_lid():
    """Clear, and tied with gold."""
    pane = box(30, 28, 452, 436, 44)
    return (glass(pane, opacity=0) + clip(pane, flat(path('M30 190L200 28H240L30 230Z'), '#FFFFFF', .25))
            + solid(box(234, 16, 44, 478, 8), 'gold', rim=4, depth=.4)
            + solid(box(16, 224, 480, 44, 8), 'gold', rim=4, depth=.4) + bow(256, 244, 'gold', 1.35))


def full_case():
    """The goal's picture, in neither flavour."""
    cakes = ''.join(
        place(cupcake(key), x - 128 * .92, y - 136 * .92, .92) for (x, y), key in zip(PLACES, (1, 2, 2, 1)))
    return place(case('biscuit') + cakes + bow(256, 250, 'gold', 1.1), 0, 0, .5)


def snowflake(x, y, r, colour='#FFFFFF', width=5, opacity=1):
    at = lambda right, up: f'{x + r * right:.0f} {y - r * up:.0f}'
    arm = f'M{at(0, 0)}L{at(0, 1)}M{at(-.3, .82)}L{at(0, .55)}L{at(.3, .82)}'
    return f'<g opacity="{opacity}">' + ''.join(turn(line(arm, colour, width), a, x, y)
                                                for a in range(0, 360, 60)) + '</g>'


def border(shape, paint, width, opacity=1, softness=0):
    soften = f' filter="{blur(softness)}"' if softness else ''
    return (f'<g fill="none" stroke="{paint}" stroke-width="{width}" stroke-linejoin="round" opacity="{opacity:g}"'
            f'{soften}>{shape}</g>')


def crack(d, width=6):
    return place(line(d, ICE_INK, width + 2, .75), 1, 3) + line(d, '#FFFFFF', width)


WINDOW = box(48, 70, 416, 384, 30)
CHEST_CRACKS = (  # one more with each hit
    'M462 132L410 150L396 128L352 168M410 150L404 196L372 214',
    'M50 372L104 350L120 378L170 338M104 350L98 304L134 276M120 378L128 424',
    'M214 72L232 122L206 150L244 206L256 262M232 122L284 132M244 206L186 218L160 200M50 176L96 190L112 168',
    'M256 262L318 286L334 268L400 312L462 300M256 262L236 322L274 366L258 452M274 366L336 392L352 430M256 262L134 276'
    'M256 262L304 206L352 168')


def chest_back():
    """The back of the ice chest: dark, with a shelf, so that the held pieces shine."""
    shelves = ''.join(solid(box(44, y, 424, 16, 6), 'white', rim=3, depth=.35) for y in (254, 440))
    return (solid(box(16, 36, 480, 452, 52), 'wood')
            + flat(WINDOW, radial([(0, '#2A78D4'), (1, '#10307F')], (256, 250), 300)) + shelves)


def chest_front(layers):
    """Frame and glass. A snowflake on the upper rail stands for each hit that it still takes."""
    frame = ('<path fill-rule="evenodd" d="'
             'M68 36H444Q496 36 496 88V436Q496 488 444 488H68Q16 488 16 436V88Q16 36 68 36Z'
             'M78 70Q48 70 48 100V424Q48 454 78 454H434Q464 454 464 424V100Q464 70 434 70Z"/>')
    rime = border(WINDOW, '#FFFFFF', 14 + 9 * layers, .7, 12)
    streaks = flat(
        path('M48 226L204 70H262L48 284Z') + path('M48 312L290 70H308L48 330Z')
        + path('M330 454L464 320V356L366 454Z'), '#FFFFFF', .2)
    pane = flat(WINDOW, '#CFF1FF', .04 + .02 * layers) + rime + streaks + crack(''.join(CHEST_CRACKS[:5 - layers]))
    corners = ''.join(
        solid(box(x, 440, 64, 54, 20), 'gold', rim=5, drop=False) + spark(x + 20, 456, 5) for x in (12, 436))
    flakes = ''.join(
        solid(circle(x, 46, 31), 'sky', rim=5, ball=True)
        + snowflake(x, 46, 22) if i < layers else flat(circle(x, 50, 22), '#FFD08A')
        + flat(circle(x, 47, 22), '#6E3410') for i, x in enumerate(range(104, 409, 76)))
    return (clip(WINDOW, pane) + solid(frame, 'wood', rim=5, drop=False, depth=.45)
            + solid(box(12, 18, 488, 58, 26), 'wood', rim=6, depth=.6) + flakes + corners
            + solid(box(216, 460, 80, 22, 11), 'gold', rim=4, drop=False) + highlight('M28 46Q30 34 46 32', 8)
            + highlight('M30 110V190', 7, .7))


def full_chest():
    held = ''.join(
        place(piece(), x, y, .66)
        for piece, x, y in ((apple, 70, 90), (bell, 272, 90), (clover, 70, 278), (butterfly, 272, 278)))
    return place(chest_back() + held + chest_front(5), 0, 0, .5)


CUBES = {  # by layers left
    3: box(10, 14, 236, 230, 34),
    2: box(14, 16, 228, 226, 40),
    1: polygon([(22, 24), (150, 22), (168, 44), (200, 38), (212, 70), (234, 84), (234, 238), (60, 238),
                (48, 210), (22, 196)], 22),
}


def ice_back():
    return flat(box(26, 44, 200, 188, 44), down(30, 236, '#6FD8FF', '#25A0F5'), .8)


def ice(layers):
    """Ice with snow, then bare and thick, then thin and cracked. Its middle stays clear."""
    cube = CUBES[layers]
    wall = (13, 24, 30)[layers - 1]
    edge = border(cube, down(10, 246, '#FFFFFF', '#B0F0FF', '#6FD8FF'), 2 * wall, .8 + .06 * layers, 3)
    body = flat(cube, '#A4ECFF', .04 + .05 * layers) + edge + flat(
        path('M10 150L150 10H190L10 190Z') + path('M140 250L250 140V160L160 250Z'), '#FFFFFF', .24)
    if layers > 1:
        body += (border(box(14 + wall, 16 + wall, 228 - 2 * wall, 226 - 2 * wall, 22), '#FFFFFF', 4, .8)
                 + line('M26 230L46 210M230 230L210 210M230 28L210 48', '#FFFFFF', 4, .8))
    out = clip(cube, body) + border(cube, ICE_INK, 7)
    if layers == 3:
        snow = path(
            'M8 44C4 12 34 4 62 10C90 0 120 4 138 9C168 0 200 4 214 9C244 6 254 28 248 48'
            'C246 70 236 92 230 92C222 92 222 60 212 58'
            'C198 70 184 66 176 56C170 58 168 78 160 78C152 78 150 56 142 54C124 66 104 62 94 54C84 64 66 66 56 58'
            'C48 62 46 100 36 100C26 100 26 66 18 60Q10 54 8 44Z')
        return out + solid(snow, 'white', rim=4, ink=ICE_INK, depth=.45) + snowflake(212, 208, 21) + snowflake(
            44, 212, 15, width=4)
    if layers == 2:
        return out + crack('M240 150L212 160L204 146L186 166', 5) + highlight('M30 84V62Q32 36 60 32', 11) + spark(
            30, 108, 6)
    return (out + crack(
        'M168 44L152 78L170 96L150 124M152 78L120 84'
        'M48 210L82 186L76 164L104 150M82 186L116 204M234 168L200 176L190 200', 5)
            + highlight('M38 84V56Q38 40 58 38', 9))


def berry():
    rows = ((204, (128, )), (178, (102, 154)), (144, (80, 176, 128)), (106, (70, 186, 106, 150)))
    beads = ''.join(
        solid(circle(x, y + (8 if abs(x - 128) < 30 and y < 150 else 0), 29), 'pink', rim=4, ink='#7A0A45',
              drop=False, paint=radial([(0, '#FF9CC4'), (.45, '#F5287E'), (1, '#C20F5C')], (x - 8, y - 8), 42))
        + spark(x - 10, y - 5, 6) for y, xs in rows for x in xs)
    mass = ''.join(circle(x, y, 29) for y, xs in rows for x in xs)
    leaf = path('M128 78C104 100 72 90 56 66C82 48 114 52 128 78Z')
    return (
        shadow(mass) + outline(mass, '#7A0A45') + beads + line('M128 70Q126 42 142 26', '#0A5A33', 17)
        + line('M128 70Q126 42 142 26', '#5DB82B', 8) + solid(
            mirror(leaf) + path('M128 62C148 76 146 100 128 114C110 100 108 76 128 62Z'), 'green', rim=5, drop=False))


def heart(y, size=1):
    shape = path('M128 58C148 14 238 14 240 92C240 146 172 190 128 212C84 190 16 146 16 92C18 14 108 14 128 58Z')
    return place(shape, 128 * (1 - size), y + 112 * (1 - size), size)


def truffle_tray():
    return solid(heart(28) + heart(14), 'chocolate', rim=6, paint='#5E2418', depth=.6)


def truffle_lid():
    band = clip(heart(0), turn(solid(box(-20, 92, 300, 36, 0), 'pink', rim=4, drop=False), -32))
    return (solid(heart(6), 'gold', rim=5, drop=False, depth=.5)
            + chocolate(heart(0, .9), rim=3, drop=False, ball=True) + band + bow(156, 92, 'pink', .72)
            + highlight('M44 92C44 68 56 54 76 52', 11) + spark(50, 116, 6))


def open_truffles():
    """The open box with the sweet that it will become."""
    return (truffle_tray() + solid(heart(8), 'gold', rim=5, drop=False, depth=.5)
            + flat(heart(8, .87), down(30, 200, '#3A1410', '#8A3B22')) + place(turn(sweet(), -14), 37, 26, .71))


def shard(points):
    return (solid(polygon(points, 9), 'white', rim=4, ink=ICE_INK, drop=False, depth=.35, paint=down(
        14, 114, '#FFFFFF', '#8FDCFF')) + highlight(f'M{points[0][0] + 2} {points[0][1] + 26}L58 64', 6))


PICTURES = dict(
    **{f'cupcake_{key}': (256, 256, inset(cupcake(key), .97)) for key in FLAVOURS},
    **{f'cupcake_wanted_{key}': (256, 256, inset(wanted_cupcake(key), .97)) for key in FLAVOURS},
    **{f'cupcake_case_{key}': (512, 512, case(family)) for key, family in FLAVOURS.items()},
    cupcake_case_lid=(512, 512, case_lid()),
    cupcake_case_goal=(256, 256, full_case()),
    ice_chest_back=(512, 512, chest_back()),
    **{f'ice_chest_{layers}': (512, 512, chest_front(layers)) for layers in range(1, 6)},
    ice_chest_goal=(256, 256, full_chest()),
    ice_back=(256, 256, ice_back()),
    **{f'ice_{layers}': (256, 256, ice(layers)) for layers in CUBES},
    ice_goal=(256, 256, ice_back() + place(berry(), 28, 32, .78) + ice(2)),
    berry=(256, 256, berry()),
    truffle_box=(256, 256, inset(truffle_tray() + truffle_lid(), .97)),
    truffle_box_open=(256, 256, inset(open_truffles(), .97)),
    chunk_truffle_lid=(256, 256, truffle_lid()),
    chunk_ice_1=(128, 128, shard([(60, 10), (98, 70), (66, 118), (30, 76)])),
    chunk_ice_2=(128, 128, shard([(52, 16), (112, 92), (22, 106)])),
    chunk_snowflake=(128, 128, snowflake(64, 64, 50, ICE_INK, 16) + snowflake(64, 64, 50, width=9)),
)
