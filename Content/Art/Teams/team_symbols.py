"""The twenty signs from which a team chooses, and the marks of its members' roles."""
from draw import *
from leagues import flame

# The five forms of plates tell signs apart even when the pictures are too small for that.
SHIELD = path('M128 12C158 28 196 36 232 36C242 124 214 204 128 246C42 204 14 124 24 36C60 36 98 28 128 12Z')
DISC = circle(128, 128, 114)
FLAG = path('M36 14H220Q232 14 232 26V236Q232 246 222 242L128 208L34 242Q24 246 24 236V26Q24 14 36 14Z')
HONEYCOMB = polygon([(128, 8), (236, 68), (236, 188), (128, 248), (20, 188), (20, 68)], 34)
SCALLOP = circle(128, 128, 96) + ''.join(circle(round(128 + 92 * math.cos(a)), round(128 + 92 * math.sin(a)), 27)
                                         for a in (i * math.tau / 10 for i in range(10)))


def plate(form, field, trim):
    """A plate in a trim of its own; the light runs along its upper left edge."""
    inner = place(form, 128 * .16, 128 * .16 - 2, .84)
    return (solid(form, trim, rim=7) + outline(inner, FAMILY[field][0], 3)
            + flat(inner, down(20, 236, FAMILY[field][2], FAMILY[field][2], FAMILY[field][1])))


def sign(form, field, trim, motif):
    return inset(plate(form, field, trim) + place(motif, 128 * .27, 128 * .27, .73), .9)


def cupcake():
    cup = path('M58 136H198L180 226Q178 236 166 236H90Q78 236 76 226Z')
    cream = path('M128 26C150 44 176 56 170 78C204 84 216 108 200 126C208 144 190 152 176 150H80C66 152 48 144 56 126C40 108 52 84 86 78C80 56 106 44 128 26Z')
    return (solid(cup, 'yellow') + line('M98 160L104 222M128 160V222M158 160L152 222', '#A65F00', 8, .7) + solid(cream, 'pink', drop=False)
            + line('M82 116Q128 138 178 108M96 82Q130 98 160 76', '#E0478F', 8, .8) + solid(circle(128, 28, 23), 'red', rim=6, ball=True, drop=False)
            + spark(120, 20, 6) + highlight('M74 106Q74 96 86 94', 9))


def pretzel():
    knot = 'M128 216C78 216 34 176 34 118C34 62 92 40 120 82C136 108 150 150 184 196M128 216C178 216 222 176 222 118C222 62 164 40 136 82C120 108 106 150 72 196'
    salt = ''.join(flat(box(x, y, 12, 12, 4), '#FFFFFF') for x, y in ((46, 92), (42, 140), (70, 176), (198, 92), (202, 140), (174, 176), (122, 210), (122, 106)))
    return place(line(knot, NIGHT, 50, .35), 0, 8) + line(knot, '#5A2810', 52) + line(knot, '#C26A22', 38) + place(line(knot, '#EE9F48', 22), -2, -5) + salt


def doughnut():
    ring = circle(128, 128, 100)
    icing = ''.join(circle(round(128 + 66 * math.cos(a)), round(128 + 62 * math.sin(a)), r)
                    for a, r in zip((i * math.tau / 9 for i in range(9)), (26, 20, 27, 21, 25, 19, 26, 22, 20))) + circle(128, 126, 72)
    crumbs = ''.join(turn(flat(box(x - 11, y - 4, 22, 9, 4), colour), angle, x, y) for x, y, angle, colour in (
        (84, 78, 30, '#FF3355'), (130, 62, -20, '#FFC421'), (174, 84, 50, '#7726D8'), (194, 130, 80, '#FF3355'), (168, 176, -40, '#FFC421'),
        (120, 194, 10, '#7726D8'), (74, 168, 55, '#FFC421'), (60, 122, -70, '#7726D8')))
    return (solid(ring, 'biscuit') + solid(icing, 'white', rim=4, drop=False) + crumbs + flat(circle(128, 128, 34), '#8A4510') + flat(circle(128, 131, 30), '#E0123F')
            + highlight('M66 96Q76 74 96 64', 10))


def cherries():
    stalks = 'M84 162Q96 92 164 36M176 172Q180 92 164 36'
    return (line(stalks, '#0A5A33', 18) + line(stalks, '#33CF4F', 9) + solid(path('M164 40Q196 4 240 26Q226 72 168 56Z'), 'green', rim=6)
            + solid(circle(76, 180, 48), 'red', ball=True) + solid(circle(180, 188, 46), 'red', ball=True)
            + highlight('M46 172Q50 154 64 148', 10) + highlight('M152 182Q156 164 168 158', 10))


def acorn():
    return (solid(path('M58 112H198C206 178 166 214 128 240C90 214 50 178 58 112Z'), 'biscuit') + line('M128 60Q126 34 146 18', '#5A2810', 18)
            + solid(path('M38 112C36 66 82 46 128 46C174 46 220 66 218 112Q218 126 204 126H52Q38 126 38 112Z'), 'cocoa', drop=False)
            + line('M76 74L96 116M112 60L136 116M150 60L176 116M180 74L150 116M146 58L116 116M108 62L78 116', '#5A2810', 6, .55) + highlight('M74 150Q74 174 86 192', 11))


def paw():
    toes = ((54, 118, 25, 34, -18), (98, 66, 27, 37, -6), (158, 66, 27, 37, 6), (202, 118, 25, 34, 18))
    return (''.join(turn(solid(oval(x, y, w, h), 'cream', rim=7, depth=.7), angle, x, y) for x, y, w, h, angle in toes)
            + solid(path('M128 118C164 118 196 166 192 196C188 224 156 218 128 218C100 218 68 224 64 196C60 166 92 118 128 118Z'), 'cream') + highlight('M86 176Q92 154 106 144', 10))


def sun():
    return solid(star(128, 128, 120, 12, .74), 'orange') + solid(circle(128, 128, 74), 'yellow', drop=False, ball=True) + highlight('M74 118Q80 88 106 76', 11)


def moon():
    return (solid(path('M160 22C96 14 34 64 34 132C34 198 90 240 146 236C178 234 204 218 218 196C160 206 112 172 112 118C112 76 132 44 160 22Z'), 'yellow')
            + solid(star(186, 96, 46), 'white', rim=6) + highlight('M60 126Q62 82 98 54', 12))


def anchor():
    return (solid(circle(128, 48, 30), 'white') + flat(circle(128, 48, 12), FAMILY['white'][0])
            + solid(path('M112 74H144V98H184Q194 98 194 108V116Q194 126 184 126H144V196Q176 190 190 164L172 160L214 120L232 178L214 172Q194 236 128 240Q62 236 42 172L24 178L42 120L84 160L66 164'
                         'Q80 190 112 196V126H72Q62 126 62 116V108Q62 98 72 98H112Z'), 'white', drop=False) + highlight('M52 174Q64 204 90 216', 8))


def crown():
    points = path('M40 204L20 82Q18 66 32 74L84 112L118 36Q128 20 138 36L172 112L224 74Q238 66 236 82L216 204Z')
    return (solid(points, 'gold') + solid(box(34, 182, 188, 42, 14), 'gold', drop=False)
            + ''.join(solid(circle(x, y, r), jewel, rim=5, ball=True, drop=False) for x, y, r, jewel in ((128, 142, 22, 'red'), (76, 154, 15, 'blue'), (180, 154, 15, 'blue')))
            + highlight('M44 112L54 172', 9))


def teapot():
    spout, handle = path('M176 152Q210 148 214 112Q216 90 242 88Q246 104 236 118Q230 178 184 196Z'), 'M66 126Q16 112 20 152Q26 198 78 192'
    return (line(handle, '#0F4FB4', 34) + line(handle, '#62C6FF', 18) + solid(spout, 'sky') + solid(oval(126, 156, 76, 68), 'white', ball=False)
            + solid(path('M70 104Q126 54 182 104Q126 122 70 104Z'), 'sky', drop=False) + solid(circle(126, 62, 18), 'red', rim=6, ball=True)
            + flat(path('M126 196C96 176 88 162 96 148C106 136 120 142 126 152C132 142 146 136 156 148C164 162 156 176 126 196Z'), '#FF3355') + highlight('M66 158Q66 136 80 124', 9))


def mushroom():
    return (solid(path('M94 132H162Q160 176 182 216Q186 236 164 236H92Q70 236 74 216Q96 176 94 132Z'), 'cream')
            + solid(path('M20 128C20 62 74 24 128 24C182 24 236 62 236 128Q236 152 212 152H44Q20 152 20 128Z'), 'red', drop=False)
            + flat(circle(84, 82, 20) + circle(146, 62, 17) + circle(188, 108, 19) + circle(124, 118, 16) + circle(52, 122, 11), '#FFFFFF') + highlight('M36 112Q44 78 68 60', 9))


def bee():
    body = oval(128, 150, 92, 72)
    stripes = flat(box(104, 60, 30, 180, 4) + box(160, 60, 28, 180, 4), '#3A1410')
    return (turn(solid(oval(104, 62, 30, 52), 'white', rim=6), -18, 104, 62) + turn(solid(oval(166, 60, 28, 50), 'white', rim=6), 22, 166, 60)
            + solid(body, 'yellow') + clip(body, stripes) + flat(circle(68, 136, 12), '#3A1410') + spark(64, 131, 4)
            + line('M58 162Q68 174 80 164', '#3A1410', 8) + highlight('M58 116Q72 96 92 90', 9))


def fish():
    return (solid(path('M168 128L234 72Q244 66 242 78Q228 128 242 178Q244 190 234 184Z'), 'orange') + solid(path('M104 66Q132 24 168 46Q158 70 168 88Z'), 'orange', rim=6)
            + solid(path('M16 130C40 72 104 54 152 82Q182 100 192 130Q182 160 152 178C104 206 40 188 16 130Z'), 'orange', drop=False)
            + line('M108 90Q130 130 108 172M142 92Q160 130 142 168', '#FFFFFF', 14) + flat(circle(62, 118, 15), '#FFFFFF') + flat(circle(60, 118, 9), '#3A1410') + highlight('M44 100Q62 84 80 80', 8))


def pinwheel():
    blades = ''.join(turn(solid(path('M128 112C112 88 108 48 138 8C172 28 176 76 128 112Z'), family, rim=6, drop=False), angle, 128, 112)
                     for angle, family in ((0, 'red'), (90, 'yellow'), (180, 'green'), (270, 'purple')))
    return line('M128 112V246', '#6E3410', 24) + line('M128 112V246', '#EE9F48', 12) + blades + solid(circle(128, 112, 17), 'white', rim=5, ball=True, drop=False)


def rainbow():
    arcs = ''.join(line(f'M{128 - r} 176A{r} {r} 0 0 1 {128 + r} 176', colour, width) for r, colour, width in
                   ((78, '#471089', 92), (108, '#FF3355', 19), (89, '#FFD220', 19), (70, '#33CF4F', 19), (51, '#25B1FF', 19)))
    puff = lambda x: solid(fluff(x, 190, 36, 24, 8, .55), 'white', rim=6)
    return arcs + puff(52) + puff(204)


def leaf():
    return (solid(path('M36 220C8 112 76 26 226 26C236 168 150 240 62 202Z'), 'green') + line('M24 236Q92 150 184 72M84 172L84 116M84 172L146 178M122 132L124 86M122 132L176 134', '#0A5A33', 11)
            + highlight('M56 142Q70 86 122 60', 11))


def balloon():
    return (line('M92 168L106 204M164 168L150 204', '#6E3410', 9) + solid(box(98, 198, 60, 42, 12), 'wood') + solid(path('M128 12C186 12 218 52 216 96C212 142 168 164 156 180H100C88 164 44 142 40 96C38 52 70 12 128 12Z'), 'red')
            + flat(path('M128 14C94 40 88 130 112 178H144C168 130 162 40 128 14Z'), '#FFFFFF') + line('M128 14C94 40 88 130 112 178M128 14C162 40 168 130 144 178', '#9C0738', 5) + highlight('M60 92Q62 58 84 40', 11))


def snowflake():
    arm = 'M128 128V24M128 62L100 36M128 62L156 36'
    arms = lambda colour, width: ''.join(turn(line(arm, colour, width), angle) for angle in range(0, 360, 60))
    return place(arms(NIGHT, 30).replace('opacity="1"', 'opacity="0.06"'), 0, 7) + arms('#0F4FB4', 32) + arms('#FFFFFF', 18)


# A team's record keeps the number of its symbol: add new ones at the end.
SYMBOLS = (
    sign(SHIELD, 'blue', 'gold', flame(1.5, -4)), sign(SCALLOP, 'purple', 'white', cupcake()), sign(DISC, 'teal', 'cream', pretzel()),
    sign(FLAG, 'pine', 'gold', cherries()), sign(HONEYCOMB, 'lime', 'white', acorn()), sign(SHIELD, 'orange', 'white', paw()),
    sign(FLAG, 'blue', 'white', sun()), sign(DISC, 'navy', 'steel', moon()), sign(HONEYCOMB, 'red', 'gold', anchor()),
    sign(FLAG, 'purple', 'gold', crown()), sign(SCALLOP, 'yellow', 'white', teapot()), sign(SHIELD, 'mint', 'cream', mushroom()),
    sign(HONEYCOMB, 'sky', 'honey', bee()), sign(DISC, 'blue', 'white', fish()), sign(SHIELD, 'lilac', 'gold', pinwheel()),
    sign(SCALLOP, 'sky', 'gold', rainbow()), sign(DISC, 'yellow', 'green', leaf()), sign(FLAG, 'sky', 'cream', balloon()),
    sign(HONEYCOMB, 'blue', 'sky', snowflake()), sign(SCALLOP, 'red', 'gold', doughnut()))


def mark(shape, family, extra=''):
    """A mark with a white edge, because it lies over a portrait."""
    return shadow(shape, 12, .8) + outline(shape, '#FFFFFF', 15) + solid(shape, family, rim=7, drop=False) + extra


def crown_shape():
    return path('M52 190L34 84Q32 68 46 76L90 108L120 44Q128 30 136 44L166 108L210 76Q224 68 222 84L204 190Q202 204 188 204H68Q54 204 52 190Z')


def hat_shape():
    return path('M76 134C28 130 32 66 80 70C90 30 166 30 176 70C224 66 228 130 180 134V196Q180 206 170 206H86Q76 206 76 196Z')


def sprout():
    leaves_ = path('M128 150C40 160 28 104 36 72C92 66 124 96 128 150Z') + path('M128 150C216 160 228 96 220 54C160 52 128 92 128 150Z')
    stem = 'M128 140V210'
    return (shadow(leaves_, 12, .8) + line(stem, '#FFFFFF', 52) + outline(leaves_, '#FFFFFF', 15) + line(stem, '#0A5A33', 28) + line(stem, '#33CF4F', 13)
            + solid(leaves_, 'green', rim=7, drop=False) + highlight('M54 88Q72 88 84 98', 10))


def whisk():
    bulb, handle = path('M128 30C186 30 186 104 150 140H106C70 104 70 30 128 30Z'), box(108, 134, 40, 92, 16)
    return (shadow(bulb + handle, 12, .8) + outline(bulb + handle, '#FFFFFF', 15) + solid(handle, 'red', rim=7, drop=False) + outline(bulb, '#3B5288', 7) + flat(bulb, '#BFE3FF')
            + line('M128 34V136M112 38Q88 92 118 136M144 38Q168 92 138 136', '#3B5288', 9) + highlight('M90 74Q92 54 104 46', 9))


# A crown for leaders, a baker's hat for their helpers, a whisk for members, a sprout for new ones.
MARKS = dict(
    leader=mark(crown_shape(), 'gold', solid(circle(128, 148, 20), 'red', rim=5, ball=True, drop=False) + highlight('M60 112L68 162', 9)),
    coleader=mark(hat_shape(), 'white', flat(box(80, 164, 96, 18, 6), '#25B1FF') + line('M108 104V140M148 104V140', '#A9CDF2', 9)),
    new=sprout(), member=whisk())

def dot(family, sign=''):
    """A small dot on a portrait or a symbol."""
    return outline(circle(32, 30, 20), '#FFFFFF', 7) + solid(circle(32, 30, 20), family, rim=3, ball=True, drop=False) + sign


PICTURES = {f'TEAM_BADGE_{number}': (256, 256, symbol) for number, symbol in enumerate(SYMBOLS)}
PICTURES |= {f'team_role_{role}': (96, 96, place(picture, -6, -6, .42)) for role, picture in MARKS.items()}
PICTURES |= dict(team_online=(64, 64, dot('green')), team_friend=(64, 64, dot('blue', flat(circle(32, 24, 7) + path('M19 43Q19 32 32 32Q45 32 45 43Z'), '#FFFFFF'))))
