"""The ground of Tallow Island, from bright sand to dusky heather, and the evening over its sea.

Grounds repeat on all sides, bands and the horizon from left to right.
"""
from draw import *
from island import glow

SIDE = 480


def wrapped(marks):
    """Marks are (x, y, reach, picture). A mark that crosses an edge comes in again on the other
    side."""
    return ''.join(
        place(picture, x + dx, y + dy) for x, y, reach, picture in marks for dx in (-SIDE, 0, SIDE)
        for dy in (-SIDE, 0, SIDE) if -reach < x + dx < SIDE + reach and -reach < y + dy < SIDE + reach)


def dabs(count, colours, size, seed, flatness=.34):
    """Strokes of a wide brush, lower ones last."""
    rnd = random.Random(seed)
    spots = sorted((rnd.uniform(0, SIDE), rnd.uniform(0, SIDE)) for _ in range(count))
    marks = [(x, y, size * 2,
              flat(oval(0, 0, round(size * rnd.uniform(.6, 1.5)), round(size * flatness * rnd.uniform(.8, 1.2))),
                   rnd.choice(colours))) for x, y in spots]
    return wrapped(sorted(marks, key=lambda mark: mark[1]))


def tufts(count, colours, seed, size=1.0):
    rnd = random.Random(seed)
    blades = 'M-14 0Q-13 -12 -20 -18M-5 0Q-5 -18 -7 -27M5 0Q6 -15 9 -25M14 0Q14 -10 21 -16'
    return wrapped([(x, y, 30, place(line(blades, rnd.choice(colours), 5, .8), 0, 0, size * rnd.uniform(.6, 1)))
                    for x, y in even(count, seed)])


def even(count, seed, apart=70):
    """Places that keep their distance, also across the edges."""
    rnd, found = random.Random(seed), []
    for _ in range(count * 60):
        x, y = rnd.uniform(0, SIDE), rnd.uniform(0, SIDE)
        near = lambda a, b: math.hypot(min(abs(x - a), SIDE - abs(x - a)), min(abs(y - b), SIDE - abs(y - b)))
        if len(found) < count and all(near(*spot) > apart for spot in found):
            found.append((x, y))
    return found


def ground(base, colours, count=420, size=30, seed=1):
    return flat(box(0, 0, SIDE, SIDE, 0), base) + dabs(count, colours, size, seed)


def dune():
    """Short warm grass with sand between it."""
    sand = [(x, y, 90, flat(oval(0, 0, 46, 15) + oval(26, 9, 34, 12) + oval(-24, 8, 30, 10), '#E3E79A', .6))
            for x, y in even(5, 5, 150)]
    return (ground('#B4E07C', ('#A8DA74', '#BDE583', '#C8EA8C', '#ADDC78'), seed=3) + wrapped(sand)
            + tufts(12, ('#7CC15E', '#DDF3A0', '#8ACB66'), 8))


def sand():
    ripples = [(x, y, 80, line('M-40 0Q-20 -8 0 0T40 0', '#EFC98A', 5, .55)) for x, y in even(16, 4, 84)]
    pebbles = [(x, y, 20, flat(oval(0, 3, 8, 5), '#E0B478') + flat(oval(0, 0, 8, 5), '#FFF8E4'))
               for x, y in even(9, 9, 110)]
    return ground('#FFE6AE', ('#FFE2A4', '#FFEBBB', '#FDDFA0', '#FFEFC4'), 300, 36, 6) + wrapped(ripples + pebbles)


def lawn():
    """A lawn mown in stripes, mint and a little paler mint."""
    stripes = ''.join(f'<path d="M{x} 0h120l-{SIDE} {SIDE}h-120Z"/>' for x in range(0, 2 * SIDE, 240))
    return (ground('#93E6AE', ('#8CE2A8', '#9AEAB4', '#95E7B0'), 380, 28, 7) + flat(stripes, '#C9FAD0', .42)
            + tufts(7, ('#5FC48C', '#C8F8D0'), 12, .7))


def heather():
    blooms = lambda colour: ''.join(
        flat(oval(x, y, 7, 5), c) for x, y, c in ((-16, 0, colour), (-5, -5, '#E3B4FF'), (7, -1, colour),
                                                  (17, -5, '#D39BF4'), (0, 5, '#E9C4FF'), (12, 6, colour)))
    patches = [(x, y, 40, blooms(c)) for (x, y), c in zip(even(13, 15, 88), ('#B77BE6', '#C98BEF', '#D987D8') * 5)]
    return (ground('#8C88CF', ('#8580C8', '#948FD6', '#7F8CC8', '#9C94DC'), seed=9) + wrapped(patches)
            + tufts(10, ('#5E9CA8', '#6C74BE', '#B8B4F0'), 21, .9))


def lagoon(base='#35CFD8', colours=('#32CBD6', '#3AD3DA', '#43D8DD'), light='#B8FBF2'):
    """Shallow water, with a net of sunlight on the ground."""
    net = [(x, y, 110, line(d, light, 5, .42))
           for (x, y), d in zip(even(13, 31, 96), ('M-52 0Q-30 -16 -6 -4T44 -8', 'M-40 4Q-14 -12 12 2T56 2',
                                                   'M-34 -6Q-20 10 6 4T40 10') * 5)]
    return ground(base, colours, 260, 46, 11) + wrapped(net)


# ---------- bands: roads and shores ----------
def planks_band():
    """Boards laid across, with a rope's width of sand on both sides."""
    rnd, out = random.Random(2), ''
    for i in range(12):
        x, top = i * 40, 26 + rnd.uniform(-7, 7)
        colour = mix('#EAB06C', rnd.choice(('#D89350', '#FFD9A0')), rnd.uniform(.1, .6))
        board = box(x + 2, top, 36, 168 + rnd.uniform(-7, 7), 6)
        out += flat(place(board, 0, 8), '#7A4A30') + outline(board, '#7A4A20', 2) + flat(board, colour) + line(
            f'M{x + 9} {top + 10:.0f}V{top + 150:.0f}', '#FFE9BE', 4, .6) + flat(
                circle(x + 20, top + 16, 4) + circle(x + 20, top + 152, 4), '#8A4A20')
    return soft(box(-60, 30, SIDE + 120, 176, 0), '#8A5A3A', .45, 6) + out


def gravel_band():
    """Rose-coloured gravel between two rows of white stones."""
    rnd = random.Random(5)
    grit = ''
    for _ in range(210):
        x, y, r = rnd.uniform(0, SIDE), rnd.uniform(46, 176), rnd.uniform(4, 8)
        for dx in ((0, SIDE) if x < 12 else (0, -SIDE) if x > SIDE - 12 else (0, )):
            grit += flat(oval(x + dx, y, r, r * .62), ('#FFF1EC', '#F7C3C8', '#FFDCD6', '#F2B4BE')[int(x * 7) % 4])
    edge = lambda y: ''.join(
        outline(oval(20 + i * 40, y, 17, 12), '#B07C98', 3) + flat(oval(20 + i * 40, y, 17, 12), '#FFF6F4') + flat(
            oval(20 + i * 40, y + 5, 13, 5), '#E7C9DA', .8) for i in range(12))
    return soft(box(-60, 34, SIDE + 120, 168, 0), '#3E8F78', .4, 6) + flat(box(-9, 34, SIDE + 18, 150, 0),
                                                                           '#FBD0CE') + grit + edge(36) + edge(184)


def steps_band():
    """Slabs of pale rock, each a little lower than the one before."""
    out = soft(box(-60, 30, SIDE + 120, 180, 0), '#2E2668', .4, 6)
    for i in range(8):
        x, (top, low) = i * 60, ((32, 186), (26, 192), (36, 182), (30, 190))[i % 4]
        slab = polygon([(x + 2, top), (x + 57, top + 5), (x + 58, low - 6), (x + 4, low)], 14)
        out += flat(place(slab, 0, 11), '#4A4088') + outline(slab, '#4A4088', 3) + flat(
            slab, ('#CFC8F4', '#C1B8EE', '#D9D3F9', '#C8C0F1')[i % 4]) + line(f'M{x + 12} {top + 14}V{low - 40}',
                                                                              '#FFFFFF', 5, .55)
    return out


def surf_band():
    """The edge of the sea: wet sand above, foam, then shallow water that fades."""
    wave = lambda y, a, p: 'M-20 ' + f'{y}' + ''.join(f'Q{x + 20} {y - a if (x // 80 + p) % 2 else y + a} {x + 60} {y}'
                                                      for x in range(-20, SIDE + 20, 80))
    full = lambda y, a, p, to_: f'{wave(y, a, p)}V{to_}H-20Z'
    wet = linear([(0, '#EBC588', 0), (.5, '#E6BE84', .9), (1, '#DDB27C', .95)], (0, 0), (0, 90))
    water = linear([(0, '#A6F6E6', .95), (.4, '#6CE6DE', .8), (1, '#35CFD8', 0)], (0, 80), (0, 236))
    return (flat(box(-20, 0, SIDE + 40, 110, 0), wet) + flat(path(full(84, 13, 0, 240)), water)
            + line(wave(90, 13, 0), '#FFFFFF', 13, .95) + line(wave(122, 10, 1), '#FFFFFF', 6, .6)
            + line(wave(160, 8, 0), '#FFFFFF', 5, .3))


def roundel(family, colours):
    """A star laid in stone where two ways meet."""
    ink, deep, base, light, _ = FAMILY[family]
    ring = ''.join(
        place(flat(oval(0, 5, 22, 20), ink) + flat(oval(0, 0, 20, 18), mix(base, light, i % 3 / 3)), 150 + 124 * math.cos(a),
              150 + 124 * math.sin(a)) for i, a in enumerate(i * math.tau / 20 for i in range(20)))
    point = lambda a, long, pale, dark: turn(
        flat(path(f'M0 0L-22 -22L0 {-long}Z'), pale) + flat(path(f'M0 0L22 -22L0 {-long}Z'), dark), a, 0, 0)
    star_ = ''.join(point(a, 62, *colours[2:]) for a in (45, 135, 225, 315)) + ''.join(
        point(a, 96, *colours[:2]) for a in (0, 90, 180, 270))
    disc = flat(circle(150, 156, 142), ink) + flat(circle(150, 150, 112), down(40, 260, light, base)) + ring + place(star_, 150, 150)
    return soft(oval(150, 74, 152, 64), MEADOW_SHADE, .35, 6) + f'<g transform="translate(0 4) scale(1 .43)">{disc}</g>'


# ---------- the distance ----------
def horizon():
    """Evening sky over the open sea."""
    sky = down(0, 470, '#5E86EE', '#8FB2FF', '#C7C6FF', '#FFD0CE', '#FFE6BC')
    sea = linear([(0, '#FFE9C8'), (.12, '#C4E9E6'), (.45, '#63D6DE'), (1, '#35CFD8')], (0, 470), (0, 720))
    glitter = ''
    for x, y in even(26, 41, 56):
        depth = .25 + .75 * y / SIDE
        for dx in (0, -SIDE, SIDE):
            glitter += line(
                f'M{x + dx - 26 * depth:.0f} {480 + y * .5:.0f}q{13 * depth:.0f} -5 {26 * depth:.0f} 0t{26 * depth:.0f} 0',
                '#FFFFFF', 2 + 3 * depth, .6)
    streaks = ''.join(
        flat(oval(x + dx, y, w, h), colour, .5)
        for x, y, w, h, colour in ((90, 316, 120, 8, '#FFF0E4'), (300, 356, 150, 9, '#FFFFFF'),
                                   (420, 280, 100, 7, '#FFE3EC'), (210, 250, 90, 6, '#FFFFFF'))
        for dx in (0, -SIDE, SIDE))
    return flat(box(-2, 0, SIDE + 4, 472, 0), sky) + streaks + flat(box(-2, 470, SIDE + 4, 252, 0), sea) + glitter


def far_island(width, peaks, seed, colours=('#8FA2E6', '#B9BEF4', '#E9D6F0')):
    """Hills beyond the water, pale with air."""
    rnd, out = random.Random(seed), ''
    for i, (x, h, r) in enumerate(peaks):
        hill = path(
            f'M{x - r} 140Q{x - r * .5:.0f} {140 - h * .9:.0f} {x} {140 - h}Q{x + r * .5:.0f} {140 - h * .9:.0f} {x + r} 140Z'
        )
        out += flat(hill, down(140 - h, 140, *colours)) + clip(
            hill, flat(oval(x + r * .4, 140 - h * .3, r * .7, h), '#6A74C8', .25))
        out += ''.join(
            flat(circle(round(x + rnd.uniform(-.6, .6) * r), 136, rnd.randint(7, 12)), '#7F94DA', .9) for _ in range(5))
    return out + flat(oval(width / 2, 141, width * .46, 5), '#FFFFFF', .7)


def brindlewick():
    """Brindlewick, small and far away, with its candle burning."""
    tower = path('M206 96L210 44H230L234 96Z')
    houses = ''.join(
        flat(box(x, 104, 20, 18, 2), '#F6DCE0') + flat(path(f'M{x - 4} 106L{x + 10} 90L{x + 24} 106Z'), c)
        for x, c in ((130, '#D88AB0'), (160, '#8E9AE8'), (262, '#D88AB0')))
    return far_island(400, (
        (120, 60, 110), (220, 62, 130),
        (310, 44, 84)), 3) + houses + flat(tower, '#F4E4EC') + flat(path('M202 46L220 20L238 46Z'), '#7F8CE6') + glow(
            220, 14, 46, .95, '#FFE58A') + flat(path('M220 0Q230 12 226 20Q220 26 214 20Q210 12 220 0Z'), '#FFC421')


def evening_cloud():
    puffs = box(34, 70, 232, 46, 23) + circle(92, 74, 36) + circle(146, 56, 44) + circle(208, 76, 32)
    return flat(puffs, down(14, 114, '#FFFFFF', '#FFE9EE', '#F3BFE0'))


PICTURES = dict(
    ground_dune=(SIDE, SIDE, dune()), ground_beach=(SIDE, SIDE, sand()), ground_mint=(SIDE, SIDE, lawn()),
    ground_heather=(SIDE, SIDE, heather()), ground_lagoon=(SIDE, SIDE, lagoon()), band_boards=(SIDE, 220, planks_band()),
    band_gravel=(SIDE, 220, gravel_band()), band_steps=(SIDE, 220, steps_band()), band_surf=(SIDE, 240, surf_band()),
    roundel_sand=(300, 140, roundel('sand', ('#5FE6D4', '#1FA79C', '#FFA98F', '#F2573F'))),
    roundel_dusk=(300, 140, roundel('cliff', ('#FFE9A0', '#FFB52E', '#DCCBFF', '#7654C4'))),
    island_horizon=Picture(SIDE, 720, horizon(), pivot=(SIDE / 2, 720)),
    island_far_home=Picture(400, 200, place(brindlewick(), 0, 50), pivot=(200, 190)),
    island_far_long=Picture(420, 150, far_island(420, ((110, 40, 100), (230, 70, 130), (330, 36, 84)), 5), pivot=(210, 140)),
    island_far_rock=Picture(200, 150, far_island(200, ((80, 84, 54), (130, 52, 50)), 8), pivot=(100, 140)),
    cloud_evening=(300, 130, evening_cloud()))
