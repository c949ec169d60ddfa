"""The ground of the map: tiles that repeat on all sides, bands that repeat from left to right, and
the distance.

It is calm, so that nobody notices the repetition. Flowers and tufts are things that stand on it.
"""
from buildings import *

TILE = 480


def around_edges(body, x, y, reach, width=TILE, height=TILE):
    """A thing at x, y, drawn again wherever it leaves the tile."""
    return ''.join(
        place(body, x + i * width, y + j * height) for i in (-1, 0, 1) for j in (-1, 0, 1)
        if -reach < x + i * width < width + reach and -reach < y + j * height < height + reach)


def dabs(tones, count=330, seed=1, wide=30, size=TILE):
    """Strokes of a broad brush, lighter and darker in soft drifts."""
    rnd, out = random.Random(seed), flat(box(0, 0, size, size, 0), tones[len(tones) // 2])
    wave = lambda x, y: .5 + .15 * math.sin(math.tau * (x + .6 * math.sin(math.tau * y)) + seed) * math.cos(math.tau * (
        y + .2)) + .12 * math.sin(math.tau * (2 * x - y))
    for _ in range(count):
        x, y = rnd.random(), rnd.random()
        at = max(0, min(.999, wave(x, y) + rnd.uniform(-.16, .16))) * (len(tones) - 1)
        colour = mix(tones[int(at)], tones[int(at) + 1], at % 1)
        w = wide * rnd.uniform(.6, 1.5)
        out += around_edges(flat(oval(0, 0, round(w), round(w * .34)), colour), round(x * size), round(y * size), w)
    return out


def blades_on(ground, colours, count=26, seed=4):
    rnd = random.Random(seed)
    for _ in range(count):
        tuft = line('M-9 0Q-9 -9 -14 -14M0 0V-18M9 0Q9 -9 14 -13', rnd.choice(colours), 4, .6)
        ground += around_edges(tuft, rnd.randrange(TILE), rnd.randrange(TILE), 24)
    return ground


def meadow():
    return blades_on(dabs(('#63CB5E', '#74D665', '#84DF6C', '#96E877')), ('#3FB557', '#B9F28C'))


def golden():
    return blades_on(dabs(('#8CCF52', '#A2DA58', '#B8E462', '#CDEB73')), ('#6FB644', '#E6F59A'))


def lilac():
    return blades_on(dabs(('#6CCB8A', '#7FD79A', '#93E0A8', '#A9E8B9')), ('#4DB07C', '#C9B4F2'))


def clover():
    rnd = random.Random(6)
    ground = dabs(('#3FB557', '#4CC25C', '#5CCC62'), 200)
    for _ in range(90):
        turn_ = rnd.uniform(0, 2)
        leaf = ''.join(
            circle(round(8 * math.cos(turn_ + a), 1), round(6 * math.sin(turn_ + a), 1), 7) for a in (0, 2.1, 4.2))
        ground += around_edges(flat(leaf, rnd.choice(('#2FA44E', '#6FDB68', '#8BE674')), .8), rnd.randrange(TILE),
                               rnd.randrange(TILE), 20)
    return ground


def corn():
    """Ripe corn in rows."""
    rnd, ground = random.Random(7), dabs(('#E6B93C', '#F0C64A', '#F8D35C'), 160)
    for row in range(12):
        for i in range(16):
            x, y = i * 30 + row % 2 * 15 + rnd.randint(-4, 4), row * 40 + rnd.randint(-3, 3)
            ear = line('M0 22Q2 6 0 -10', '#C98A1E', 5) + flat(oval(0, -16, 7, 14), '#FFE27A') + line(
                'M-5 -14l5 5l5 -5M-5 -22l5 5l5 -5', '#E09A1E', 3)
            ground += around_edges(ear, x, y, 36)
    return ground


def slabs(ground, seed, colours, shade, count=80, r=(16, 32), width=TILE, height=TILE, rows=None):
    """Flat stones that do not touch each other."""
    rnd, laid = random.Random(seed), []
    low, high = rows or (0, height)
    gap = lambda a, b: min(abs(a - b), width - abs(a - b))
    for _ in range(count * 40):
        x, y, size = rnd.randrange(width), rnd.uniform(low, high), rnd.uniform(*r)
        tall = lambda b: abs(y - b) if rows else min(abs(y - b), height - abs(y - b))
        if all(gap(x, a)**2 + 2.6 * tall(b)**2 > (size + c + 4)**2 for a, b, c in laid):
            laid.append((x, y, size))
        if len(laid) == count:
            break
    for x, y, size in sorted(laid, key=lambda slab: slab[1]):
        stone = flat(oval(0, size * .2, size, size * .62), shade) + flat(oval(0, 0, size, size * .6),
                                                                         rnd.choice(colours))
        ground += around_edges(stone, x, round(y), size, width, 10000 if rows else height)
    return ground


def rock_ground():
    return slabs(dabs(('#BDB6DE', '#C9C3E6', '#D6D1EE'), 160), 5, ('#E6E2F6', '#DAD5F0', '#F1EEFB'), '#A59CCB', 60,
                 (20, 44))


def cobbles():
    """A village square."""
    return slabs(dabs(('#FBDDAB', '#FFE3B0', '#FFEAC0'), 120), 9, ('#FFF8E6', '#FFEBC4', '#FBDDAB'), '#D29C5E', 110,
                 (15, 26))


def ripples(ground, count, seed, height=TILE, low=0):
    rnd = random.Random(seed)
    for i in range(count):
        w = rnd.randint(16, 40)
        curl = line(f'M{-w} 0q{w / 2:g} -8 {w} 0t{w} 0', '#FFFFFF', 5, rnd.choice((.35, .6)))
        ground += around_edges(curl, rnd.randrange(TILE), low + round((i + .5) * (height - 2 * low) / count), 2 * w,
                               TILE, 10000)
    return ground


def water():
    return ripples(dabs(('#35B4F6', '#45BEFA', '#57C9FC', '#6BD4FE'), 200, wide=54), 16, 3)


# ---------- bands: their upper and lower edges are soft ----------
def edge(y, wave, seed):
    """A line from left to right whose ends meet."""
    return [(x, y + wave *
             (math.sin(math.tau * x / TILE * 2 + seed) + .6 * math.sin(math.tau * x / TILE * 5 + 2 * seed)))
            for x in range(-60, TILE + 61, 12)]


def strip(top, bottom, wave=3, seed=1):
    points = edge(top, wave, seed) + edge(bottom, wave, seed + 2)[::-1]
    return path('M' + 'L'.join(f'{x} {y:.1f}' for x, y in points) + 'Z')


def paved(height, fill, rim, light, shade, stones_, count, r):
    """A street with its kerb."""
    band = strip(18, height - 18)
    slabs_ = slabs('', 3, stones_, shade, count, r, TILE, height, (30, height - 32)) if count else ''
    return (soft(strip(24, height - 6), MEADOW_SHADE, .35, 5) + outline(band, rim, 7)
            + outline(place(band, 0, -2), light, 4) + flat(band, fill) + clip(band, slabs_))


def lane():
    return paved(210, '#FFE3B0', '#C9924E', '#F3CF94', '#D29C5E', ('#FFF8E6', '#FFEBC4', '#FBDDAB'), 64, (15, 25))


def dirt_path():
    trodden = ''.join(
        around_edges(flat(oval(0, 0, w, 5), c, .6), x, y, w, TILE, 10000)
        for x, y, w, c in ((60, 50, 40, '#FFEBC4'), (190, 76, 50, '#E6BC7C'), (300, 46, 34, '#E6BC7C'),
                           (400, 70, 44, '#FFEBC4'), (250, 58, 26, '#FFEBC4')))
    return paved(130, '#F3D69B', '#C99A58', '#E6BC7C', '', (), 0, None) + trodden


def kerb():
    """Round stones along the edge of a square."""
    stones_ = ''.join(
        around_edges(
            outline(box(-20, -13, 40, 26, 12), '#A9763C', 4) + flat(box(-20, -13, 40, 26, 12), colour)
            + flat(box(-14, -9, 22, 7, 3), '#FFFFFF', .6), x, 26, 30, TILE, 10000)
        for x, colour in zip(range(22, TILE, 44), ('#FFEBC4', '#FBDDAB', '#F6D39A') * 4))
    return soft(box(-20, 20, TILE + 40, 26, 0), MEADOW_SHADE, .35, 4) + stones_


def stream():
    """Water between two banks: the far one shows its earth, foam runs along the near one."""
    bed, deep = strip(14, 226, 4), strip(44, 222, 4)
    wet = flat(deep, down(40, 226, '#7FDCFF', '#42BDFB', '#2BA2F4'))
    return (outline(bed, '#D9F29A', 8) + flat(bed, down(14, 60, '#D99A5C', '#A8683A'))
            + clip(bed, wet + ripples('', 9, 4, 226, 50))
            + line('M' + 'L'.join(f'{x} {y - 8:.1f}' for x, y in edge(226, 4, 3)), '#FFFFFF', 6, .7))


def shore():
    """Along the edge of the sea: wet sand above, foam below."""
    return (flat(strip(10, 150, 5), down(0, 150, '#FFE9B6', '#F5D08C', '#E6B873'))
            + flat(strip(84, 160, 7, 2), '#FFFFFF', .85)
            + flat(strip(100, 176, 7, 2), down(100, 176, '#A5E9FF', '#57C9FC'))
            + line('M' + 'L'.join(f'{x} {y:.1f}' for x, y in edge(132, 5, 4)), '#FFFFFF', 5, .6))


# ---------- the distance, four to a map ----------
FAR = 1440


def rolling(height, y, waves, top, foot, woods, seed):
    """A chain of hills with little woods on its edge. Its ends meet."""
    rise = lambda x: y - sum(size * math.sin(math.tau * (x / FAR * turns + shift)) for size, turns, shift in waves)
    shape = path('M' + 'L'.join(f'{x} {rise(x):.0f}' for x in range(-40, FAR + 41, 20)) + f'V{height}H-40Z')
    rnd, trees = random.Random(seed), ''
    for _ in range(woods):
        x, r = rnd.randrange(FAR), rnd.uniform(15, 30)
        leaf = mix(top, rnd.choice(('#1FA070', '#33B35A', '#2E9E86')), .55)
        crown = circle(round(-r * .7), round(-r * .2), round(r * .72)) + circle(round(r * .7), round(
            -r * .15), round(r * .66)) + circle(0, round(-r * .7), round(r))
        trees += around_edges(
            flat(crown, leaf) + flat(oval(-r * .25, -r * 1.05, r * .5, r * .4), mix(leaf, '#F4FFC8', .45)), x,
            round(rise(x)), 2 * r, FAR, 10000)
    fade = linear([(0, top), (.55, foot), (1, foot, 0)], (0, y - 60), (0, height))
    return trees + flat(shape, fade) + line('M' + 'L'.join(f'{x} {rise(x) + 4:.0f}'
                                                           for x in range(-40, FAR + 41, 20)), '#FFFFFF', 5, .35)


def sky():
    """Ends in the haze behind the hills."""
    air = linear([(0, '#3FA6F7'), (.4, '#7FD0FF'), (.75, '#CDF1FF'), (.92, '#EEFBFF'), (1, '#EEFBFF', 0)], (0, 0),
                 (0, 720))
    return flat(box(0, 0, TILE, 720, 0), air)


def peaks():
    """Blue, with snow, lit on the left."""
    out = ''
    for x, h in ((180, 300), (420, 190), (640, 250), (930, 330), (1160, 210), (1330, 260)):
        peak = path(
            f'M{-h * 1.05:.0f} 0Q{-h * .3:.0f} {-h * .7:.0f} -14 {-h}Q0 {-h - 10} 14 {-h}Q{h * .3:.0f} {-h * .6:.0f} '
            f'{h * 1.05:.0f} 0Z')
        dark = path(f'M4 {-h - 6}Q{-h * .1:.0f} {-h * .6:.0f} {h * .12:.0f} {-h * .4:.0f}T{h * .1:.0f} 0H{h * 1.1:.0f}'
                    f'Q{h * .3:.0f} {-h * .6:.0f} 14 {-h}Z')
        snow = path(
            f'M{-h * .4:.0f} {-h * .62:.0f}L-14 {-h}Q0 {-h - 10} 14 {-h}L{h * .36:.0f} {-h * .62:.0f}L{h * .12:.0f} '
            f'{-h * .76:.0f}L0 {-h * .64:.0f}L{-h * .14:.0f} {-h * .76:.0f}Z')
        whole = flat(peak, linear([(0, '#8FC4F2'), (.6, '#B9E2F6'), (1, '#D6F3EE')], (0, -h),
                                  (0, 0))) + clip(peak,
                                                  flat(snow, '#FFFFFF', .92) + flat(dark, '#5E9BE0', .32))
        out += around_edges(whole, x, 360, h * 1.1, FAR, 10000)
    return clip(
        flat(box(0, 0, FAR, 360, 0), linear([(0, '#FFFFFF'), (.7, '#FFFFFF'), (1, '#FFFFFF', 0)], (0, 0), (0, 360))),
        out)


def cloud(puffs, width):
    shape = ''.join(circle(*puff) for puff in puffs)
    return flat(shape, down(10, 130, '#FFFFFF', '#FFFFFF', '#C4E8FF'))


PICTURES = dict(
    ground_meadow=(TILE, TILE, meadow()),
    ground_golden=(TILE, TILE, golden()),
    ground_lilac=(TILE, TILE, lilac()),
    ground_clover=(TILE, TILE, clover()),
    ground_corn=(TILE, TILE, corn()),
    ground_cobbles=(TILE, TILE, cobbles()),
    ground_rock=(TILE, TILE, rock_ground()),
    ground_water=(TILE, TILE, water()),
    band_lane=(TILE, 210, lane()),
    band_path=(TILE, 130, dirt_path()),
    band_kerb=(TILE, 56, kerb()),
    band_stream=(TILE, 240, stream()),
    band_shore=(TILE, 190, shore()),
    far_sky=(TILE, 720, sky()),
    far_peaks=(FAR, 360, peaks()),
    far_hills=(FAR, 240, rolling(240, 90, ((26, 2, .1), (14, 5, .4)), '#BDEBDD', '#A5E3B4', 46, 3)),
    near_hills=(FAR, 280, rolling(280, 100, ((30, 1, .6), (18, 3, .2)), '#A8E88C', '#84DF6C', 34, 5)),
    cloud_long=(400, 130,
                cloud(((90, 88, 34), (150, 64, 46), (214, 52, 46), (276, 76, 40), (326, 94, 28), (50, 100, 24)), 400)),
    cloud_round=(240, 140, cloud(((64, 92, 38), (112, 62, 50), (172, 84, 42)), 240)),
)
