"""What blocks the way at Mill Meadow, what its characters use, and its plants."""
from bakery_looks import sunflower
from buildings import *
from solids import *
from village_things import apples, basket, small, tall_flowers
from world import duck


def log(x0, y0, x1, y1, width=44):
    """A drifted trunk, with its cut end towards us."""
    rings = outline(circle(x1, y1, width * .5), '#6E3410', 4) + flat(circle(x1, y1, width * .5), '#FFDFA8') + line(
        f'M{x1 - 5} {y1}a{width * .14:.0f} {width * .14:.0f} 0 1 1 6 6', '#C26A22', 4)
    return line(f'M{x0} {y0}L{x1} {y1}', '#6E3410', width + 9) + line(f'M{x0} {y0}L{x1} {y1}', '#C07A3C', width) + line(
        f'M{x0} {y0 - width * .26:.0f}L{x1 - 16} {y1 - width * .26:.0f}', '#F0B070', 7, .7) + rings


def logjam():
    """Branches and a beaver's hat."""
    splash = flat(oval(220, 250, 200, 46), '#FFFFFF', .5) + flat(oval(220, 254, 176, 36), '#8FE4FF')
    mass = (log(70, 150, 330, 110, 40) + log(370, 190, 120, 120, 46) + log(50, 210, 260, 190, 44)
            + log(400, 236, 210, 150, 44) + log(90, 262, 350, 252, 46) + log(180, 270, 300, 190, 38))
    twigs = 'M120 110L96 50M96 50l-20 -12M104 74l24 -18M330 100L372 44M352 70l28 -2M220 150L214 88'
    return splash + line(twigs, '#6E3410', 15) + line(twigs, '#B87A44', 8) + faded(mass, .2, .08) + leaves(
        [(80, 42, 17), (130, 52, 14),
         (376, 40, 18)], 'lime', 3, 9, 5) + foam_(60, 262) + foam_(390, 262) + place(duck(), 190, 66, .7)


def foam_(x, y):
    return flat(oval(x, y, 30, 9) + oval(x + 22, y + 6, 18, 6) + oval(x - 20, y + 5, 16, 6), '#FFFFFF', .9)


def logjam_cleared():
    """The logs, sawn and stacked."""
    ends = ''.join(
        log(x + 40, y - 14, x, y, 34) for x, y in ((40, 112), (80, 118), (120, 124), (60, 82), (100, 88), (80, 54)))
    return cast(100, 128, 70) + ends


def thistle(x, y, height, size=1):
    head = ''.join(
        line(f'M{x} {y - height}l{dx} {-26 - abs(dx) * -.4:.0f}', c, 7)
        for dx, c in ((-18, '#7726D8'), (-9, '#A44FFF'), (0, '#C78BFF'), (9, '#A44FFF'), (18, '#7726D8')))
    spikes = f'M{x} {y}V{y - height}M{x} {y - 14}l-30 -22l8 -14M{x} {y - 14}l30 -26l-6 -14M{x} {y - height * .5:.0f}l-24 -20M{x} {y - height * .5:.0f}l24 -16'
    return line(spikes, '#064A48', 14) + line(spikes, '#2FA67C', 7) + solid(circle(x, y - height, 16), 'pine', rim=4,
                                                                            drop=False) + head


def thistles():
    plants = sorted(((70, 250, 120), (130, 230, 170), (200, 216, 140), (270, 232, 190), (340, 238, 130),
                     (396, 258, 100), (110, 280, 90), (180, 286, 130), (250, 284, 100), (320, 290, 120)),
                    key=lambda p: p[1])
    return cast(240, 282, 190) + ''.join(thistle(*plant) for plant in plants) + weeds([(60, 290), (220, 304),
                                                                                       (380, 296)], 3)


def thistles_cleared():
    return cast(90, 76, 50) + solid(oval(84, 74, 52, 16), 'chocolate', rim=4, paint='#A8643A', drop=False) + thistle(
        84, 72, 42) + flower(40, 72, 8) + flower(128, 74, 8, '#FFD84A')


# ---------- for fishing, napping and picking ----------
def fishing_place():
    """A small jetty."""
    posts = ''.join(
        solid(box(x, y, 15, 44, 5), 'wood', rim=4, drop=False) for x, y in ((54, 108), (140, 128), (222, 104)))
    slats = ''.join(line(f'M{170 * t:.0f} 0V90', '#8A4A16', 4, .7) for t in (.2, .4, .6, .8))
    return (posts + block((160, 138), 130, 120, 14, 'wood', top=slats) + drum(84, 92, 17, 24, 'sky', 14, '#35B4F6')
            + solid(path('M74 64Q84 50 96 62L106 54V74L96 68Q84 76 74 64Z'), 'orange', rim=3, drop=False))


def hay(x, y, seed=1, count=16, reach=60):
    rnd = random.Random(seed)
    stalks = ''.join(
        f'M{x + rnd.uniform(-reach, reach):.0f} {y + rnd.uniform(-6, 6):.0f}l{rnd.uniform(-22, 22):.0f} {rnd.uniform(-16, 8):.0f}'
        for _ in range(count))
    return line(stalks, '#B87400', 9) + line(stalks, '#FFDF6B', 5)


def hay_bale():
    stalks = ''.join(line(f'M{i * 23 % 170} {i * 31 % 64}l16 {(-5, 4)[i % 2]}', '#C98A0A', 4, .7) for i in range(26))
    bands = line('M44 0V70M130 0V70', '#FF3355', 8)
    return cast(140, 132, 100) + block(
        (184, 146), 176, 80, 64, 'yellow', stalks + bands, stalks, stalks) + hay(110, 148, 3, 12, 70)


def hay_bale_front():
    """The part of the hay that lies over the sleeper."""
    return hay(112, 60, 5, 26, 56)


def apple_basket():
    return cast(96, 130, 70) + basket(80, 130, 42) + apples(
        ((52, 78), (80, 70), (108, 78), (66, 62), (94, 60), (80, 86)), 14) + apples(((140, 128), (158, 136)), 12)


# ---------- what grows ----------
def reed(x, y, size=1):
    return line(f'M{x} {y}q-2 -50 4 -104', '#0A5A33', 8) + line(f'M{x} {y}q-2 -50 4 -104', '#57C24A', 4) + solid(
        box(x - 4, y - 116, 15, 40, 7), 'sock', rim=3, drop=False)


def reeds():
    spots = ((40, 160), (70, 168), (104, 160), (140, 170), (168, 162))
    return ''.join(blades(x, y, .9, x) for x, y in spots) + ''.join(reed(x, y + 4) for x, y in spots[::1])


def lily_pads():
    pad = lambda x, y, r: solid(
        path(f'M{x} {y}L{x + r * .97:.0f} {y - r * .1:.0f}A{r} {r * .45:.0f} 0 1 0 {x + r * .7:.0f} {y + r * .32:.0f}Z'
             ), 'green', rim=4, drop=False, depth=.4)
    lily = ''.join(
        solid(turn(oval(80, 32, 7, 17), a, 80, 48), 'pink', rim=3, drop=False)
        for a in (-70, 70, -36, 36, 0)) + flat(circle(80, 46, 6), '#FFD220')
    return pad(60, 54, 38) + pad(136, 70, 30) + pad(112, 34, 20) + lily


def corn_sheaf():
    ears = ''.join(
        solid(turn(oval(70, 26, 9, 22), a, 70, 110), 'yellow', rim=3, drop=False)
        for a in (-40, 40, -26, 26, -12, 12, 0))
    return cast(76, 144, 50) + solid(path('M34 70L62 104L42 146Q70 156 98 146L78 104L106 70Z'), 'yellow', rim=5,
                                     drop=False) + line('M52 80L66 104L58 144M88 80L74 104L82 144M70 78V146', '#C98A0A',
                                                        4, .7) + ears + line('M56 106H84', '#25B1FF', 11)


def hay_stack():
    shape = path('M24 210Q20 100 60 70Q90 24 120 24Q150 24 180 70Q220 100 216 210Q120 234 24 210Z')
    rnd = random.Random(4)
    stalks = ''.join(f'M{rnd.randint(30, 200)} {rnd.randint(50, 208)}l{rnd.randint(-8, 8)} 20' for _ in range(70))
    return cast(130, 212, 130) + solid(path('M112 4H128V40H112Z'), 'wood', rim=4, drop=False) + solid(
        shape, 'yellow', rim=7, drop=False) + clip(shape, line(stalks, '#C98A0A', 4, .55)) + hay(120, 220, 7, 16, 90)


def cornflower(x, y, size=1):
    star_ = star(x, y - 46, 17, 8, .6)
    return line(f'M{x} {y}V{y - 44}', '#0A5A33', 6) + outline(star_, '#0A3EA6', 3) + flat(star_, '#3C8CFF') + flat(
        circle(x, y - 46, 5), '#14267A')


def sunflowers():
    return cast(110, 200, 70) + ''.join(
        sunflower(x, y, h, r) for x, y, h, r in ((50, 190, 110, 26), (150, 192, 100, 25), (100, 204, 140, 29)))


def stepping_stones():
    return ''.join(
        flat(oval(x, y + 9, r, r * .4), '#1E6FD8', .5) + drum(x, y, r, 9, 'stone')
        for x, y, r in ((46, 34, 30), (116, 52, 34), (190, 44, 30)))


def rowing_boat():
    hull = path('M20 62Q40 116 84 122H196Q240 114 256 56Q200 84 136 82Q70 82 20 62Z')
    inside = path('M20 62Q70 40 138 40Q210 40 256 56Q200 84 136 82Q70 82 20 62Z')
    oar = 'M180 70L270 30'
    return flat(oval(140, 122, 128, 14), '#FFFFFF', .5) + solid(hull, 'blue', rim=6, drop=False) + solid(
        inside, 'wood', rim=5, drop=False) + flat(path('M96 42L106 82H130L122 40ZM172 42L176 80L198 76L194 44Z'),
                                                  '#8A4A16', .7) + line('M30 78Q130 112 246 74', '#FFD220', 7) + line(
                                                      oar, '#6E3410', 14) + line(oar, '#FFD08A', 7)


def dragonfly():
    wings = oval(34, 22, 24, 7) + oval(70, 22, 24, 7) + oval(36, 36, 19, 6) + oval(68, 36, 19, 6)
    return outline(wings, '#3E6BB8', 2.5) + flat(wings, '#DDF4FF', .9) + line('M52 16V66', '#0A3EA6', 11) + line(
        'M52 16V66', '#25B1FF', 6) + flat(circle(47, 12, 5) + circle(57, 12, 5), '#14267A')


PICTURES = dict(r2_logjam_0=stands(450, 310, logjam(), 50, 220), r2_logjam_1=stands(220, 160, logjam_cleared(), 34, 96),
                r2_thistles_0=stands(460, 340, thistles(), 56,
                                     230), r2_thistles_1=stands(170, 106, thistles_cleared(), 30),
                prop_fishing_place=stands(320, 190, fishing_place(), 60,
                                          140), prop_hay_bale=stands(280, 180, hay_bale(), 42, 116),
                prop_hay_bale_front=stands(224, 90, hay_bale_front(),
                                           20), prop_apple_basket=stands(180, 162, apple_basket(), 32,
                                                                         84), reeds=small(210, 200, reeds()),
                lily_pads=Picture(180, 100, lily_pads()), corn_sheaf=small(150, 176, corn_sheaf()),
                hay_stack=small(250, 250, hay_stack(), 40), cornflowers=small(200, 140,
                                                                              tall_flowers(cornflower, 8, seed=9)),
                sunflowers=small(210, 236, sunflowers()), stepping_stones=Picture(236, 80, stepping_stones()),
                rowing_boat=Picture(284, 144, rowing_boat()), dragonfly=Picture(104, 76, dragonfly()))
