"""The hot streak: a stack of pancakes that grows in three steps, and a bell jar that fills with five bonbons."""
from draw import *

FOOT = 560  # y of the things on the plate, in a space of 480 x 620
STEP = 3  # pancakes in each step
BONBONS = ('red', 'yellow', 'green', 'purple', 'blue')


def plate(family='white'):
    return (solid(oval(240, FOOT + 8, 212, 36), family, rim=8) + flat(oval(240, FOOT, 168, 21), FAMILY[family][1], .45)
            + highlight(f'M52 {FOOT + 2}Q76 {FOOT - 14} 116 {FOOT - 19}', 7))


# ---------- pancakes ----------
def pancake(number):
    """One pancake of the stack, the lowest first. They lie a little askew."""
    x, y = 240 + (5, -7, 3, -4, 8, -2, 6, -5, 1)[number], FOOT - 20 - 40 * number
    half = (158, 154, 156, 150, 152, 146, 150, 145, 147)[number]
    body = box(x - half, y - 24, 2 * half, 48, 24)
    rim = flat(box(x - half + 6, y - 8, 2 * half - 12, 17, 8), '#FFE9B8', .75)
    return solid(body, 'biscuit', rim=7, drop=number == 0, depth=.7) + rim + highlight(f'M{x - half + 22} {y - 13}H{x - half + 62}', 6, .8)


def lid_of_cakes(number):
    """The upper side of the topmost pancake, seen a little from above."""
    x, y = 240 + (5, -7, 3, -4, 8, -2, 6, -5, 1)[number], FOOT - 40 - 40 * number
    return solid(oval(x, y, 150, 28), 'biscuit', rim=5, drop=False, depth=.5) + flat(oval(x, y + 1, 126, 19), '#E8963A', .5)


def syrup(top, lengths):
    pool = oval(240, top, 132, 25) + drips(112, 368, top - 4, top + 12, lengths)
    return solid(pool, 'honey', rim=5, drop=False, depth=.6) + highlight(f'M138 {top - 2}Q150 {top - 13} 188 {top - 16}', 7)


def butter(top):
    slab = polygon([(196, top - 20), (240, top - 44), (292, top - 26), (248, top + 2)], 8)
    side = polygon([(196, top - 20), (248, top + 2), (248, top + 20), (196, top - 2)], 6)
    front = polygon([(248, top + 2), (292, top - 26), (292, top - 8), (248, top + 20)], 6)
    return solid(side + front + slab, 'yellow', rim=6, drop=False, depth=.4) + flat(slab, '#FFF6B8', .9)


def berry(x, y, r, family='red'):
    return solid(circle(x, y, r), family, rim=5, ball=True, drop=False) + spark(x - r * .34, y - r * .4, r * .2)


def cream(top):
    swirl = (oval(240, top - 16, 74, 26) + oval(240, top - 42, 54, 24) + oval(241, top - 64, 33, 20)
             + path(f'M214 {top - 70}Q232 {top - 92} 236 {top - 112}Q262 {top - 94} 268 {top - 68}Z'))
    folds = ''.join(line(d, '#A9CDF2', 7, .8) for d in (f'M180 {top - 28}Q236 {top - 8} 300 {top - 32}',
                                                       f'M196 {top - 54}Q240 {top - 36} 286 {top - 58}'))
    return solid(swirl, 'white', rim=6, ink='#B0306F', drop=False, depth=.7) + folds + highlight(f'M186 {top - 16}Q180 {top - 26} 192 {top - 36}', 7)


def leaf(x, y, angle):
    return turn(solid(path(f'M{x} {y}Q{x - 20} {y - 24} {x} {y - 54}Q{x + 20} {y - 24} {x} {y}Z'), 'green', rim=4, drop=False), angle, x, y)


def crumbed_plate():
    crumbs = ''.join(flat(circle(x, FOOT + dy, r), '#C27A2E') + flat(circle(x - 1, FOOT + dy - 2, r * .7), '#F7B25A')
                         for x, dy, r in ((180, -2, 8), (214, 8, 6), (262, -6, 9), (296, 6, 6), (318, -4, 5)))
    return plate() + crumbs


def topping(tier, top):
    """The topping of a tier. The higher the tier, the richer the topping."""
    if tier == 1:
        return butter(top - 16)
    if tier == 2:
        return syrup(top, (16, 52, 22, 66, 12, 40)) + butter(top - 8)
    return (syrup(top, (34, 92, 26, 120, 48, 74)) + cream(top - 2) + leaf(262, top - 100, 62) + berry(240, top - 110, 25)
            + berry(154, top - 8, 21, 'blue') + berry(326, top - 6, 21, 'blue') + berry(296, top + 4, 16, 'purple'))


def pancakes(first, count):
    return ''.join(pancake(number) for number in range(first, first + count)) + lid_of_cakes(first + count - 1)


def layer(tier):
    """Some pancakes with their topping, which the next layer hides."""
    return pancakes(STEP * (tier - 1), STEP) + topping(tier, FOOT - 40 * STEP * tier)


def small_stack():
    """The stack for notices and cards."""
    return place(plate() + pancakes(0, 4) + topping(3, FOOT - 160), 8, -48, .5)


def gauge(height):
    """A column that something sweet fills."""
    return (solid(box(10, 10, 44, height - 20, 22), 'blue', rim=6, depth=.3)
            + flat(box(15, 15, 34, height - 30, 17), down(15, height, '#1B3C8E', '#0E2468')))


def gauge_fill(height, family):
    return (flat(box(17, 17, 30, height - 34, 15), '#050B30', .4) + solid(box(18, 18, 28, height - 36, 14), family, rim=0, drop=False, depth=.6)
            + highlight(f'M25 34V{height - 40}', 5, .6))


def arrow():
    """Points from the side at the reached step: a spatula with a pancake's warmth."""
    blade = polygon([(196, 48), (138, 8), (62, 14), (62, 82), (138, 88)], 14)
    slots = ''.join(flat(box(82, y, 52, 9, 4), '#5C7CBC', .8) for y in (32, 52))
    return solid(box(4, 34, 72, 28, 14), 'red', rim=6, depth=.5) + metal(blade, rim=6, depth=.6) + slots + highlight('M76 23L128 19', 6)


# ---------- the bell jar ----------
def jar_stand():
    foot = path('M176 436Q198 414 204 384H276Q282 414 304 436Q312 452 240 452Q168 452 176 436Z')
    dish = path('M54 366H426Q424 400 380 402H100Q56 400 54 366Z')
    return (solid(foot, 'gold', rim=7) + solid(dish, 'gold', rim=7) + solid(oval(240, 364, 192, 26), 'white', rim=6, ink='#9A5200', drop=False)
            + highlight('M84 384Q94 392 124 392', 7))


def jar_glass():
    dome = path('M78 356V214C78 34 402 34 402 214V356Q402 374 240 374Q78 374 78 356Z')
    shine = linear([(0, '#FFFFFF', .4), (.16, '#FFFFFF', .04), (.88, '#BFEAFF', .04), (1, '#FFFFFF', .3)], (78, 0), (402, 0))
    return (flat(dome, shine) + f'<g fill="none" stroke="#0A3EA6" stroke-width="13" opacity=".55">{dome}</g>'
            + f'<g fill="none" stroke="#EAF8FF" stroke-width="7">{dome}</g>' + soft(tube([(342, 120), (374, 190), (378, 320)], [8, 20, 12]), '#FFFFFF', .5, 4)
            + highlight('M112 232Q114 136 178 102', 17) + spark(112, 268, 9) + solid(circle(240, 50, 27), 'gold', rim=7, ball=True, drop=False)
            + solid(box(212, 68, 56, 18, 9), 'gold', rim=5, drop=False) + spark(231, 41, 6))


def bonbon(family):
    """A wrapped sweet, its middle at 0, 0."""
    wing = path('M34 0L78 -32Q88 -34 84 -20L74 0L84 20Q88 34 78 32Z')
    ends = mirror(wing, 0)
    swirl = line('M-26 -8Q-6 -34 20 -18M-22 16Q2 30 26 4', FAMILY[family][3], 8, .85)
    return (solid(ends, family, rim=5, drop=False, depth=.5) + solid(circle(0, 0, 43), family, rim=6, ball=True, drop=False) + swirl
            + highlight('M-26 -14Q-20 -27 -8 -30', 8))


BONBON_SPOTS = ((172, 318, -8), (308, 318, 10), (240, 262, 4), (180, 212, -24), (302, 208, 26))


def lying(number):
    x, y, angle = BONBON_SPOTS[number]
    return place(turn(bonbon(BONBONS[number]), angle, 0, 0), x, y, .95)


def bonbons(tier):
    return ''.join(map(lying, range(tier)))


# ---------- rows and signs ----------
def row(width, height, rim, upper, lower, thread):
    """A row for the reward of a step."""
    return width, height, (soft(box(10, 14, width - 20, height - 22, 40), '#04103F', .3, 4) + flat(box(6, 6, width - 12, height - 18, 42), rim)
                           + flat(box(12, 12, width - 24, height - 30, 36), thread)
                           + flat(box(17, 17, width - 34, height - 40, 31), down(17, height - 23, upper, lower)) + line(f'M48 26H{width - 48}', '#FFFFFF', 6, .75))


ROW, ROW_LIT = ('#0F3F9E', '#F4FAFF', '#CFE7FC', '#8CCBF7'), ('#9A5200', '#FFFDF0', '#FFE58A', '#FFC421')


def laid_table():
    """A plate from above, with knife and fork, that waits for pancakes."""
    prongs = box(12, 50, 8, 50, 4) + box(26, 50, 8, 50, 4) + box(40, 50, 8, 50, 4)
    fork = prongs + path('M12 88H48V100Q48 118 36 122V206H24V122Q12 118 12 100Z')
    knife = path('M214 50Q240 62 240 134H226V206H212V60Q212 50 214 50Z')
    return (solid(fork, 'steel', rim=5, depth=.4) + solid(knife, 'steel', rim=5, depth=.4) + solid(circle(130, 128, 74), 'white', rim=7)
            + flat(circle(130, 130, 50), '#A9CDF2', .7) + flat(circle(130, 132, 47), '#F4FAFF') + highlight('M70 116Q76 86 102 72', 9))


def seen_small(body):
    """A picture with a space of 480, made small for notices and cards."""
    return place(body, 8, 6, .5)


PICTURES = dict(
    pancake_plate=(480, 620, crumbed_plate()),
    **{f'pancake_layer_{tier}': (480, 620, layer(tier)) for tier in (1, 2, 3)},
    pancake_whole=(480, 620, ''.join(layer(tier) for tier in (1, 2, 3))),
    pancake_gauge=(64, 520, gauge(520)),
    pancake_gauge_fill=(64, 520, gauge_fill(520, 'honey')),
    pancake_row=row(344, 166, *ROW),
    pancake_row_lit=row(344, 166, *ROW_LIT),
    bell_jar_row=row(396, 134, *ROW),
    bell_jar_row_lit=row(396, 134, *ROW_LIT),
    pancake_arrow=(200, 100, place(arrow(), 14, 5, .9)),
    bell_jar_lid=(256, 256, seen_small(jar_glass())),
    bell_jar_stand=(480, 480, jar_stand()),
    bell_jar_whole=(480, 480, bonbons(5)),
    bell_jar_glass=(480, 480, jar_glass()),
    **{f'bell_jar_bonbon_{number + 1}': (480, 480, lying(number)) for number in range(5)},
    pancake_icon=(256, 256, place(small_stack(), 10, 2, .92)),
    pancake_icon_empty=(256, 256, place(laid_table(), 10, 2, .92)),
    bell_jar_icon=(256, 256, seen_small(jar_stand() + bonbons(5))),
)
