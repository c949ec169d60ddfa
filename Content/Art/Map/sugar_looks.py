"""The looks to choose in the sugar gardens: for the swing, the arbour, the statue and the midsummer
beds."""
from characters import ALPACA, PENGUIN
from draw import *
from hero import DIZ
from island import *
from sugar_things import lily, roses
from world import flower


def swing(look):
    under = shade(160, 300, 230)
    if look == 0:
        return (under + turn(post(60, 300, 210, 18, 'drift'), -5, 60, 300)
                + turn(post(258, 300, 190, 18, 'drift'), 7, 258, 300) + beam(
                    (38, 96), (276, 112), 18, 'drift') + rope([(112, 104), (108, 180), (116, 246)], 7) + turn(
                        outline(box(96, 244, 100, 17, 6), '#5B4450', 5) + flat(box(96, 244, 100, 17, 6), '#CDB6A6'), 22,
                        116, 250) + rope([(206, 110), (210, 150), (200, 172)], 7) + leaves(
                            ((44, 86, 20), (74, 92, 17), (52, 120, 15)), 'fir', 3, 9, 5) + blades(50, 304, 1.2, 3)
                + blades(270, 304, 1.1, 5) + blades(170, 306, .9, 8))
    if look == 1:
        legs = beam((40, 302), (80, 60), 17, 'white') + beam((120, 302), (84, 60), 17, 'white') + beam(
            (200, 302), (236, 60), 17, 'white') + beam((282, 302), (240, 60), 17, 'white')
        bench = solid(box(88, 168, 144, 50, 12), 'mint', rim=5, drop=False) + line(
            'M112 176V210M136 176V210M160 176V210M184 176V210M208 176V210', '#1C7562', 5, .4) + solid(
                box(82, 218, 156, 26, 10), 'rose', rim=5, drop=False)
        return under + legs + beam(
            (62, 62),
            (258, 62), 20, 'white') + rope([(96, 66),
                                            (94, 222)], 7) + rope([(224, 66), (226, 222)], 7) + bench + leaves(
                                                ((64, 54, 22), (96, 46, 22), (226, 46, 22),
                                                 (258, 54, 22)), 'jade', 3, 8, 5) + roses(
                                                     ((58, 50), (82, 40), (104, 50), (220, 50), (240, 38),
                                                      (262, 52)), 12)
    if look == 2:
        moon = path('M232 124Q250 236 160 254Q76 250 72 160Q96 214 148 206Q214 196 232 124Z')
        arch = 'M40 304V150Q44 30 160 28T280 150V304'
        return (under + stroke(arch, 'mint', 18) + rope([(96, 60), (82, 168)], 6) + rope([(222, 56), (230, 132)], 6)
                + solid(moon, 'yellow', rim=7, drop=False) + highlight('M94 200Q110 230 138 236', 8)
                + cushion(126, 170, 56, 38, 'rose') + ''.join(
                    solid(star(x, y, r, 5, .5), 'flame', rim=4, drop=False)
                    for x, y, r in ((160, 28, 22), (60, 100, 14), (262, 100, 14))))
    stem = 'M70 304Q40 90 130 46Q186 24 196 78'
    cup = path('M196 96Q262 104 268 186Q268 262 196 264Q124 262 124 186Q130 104 196 96Z')
    inside = path('M196 130Q240 138 244 188Q240 236 196 238Q152 236 148 188Q152 138 196 130Z')
    petals = ''.join(
        solid(path(d), 'pink', rim=5, drop=False)
        for d in ('M130 170Q100 210 136 262Q170 284 196 270Q160 230 130 170Z',
                  'M262 170Q292 210 256 262Q222 284 196 270Q232 230 262 170Z'))
    return (under + stroke(stem, 'jade', 20) + frond(66, 250, -150, 74, 26, .2, 'jade')
            + frond(62, 220, -30, 70, 26, .3, 'jade') + solid(cup, 'rose', rim=6, drop=False)
            + outline(inside, '#A3285C', 4) + flat(inside, '#C94A7E') + cushion(160, 196, 72, 40, 'white') + petals
            + solid(circle(196, 92, 14), 'gold', rim=4, drop=False) + highlight('M146 140Q156 122 172 116', 8))


def arbour(look):
    under = shade(180, 330, 250)
    if look == 0:
        lattice = lambda x, a: turn(
            line(
                ''.join(f'M{x} {y}h66' for y in range(150, 330, 36)) +
                f'M{x} 130V330M{x + 33} 120V330M{x + 66} 140V330', '#5B4450', 13) + line(
                    ''.join(f'M{x} {y}h66' for y in range(150, 330, 36)) +
                    f'M{x} 130V330M{x + 33} 120V330M{x + 66} 140V330', '#CDB6A6', 6), a, x + 33, 330)
        return under + lattice(50, -9) + lattice(240, 13) + beam((60, 110), (196, 306), 15, 'drift') + leaves(
            ((70, 300, 30), (90, 262, 22), (290, 304, 28), (60, 240, 16)), 'fir', 3, 10, 5) + blades(
                150, 334, 1.1, 3) + blades(210, 336, .9, 5) + blades(330, 334, 1.2, 7)
    bench = lambda y, family: solid(box(106, y, 148, 20, 8), family, rim=5, drop=False) + solid(
        box(116, y - 50, 128, 38, 12), family, rim=5, drop=False) + line(
            f'M120 {y + 24}V{y + 50}M240 {y + 24}V{y + 50}', FAMILY[family][0], 13) + line(
                f'M120 {y + 24}V{y + 50}M240 {y + 24}V{y + 50}', FAMILY[family][2], 6)
    if look == 1:
        arc = [(180 + 122 * math.cos(a), 176 - 120 * math.sin(a)) for a in (i * math.pi / 12 for i in range(13))]
        posts_ = [(58, y) for y in range(206, 330, 30)] + [(302, y) for y in range(206, 330, 30)]
        green = leaves([(round(x), round(y), 26) for x, y in arc + posts_], 'jade', 4, 9, 5)
        return under + bench(270, 'white') + stroke('M58 330V176Q60 54 180 54T302 176V330', 'white',
                                                    16) + green + roses([(x + 7 * (-1)**i, y + 5)
                                                                         for i, (x, y) in enumerate(arc + posts_)], 13)
    if look == 2:
        dome = path('M50 150Q60 44 180 36Q300 44 310 150Q180 186 50 150Z')
        floor = solid(path('M36 304Q180 344 324 304V318Q180 362 36 318Z'), 'stone', rim=5, drop=False) + solid(
            oval(180, 304, 144, 32), 'stone', rim=5, drop=False)
        gores = line('M180 36Q96 80 96 160M180 36Q150 90 150 172M180 36Q210 90 210 172M180 36Q264 80 264 160',
                     '#A3285C', 5, .5)
        return (shade(180, 336, 280) + floor + post(120, 296, 150, 15, 'white') + post(240, 296, 150, 15, 'white')
                + bench(276, 'mint') + post(60, 308, 166, 18, 'white') + post(300, 308, 166, 18, 'white')
                + solid(dome, 'rose', rim=7, drop=False) + clip(dome, gores)
                + solid(box(44, 142, 272, 18, 9), 'white', rim=5, ink='#A3285C', drop=False)
                + solid(circle(180, 28, 15), 'gold', rim=5, drop=False) + highlight('M86 110Q98 74 130 58', 11))
    heart = 'M180 316Q60 250 44 150Q40 60 112 56Q164 56 180 110Q196 56 248 56Q320 60 316 150Q300 250 180 316'
    spots = [(46, 150), (58, 100), (100, 62), (150, 74), (180, 110), (210, 74), (260, 62), (302, 100), (314, 150),
             (300, 206), (60, 206)]
    return (shade(180, 330, 200) + solid(path('M120 308H240L252 332Q180 348 108 332Z'), 'stone', rim=5, drop=False)
            + stroke(heart, 'rose', 22) + stroke('M122 232H238', 'white', 18) + rope([(110, 66), (124, 226)], 6)
            + rope([(250, 66), (236, 226)], 6) + cushion(140, 198, 80, 30, 'mint')
            + leaves([(x, y, 19) for x, y in spots[::2]], 'jade', 4, 8, 5) + roses(spots, 14)
            + solid(circle(180, 110, 13), 'gold', rim=4, drop=False))


def carved(figure):
    """A figure cut from pale stone."""
    ramp = [FAMILY['stone'][0], '#8796BC', '#B9C5DE', '#DCE4F2', '#F8FBFF']
    table = lambda i: ' '.join(f'{int(colour[i:i + 2], 16) / 255:.2f}' for colour in ramp)
    name = define(
        '<filter id="NAME" x="-5%" y="-5%" width="110%" height="110%" color-interpolation-filters="sRGB"><feColorMatrix type="saturate" values="0"/>'
        f'<feComponentTransfer><feFuncR type="table" tableValues="{table(1)}"/><feFuncG type="table" tableValues="{table(3)}"/><feFuncB type="table" tableValues="{table(5)}"/>'
        '</feComponentTransfer></filter>')
    return f'<g filter="url(#{name})">{figure}</g>'


def statue(look):
    """One of the village's neighbours as a statue."""
    under = shade(130, 320, 150)
    plinth = solid(path('M62 232H198L208 312Q130 334 52 312Z'), 'stone', rim=6, drop=False) + solid(
        box(50, 222, 160, 22, 9), 'stone', rim=5, drop=False)
    if look == 0:
        feet = solid(
            path('M96 226Q94 196 112 196Q128 198 126 226Z') + path('M136 226Q136 186 152 190Q170 194 166 226Z'),
            'stone', rim=5, drop=False)
        return (under + feet + turn(plinth, -3, 130, 320)
                + line('M90 250L112 274L98 300M178 248L160 262', '#5C6C98', 5, .7) + leaves(
                    ((64, 250, 20), (58, 286, 18), (84, 228, 14)), 'fir', 3, 8, 5)
                + solid(path('M196 320Q190 286 220 282Q250 286 246 318Q220 330 196 320Z'), 'stone', rim=5, drop=False)
                + blades(40, 324, 1.1, 3) + blades(180, 328, .9, 6))
    figure, size, high = ((DIZ.pose('happy', 'cheer'), .3, 226), (PENGUIN.pose('determined', 'wave'), .26, 236),
                          (ALPACA.pose('happy', 'point'), .23, 166))[look - 1]
    stone = carved(place(figure, 130 - 300 * size, high - 700 * size, size))
    if look == 1:
        return under + plinth + stone + roses(((76, 312), (100, 320), (160, 320), (184, 312)), 11)
    if look == 2:
        globe = solid(circle(130, 272, 50), 'mint', rim=6, ball=True, drop=False) + clip(
            circle(130, 272, 50),
            line('M80 272Q130 296 180 272M130 222Q100 272 130 322M130 222Q166 272 130 322', '#1C7562', 5, .5))
        return under + solid(path('M72 306H188L198 328Q130 342 62 328Z'), 'stone', rim=5, drop=False) + globe + stone
    column = solid(path('M88 176H172L178 306Q130 318 82 306Z'), 'white', rim=6, ink='#A3285C', drop=False) + line(
        'M108 190V300M130 192V304M152 190V300',
        '#A9CDF2', 7) + solid(box(70, 160, 120, 20, 9), 'rose', rim=5, drop=False) + solid(
            box(64, 298, 132, 24, 10), 'rose', rim=5, drop=False)
    return under + column + stone


def flower_beds(look):
    under = shade(180, 180, 280)
    if look == 0:
        earth = solid(oval(180, 156, 160, 44), 'chocolate', rim=5, paint=down(110, 200, '#B98A6A', '#8A6A5A'),
                      drop=False)
        return under + earth + blades(70, 166, 1.1, 3) + blades(190, 150, 1.2, 5) + blades(290, 172, 1.1, 7) + line(
            'M120 176Q116 146 132 132M244 150Q236 130 246 118', '#7A5A3A', 6) + flat(
                circle(133, 130, 8) + circle(247, 116, 7), '#A98A6A')
    border = lambda spots: ''.join(
        flat(oval(x, y, 17, 12), '#5C6C98') + flat(oval(x, y, 13, 9), '#F2F6FF') for x, y in spots)
    if look == 1:
        heart = [(180 + 9.2 * 16 * math.sin(t)**3, 124 - 4.4 *
                  (13 * math.cos(t) - 5 * math.cos(2 * t) - 2 * math.cos(3 * t) - math.cos(4 * t)))
                 for t in (i * math.tau / 40 for i in range(40))]
        ring = lambda k: [(180 + (x - 180) * k, 128 + (y - 128) * k) for x, y in heart]
        shape = path('M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in heart) + 'Z')
        fill = sorted([(p, 'r') for p in ring(.8)[::2]] + [(p, 'w')
                                                           for p in ring(.52)[::3]] + [(p, 'r')
                                                                                       for p in ring(.24)[::6]],
                      key=lambda spot: spot[0][1])
        return under + flat(shape, '#7A4A3A') + border(sorted(heart, key=lambda p: p[1])) + clip(
            shape, leaves([(round(x), round(y) + 6, 20) for (x, y), _ in fill], 'jade', 4, 8, 3)) + ''.join(
                roses((p, ), 13, ('#FF5C92', ) if kind == 'r' else ('#FFFFFF', )) for p, kind in fill)
    if look == 2:
        tier = lambda y, r, h, family: solid(
            path(f'M{180 - r} {y}V{y + h}Q180 {y + h + r * .4:.0f} {180 + r} {y + h}V{y}Z'), family, rim=5, drop=False
        ) + solid(oval(180, y, r, r * .26), 'chocolate', rim=4, paint='#8A5A4A', drop=False)
        wreath = lambda y, r, colours, n: ''.join(
            place(leaves(
                ((0, 4, 14), ), 'jade', i, 7, 3), 180 + r * .86 * math.cos(a), y + r * .2 * math.sin(a)) + flower(
                    180 + r * .86 * math.cos(a), y - 8 + r * .2 * math.sin(a), 9, colours[i % len(colours)])
            for i, a in enumerate(sorted((i * math.tau / n for i in range(n)), key=math.sin)))
        return (under + tier(142, 150, 30, 'rose') + wreath(142, 150, ('#FFFFFF', '#FF7DA8'), 18)
                + tier(98, 96, 30, 'white') + wreath(98, 96, ('#FFD84A', '#FF7DA8'), 12) + tier(58, 50, 28, 'mint')
                + wreath(58, 50, ('#FFFFFF', ), 7) + lily(180, 56, 40, 'pink'))
    tail = ''.join(
        line(f'M236 150L{236 + r * math.cos(a):.0f} {150 + r * math.sin(a):.0f}', '#0B5E50', 5, .6)
        + place(leaves(((0, 0, 17), ), 'jade', i, 7, 4), 236 + r * math.cos(a), 150 + r * math.sin(a))
        + flower(236 + r * math.cos(a), 150 + r * math.sin(a), 10, ('#FF7DA8', '#FFD84A', '#FFFFFF')[i % 3])
        for r in (112, 76) for i, a in enumerate(
            math.radians(-190 + 200 * i / (8 if r > 100 else 5)) for i in range(9 if r > 100 else 6)))
    swan_ = leaves(((190, 156, 40), (226, 160, 38), (150, 148, 26), (134, 122, 19), (128, 96, 16), (122, 72, 19)),
                   'jade', 5, 7, 5)
    return (under + flat(oval(190, 180, 150, 26), '#0B5E50') + flat(oval(190, 178, 145, 22), '#4CCB98') + tail + swan_
            + solid(path('M106 66L82 78L108 82Z'), 'orange', rim=3, drop=False) + flat(circle(118, 68, 5), '#14267A')
            + roses([(60 + i * 29, 190 + 8 * math.sin(i * .35)) for i in range(10)], 11))


PICTURES = {
    **chosen('r5_swing', 320, 330, swing),
    **chosen('r5_arbour', 360, 364, arbour),
    **chosen('r5_statue', 260, 350, statue),
    **chosen('r5_beds', 360, 220, flower_beds),
}
