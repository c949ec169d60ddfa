"""The looks to choose at Mill Meadow: for the duck house, the scarecrow, the beehives and the
picnic place."""
from buildings import *
from solids import *
from village_things import bird
from world import duck


def swimmer(x, y, size=.6):
    """A swimming duck."""
    return place(duck(), x, y, size)


# ---------- the duck house ----------
def pond(x=200, y=270, rx=176, ry=62):
    return soft(oval(x, y + 6, rx + 8, ry + 6), MEADOW_SHADE, .3, 5) + outline(oval(
        x, y, rx, ry), '#E9F7A0', 8) + flat(oval(x, y, rx, ry), '#B8743C') + flat(
            oval(x, y + 7, rx - 6, ry - 8), down(y - ry, y + ry, '#8FE4FF', '#42BDFB', '#1E93F0')
        ) + (line(
            f'M{x - 130} {y + 10}q14 -8 28 0t28 0M{x + 70} {y + 26}q14 -8 28 0t28 0M{x + 60} {y - 24}q12 -7 24 0t24 0',
            '#FFFFFF', 5, .7))


def hut(x, y, w, d, h, rise, family, roof, door=''):
    """A very small house with a pitched roof; x, y is its nearest corner."""
    at = lambda a, b, z: spot((x, y), a, b, z)
    gable = polygon([at(0, 0, h), at(0, d, h), at(0, d / 2, h + rise)], 3)
    ridge = at(w + 8, d / 2, h + rise), at(-8, d / 2, h + rise)
    eave = at(w + 8, -10, h - 10), at(-8, -10, h - 10)
    slab = polygon([ridge[0], ridge[1], eave[1], eave[0]], 6)
    lines = ''.join(
        line(
            f'M{ridge[0][0] + (eave[0][0] - ridge[0][0]) * t:.0f} {ridge[0][1] + (eave[0][1] - ridge[0][1]) * t:.0f}'
            f'L{ridge[1][0] + (eave[1][0] - ridge[1][0]) * t:.0f} {ridge[1][1] + (eave[1][1] - ridge[1][1]) * t:.0f}',
            FAMILY[roof][0], 4, .5) for t in (.35, .7))
    return block(
        (x, y), w, d, h, family, door) + outline(gable, FAMILY[family][0], 5) + flat(gable, FAMILY[family][1]) + solid(
            slab, roof, rim=6, drop=False) + lines


def duck_crate():
    crate = turn(block((252, 266), 110, 66, 70, 'wood', flat(circle(54, 40, 22), '#3A2A48')), -12, 210, 240)
    return pond() + faded(crate + line('M120 276L290 296', '#6E3410', 20)
                          + line('M120 276L290 296', '#B98A5A', 11)) + weeds([(40, 282), (346, 296),
                                                                              (290, 322)], 3) + swimmer(84, 240, .62)


def hole_in(x, y, r):
    return outline(path(f'M{x - r} {y + r}V{y}A{r} {r} 0 0 1 {x + r} {y}V{y + r}Z'), '#6E3410', 5) + flat(
        path(f'M{x - r} {y + r}V{y}A{r} {r} 0 0 1 {x + r} {y}V{y + r}Z'), '#3A2A48')


def duck_cottage():
    """On stilts, with a ramp for wet feet."""
    stilts = ''.join(
        solid(box(x, y, 13, 54, 5), 'wood', rim=4, drop=False) for x, y in ((128, 214), (262, 240), (300, 216)))
    ramp = line('M166 238L104 296', '#6E3410', 34) + line('M166 238L104 296', '#EE9F48', 24) + line(
        'M146 244l16 12M130 260l16 12M114 276l16 12', '#8A4516', 5)
    return pond() + stilts + block(
        (282, 240), 170, 90, 14, 'wood') + hut(268, 226, 130, 66, 70, 60, 'cream', 'red', hole_in(
            60, 36, 19)) + swimmer(179, 172, .42) + ramp + swimmer(40, 272, .6) + swimmer(300, 266, .5)


def duck_boat():
    """A roof made of an old boat, upside down."""
    hull = path('M92 222Q84 130 206 112Q332 130 322 222Q206 252 92 222Z')
    ribs = line('M100 196Q206 222 314 196M112 164Q206 190 302 164M140 136Q206 156 272 136', '#0A3EA6', 5, .5)
    keel = line('M206 108V238', '#FFFFFF', 12) + line('M206 108V238', '#FFD220', 6)
    raft = drum(206, 254, 142, 16, 'wood', 132, tilt=.3)
    return pond() + raft + solid(hull, 'sky', rim=7, drop=False) + clip(hull, ribs) + keel + place(
        hole_in(0, 0, 26), 152, 204) + place(hole_in(0, 0, 26), 258, 204) + swimmer(120, 186, .55) + swimmer(
            36, 276, .5) + solid(box(198, 60, 12, 50, 5), 'wood', rim=4, drop=False) + solid(
                path('M210 62L258 76L210 92Z'), 'red', rim=4, drop=False)


def duck_castle():
    tower = lambda x, y, h: drum(x, y, 34, h, 'white', 36, tilt=.3) + solid(
        path(f'M{x} {y - h - 66}L{x + 44} {y - h + 4}Q{x} {y - h + 22} {x - 44} {y - h + 4}Z'), 'blue', rim=6, drop=
        False) + flat(path(f'M{x - 8} {y - h + 54}V{y - h + 38}A8 8 0 0 1 {x + 8} {y - h + 38}V{y - h + 54}Z'),
                      '#3C3560') + solid(circle(x, y - h - 68, 8), 'gold', rim=3, drop=False)
    wall = path('M114 260V172H140V190H166V172H192V190H218V172H244V190H270V172H296V260Q206 280 114 260Z')
    return pond() + drum(204, 262, 140, 14, 'stone', 132, tilt=.3) + tower(118, 246, 96) + tower(292, 246, 96) + solid(
        wall, 'white', rim=6, drop=False) + place(hole_in(0, 0, 30), 204, 232) + swimmer(178, 222, .6) + tower(
            204, 178, 40) + (swimmer(24, 280, .5) + swimmer(312, 276, .5))


# ---------- the scarecrow ----------
def pole(x, y, height, arms=84, at=.62):
    d = f'M{x} {y}V{y - height}M{x - arms} {y - height * at:.0f}H{x + arms}'
    return line(d, '#6E3410', 20) + line(d, '#EE9F48', 11)


def straw(x, y, angle=0, size=1):
    """A tuft of straw that sticks out of a sleeve."""
    d = 'M0 0L-14 22M0 0L-5 27M0 0L5 27M0 0L14 22'
    return place(turn(line(d, '#A65F00', 9) + line(d, '#FFD84A', 5), angle, 0, 0), x, y, size)


def straw_hat(x, y, family='yellow', band='#FF3355'):
    return solid(oval(x, y, 62, 17), family, rim=5, drop=False) + solid(
        path(
            f'M{x - 34} {y - 2}Q{x - 34} {y - 46} {x} {y - 48}Q{x + 34} {y - 46} {x + 34} {y - 2}Q{x} {y + 10} {x - 34} {y - 2}Z'
        ), family, rim=5, drop=False) + line(f'M{x - 33} {y - 8}Q{x} {y + 4} {x + 33} {y - 8}', band, 11)


def face(x, y, r=40, family='cream', smile=14):
    return solid(circle(x, y, r), family, rim=6, ball=True, drop=False) + flat(
        oval(x - r * .34, y - 2, 6, 8) + oval(x + r * .34, y - 2, 6, 8), '#3A1410') + line(
            f'M{x - r * .4:.0f} {y + r * .32:.0f}q{r * .4:.0f} {smile} {r * .8:.0f} 0', '#7A1F0A', 5) + flat(
                circle(x - r * .6, y + r * .24, 7) + circle(x + r * .6, y + r * .24, 7), '#FF7F6E', .6)


def crow(x, y, size=1):
    return bird(x, y, 'navy', size)


def fallen_scarecrow():
    rag = path('M92 176L136 150L196 168L214 204L184 214L176 272L150 256L128 276L114 232L96 230Z')
    return cast(160, 318, 90) + turn(
        faded(
            pole(154, 330, 240) + flat(rag, '#7A86B4') + outline(rag, '#3B5288', 4) + flat(rag, '#8C9ACB')
            + straw(90, 186, 60) + straw(224, 190, -50) + face(154, 118, 36, smile=-11)), 16, 154, 330) + crow(
                226, 74, .9) + weeds([(110, 326), (160, 336), (210, 328)], 6)


def polite_scarecrow():
    """A scarecrow that lifts its hat."""
    coat = path('M112 178Q156 160 200 178L262 148L272 176L206 218L212 290Q156 308 100 290L106 218L44 196L52 168Z')
    return cast(160, 330, 90) + pole(156, 332, 170, 10) + straw(48, 184, 80) + straw(262, 158, -130) + solid(
        coat, 'blue', rim=6, drop=False) + line('M156 184V296', '#0A3EA6', 5, .6) + ''.join(
            flat(circle(168, y, 6), '#FFD220') for y in (208, 236, 264)) + solid(
                path('M156 186L126 172V202ZM156 186L186 172V202Z'), 'red', rim=4, drop=False) + face(156, 130) + straw(
                    140, 98, 150, .8) + straw(172, 98, -150, .8) + turn(straw_hat(270, 122), 18, 270, 122) + crow(
                        56, 158, .7)


def dancing_scarecrow():
    """A pumpkin on a spring, with an umbrella against the sun."""
    skirt = path('M128 190H186L244 296Q214 288 204 304Q180 290 158 306Q134 290 110 304Q100 288 70 296Z')
    shade = path(
        'M118 88Q128 8 214 10Q304 16 310 92Q290 78 274 92Q254 76 238 90Q218 74 200 90Q180 74 162 90Q138 76 118 88Z')
    stripe = path(
        'M214 10Q176 40 162 90Q180 74 200 90Q204 44 214 10ZM214 10Q230 44 238 90Q254 76 274 92Q262 40 214 10Z')
    lamp = solid(oval(156, 142, 52, 42), 'orange', rim=6, ball=True, drop=False) + line(
        'M156 104V182M130 110Q118 142 130 176M182 110Q194 142 182 176', '#A13600', 4, .5) + flat(
            path('M126 136l10 -14l10 14ZM166 136l10 -14l10 14Z')
            + path('M122 152Q156 184 190 152Q174 162 156 162Q138 162 122 152Z'), '#5A1A00')
    return cast(160, 330, 90) + pole(156, 332, 120, 0) + line('M186 208L240 180', '#6E3410', 20) + line(
        'M186 208L240 180', '#EE9F48', 11) + line('M126 208L70 228', '#6E3410', 20) + line(
            'M126 208L70 228', '#EE9F48', 11) + straw(72, 226, 60) + line('M240 196V40', '#0A3EA6', 9) + solid(
                shade, 'sky', rim=6, drop=False) + flat(stripe, '#FFFFFF', .9) + solid(
                    skirt, 'purple', rim=6, drop=False) + ''.join(
                        flat(circle(x, y, 8), '#FFD84A')
                        for x, y in ((130, 240), (176, 226), (190, 268), (112, 276), (150, 276))) + lamp


def tin_scarecrow():
    """A knight of kitchen ware."""
    arm = lambda x, a: turn(metal(box(x, 186, 24, 84, 11), rim=5, drop=False), a, x + 12, 190)
    pot = metal(path('M108 92Q108 68 156 66Q204 68 204 92V156Q156 172 108 156Z'), rim=6, drop=False) + solid(
        box(118, 102, 76, 20, 9), 'navy', rim=4, drop=False) + flat(
            circle(140, 112, 6) + circle(172, 112, 6), '#FFE56B')
    funnel = metal(path('M150 14H164L190 66H122Z'), 'rust', rim=5, drop=False)
    lid = metal(circle(62, 254, 44), rim=6, drop=False) + solid(circle(62, 254, 12), 'red', rim=4, drop=False)
    spoon = solid(box(246, 120, 14, 130, 6), 'wood', rim=4, drop=False) + solid(oval(253, 108, 22, 28), 'wood', rim=4,
                                                                                drop=False)
    body = metal(path('M106 178H206L196 286Q156 300 116 286Z'), rim=6, drop=False) + solid(
        path('M156 200Q176 186 184 208Q184 232 156 248Q128 232 128 208Q136 186 156 200Z'), 'red', rim=4, drop=False)
    return cast(160, 330, 90) + pole(156, 332, 130, 0) + arm(80, 24) + arm(
        208, -38) + spoon + body + pot + funnel + lid + crow(212, 52, .7)


# ---------- the beehives ----------
def bee(x, y, size=1):
    return place(
        flat(oval(-4, -12, 9, 12) + oval(8, -12, 9, 12), '#EAF8FF', .95)
        + solid(oval(0, 0, 17, 12), 'yellow', rim=3, drop=False) + line('M-4 -9V9M5 -9V9', '#3A1410', 5)
        + flat(circle(-12, -2, 2.5), '#3A1410'), x, y, size)


def skep(x, y, r=46):
    """A hive of coiled straw."""
    dome = path(
        f'M{x - r} {y}Q{x - r} {y - r * 1.9:.0f} {x} {y - r * 2:.0f}Q{x + r} {y - r * 1.9:.0f} {x + r} {y}Q{x} {y + r * .4:.0f} '
        f'{x - r} {y}Z')
    coils = ''.join(
        line(f'M{x - r} {y - h}Q{x} {y - h + r * .4:.0f} {x + r} {y - h}', '#A65F00', 5, .6)
        for h in range(14, int(2 * r), 19))
    return solid(dome, 'honey', rim=6, drop=False, ball=True) + clip(dome, coils) + flat(
        oval(x, y - 8, 13, 11), '#5A2A10')


def broken_hives():
    return cast(190, 266, 130) + faded(
        block((256, 262), 170, 56, 30, 'wood') + turn(skep(130, 222, 44), -74, 130, 222)
        + turn(skep(224, 236, 40), 9, 224, 236)) + weeds([(60, 268), (170, 286), (290, 280)], 5) + bee(290, 140, .9)


def skeps():
    shelf = ''.join(block((x, y), 14, 14, 36, 'wood') for x, y in ((64, 254), (290, 288), (318, 272))) + block(
        (300, 258), 250, 62, 14, 'wood')
    return cast(190, 276, 130) + shelf + skep(100, 198, 40) + skep(184, 212, 44) + skep(270, 230, 40) + bee(
        140, 92) + bee(232, 108, .8) + bee(320, 150, .9)


def box_hives():
    """A tower of drawers, each in another colour."""
    out = cast(190, 282, 130)
    for x, y, colours in ((170, 262, ('sky', 'white', 'yellow')), (282, 288, ('pink', 'yellow', 'sky', 'white'))):
        out += ''.join(block((x + dx, y + dy), 12, 12, 20, 'wood') for dx, dy in ((-4, 0), (-84, -18), (24, -16)))
        for i, family in enumerate(colours):
            out += block((x, y - 18 - i * 42), 96, 66, 40, family, flat(box(34, 24, 30, 9, 4), '#5A2A10'))
        top = y - 18 - len(colours) * 42
        out += hut(x + 6, top, 108, 76, 4, 30, 'wood', 'blue')
    return out + bee(64, 100) + bee(330, 84) + bee(204, 60, .8)


def honey_pot():
    jar = path(
        'M84 138Q74 116 100 112H272Q298 116 288 138Q326 176 310 234Q300 286 186 290Q72 286 62 234Q46 176 84 138Z')
    comb = ''.join(
        outline(path(f'M{x - 15} {y}L{x - 8} {y - 13}H{x + 8}L{x + 15} {y}L{x + 8} {y + 13}H{x - 8}Z'), '#A65F00', 4)
        + flat(path(f'M{x - 15} {y}L{x - 8} {y - 13}H{x + 8}L{x + 15} {y}L{x + 8} {y + 13}H{x - 8}Z'), c)
        for x, y, c in ((150, 206, '#FFE27A'), (180, 222, '#FFB81C'), (210, 206, '#FFE27A'), (180, 190, '#5A2A10'),
                        (150, 238, '#FFB81C'), (210, 238, '#FFE27A')))
    lid = solid(path('M78 112Q80 70 186 66Q292 70 294 112Q186 132 78 112Z'), 'red', rim=6, drop=False) + solid(
        circle(186, 58, 17), 'gold', rim=5, ball=True, drop=False)
    dipper = line('M262 72L318 14', '#6E3410', 17) + line('M262 72L318 14', '#EE9F48', 9)
    return cast(190, 276, 150) + dipper + solid(jar, 'sky', rim=7, ball=True, drop=False) + solid(
        drips(86, 286, 108, 128, [18, 44, 12, 30, 54, 16]), 'honey', rim=5, drop=False) + comb + lid + highlight(
            'M88 176Q76 204 84 232', 12) + (bee(40, 120) + bee(338, 150) + bee(120, 40, .9))


# ---------- the picnic place ----------
def blanket(family, x=230, y=230, light='#FFFFFF'):
    """A chequered cloth on the grass; its nearest corner at x + 60, y + 70."""
    w, h = 260, 190
    cloth = polygon([(40, 196), (200, 132), (424, 186), (276, 268)], 16)
    checks = ''.join(
        flat(box(i * w / 8, j * h / 8, w / 8, h / 8, 0), FAMILY[family][2] if (i + j) % 2 else light) for i in range(8)
        for j in range(8))
    return outline(place(cloth, 4, 6), MEADOW_SHADE, 3) + outline(cloth, FAMILY[family][0], 5) + clip(
        cloth, lay(checks, w, h, (40, 196), (160, -64), (236, 72)))


def hamper(x, y):
    return block((x, y), 84, 54, 42, 'biscuit', line('M0 14H84M0 28H84', '#A65A1C', 5, .7),
                 line('M0 14H54M0 28H54', '#A65A1C', 5, .7)) + line(
                     f'M{x - 66} {y - 56}Q{x - 26} {y - 116} {x + 12} {y - 60}', '#8A4510', 15) + line(
                         f'M{x - 66} {y - 56}Q{x - 26} {y - 116} {x + 12} {y - 60}', '#F7B25A', 7)


def cake(x, y, size=1):
    return place(
        drum(0, 0, 40, 8, 'white', 34) + drum(0, -10, 30, 26, 'biscuit', 30)
        + solid(drips(-32, 32, -48, -34, [10, 20, 8, 16]), 'pink', rim=4, drop=False)
        + solid(circle(0, -50, 8), 'red', rim=3, drop=False), x, y, size)


def wet_picnic():
    puddle = flat(oval(260, 214, 66, 20), '#7CC4E8') + line('M226 212q12 -6 24 0', '#FFFFFF', 4, .7)
    ants = ''.join(
        flat(oval(x, y, 7, 4) + oval(x + 9, y - 1, 4, 3.5), '#5A1A20')
        for x, y in ((96, 246), (124, 256), (152, 266), (180, 276)))
    return faded(blanket('red')) + puddle + faded(turn(hamper(190, 210), -18, 160, 190)) + ants + weeds([(60, 240),
                                                                                                         (380, 250),
                                                                                                         (300, 286)], 8,
                                                                                                        .9)


def cloth_picnic():
    return blanket('red') + hamper(178, 196) + cake(282, 204) + drum(226, 242, 14, 22, 'sky', 11) + drum(
        262, 252, 14, 22, 'yellow', 11) + solid(circle(340, 200, 13), 'red', rim=4, drop=False) + solid(
            circle(362, 206, 13), 'green', rim=4, drop=False) + flower_bed((40, 238), (96, 254), '#FFD84A')


def table_picnic():
    """A table below a large sunshade."""
    stool = lambda x, y, family: drum(x, y, 32, 36, family, 24)
    shade = path(
        'M46 108Q90 16 230 14Q370 16 414 108Q382 92 352 112Q320 90 290 114Q260 92 230 116Q200 92 170 114Q140 90 108 112Q78 92 46 108Z'
    )
    stripe = path(
        'M230 14Q130 40 108 112Q140 90 170 114Q180 50 230 14ZM230 14Q330 40 352 112Q320 90 290 114Q280 50 230 14Z')
    return (cast(240, 262, 140) + stool(110, 230, 'sky') + stool(352, 236, 'pink')
            + solid(box(222, 20, 16, 200, 7), 'white', rim=4, drop=False) + drum(230, 266, 20, 60, 'wood', 40)
            + drum(230, 208, 104, 14, 'white', 96) + cake(196, 196, .9) + drum(272, 196, 14, 20, 'yellow', 11)
            + solid(circle(296, 186, 12), 'red', rim=4, drop=False) + solid(shade, 'blue', rim=7, drop=False)
            + flat(stripe, '#FFF3D8', .95) + solid(circle(230, 12, 12), 'gold', rim=4, drop=False)
            + stool(160, 290, 'yellow') + stool(300, 292, 'lime'))


def tent_picnic():
    """Cushions, lanterns, and a roof of cloth."""
    poles = 'M120 250L262 10M356 270L214 6'
    left = path('M238 34L76 244Q120 262 160 254Q178 140 238 34Z')
    right = path('M238 34L398 262Q350 284 306 272Q292 140 238 34Z')
    inside = path('M238 34Q178 140 160 254L306 272Q292 140 238 34Z')
    cushion = lambda x, y, family: solid(
        path(f'M{x - 42} {y}Q{x - 48} {y - 28} {x - 36} {y - 30}H{x + 36}Q{x + 48} {y - 28} {x + 42} {y}Q{x} {y + 10} '
             f'{x - 42} {y}Z'), family, rim=5, drop=False)
    return (cast(250, 268, 150) + line(poles, '#6E3410', 16) + line(poles, '#EE9F48', 8)
            + flat(inside, down(34, 270, '#8A4A16', '#E08A2A', '#FFD27A')) + cushion(214, 262, 'red')
            + cushion(268, 274, 'sky') + solid(left, 'white', rim=6, ink='#0A3EA6', drop=False)
            + solid(right, 'white', rim=6, ink='#0A3EA6', drop=False)
            + clip(left + right,
                   line('M60 232Q240 290 420 262M110 170Q240 216 350 190M160 112Q240 140 302 122', '#25B1FF', 17))
            + bulbs((168, 128), (300, 140), 22, 5, 7) + cake(176, 300, .8) + garland((238, 30), (400, 200), 20, 6, 20))


PICTURES = {
    **looks('r2_duckhouse', 400, 360, duck_crate(), duck_cottage(), duck_boat(), duck_castle(), foot=90, middle=200),
    **looks('r2_scarecrow', 340, 370, fallen_scarecrow(), polite_scarecrow(), dancing_scarecrow(), tin_scarecrow(), foot=40, middle=156),
    **looks('r2_beehives', 400, 330, broken_hives(), skeps(), box_hives(), honey_pot(), foot=56, middle=190),
    **looks('r2_picnic', 470, 350,
            *(place(picture, 0, 20) for picture in (wet_picnic(), cloth_picnic(), table_picnic(), tent_picnic())), foot=80, middle=230),
    'r2_bee': Picture(60, 50, bee(31, 32, 1.3)),
}
