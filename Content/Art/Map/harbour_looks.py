"""The looks to choose at the harbour: for the captain's hammock, the stalls, the anchor and the
kiosk."""
from draw import *
from island import *
from world import awning, flower, spot


def hammock(look):
    under = shade(170, 246, 250)
    if look == 0:
        rag = path('M62 108Q92 190 150 214L176 236L130 232L120 244Q74 200 50 120Z')
        return (under + turn(post(52, 246, 160, 18, 'drift'), -8, 52, 246) + outline(rag, '#5B4450', 4)
                + flat(rag, '#C9D6C4') + clip(rag, meshes(40, 90, 150, 170, 18, '#8A9A94', 3))
                + turn(post(292, 246, 120, 18, 'drift'), 12, 292, 246) + rope([(306, 150), (296, 180), (306, 214)], 6)
                + blades(40, 250, 1.1, 2) + blades(280, 250, 1, 4) + blades(176, 250, .8, 8))
    if look == 1:
        cloth = path('M66 116Q110 202 170 202T276 116Q250 236 170 238T66 116Z')
        stripes = ''.join(
            line(f'M{x} 110Q{x * .8 + 34:.0f} 180 {x * .8 + 34:.0f} 250', '#FFFFFF', 14) for x in range(84, 290, 36))
        return (under + post(48, 246, 190, 20) + post(292, 246, 190, 20) + rope([(50, 84),
                                                                                 (66, 116)], 8) + rope([(292, 84),
                                                                                                        (276, 116)], 8)
                + solid(cloth, 'teal', rim=6, drop=False) + clip(cloth, stripes) + cushion(96, 158, 54, 34, 'coral')
                + place(shell(0, 0, 20, 'rose'), 48, 60) + place(shell(0, 0, 20, 'rose'), 292, 60))
    if look == 2:
        hull = path('M52 152Q120 172 170 172T290 148Q284 214 226 226H116Q64 214 52 152Z')
        return (under + beam((62, 248), (108, 24), 17) + beam((146, 248), (112, 24), 17) + beam(
            (194, 248), (232, 24), 17) + beam((284, 248), (236, 24), 17) + beam(
                (84, 34),
                (262, 34), 19) + rope([(112, 40),
                                       (76, 160)], 8) + rope([(232, 40),
                                                              (266, 156)], 8) + cushion(86, 134, 62, 42, 'yellow')
                + cushion(150, 138, 56, 40, 'rose') + cushion(206, 134, 54, 42, 'yellow')
                + solid(hull, 'coral', rim=6, drop=False) + clip(hull, line('M50 160Q170 214 292 184', '#FFFFFF', 11))
                + highlight('M72 176Q78 194 92 204', 7) + garland((88, 40), (258, 40), 10, 7, size=20))
    corner = (214, 252)
    at = lambda x, y, z=0: spot(corner, x, y, z)
    top = polygon([at(-12, -12, 160), at(182, -12, 160), at(182, 142, 160), at(-12, 142, 160)], 10)
    fringe = ''.join(
        solid(
            path(
                f'M{a[0]:.0f} {a[1]:.0f}L{b[0]:.0f} {b[1]:.0f}Q{(a[0] + b[0]) / 2:.0f} {(a[1] + b[1]) / 2 + 44:.0f} {a[0]:.0f} {a[1]:.0f}Z'
            ), c, rim=4, drop=False)
        for a, b, c in [(at(182 - i * 48.5, -12, 160), at(133.5 - i * 48.5, -12, 160), ('white', 'teal')[i % 2])
                        for i in range(4)] + [(at(-12, -12 + i * 51, 160), at(-12, 39 + i * 51, 160),
                                               ('teal', 'white')[i % 2]) for i in range(3)])
    poles = lambda *spots: ''.join(post(*at(x, y), 160, 14, 'white') for x, y in spots)
    bed = block(corner, 170, 130, 40, 'wood', boards(170, 40, 2), boards(130, 40, 2)) + block(
        at(6, 6, 40), 158, 118, 22, 'white')
    return (ground_shade(corner, 170, 130) + poles((164, 124), (6, 124)) + bed
            + cushion(*at(160, 70, 108), 56, 36, 'teal') + cushion(*at(104, 74, 108), 56, 36, 'coral') + poles(
                (164, 6), (6, 6)) + outline(top, FAMILY['teal'][0], 5) + flat(top, '#5FE6D4') + fringe)


def small_stall(look):
    under = shade(130, 214, 180)
    if look == 0:
        return (under + post(44, 214, 150, 14, 'drift') + turn(post(214, 214, 130, 14, 'drift'), 9, 214, 214) + beam(
            (34, 76), (150, 96), 13, 'drift') + place(
                outline(box(0, 0, 190, 66, 6), FAMILY['drift'][0], 5) + boards(190, 66, 3, 'drift', lost=(1, )), 34,
                148) + outline(path('M40 80L104 90L98 130L84 112L70 136L56 116L44 126Z'), '#5B4450', 4)
                + flat(path('M40 80L104 90L98 130L84 112L70 136L56 116L44 126Z'), '#D9A99A') + blades(30, 220, 1, 2)
                + blades(226, 220, 1, 5))
    goods = heap(76, 140, 'orange', 11) + heap(132, 140, 'yellow', 11) + heap(188, 140, 'red', 11)
    if look == 1:
        table = solid(path('M30 146H230L220 206Q130 228 40 206Z'), 'wood', rim=6, drop=False) + line(
            'M52 154L58 208M96 156L99 214M164 156L161 214M208 154L202 208', '#6E3410', 4, .4)
        canopy = path(
            'M10 92Q22 26 130 14Q238 26 250 92Q226 78 202 92Q178 78 154 92Q130 78 106 92Q82 78 58 92Q34 78 10 92Z')
        stripes = flat(
            path('M130 14Q74 34 58 92H106Q112 44 130 14Z') + path('M130 14Q148 44 154 92H202Q186 34 130 14Z'),
            '#FFFFFF')
        return (under + post(130, 190, 110, 13, 'white') + goods + table
                + solid(oval(130, 146, 102, 15), 'wood', rim=5, drop=False) + goods
                + solid(canopy, 'teal', rim=6, drop=False) + clip(canopy, stripes)
                + solid(circle(130, 13, 8), 'gold', rim=4, drop=False) + highlight('M46 62Q58 46 78 38', 9))
    if look == 2:
        hull = path('M14 132Q130 152 256 120Q246 196 204 212H70Q28 196 14 132Z')
        sail = path('M128 8Q216 40 236 108Q186 96 128 112Z')
        return (under + post(122, 160, 152, 13) + solid(sail, 'white', rim=5, drop=False)
                + clip(sail, line('M126 44H230M126 84H240', '#FF8468', 16))
                + solid(path('M112 30Q52 60 36 112Q70 102 112 112Z'), 'coral', rim=5, drop=False) + place(goods, 0, 8)
                + solid(hull, 'sky', rim=6, drop=False) + clip(hull, line('M10 164Q130 188 256 152', '#FFFFFF', 12))
                + place(lifebuoy(0, 0, 24), 128, 184) + highlight('M34 160Q40 180 54 192', 7))
    return (under + shell(130, 170, 150, 'rose') + goods
            + solid(path('M24 146H236L226 206Q130 224 34 206Z'), 'white', rim=6, drop=False, ink='#8E1F63') + ''.join(
                shell(x, 196, 20, c) for x, c in ((66, 'coral'), (108, 'yellow'), (152, 'coral'), (196, 'yellow')))
            + flat(circle(130, 60, 17), '#FFFFFF') + solid(circle(130, 60, 15), 'white', rim=4, ball=True, drop=False))


def anchor_place(look):
    under = shade(120, 222, 170)
    if look == 0:
        dune = path('M16 222Q50 180 110 190Q180 172 226 222Q120 240 16 222Z')
        return (shade(120, 222, 150) + anchor(124, 84, 1.05, 'rust', 58) + solid(dune, 'sand', rim=4, drop=False)
                + rope([(30, 206), (70, 218), (104, 206),
                        (150, 222)], 8) + blades(204, 226, 1, 3) + blades(36, 226, .9, 5) + shell(168, 212, 14))
    plinth = solid(path('M38 186H202L212 218Q120 244 28 218Z'), 'stone', rim=6, drop=False) + solid(
        oval(120, 184, 84, 22), 'stone', rim=5, drop=False)
    if look == 1:
        return under + plinth + anchor(120, 34, 1.05, 'gold') + rope([(110, 40), (150, 70), (106, 108), (140, 140),
                                                                      (176, 184),
                                                                      (206, 204)], 10) + shell(66, 200, 18) + shell(
                                                                          170, 206, 18, 'coral')
    if look == 2:
        bell = solid(path('M0 0Q22 2 24 30L32 44H-32L-24 30Q-22 2 0 0Z'), 'gold', rim=4, drop=False) + solid(
            circle(0, 48, 7), 'gold', rim=3, drop=False)
        return (under + beam((36, 224), (112, 16), 18) + beam((206, 224), (128, 16), 18) + beam(
            (120, 200), (120, 20), 15) + anchor(120, 66, .92, 'steel') + rope([(120, 24), (120, 58)], 9)
                + place(bell, 180, 84, .7) + rope([(154, 74), (180, 84)], 6) + garland(
                    (52, 172), (108, 34), 6, 4, size=20) + solid(circle(120, 18, 14), 'coral', rim=5, drop=False))
    return (under + anchor(66, 46, 1.1, 'teal', 14) + anchor(174, 46, 1.1, 'coral', -14) + shell(120, 66, 52, 'yellow')
            + leaves(((24, 214, 18), (54, 222, 18), (186, 222, 18), (216, 214, 18)), 'green', 2, 8, 5) + ''.join(
                flower(x, y, 10, c) for x, y, c in ((26, 208, '#FF8468'), (56, 216, '#FFFFFF'), (188, 218, '#FF8468'),
                                                    (216, 208, '#FFFFFF'))))


def kiosk(look):
    under = shade(130, 300, 180)
    shelf = lambda y, family='wood': solid(box(38, y, 184, 18, 7), family, rim=5, drop=False)
    hatch = lambda x, y, w, h: outline(box(x, y, w, h, 12), '#6E3410', 6) + flat(
        box(x, y, w, h, 12), down(y, y + h, '#5A2A40', '#FF9F2E', '#FFD87A'))
    if look == 0:
        wall = box(44, 110, 172, 186, 4)
        nailed = ''.join(
            turn(
                outline(box(62, y, 136, 22, 4), '#5B4450', 4) + flat(box(62, y, 136, 22, 4), '#D9C4B0'), a, 130, y + 11)
            for y, a in ((150, -7), (184, 5)))
        return (under + turn(
            outline(wall, '#5B4450', 6) + clip(wall, place(boards(172, 186, 7, 'drift', True, (5, )), 44, 110))
            + flat(box(66, 146, 128, 70, 6), '#3A2A44') + nailed
            + solid(path('M26 116L60 62H206L236 108L180 116L168 100L150 118Z'), 'teal', rim=6, drop=False, paint=down(
                60, 118, '#8FC0B8', '#4F8F90')), -3, 130, 296) + blades(40, 302, 1.2, 2) + blades(218, 304, 1.2, 4)
                + blades(126, 306, .8, 6))
    if look == 1:
        body = path('M130 92C196 92 222 140 220 200C218 262 190 298 130 302C70 298 42 262 40 200C38 140 64 92 130 92Z')
        lozenges = line(''.join(f'M{x} 80l220 230M{x} 80l-220 230' for x in range(-90, 360, 44)), '#A65F00', 5, .5)
        crown = ''.join(
            frond(130, 98, a, n, 24, .15, f) for a, n, f in ((-150, 78, 'pine'), (-30, 78, 'pine'), (-122, 96, 'green'),
                                                             (-58, 96, 'green'), (-90, 104, 'lime')))
        return under + crown + solid(body, 'yellow', rim=7, ball=True, drop=False) + clip(body, lozenges) + hatch(
            76, 158, 108, 62) + heap(
                102, 216, 'orange', 10, 2) + solid(path('M142 184H170L164 218H148Z'), 'sky', rim=4, drop=False) + line(
                    'M158 182L168 162', '#FF5468', 5) + shelf(218) + highlight('M62 170Q70 130 96 114', 12)
    if look == 2:
        thatch = path(
            'M130 16Q146 18 150 34Q190 92 246 132L228 148L212 138L196 154L178 142L160 158L140 146L120 158L102 144L84 156L66 140L48 150L32 138L16 134Q74 92 110 34Q114 18 130 16Z'
        )
        straw = line(''.join(f'M130 20Q{130 + d * .5:.0f} 80 {130 + d} 150' for d in range(-110, 120, 22)), '#A65F00',
                     4, .45)
        return (under + post(58, 296, 170, 16) + post(202, 296, 170, 16) + hatch(66, 146, 128, 84)
                + place(outline(box(0, 0, 164, 70, 6), '#6E3410', 5) + boards(164, 70, 8, 'wood', True), 48, 228)
                + shell(130, 284, 34, 'coral') + heap(96, 222, 'lime', 10, 2) + heap(160, 222, 'orange', 10, 2)
                + shelf(222, 'teal') + solid(thatch, 'honey', rim=6, drop=False) + clip(thatch, straw)
                + highlight('M84 88Q98 70 108 54', 9) + lantern(40, 142, .8, 'coral') + lantern(220, 142, .8, 'flame'))
    hull = path('M130 10Q214 90 216 214Q216 270 204 298Q130 316 56 298Q44 270 44 214Q46 90 130 10Z')
    return (under + solid(hull, 'white', rim=7, ink='#0A4F7A', drop=False) + clip(
        hull,
        line('M36 212Q40 90 130 2Q220 90 224 212', '#2FD6C6', 46)
        + line('M62 214Q64 110 130 40Q196 110 198 214', '#0A4F7A', 4, .3)) + hatch(82, 146, 96, 74)
            + place(lifebuoy(0, 0, 25), 130, 100) + heap(110, 218, 'red', 9, 2) + fish(154, 208, .7, 'coral', -70)
            + shelf(220) + awning(60, 138, 140, 18, 'coral', 6) + line('M58 262Q130 282 202 262', '#FF8468', 12)
            + highlight('M68 132Q76 104 92 82', 9))


PICTURES = {
    **chosen('r4_hammock', 340, 280, hammock),
    **chosen('r4_stalls', 270, 246, small_stall),
    **chosen('r4_anchor', 240, 256, anchor_place),
    **chosen('r4_kiosk', 260, 334, kiosk),
}
