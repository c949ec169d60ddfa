"""The looks to choose on the lantern cliffs: for the fire, the kites, the arch of shells and the
lanterns."""
from cliff_things import dusk_grass, dusky, flame
from draw import *
from island import *
from world import cast


def campfire(look):
    under = shade(130, 214, 190)
    stone = place(
        flat(oval(0, 0, 23, 16), '#3D3474') + flat(oval(0, -1, 18, 11), down(-12, 10, '#E0DAFF', '#A9A0E0')), 0, 0)
    ring = lambda y: ''.join(
        place(stone, 130 + 86 * math.cos(a), y + 26 * math.sin(a))
        for a in sorted((i * math.tau / 11 for i in range(11)), key=math.sin))
    log = lambda a, b_: stroke(f'M{a[0]} {a[1]}L{b_[0]} {b_[1]}', 'sock', 17)
    if look == 0:
        return under + flat(oval(130, 194, 84, 24), '#4A3E6E') + ring(194) + stroke(
            'M92 196L160 184', 'drift', 13) + stroke('M104 182L152 202', 'drift', 13) + dusk_grass(150, 190, .8, 3) + line(
                'M120 164q-8 -12 0 -22t0 -22', '#E0DAFF', 6, .45)
    if look == 1:
        return under + flat(oval(130, 194, 84, 24), '#4A2A4E') + glow(130, 140, 100, .5, '#FFB347') + log(
            (78, 200), (134, 134)) + log((184, 200), (124, 134)) + flame(130, 196, 1.12) + log(
                (90, 208), (146, 158)) + log((172, 208), (118, 158)) + ring(196)
    if look == 2:
        kettle = solid(path('M92 96H168Q176 148 154 158H106Q84 148 92 96Z'), 'navy', rim=5, paint='#5570CC',
                       drop=False) + solid(box(86, 88, 88, 15, 7), 'navy', rim=4, paint='#7F93E0',
                                           drop=False) + highlight('M104 110Q102 132 110 144', 6)
        return under + beam((46, 214), (126, 14), 13, 'sock') + beam(
            (214, 214), (134, 14), 13, 'sock') + rope([(130, 20), (130, 66)], 7) + line(
                'M96 90Q130 40 164 90', '#0B1238', 10) + line('M96 90Q130 40 164 90', '#8FAEDC', 4) + flame(
                    130, 206, .62) + kettle + log((88, 210), (172, 204)) + ring(204)
    tower = ''.join(
        solid(box(62, y, 136, 22, 9), 'sock', rim=5, drop=False)
        + ''.join(solid(circle(x, y - 12, 12), 'wood', rim=4, drop=False) for x in (76, 184)) for y in (192, 150, 108))
    return under + glow(130, 128, 112, .5, '#FFB347') + flame(130, 206, .9) + tower + flame(130, 112, .84) + solid(
        box(56, 204, 148, 17, 8), 'cliff', rim=5, drop=False)


def kites(look):
    pole = lambda x, h: cast(x, 330, 50) + post(x, 330, h, 14, 'sock') + rocks(((x - 20, 334, 16),
                                                                                (x + 18, 336, 18)), 'cliff')
    tail = lambda x, y, d, c: line(f'M{x} {y}{d}', '#3B2778', 4) + ''.join(
        flat(path(f'M{px} {py}l-13 -8v16ZM{px} {py}l13 -8v16Z'), c)
        for px, py in ((x + 10, y + 26), (x + 2, y + 52), (x + 14, y + 78)))
    diamond = lambda x, y, s, fam, a: place(
        turn(
            solid(path('M0 -56L42 0L0 70L-42 0Z'), fam, rim=5, drop=False) + clip(
                path('M0 -56L42 0L0 70L-42 0Z'), flat(path('M0 -56L42 0H0Z') + path('M0 70L-42 0H0Z'), '#FFFFFF', .5)) +
            line('M0 -56V70M-42 0H42', FAMILY[fam][0], 4, .6), a, 0, 0), x, y, s)
    if look == 0:
        torn = path('M0 -56L42 0L16 26L22 4L0 70L-12 30L-42 0Z')
        return pole(150, 190) + turn(
            place(
                outline(torn, '#5B4450', 5) + flat(torn, '#B9A3B8') + line('M0 -56V60M-42 0H40', '#5B4450', 4, .7), 168,
                180, 1.05), 130, 168, 180) + line('M150 150Q190 210 176 280T214 326', '#5B4450', 4) + dusk_grass(
                    110, 336, 1, 3)
    if look == 1:
        return (pole(150, 120)
                + line('M150 214Q110 170 74 120M150 214Q170 140 160 70M150 214Q210 190 240 130', '#FFFFFF', 4, .8)
                + tail(74, 150, 'q20 30 6 56t14 40', '#FFD220') + tail(244, 160, 'q20 30 6 56t14 40', '#FF8FB4')
                + diamond(70, 96, .95, 'coral', -18) + diamond(244, 110, .9, 'teal', 18)
                + tail(160, 96, 'q18 30 4 50t14 40', '#9FF0E0') + diamond(160, 50, .72, 'yellow', 4))
    if look == 2:
        carp = lambda y, fam, k: place(
            solid(path('M0 -24Q50 -34 110 -18L150 -34Q140 0 150 30L110 16Q50 34 0 24Q14 0 0 -24Z'), fam, rim=5, drop=
                  False) + flat(circle(28, -6, 10), '#FFFFFF') + flat(circle(30, -6, 5), '#14267A') + line(
                      'M52 -16Q62 0 52 16M74 -16Q84 0 74 16M96 -13Q105 0 96 13', '#FFFFFF', 5, .8), 96, y, k)
        return pole(90, 300) + solid(star(90, 24, 20, 5, .5), 'gold', rim=4, drop=False) + carp(
            74, 'coral', 1.15) + carp(146, 'teal', 1) + carp(208, 'yellow', .84)
    whale = path(
        'M20 120Q30 40 130 38Q220 40 252 96L290 60Q304 96 274 120Q256 134 240 128Q200 172 120 166Q40 160 20 120Z')
    return (pole(150, 110) + line('M150 222Q150 190 130 164M150 222Q190 190 210 150', '#FFFFFF', 4, .8)
            + solid(whale, 'violet', rim=7, drop=False) + clip(
                whale,
                flat(path('M10 120Q100 160 250 120V180H10Z'), '#F3E9FF', .9)
                + line('M50 140V170M80 148V176M110 150V176M140 150V176M170 146V170', '#A184EA', 5, .7))
            + flat(circle(72, 100, 9), '#FFFFFF') + flat(circle(74, 101, 5), '#14267A')
            + highlight('M58 76Q76 58 104 54', 9) + ''.join(
                solid(star(x, y, r, 5, .5), 'flame', rim=3, drop=False)
                for x, y, r in ((140, 84, 14), (186, 96, 11),
                                (166, 62, 9))) + line('M130 36Q120 10 96 14M134 36Q146 8 168 16', '#9FE6FF', 7))


def shell_arch(look):
    under = shade(180, 320, 260)
    stump = lambda x, h: rocks(((x, 322, 34), (x, 322 - h * .5, 28)), 'cliff')
    if look == 0:
        return under + stump(60, 60) + stump(296, 40) + shell(60, 268, 30, 'violet', -20) + shell(
            130, 318, 28, 'sand', 30) + shell(220, 322, 24, 'violet', -50) + shell(300, 286, 20, 'sand', 10) + stroke(
                'M84 300Q110 250 170 262', 'drift', 13) + dusk_grass(90, 328, 1, 3) + dusk_grass(260, 328, 1.1, 5)
    if look == 1:
        arc = [(180 + 126 * math.cos(a), 178 - 126 * math.sin(a), 90 - math.degrees(a))
               for a in (i * math.pi / 10 for i in range(11))]
        sides = [(x, y, a) for y in (226, 274) for x, a in ((52, -90), (308, 90))]
        return under + stroke('M54 322V178Q56 52 180 52T306 178V322', 'cliff', 24) + ''.join(
            shell(x, y, 31, ('rose', 'sand', 'violet')[i % 3], a) for i, (x, y, a) in enumerate(sides + arc)) + solid(
                circle(180, 66, 17), 'white', rim=4, ball=True, drop=False) + rocks(
                    ((54, 328, 26), (306, 328, 26)), 'cliff')
    if look == 2:
        rib = lambda d: line(d, '#8A5A3A', 32) + line(d, '#FFF1D8', 22) + line(d, '#FFFFFF', 6, .9)
        return (under + rib('M44 322Q30 110 176 34') + rib('M316 322Q330 110 184 34') + rope([(66, 150), (120, 176),
                                                                                              (180, 182), (240, 176),
                                                                                              (294, 150)], 8)
                + ''.join(
                    lantern(x, y, 1.05, c) for x, y, c in ((116, 176, 'coral'), (180, 182, 'flame'),
                                                           (244, 176, 'teal'))) + shell(180, 60, 46, 'coral') + rocks(
                                                               ((44, 328, 30), (316, 328, 30)), 'cliff')
                + shell(60, 318, 20, 'rose') + shell(298, 318, 20, 'sand'))
    ring = path('M180 30A146 146 0 1 1 179 30ZM180 78A98 98 0 1 0 181 78Z')
    return (under + solid(path('M96 286H264L282 330Q180 350 78 330Z'), 'cliff', rim=6, drop=False)
            + glow(180, 176, 150, .45, '#FFF0C0')
            + f'<g fill-rule="evenodd">{solid(ring, "violet", rim=7, drop=False)}</g>' + ''.join(
                shell(180 + 122 * math.cos(a), 176 + 122 * math.sin(a), 20, ('rose', 'flame')[i % 2],
                      math.degrees(a) + 90) for i, a in enumerate(i * math.tau / 14 for i in range(14)))
            + solid(circle(180, 34, 27), 'white', rim=5, ball=True, drop=False) + spark(171, 25, 6)
            + solid(path('M120 270Q180 292 240 270V296Q180 318 120 296Z'), 'cliff', rim=5, drop=False))


def lantern_post(look):
    foot = rocks(((46, 212, 15), (76, 214, 17)), 'cliff')
    if look == 0:
        return cast(60, 210, 46) + turn(post(60, 210, 140, 13, 'drift'), -8, 60, 210) + beam(
            (44, 74), (86, 66), 9, 'drift') + lantern(86, 70, .95, 'violet', False) + dusk_grass(60, 216, .9, 3)
    if look == 1:
        return cast(50, 210, 46) + stroke('M48 210V84Q48 34 88 40', 'sock', 13) + lantern(90, 40, 1.35, 'flame') + foot
    if look == 2:
        return cast(60, 210, 46) + post(60, 210, 130, 12, 'white') + glow(60, 58, 66) + solid(
            star(60, 58, 46, 5, .52), 'flame', rim=6, drop=False) + flat(star(60, 56, 22, 5, .5), '#FFFFFF', .8) + line(
                'M60 108Q84 128 78 156M60 108Q40 130 46 150', '#FF5C92', 7) + foot
    house_ = path('M30 96H90V150H30Z')
    return (cast(60, 210, 60) + solid(box(44, 160, 32, 46, 6), 'cliff', rim=5, drop=False)
            + solid(box(22, 150, 76, 17, 7), 'cliff', rim=5, drop=False)
            + solid(box(26, 200, 68, 16, 7), 'cliff', rim=5, drop=False) + glow(60, 122, 66)
            + solid(house_, 'flame', rim=5, drop=False) + line('M60 98V148M32 122H88', '#B85A00', 5, .6)
            + solid(path('M60 40Q70 76 112 88Q108 104 60 104Q12 104 8 88Q50 76 60 40Z'), 'violet', rim=6, drop=False)
            + solid(circle(60, 38, 9), 'gold', rim=4, drop=False))


PICTURES = dusky({
    **chosen('r6_campfire', 260, 256, lambda look: place(campfire(look), 0, 10)),
    **chosen('r6_kites', 300, 360, kites),
    **chosen('r6_arch', 360, 352, shell_arch),
    **chosen('r6_lanterns', 120, 240, lantern_post),
})
