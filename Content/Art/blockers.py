"""Blockers of wood and steel, and sweet ones from the bakery."""
from draw import *
from rig import rig


def nail(x, y):
    return flat(circle(x, y + 2, 8), '#8A4A10') + flat(circle(x, y, 7.5), '#FFE08A') + spark(x - 2, y - 2, 3)


def crate():
    inner = ''.join(planks(40, y, 176, 52, 1) for y in (50, 104, 158))
    frame = ''.join(
        solid(box(x, 22, 38, 212, 16), 'wood', rim=4, drop=False, paint=down(-40, 300, '#FFD08A', '#EE9F48',
                                                                             '#C26A22')) for x in (18, 200))
    frame += ''.join(solid(box(18, y, 220, 38, 16), 'wood', rim=4, drop=False) for y in (18, 200))
    return (solid(box(18, 18, 220, 220, 34), 'wood', paint='#7A3A12') + inner + frame
            + ''.join(nail(x, y) for x in (38, 218) for y in (37, 219)) + highlight('M62 29H118', 7, .75) + highlight('M27 64V86', 6, .6))


def layer_cake(layers):
    """Biscuits with cream between them. Each hit removes one. When they are too thin to count,
    cherries show the number."""
    tall = {1: 104, 2: 72}.get(layers, 56)  # the last one still fills most of its cell
    out, step = '', min(tall, 122 / max(layers - 1, 1))
    for i in range(layers):
        y, foot = round(236 - tall - step * i), round(236 - step * i)
        out += biscuit(
            path(f'M24 {y}H232Q242 {y + 12} 238 {foot - 24}Q234 {foot} 210 {foot}H46Q22 {foot} 18 {foot - 24}'
                 f'Q14 {y + 12} 24 {y}Z'), [(x, foot - 22) for x in range(58, 210, 35)], drop=i == 0)
        top = i == layers - 1
        hang = 4 + (tall - 56) // 3
        out += icing(drips(22, 234, y - (26 if top else 12), y + hang, [8, 0, 12, 4, 10, 2, 8]),
                     ('pink' if layers < 4 else 'chocolate') if top else 'cream', rim=5, drop=False)
    count = max(layers - 3, 1)
    cherries = ''.join(solid(circle(x, y - 30, 24), 'red', rim=6) + spark(x - 9, y - 39, 6)
                       for x in range(160 - 32 * count, 128 + 32 * count, 64))
    return out + cherries + highlight(f'M42 {y}Q44 {y - 8} 56 {y - 10}', 8)


GINGER = dict(
    leg_left=(path('M92 152H132L126 214Q122 242 92 240Q64 238 70 212Z'), (108, 168)),
    leg_right=(path('M124 152H164L186 212Q192 238 164 240Q134 242 130 214Z'), (148, 168)),
    arm_left=(path('M96 112Q60 100 36 106Q12 114 18 136Q26 156 52 152L100 150Z'), (92, 130)),
    arm_right=(path('M160 112Q196 100 220 106Q244 114 238 136Q230 156 204 152L156 150Z'), (164, 130)),
    body=(path('M128 96Q172 98 172 136L168 178Q160 192 128 192Q96 192 88 178L84 136Q84 98 128 96Z'), (128, 176)),
    head=(circle(128, 66, 54), (128, 108)))


def ginger(part, awake=True):
    """One part of the gingerbread figure, with its icing."""
    trim = lambda d: line(d, '#D98A4A', 11, .6) + line(d, '#FFFFFF', 8)
    eyes = (flat(oval(108, 64, 8, 11) + oval(148, 64, 8, 11), '#3A1410') + spark(105, 60, 3) + spark(145, 60, 3)
            if awake else line('M99 67Q108 56 117 67M139 67Q148 56 157 67', '#3A1410', 7))
    face = (eyes + line('M110 84Q128 102 146 84', '#3A1410', 7)
            + flat(circle(92, 82, 8) + circle(164, 82, 8), '#FF6A6A', .6) + trim('M100 24Q114 36 128 24T156 24')
            + highlight('M84 62Q84 44 96 36', 7))
    scarf = solid(path('M92 106Q128 124 164 106Q172 118 164 126Q128 142 92 126Q84 118 92 106Z'), 'sky', rim=4,
                  drop=False)
    details = dict(leg_left=trim('M74 208Q86 218 98 208T122 210'), leg_right=trim('M134 210Q146 218 158 208T182 208'),
                   arm_left=trim('M44 112Q36 122 44 132T42 148'), arm_right=trim('M212 112Q220 122 212 132T214 148'),
                   head=face, body=scarf + solid(star(128, 158, 15), 'red', rim=3, drop=False))
    return biscuit(GINGER[part][0], rim=6, depth=.7, drop=part not in ('head', 'body')) + details[part]


def sweet():
    """A striped ball in twisted paper."""
    ends = path('M58 128L22 84Q10 76 12 94L26 128L12 162Q10 180 22 172Z') + path(
        'M198 128L234 84Q246 76 244 94L230 128L244 162Q246 180 234 172Z')
    ball = circle(128, 128, 80)
    swirl = ''.join(
        turn(path('M128 128C150 108 150 70 128 46C150 40 176 48 190 66C178 104 156 124 128 128Z'), a)
        for a in (0, 90, 180, 270))
    return (
        solid(ends, 'pink', paint=down(80, 176, '#FFE3F0', '#FF7DB4', '#E0478F'))
        + line('M22 94L50 122M20 128H46M22 162L50 134M234 94L206 122M236 128H210M234 162L206 134', '#FFFFFF', 6, .7)
        + solid(ball, 'white', ink=FAMILY['pink'][0]) + clip(ball, flat(swirl, down(48, 210, '#FF5C9E', '#F0287E')))
        + flat(ball, radial([(0, '#FFFFFF', 0), (.7, '#FFFFFF', 0), (1, '#7A1050', .45)],
                            (116, 112), 98)) + highlight('M66 122C66 94 82 74 104 68', 14) + spark(68, 150, 8))


PICTURES = {name: (256, 256, picture) for name, picture in dict(
    crate=crate(),
    biscuit_6=inset(layer_cake(6), .97),
    biscuit_5=inset(layer_cake(5), .97),
    biscuit_4=inset(layer_cake(4), .97),
    biscuit_3=layer_cake(3),
    biscuit_2=layer_cake(2),
    biscuit_1=layer_cake(1),
    sweet=sweet(),
    ginger=''.join(ginger(part) for part in GINGER),
).items()}
PICTURES.update({f'ginger_{part}': Picture(256, 256, ginger(part), pivot=GINGER[part][1]) for part in GINGER})
PICTURES['ginger_head_open'] = PICTURES.pop('ginger_head')
PICTURES['ginger_head_closed'] = PICTURES['ginger_head_open']._replace(body=ginger('head', awake=False))
RIGS = dict(ginger=rig('ginger', {part: (joint, None if part == 'body' or part.startswith('leg') else 'body')
                                  for part, (_, joint) in GINGER.items()}, list(GINGER), (128, 240), 256,
                       looks=dict(head=dict(open={}, closed={}))))
