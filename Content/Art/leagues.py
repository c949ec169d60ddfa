"""The pictures that all leagues share, also for teams: five tiers, three first ranks, prizes, rows
and their zones."""
from draw import *
from interface import coin, row, sliced

TIERS = ('bronze', 'steel', 'gold', 'platinum', 'diamond')  # from the lowest; steel stands for silver
FIELDS = ('rust', 'sky', 'red', 'purple', 'blue')  # behind the flame
RANKS = ('gold', 'steel', 'bronze')  # from the first
FLAME = path('M128 66C135 104 172 122 170 162C168 190 149 204 128 204C107 204 88 190 86 162C85 142 97 134 104 118'
             'C110 126 112 131 115 137C126 120 130 94 128 66Z')


def flame(size=1, y=0):
    """The flame of the village, as on its coins."""
    heart = path('M128 130C132 150 150 158 148 174C146 188 138 194 128 194C118 194 110 188 108 174C107 162 124 154 128 130Z')
    return place(solid(FLAME, 'flame', rim=6, drop=False, depth=.6) + flat(heart, '#FFFDE8', .9), 128 * (1 - size),
                 135 * (1 - size) + y, size)


def laurel(family, count):
    """A branch up each side. The unpainted shapes are mirrored, so that the light stays on the
    left."""
    leaf = path('M0 0C-30 -6 -48 -30 -44 -60C-14 -56 10 -32 0 0Z')
    spots = ((92, 238, -74), (58, 214, -50), (36, 180, -28), (26, 142, -10), (28, 104, 8))[:count]
    stem = tube([(128, 238), (58, 206), (30, 150), *([(34, 96)] if count > 4 else [])], [9, 9])
    leaves_ = [f'<g transform="translate({x} {y}) rotate({angle})">{leaf}</g>' for x, y, angle in spots]
    paint = mix(*FAMILY[family][2:4], .3), FAMILY[family][2]
    return (solid(stem, family, rim=4, depth=.35) + solid(flip(stem), family, rim=4, depth=.35)
            + ''.join(solid(flip(shape) if right else shape, family, rim=5, depth=.4, paint=paint[right])
                      for shape in leaves_ for right in (False, True)))


def crown(family, jewel):
    points = path('M70 66L62 16Q61 8 69 12L98 34L122 4Q128 -2 134 4L158 34L187 12Q195 8 194 16L186 66Z')
    tips = ''.join(solid(circle(x, y, 9), jewel, rim=4, ball=True, drop=False, depth=.35)
                   for x, y in ((64, 12), (128, 2), (192, 12)))
    return solid(points, family, rim=6, depth=.6) + tips + solid(box(68, 52, 120, 20, 9), family, rim=4, drop=False, depth=.4)


def wings(family):
    """Three feathers on each side."""
    feathers = ('M64 96C28 92 4 66 0 34C30 36 62 54 78 80Z', 'M60 132C28 136 4 118 -4 90C26 84 58 92 76 112Z',
                'M62 166C36 176 14 164 4 142C30 132 58 134 76 148Z')
    return ''.join(solid(flip(path(d)) if right else path(d), family, rim=5, depth=.5)
                   for d in feathers[::-1] for right in (False, True))


SHIELD = path('M128 40C156 58 184 64 212 64C220 128 202 192 128 232C54 192 36 128 44 64C72 64 100 58 128 40Z')
FIELD = path('M128 70C148 82 168 87 186 88C188 134 174 176 128 204C82 176 68 134 70 88C88 87 108 82 128 70Z')


def emblem(tier):
    """The flame of the village; a star and a stone for the two highest tiers."""
    if tier == 3:
        return solid(star(128, 138, 56), 'gold', rim=6, drop=False, depth=.6) + spark(110, 124, 6)
    return place(gem(), 67, 72, .48) if tier == 4 else flame(.8, 6)


def tier_badge(tier):
    """All tiers have the same shield. Each adds something around it, so that even the black shapes
    differ."""
    shield = (solid(SHIELD, TIERS[tier], rim=8) + solid(FIELD, FIELDS[tier], rim=5, drop=False, depth=.8)
              + emblem(tier) + highlight('M60 98Q58 84 74 82', 9) + spark(60, 116, 5))
    if tier == 0:
        return shield
    if tier < 3:
        top = solid(star(128, 40, 36), 'gold', rim=6, depth=.5) + spark(116, 30, 5) if tier == 2 else ''
        return place(place(laurel(('green', 'gold')[tier - 1], 3 + tier), 18, 40, .86)
                     + place(shield, (10, 15)[tier - 1], (6, 20)[tier - 1], (.92, .88)[tier - 1]) + top, 12.8, 10, .9)
    return place(wings(('white', 'gold')[tier - 3]) + place(shield, 13, 24, .9)
                 + place(crown('gold', ('red', 'pink')[tier - 3]), 37, 2, .71), 10, 8, .92)


def gem():
    """A cut stone, seen from the front."""
    outer = polygon([(62, 50), (194, 50), (244, 112), (128, 232), (12, 112)], 14)
    facets = (flat(polygon([(62, 56), (100, 112), (18, 112)], 3), '#FFFFFF', .75)
              + flat(polygon([(100, 112), (156, 112), (128, 222)], 3), '#FFFFFF', .35)
              + flat(polygon([(194, 56), (238, 112), (156, 112)], 3), '#3C58E8', .35)
              + flat(polygon([(156, 112), (238, 112), (128, 222)], 3), '#3C58E8', .3))
    return solid(outer, 'diamond', rim=9) + facets


def ribbons(family, spread=1):
    tail = path('M92 128L148 150L116 244L96 218L62 226Z')
    return solid(tail, family, rim=6, depth=.6) + solid(flip(tail), family, rim=6, depth=.6)


def disc(metal, inner):
    """A coin with a notched edge and a hollow for a sign or a number."""
    return (solid(star(128, 104, 98, 16, .9), metal, rim=7) + solid(circle(128, 104, 68), inner, rim=5, drop=False, depth=.7)
            + highlight('M52 94Q58 56 90 38', 10) + spark(52, 112, 5))


def tier_medal(tier):
    """A medal on a ribbon, for when the player changes tier."""
    return ribbons(FIELDS[tier]) + disc(TIERS[tier], FIELDS[tier]) + place(emblem(tier), 12.8, -20, .9)


def rank_medal(rank):
    """A medal whose middle is free for the number."""
    metal = RANKS[rank - 1]
    rim, deep, base, light, _ = FAMILY[metal]
    return (ribbons(('red', 'blue', 'green')[rank - 1]) + solid(star(128, 108, 102, 14, .9), metal, rim=8)
            + flat(circle(128, 111, 72), rim, .55) + flat(circle(128, 114, 71), down(40, 186, mix(deep, base, .5), mix(base, light, .5)))
            + highlight('M50 98Q56 60 90 40', 11) + spark(50, 117, 6))


def bow_top(family):
    loop = path('M128 74C108 30 66 6 46 22C28 40 58 78 128 82Z')
    hollow = path('M112 68C94 42 70 28 60 36C52 46 78 64 112 68Z')
    return (solid(loop, family, rim=6, depth=.6) + solid(flip(loop), family, rim=6, depth=.6)
            + flat(mirror(hollow), FAMILY[family][0], .6) + highlight('M54 44Q50 34 60 30', 6)
            + solid(box(108, 54, 40, 36, 14), family, rim=5, drop=False, depth=.5) + spark(118, 64, 5))


def prize_box(rank):
    """The boxes of the first three ranks are of their medals' metals, the others blue or green. The
    better the rank, the taller and richer the box."""
    family, band = (('gold', 'red'), ('steel', 'blue'), ('bronze', 'green'), ('blue', 'gold'), ('jade', 'yellow'))[rank - 1]
    height = (124, 112, 100, 92, 96)[rank - 1]
    top = 236 - height
    body = path(f'M34 {top}H222L214 224Q212 238 198 238H58Q44 238 42 224Z')
    lid = box(22, top - 30, 212, 46, 14)
    strap = solid(box(106, top + 10, 44, 226 - top, 5), band, rim=4, drop=False, depth=.5)
    jewels = ''
    if rank == 1:
        jewels = ''.join(solid(star(x, top + 72, 22), 'red', rim=4, drop=False, depth=.4) for x in (70, 186))
    if rank == 2:
        jewels = ''.join(solid(circle(x, top + 66, 14), 'blue', rim=4, drop=False, ball=True, depth=.4) for x in (70, 186))
    return (solid(body, family, rim=7) + jewels + strap + solid(lid, family, rim=7, depth=.7)
            + solid(box(104, top - 30, 48, 46, 5), band, rim=4, drop=False, depth=.5)
            + highlight(f'M38 {top - 6}V{top - 10}Q38 {top - 18} 50 {top - 18}H62', 8) + place(bow_top(band), 0, top - 104))


def lying_coin(x, y):
    """One coin of a heap, seen from the side above."""
    return (solid(box(x - 36, y - 4, 72, 26, 13), 'gold', rim=5, drop=False, depth=.4)
            + solid(oval(x, y, 36, 17), 'gold', rim=4, drop=False, depth=.4) + flat(oval(x, y + 1, 22, 9), '#F08C00', .55)
            + highlight(f'M{x - 24} {y - 3}Q{x - 16} {y - 10} {x - 4} {y - 11}', 4))


def coin_heap(rank):
    """The better the rank, the higher the heap."""
    stacks = {1: ((60, 4), (196, 4), (128, 6), (94, 3), (164, 2)), 2: ((70, 3), (186, 2), (128, 4)), 3: ((88, 2), (168, 1))}[rank]
    piles = ''.join(lying_coin(x, (206 if i < 3 else 222) - 22 * level) for i, (x, count) in enumerate(stacks) for level in range(count))
    ground = soft(oval(128, 226, 110, 16), NIGHT, .35, 6)
    standing = place(coin(), 128 - 128 * .42 + 34, 118 + 12 * rank, .42)
    return place(ground + piles + standing, 0, (0, -14, -34)[rank - 1])


def score_star(rank):
    """The star behind the rank on a notice."""
    return solid(star(128, 134, 116, 5, .6), RANKS[rank - 1], rim=8) + highlight('M62 108L92 104', 11) + spark(112, 82, 6)


def zone(rim, upper, lower, plate):
    """The frame around the rows of one zone. Its head has room for a line of text."""
    return (soft(box(10, 14, 220, 180, 34), '#0E3C8A', .3, 5) + flat(box(6, 6, 228, 184, 36), rim)
            + flat(box(11, 11, 218, 174, 31), down(11, 185, upper, lower)) + line('M36 17H204', '#FFFFFF', 5, .7)
            + flat(box(18, 62, 204, 116, 24), plate))


def arrow(family, down_=False):
    shape = polygon([(64, 10), (116, 62), (88, 62), (88, 114), (40, 114), (40, 62), (12, 62)], 10)
    shape = turn(shape, 180, 64, 62) if down_ else shape
    return solid(shape, family, rim=6, ink='#FFFFFF', depth=.6)


def burst():
    """Rays from the place where the player's row lands."""
    rays = ''.join(turn(path(f'M128 128L{128 - width} 4H{128 + width}Z'), angle)
                   for i in range(12) for angle, width in ((30 * i, 14), (30 * i + 15, 7)))
    fade = radial([(0, '#FFFFFF', 1), (.4, '#FFF1A0', .8), (1, '#FFD242', 0)], (128, 128), 124)
    glow = radial([(0, '#FFFFFF', 1), (.3, '#FFF6B0', .8), (1, '#FFC421', 0)], (128, 128), 96)
    return flat(rays, fade) + flat(circle(128, 128, 96), glow)


PICTURES = dict(
    **{f'league_badge_{tier}': (256, 256, place(tier_badge(tier), 5, 0, .96)) for tier in range(5)},
    **{f'league_medal_{tier}': (256, 256, tier_medal(tier)) for tier in range(5)},
    **{f'rank_medal_{rank}': (256, 256, rank_medal(rank)) for rank in (1, 2, 3)},
    **{f'rank_star_{rank}': (256, 256, score_star(rank)) for rank in (1, 2, 3)},
    **{f'prize_box_{rank}': (256, 256, prize_box(rank)) for rank in (1, 2, 3, 4)},
    **{f'cash_prize_{rank}': (256, 256, coin_heap(rank)) for rank in (1, 2, 3)},
    zone_up=sliced(240, 200, zone('#0A7A3E', '#7BEB6E', '#2FBF4E', '#E9FBE4'), 40, 66),
    zone_same=sliced(240, 200, zone('#2B7BE0', '#9ADBFF', '#56AEF5', '#E4F3FF'), 40, 66),
    zone_down=sliced(240, 200, zone('#B0203C', '#FF9A94', '#F2566A', '#FFEDEA'), 40, 66),
    zone_arrow_up=(128, 128, arrow('green')),
    zone_arrow_down=(128, 128, arrow('red', True)),
    league_row=sliced(160, 96, place(row('#8FBDF0', '#FFFFFF', '#EAF4FF'), 0, 0, .8), 38, 42),
    rank_up_burst=(256, 256, burst()),
)
