"""The progress event: a sundae and a stack of cookies. Each won level adds one part, up to twelve.

All parts of a whole share its space, so that a screen can lay them over each other.
"""
from draw import *
from hot_streak import berry, gauge, gauge_fill

WIDTH, HEIGHT = 560, 770


# ---------- the sundae ----------
BOWL = path('M120 414Q126 568 208 624Q280 652 352 624Q434 568 440 414Z')


def glass_back():
    foot = path('M168 706Q234 686 252 640H308Q326 686 392 706Q404 730 280 730Q156 730 168 706Z')
    return (solid(foot, 'sky', rim=7) + outline(BOWL, '#0A3EA6', 10) + flat(BOWL, down(414, 630, '#E4F6FF', '#8FD0F7'))
            + flat(oval(280, 414, 160, 24), '#F4FCFF') + highlight('M206 702Q240 692 254 674', 8))


def glass_front():
    """The front of the glass, over everything in the bowl."""
    shine = linear([(0, '#FFFFFF', .42), (.18, '#FFFFFF', .05), (.85, '#FFFFFF', .02), (1, '#FFFFFF', .35)], (120, 0), (440, 0))
    ribs = ''.join(line(f'M{x} 440Q{x + (280 - x) * .1:.0f} 560 {x + (280 - x) * .5:.0f} 622', '#FFFFFF', 6, .4) for x in (192, 248, 312, 368))
    return (flat(BOWL, shine) + ribs
            + line('M118 416A162 25 0 0 0 442 416', '#0A3EA6', 16) + line('M118 414A162 25 0 0 0 442 414', '#EAF8FF', 8)
            + highlight('M146 452Q154 530 186 576', 14) + spark(206, 602, 8))


def fill(top, bottom, family, seed=0):
    """A layer in the bowl, between two heights."""
    body = clip(BOWL, flat(path(f'M100 {top}Q190 {top - 14} 280 {top}Q370 {top + 14} 460 {top}V{bottom + 16}H100Z'),
                           down(top, bottom, FAMILY[family][3], FAMILY[family][2], FAMILY[family][1])))
    return body + clip(BOWL, line(f'M100 {top}Q190 {top - 14} 280 {top}Q370 {top + 14} 460 {top}', FAMILY[family][3], 8, .9))


def crumbs():
    rnd = random.Random(3)
    spots = [(rnd.uniform(190, 370), rnd.uniform(580, 628), rnd.uniform(9, 15)) for _ in range(26)]
    return fill(568, 640, 'cocoa') + clip(BOWL, ''.join(flat(circle(x, y + 3, r), '#5A2810', .6) + flat(circle(x, y, r), '#F7B25A') for x, y, r in spots))


def jelly():
    hearts = ''.join(berry(x, y, 17) for x, y in ((196, 534), (262, 546), (330, 532), (376, 546)))
    return fill(506, 574, 'pink') + clip(BOWL, hearts)


def cream():
    return fill(434, 512, 'cream') + clip(BOWL, line('M120 470Q200 452 280 470T440 470', '#F2D2A4', 8, .8))


def scoop(x, y, family, r=84, chips=None):
    """A ball of ice with its frill."""
    frill = ''.join(circle(x + r * .92 * math.cos(a), y + r * .48 + 9 * math.sin(5 * a), r * .21) for a in (math.pi * i / 8 for i in range(9)))
    body = circle(x, y, r) + frill
    spots = [(x - r * .1, y - r * .52), (x + r * .44, y - r * .24), (x - r * .42, y + r * .1), (x + r * .12, y + r * .14), (x + r * .6, y + r * .2)]
    dots = ''.join(turn(flat(box(a - 9, b - 6, 18, 11, 5), chips), 40 * i, a, b) for i, (a, b) in enumerate(spots)) if chips else ''
    return (solid(body, family, rim=7, ball=True, drop=False) + dots
            + highlight(f'M{x - r * .66:.0f} {y - r * .18:.0f}Q{x - r * .58:.0f} {y - r * .6:.0f} {x - r * .2:.0f} {y - r * .7:.0f}', 13)
            + spark(x - r * .62, y + r * .12, 7))


def sauce():
    pool = path('M196 250Q190 168 280 162Q370 168 364 250Q366 296 346 296Q330 296 330 262Q322 244 312 262V306Q310 326 294 326Q278 326 278 306V266'
                'Q268 250 260 266V284Q258 300 244 300Q230 300 230 282V258Q222 246 216 264Q212 280 204 276Q196 270 196 250Z')
    return chocolate(pool, rim=6, drop=False, depth=.8) + highlight('M218 226Q222 190 252 180', 11)


def wafers():
    roll = lambda x, angle, family: turn(
        textured(box(x - 19, 84, 38, 220, 15), 'biscuit', flat(box(x - 22, 80, 44, 230, 0), '#F7B25A') + ''.join(
            line(f'M{x - 24} {y + 24}L{x + 24} {y}', FAMILY[family][2], 11) for y in range(70, 320, 34)), rim=6, depth=.5), angle, x, 300)
    return roll(196, -24, 'chocolate') + roll(366, 24, 'pink')


def swirl():
    folds = oval(280, 168, 92, 36) + oval(280, 132, 70, 32) + oval(280, 98, 47, 27) + path('M246 92Q268 66 276 36Q312 62 316 94Z')
    lines_ = ''.join(line(d, '#A9CDF2', 8, .8) for d in ('M204 150Q276 178 356 146', 'M224 114Q280 138 336 110', 'M246 82Q284 100 314 78'))
    return solid(folds, 'white', rim=7, ink='#3E6BB8', drop=False, depth=.9) + lines_ + highlight('M208 168Q196 154 214 140', 9)


def sprinkles():
    colours = ('#FF3355', '#25B1FF', '#33CF4F', '#FFD220', '#A44FFF')
    spots = ((232, 170, 30), (262, 186, -40), (302, 180, 20), (334, 164, -20), (238, 132, -30), (276, 150, 50), (318, 130, 10),
             (258, 104, 20), (300, 98, -40), (282, 122, 0))
    return ''.join(turn(flat(box(x - 14, y - 7, 28, 14, 7), '#3E6BB8', .7) + flat(box(x - 11, y - 5, 22, 10, 5), colours[i % 5]), angle, x, y)
                   for i, (x, y, angle) in enumerate(spots))


def cherry():
    return line('M284 34Q292 4 326 4', '#0A5A33', 14) + line('M284 34Q292 4 326 4', '#33CF4F', 7) + berry(280, 52, 33)


# In the order of the levels. The wafers stand behind the scoops; all other parts are drawn before
# the earlier ones.
SUNDAE = dict(crumbs=crumbs(), jelly=jelly(), cream=cream(), strawberry=scoop(206, 372, 'pink', 84, '#E0123F'),
              mint=scoop(356, 372, 'mint', 84, '#5E2418'), vanilla=scoop(280, 350, 'cream', 80), lilac=scoop(280, 244, 'lilac', 84, '#7726D8'),
              sauce=sauce(), wafers=wafers(), swirl=swirl(), sprinkles=sprinkles(), cherry=cherry())


def sundae(stage):
    shown = list(SUNDAE)[:stage]
    behind = [name for name in ('crumbs', 'jelly', 'cream', 'wafers') if name in shown]
    return glass_back() + ''.join(SUNDAE[name] for name in behind + [name for name in shown if name not in behind]) + glass_front()


# ---------- the cookies ----------
DOUGHS = ('biscuit', 'chocolate', 'biscuit', 'cocoa', 'sand', 'biscuit', 'chocolate', 'rose', 'biscuit', 'cocoa', 'sand', 'biscuit')
SHIFTS = (0, 9, -8, 5, -11, 7, 12, -6, 3, -9, 8, 0)


def cookie_plate():
    return (solid(oval(280, 708, 230, 32), 'sky', rim=7) + flat(oval(280, 700, 186, 19), '#0C78EE', .35) + solid(
        oval(280, 702, 176, 15), 'white', rim=0, drop=False, depth=.3) + highlight('M76 706Q96 690 140 685', 8))


def cookie(number):
    """A cookie from the side, with its upper face: chips, icing or a filling tell them apart. The
    lowest is number 0."""
    x, y = 280 + SHIFTS[number], 676 - 47 * number
    half = 150 - 3 * number
    dough, kind = DOUGHS[number], number % 4
    body = box(x - half, y - 14, 2 * half, 38, 19) + oval(x, y - 10, half, 28)
    top = oval(x, y - 13, half - 10, 20)
    out = solid(body, dough, rim=7, drop=number == 0, depth=.7) + flat(top, FAMILY[dough][3], .55)
    if kind == 0:
        out += ''.join(solid(oval(x + half * dx, y + dy, 13, 9), 'chocolate', rim=3, drop=False)
                       for dx, dy in ((-.62, -12), (-.3, -23), (.04, -11), (.36, -23), (.66, -11), (-.46, 9), (.14, 12), (.52, 9)))
    elif kind == 1:
        family = ('pink', 'mint', 'lilac')[number // 4]
        out += icing(oval(x, y - 15, half - 20, 16) + drips(x - half + 20, x + half - 20, y - 18, y - 8, (2, 12, 4, 14, 5, 10)), family, rim=4, drop=False, depth=.5)
    elif kind == 2:
        out += solid(box(x - half + 3, y + 1, 2 * half - 6, 13, 6), ('white', 'pink', 'yellow')[number // 4], rim=4, drop=False, depth=.3)
    else:
        out += ''.join(berry(x + half * dx, y - 14 + dy, 10, family) for dx, dy, family in
                       ((-.62, 2, 'red'), (-.24, -6, 'yellow'), (.14, 4, 'green'), (.46, -5, 'blue'), (.74, 3, 'purple')))
    return out + highlight(f'M{x - half + 15} {y - 2}Q{x - half + 18} {y - 15} {x - half + 42} {y - 21}', 7, .85)


def cookie_stack(stage):
    return cookie_plate() + ''.join(cookie(number) for number in range(stage))


def whole(body):
    return WIDTH, HEIGHT, place(body, 0, 8)


PICTURES = dict(
    sundae_glass=whole(glass_back()),
    sundae_glass_front=whole(glass_front()),
    **{f'sundae_{number + 1}': whole(body) for number, body in enumerate(SUNDAE.values())},
    cookie_plate=whole(cookie_plate()),
    **{f'cookie_{number + 1}': whole(cookie(number)) for number in range(12)},
    sundae_whole=whole(sundae(12)),
    cookie_whole=whole(cookie_stack(12)),
    progress_gauge=(64, 640, gauge(640)),
    progress_gauge_fill=(64, 640, gauge_fill(640, 'pink')),
    sundae_icon=(256, 256, place(sundae(12), 128 - 280 * .335, 5, .335)),
    cookie_icon=(256, 256, place(cookie_stack(5), 128 - 280 * .5, 250 - 750 * .5, .5)),
)
