"""The looks to choose at Tower Hill: for the cart, the lookout, the flowers up the steps and the
flags."""
from bakery_looks import tulip
from buildings import *
from solids import *
from tower_hill import candy_cane, lollipop
from village_things import bird, flag, rock, rose
from world import awning


def cart_wheel(x, y, r=40, family='red'):
    spokes = ''.join(f'M{x} {y}L{x + r * .8 * math.cos(a):.0f} {y + r * .8 * math.sin(a):.0f}'
                     for a in (i * math.tau / 8 for i in range(8)))
    return outline(circle(x, y, r), FAMILY[family][0], 5) + line(
        f'M{x - r + 5} {y}A{r - 5} {r - 5} 0 1 1 {x + r - 5} {y}A{r - 5} {r - 5} 0 1 1 {x - r + 5} {y}',
        FAMILY[family][2], 12) + flat(circle(x, y, r - 11), '#6E3410', .35) + line(spokes, '#FFFFFF', 7) + solid(
            circle(x, y, 10), 'gold', rim=4, drop=False)


def floss(x, y, r, family='pink', stick=True):
    """Candyfloss: a cloud on a stick."""
    return (solid(path(f'M{x - 8} {y}H{x + 8}L{x + 2} {y + r * 1.9:.0f}H{x - 2}Z'), 'white', rim=4, drop=False)
            if stick else '') + solid(fluff(x, y - r * .3, r, r * .9, 10, .42), family, rim=5, ball=True, drop=False)


# ---------- the cart ----------
def fallen_cart():
    chest = turn(block((276, 270), 170, 70, 84, 'pink') + line('M120 200L276 234', '#FFFFFF', 10), -13, 200, 250)
    rags = line('M120 180V60M280 214V92', '#B98A5A', 13)
    return cast(200, 292, 130) + faded(cart_wheel(120, 268, 38) + rags + chest + cart_wheel(70, 286, 40)) + weeds(
        [(130, 300), (230, 306), (320, 292)], 7) + bird(206, 160, 'sky', .8)


def floss_cart():
    poles = ''.join(candy_cane(x, top, bottom, 13) for x, top, bottom in ((104, 84, 200), (292, 110, 240)))
    bowl = drum(200, 182, 56, 22, 'steel', 40, '#FFFFFF') + solid(fluff(200, 156, 46, 18, 9, .5), 'pink', rim=4,
                                                                  drop=False)
    sticks = floss(126, 116, 27) + floss(266, 140, 27, 'sky')
    roof = place(awning(0, 0, 240, 34, 'pink', 8), 84, 44)
    return (cast(210, 296, 140) + cart_wheel(290, 278, 38) + block(
        (302, 272), 206, 64, 78, 'white', ''.join(flat(box(i * 52, 0, 26, 90, 0), '#FF9CC8') for i in range(4))) + poles
            + bowl + sticks + turn(roof, 8, 200, 60) + cart_wheel(134, 270, 44)
            + line('M302 240L372 214', '#6E3410', 15) + line('M302 240L372 214', '#FFC421', 7))


def ice_cart():
    """A tricycle under a giant cone."""
    cone_ = path('M140 92H256L198 210Z')
    grid = ''.join(line(f'M{x} 80L{x + 90} 220M{x + 90} 80L{x} 220', '#C26A22', 4, .6) for x in range(80, 260, 26))
    balls = ''.join(
        solid(circle(x, y, r), c, rim=5, ball=True, drop=False)
        for x, y, r, c in ((164, 72, 36, 'pink'), (230, 72, 36, 'lime'),
                           (197, 34, 36, 'cream'))) + solid(circle(197, 4, 12), 'red', rim=4, ball=True, drop=False)
    frame = 'M300 250L346 176M330 170H366'
    return (cast(210, 300, 140) + line('M250 250L336 262', '#0A3EA6', 15) + line(frame, '#0A3EA6', 15)
            + line(frame, '#25B1FF', 7) + cart_wheel(338, 272, 34, 'blue') + block(
                (284, 262), 190, 70, 66, 'sky', ''.join(flat(circle(24 + i * 36, 34, 10), '#FFFFFF') for i in range(5)))
            + solid(cone_, 'biscuit', rim=6, drop=False) + clip(cone_, grid) + balls + cart_wheel(136, 272, 40, 'blue'))


def merry_cart():
    """A small carousel of sweets."""
    floor_ = drum(200, 284, 132, 24, 'purple', 126, tilt=.3)
    horses = lollipop(112, 262, 96, 29, 'red') + lollipop(288, 262, 96, 29, 'sky') + lollipop(
        200, 284, 92, 33, 'yellow')
    roof = path(
        'M200 10Q214 10 222 26Q280 70 346 108Q330 126 308 112Q286 132 262 114Q232 134 200 116Q168 134 138 114Q114 132 92 112Q70 126 54 108Q120 70 178 26Q186 10 200 10Z'
    )
    stripe = path(
        'M200 12Q130 70 92 112Q114 132 138 114Q160 60 200 12ZM200 12Q270 70 308 112Q286 132 262 114Q240 60 200 12Z')
    return (cast(210, 290, 150) + floor_ + candy_cane(200, 90, 256, 24) + candy_cane(84, 110, 262, 14)
            + candy_cane(316, 110, 262, 14) + horses + solid(roof, 'pink', rim=7, drop=False)
            + flat(stripe, '#FFFFFF', .92) + solid(circle(200, 8, 12), 'gold', rim=4, ball=True, drop=False)
            + ''.join(glowing(x, y, 7) for x, y in ((74, 130), (138, 138), (200, 140), (262, 138), (326, 130))))


# ---------- the lookout ----------
def spyglass(x, y, size=1):
    return place(
        metal(path('M-52 8L18 -22L28 0L-46 24Z'), 'gold', rim=5, drop=False)
        + metal(path('M14 -26L52 -40L64 -10L26 6Z'), 'gold', rim=5, drop=False), x, y, size)


def broken_lookout():
    rail = ''.join(
        turn(solid(box(x, 214, 17, 96, 6), 'wood', rim=5, drop=False), a, x + 8, 306)
        for x, a in ((70, -12), (140, 5), (276, -4), (330, 18)))
    bars = line('M76 240L156 252M280 252L352 266', '#6E3410', 20) + line('M76 240L156 252M280 252L352 266', '#B98A5A',
                                                                         11)
    return cast(210, 312, 130) + faded(rail + bars + turn(spyglass(210, 290), 24, 210, 290)) + rock_(
        110, 318, 24) + rock_(300, 322, 18) + weeds([(60, 318), (180, 322), (250, 316), (360, 314)], 9)


def rock_(x, y, r):
    return rock(x, y, r, 'chalk')


def platform():
    """A platform with three steps."""
    legs = ''.join(
        solid(box(x, y, 17, 110, 6), 'wood', rim=5, drop=False) for x, y in ((82, 196), (286, 240), (350, 206)))
    ladder = 'M120 316L150 218M166 326L196 228M126 296L172 306M134 270L180 280M142 244L188 254'
    rail = lambda a, c: line(f'M{a[0]} {a[1]}L{c[0]} {c[1]}', '#6B8FC9', 17) + line(f'M{a[0]} {a[1]}L{c[0]} {c[1]}',
                                                                                    '#FFFFFF', 9)
    posts = ''.join(
        solid(box(x - 7, y - 72, 14, 74, 5), 'white', rim=4, ink='#6B8FC9', drop=False)
        for x, y in ((90, 200), (168, 160), (262, 178), (356, 202), (300, 246)))
    roof = path('M224 -2L392 82Q300 116 222 112Q140 108 56 74Z')
    return (cast(220, 320, 150) + legs + block((304, 250), 220, 130, 18, 'wood') + rail((168, 106), (356, 146)) + rail(
        (90, 144), (168, 106)) + posts + candy_cane(98, 60, 190, 13) + candy_cane(300, 80, 240, 13)
            + spyglass(214, 150) + line('M210 166V214M210 180L186 212M210 180L236 218', '#6E3410', 9)
            + solid(roof, 'purple', rim=7, drop=False)
            + line('M222 6L222 108M222 6L140 98M222 6L306 100', '#471089', 5, .5)
            + solid(circle(224, 0, 11), 'gold', rim=4, drop=False) + line(ladder, '#6E3410', 15)
            + line(ladder, '#FFD08A', 7))


def crows_nest():
    """The crow's nest of a ship."""
    shrouds = 'M212 150L110 318M212 150L314 318M186 196H238M166 230H258M146 262H278M128 292H296'
    tub = drum(212, 160, 62, 56, 'wood', 48, '#6E3410') + hoops(212, 160, 56, 56, (.35, .8), '#FFC421', 7)
    return (cast(220, 320, 100) + line(shrouds, '#8A5A3A', 11) + line(shrouds, '#FFE9B6', 5)
            + solid(path('M198 -4H226L232 322H192Z'), 'wood', rim=6, drop=False) + tub + spyglass(254, 92, .8)
            + place(flag('red', flat(path('M64 32Q82 52 74 62Q64 70 54 62Q48 50 64 32Z'), '#FFD43A')), 224, -10, .8)
            + flower_bed((150, 330), (270, 336), '#C79BFF'))


def dome_lookout():
    """Columns, a bench and a little cupola."""
    column = lambda x, y: solid(box(x - 11, y - 150, 22, 150, 8), 'white', rim=5, drop=False) + solid(
        box(x - 17, y - 14, 34, 16, 6), 'white', rim=4, drop=False) + creeper([(x - 6, y - 20, 13), (x + 6, y - 44, 12),
                                                                               (x - 5, y - 66, 11)], 'green', x,
                                                                              '#C79BFF')
    dome = path('M68 128Q74 20 214 14Q354 20 360 128Q214 172 68 128Z')
    ribs = line('M214 16V150M214 16Q130 50 124 144M214 16Q298 50 304 144', '#8E1F63', 5, .45)
    return (cast(224, 316, 150) + drum(214, 306, 158, 22, 'stone', 160, tilt=.28) + column(110, 262) + column(318, 262)
            + block((274, 282), 110, 34, 30, 'sky') + column(84, 296) + column(344, 296)
            + solid(dome, 'pink', rim=7, drop=False) + ribs + highlight('M104 104Q112 62 150 42', 12)
            + solid(circle(214, 8, 15), 'gold', rim=5, ball=True, drop=False))


# ---------- flowers up the steps ----------
def pot(x, y, family='rust', r=40):
    return drum(x, y, r, 50, family, r * .72, '#6E3410')


def empty_pot():
    shard = path('M20 168L46 150L58 172L40 184Z')
    return cast(84, 180, 54) + faded(
        turn(pot(84, 182, r=36), -16, 84, 180) + outline(shard, '#7A1F0A', 4) + flat(shard, '#F56F33')
        + line('M80 134q4 -30 22 -40', '#8A5A3A', 7)) + weeds([(118, 188)], 3, .7)


def round_pot():
    return cast(84, 182, 60) + pot(84, 184) + leaves([(54, 116, 26), (114, 116, 26), (84, 92, 32),
                                                      (84, 122, 28)], 'green', 4, 10, 5) + ''.join(
                                                          rose(x, y, 12, 'lilac' if i % 2 else 'pink')
                                                          for i, (x, y) in enumerate(((50, 108), (80, 76), (112, 104),
                                                                                      (84, 112), (60, 132),
                                                                                      (110, 132))))


def boot_pot():
    """The keeper's old sea boots."""
    boot = lambda x, y, family: solid(
        path(f'M{x - 24} {y - 88}H{x + 22}V{y - 36}Q{x + 62} {y - 32} {x + 58} {y}H{x - 24}Z'), family, rim=6, drop=
        False) + solid(box(x - 28, y - 96, 54, 17, 8), 'white', rim=4, drop=False)
    return cast(90, 184, 66) + tulip(48, 84, 44, 'yellow') + tulip(70, 94, 52, 'pink') + boot(56, 172, 'blue') + tulip(
        88, 100, 40, 'red') + tulip(110, 100, 56, 'yellow') + boot(98, 188, 'yellow')


def climbing_pot():
    """Sweet peas on a cone of canes."""
    canes = 'M52 140L84 6L116 140M84 140V6M60 108H108M68 74H100'
    return cast(84, 184, 60) + pot(84, 186, 'sky') + line(canes, '#6E3410', 11) + line(
        canes, '#FFD08A', 5) + creeper([(64, 126, 17), (102, 120, 17), (74, 98, 16), (96, 84, 14), (80, 64, 13),
                                        (86, 40, 11)], 'lime', 5, '#C79BFF') + flower(84, 18, 9, '#FF8FC0')


# ---------- flags for the feast ----------
def mast(x, y, height):
    return solid(box(x - 8, y - height, 16, height, 7), 'white', rim=5, drop=False) + solid(
        circle(x, y - height - 4, 13), 'gold', rim=4, ball=True, drop=False)


def torn_flag():
    rag = path('M206 62L300 76L276 92L292 112L250 108L238 130L206 120Z')
    return cast(204, 322, 60) + faded(
        turn(mast(198, 322, 280) + outline(rag, '#9C0738', 4) + flat(rag, '#E0617A'), 9, 198, 322)) + weeds(
            [(172, 326), (226, 328)], 4) + rock_(150, 326, 18)


def maypole():
    ribbons = ''.join(
        line(f'M200 44Q{200 + dx * .4:.0f} {150 + abs(dx) * .1:.0f} {200 + dx} {308 - abs(dx) * .22:.0f}', colour, 11)
        for dx, colour in ((-150, '#FF3355'), (-104, '#FFD220'), (-54, '#25B1FF'), (54, '#FF7DB4'), (104, '#33CF4F'),
                           (150, '#A44FFF')))
    dark = ribbons.replace('stroke-width="11"', 'stroke-width="17"')
    for colour in PARTY:
        dark = dark.replace(colour, '#14307E')
    pegs = ''.join(rock_(200 + dx, 316 - abs(dx) * .22, 11) for dx in (-150, -104, 104, 150, -54, 54))
    crown = ''.join(
        leaves([(x, y, 15)], 'green', i, 9, 4) + flower(x, y - 3, 9, ('#FF8FC0', '#FFFFFF')[i % 2])
        for i, (x, y) in enumerate((round(200 + 54 * math.cos(a)), round(48 + 18 * math.sin(a)))
                                   for a in (i * math.tau / 9 for i in range(9))))
    return cast(210, 326, 110) + mast(200, 326, 300) + dark + ribbons + pegs + crown


def banners():
    """Three banners: a flame, a bun and an anchor."""

    def banner(x, y, family, emblem):
        cloth = path(f'M{x} {y}H{x + 78}V{y + 138}L{x + 39} {y + 112}L{x} {y + 138}Z')
        return mast(x + 39, y + 230, 252) + line(f'M{x - 8} {y}H{x + 86}', '#9A5200', 15) + line(
            f'M{x - 8} {y}H{x + 86}', '#FFC421', 8) + solid(cloth, family, rim=5, drop=False) + flat(
                circle(x + 39, y + 54, 28), '#FFF3D8') + place(emblem, x + 39, y + 54)

    flame = flat(path('M0 -22Q18 2 13 14Q0 24 -13 14Q-18 0 0 -22Z'), '#FF9A12')
    bun = flat(path('M-19 8Q-20 -14 0 -15Q20 -14 19 8Q0 15 -19 8Z'), '#D9822B')
    anchor = line('M0 -18V18M-9 -8H9M-17 5Q-12 18 0 18Q12 18 17 5', '#0A3EA6', 6)
    return cast(210, 322, 140) + banner(48, 66, 'red', bun) + banner(272, 92, 'blue', anchor) + banner(
        160, 84, 'purple', flame)


def fish_flags():

    def fish(x, y, family, size):
        body = path('M0 0Q40 -26 116 -18Q150 -12 176 -34L166 2L178 36Q150 14 116 22Q40 28 0 2Z')
        return place(
            solid(body, family, rim=6, drop=False) + flat(circle(28, -4, 9), '#FFFFFF')
            + flat(circle(28, -4, 5), '#14267A')
            + line('M62 -14q14 14 0 28M88 -14q14 14 0 28M114 -12q12 12 0 24', '#FFFFFF', 6, .8), x, y, size)

    return (cast(150, 324, 80) + mast(130, 324, 320) + line('M130 44H150M130 124H150M130 196H150', '#14307E', 5)
            + fish(150, 46, 'red', 1.05) + fish(150, 126, 'sky', .9) + fish(150, 196, 'yellow', .75) + flower_bed(
                (96, 332), (172, 336), '#C79BFF'))


PICTURES = {
    **looks('r3_cart', 420, 370,
            *(place(picture, 0, 20) for picture in (fallen_cart(), floss_cart(), ice_cart(), merry_cart())), foot=56, middle=200),
    **looks('r3_lookout', 440, 400,
            *(place(picture, 0, 26) for picture in (broken_lookout(), platform(), crows_nest(), dome_lookout())), foot=60, middle=214),
    **looks('r3_steps', 190, 220, empty_pot(), round_pot(), boot_pot(), climbing_pot(), foot=34, middle=84),
    **looks('r3_flags', 420, 370,
            *(place(picture, 0, 20) for picture in (torn_flag(), maypole(), banners(), fish_flags())), foot=28, middle=200),
}
