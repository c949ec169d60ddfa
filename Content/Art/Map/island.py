"""The building blocks of Tallow Island: boards, ropes, posts, crates, shells, strings of flags and
lights."""
from buildings import Builder, blades, bulbs, garland
from draw import *
from solids import block
from world import cast, flower, spot, to


def stand(width, height, body, foot=30):
    """A picture that stands on the middle of its foot line, with room for the shadow beside it."""
    room = round(width * .45 + 30)
    return Picture(width + 2 * room, height + 40, place(body, room, 20), pivot=(room + width / 2, height + 20 - foot))


def standing(**drawn):
    return {name: stand(*picture) for name, picture in drawn.items()}


def chosen(name, width, height, describe):
    """The four looks of a place with a choice. The first is the damage of the storm."""
    return {f'{name}_{look}': stand(width, height, describe(look)) for look in range(4)}


def states(name, width, height, describe):
    """A landmark ruined, mended and splendid, with room for its shadow."""
    return {f'{name}_{state}': stand(width, height, describe(Builder(state))) for state in range(3)}


def shade(x, y, width):
    """The shadow of something that is `width` wide at its foot."""
    return cast(x, y, width * .66)


# ---------- boards and crates ----------
def ground_shade(corner, width, depth, reach=40):
    """The shadow of a block on the ground, to the lower right."""
    at = lambda x, y: spot(corner, x, y, 0)
    return soft(
        polygon(
            [at(width, 0),
             at(-reach * .4, -reach * .2),
             at(-reach, depth * .4),
             at(-reach, depth * 1.1),
             at(0, depth)], 14), MEADOW_SHADE, .45, 7)


def boards(width, height, count, family='wood', upright=False, lost=(), seed=1):
    """Planks as a flat picture. Lost planks leave dark gaps."""
    rnd = random.Random(seed)
    ink, deep, base, light, _ = FAMILY[family]
    length, step = (height, width / count) if upright else (width, height / count)
    out = flat(box(0, 0, width, height, 0), mix(ink, '#1A0A2A', .45))
    for i in range(count):
        if i in lost:
            continue
        a, colour = i * step, mix(base, rnd.choice((deep, light)), rnd.uniform(.05, .4))
        plank = (lambda o, b, n, t: box(b, o, t, n, 4) if upright else box(o, b, n, t, 4))
        out += (outline(plank(2, a + 2, length - 4, step - 4), ink, 2)
                + flat(plank(2, a + 2, length - 4, step - 4), colour)
                + flat(plank(4, a + 3, length - 8, step * .2), light, .6))
        grain = rnd.uniform(.1, .5) * length
        d = (f'M{a + step * .6:.0f} {grain:.0f}V{grain + length * .3:.0f}'
             if upright else f'M{grain:.0f} {a + step * .6:.0f}H{grain + length * .3:.0f}')
        out += line(d, ink, 3, .3)
    return out


def crate(corner, size=64, family='wood', height=0, inside=''):
    """A box of boards. Its contents show over the edge."""
    height = height or size * .7
    face = boards(size, height, 3, family, seed=int(corner[0])) + line(
        f'M8 0V{height:.0f}M{size - 8:.0f} 0V{height:.0f}', FAMILY[family][1], 9) + line(
            f'M7 3V{height - 3:.0f}M{size - 9:.0f} 3V{height - 3:.0f}', FAMILY[family][3], 3, .6)
    shade = flat(box(0, 0, size, height, 0), FAMILY[family][0], .35)
    dark = flat(box(6, 6, size - 12, size - 12, 4), mix(FAMILY[family][0], '#1A0A2A', .3))
    return ground_shade(corner, size, size, size * .5) + block(corner, size, size, height, family, face, face + shade,
                                                               dark) + inside


def lid(corner, size, height):
    """The middle of a crate's open top."""
    return spot(corner, size / 2, size / 2, height)


# ---------- posts, ropes and what hangs on them ----------
def post(x, foot, height, width=18, family='wood', cap=True):
    """A round pole, lit on the left."""
    ink, deep, base, light, _ = FAMILY[family]
    shape = path(f'M{x - width / 2:.1f} {foot - height:.1f}H{x + width / 2:.1f}V{foot:.1f}'
                 f'Q{x:.1f} {foot + width * .4:.1f} {x - width / 2:.1f} {foot:.1f}Z')
    lit = linear([(0, base), (.25, light), (.5, base), (1, deep)], (x - width / 2, 0), (x + width / 2, 0))
    end = outline(oval(x, foot - height, width / 2, width
                       * .24), ink, 4) + flat(oval(x, foot - height, width / 2, width * .24), light) if cap else ''
    return outline(shape, ink, 4) + flat(shape, lit) + end


def beam(a, b, width=16, family='wood'):
    """A straight timber from point to point."""
    d = f'M{a[0]:.0f} {a[1]:.0f}L{b[0]:.0f} {b[1]:.0f}'
    return stroke(d, family, width)


def stroke(d, family, width=14):
    """A line as a toy: rim, body and a thin light along its upper left."""
    ink, _, base, light, _ = FAMILY[family]
    return line(d, ink, width + 8) + line(d, base, width) + place(line(d, light, width * .34, .85), -width * .14,
                                                                  -width * .2)


def rope(points, width=9, family='sand'):
    """A twisted rope along a smooth line."""
    return rope_line('M' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in curve(points, 10)), width, family)


def rope_line(d, width=9, family='sand'):
    ink, deep, base, light, _ = FAMILY[family]
    twist = (f'<path d="{d}" fill="none" stroke="{deep}" stroke-width="{width - 1:g}" '
             f'stroke-dasharray="{width * .3:.1f} {width * .7:.1f}"/>')
    return line(d, ink, width + 6) + line(d, base, width) + twist + place(line(d, light, width * .25, .8), -1, -2)


def hanging(a, b, sag, steps=12):
    """Points of a string that hangs between two others."""
    return [(a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t + 4 * sag * t * (1 - t))
            for t in (i / steps for i in range(steps + 1))]


def glow(x, y, r, strength=.85, colour='#FFF3A0'):
    return flat(circle(x, y, r), radial([(0, colour, strength), (.4, colour, strength * .4), (1, colour, 0)], (x, y),
                                        r))


def lantern(x, y, size=1, family='flame', lit=True):
    """A paper lantern that hangs from x, y."""
    ink, deep, base, light, _ = FAMILY[family]
    body = oval(0, 30, 22, 20)
    paint = (radial([(0, '#FFFFFF'), (.35, light), (.8, base),
                     (1, deep)], (-3, 30), 26) if lit else radial([(0, mix(light, '#8C84C0', .5)),
                                                                   (1, mix(deep, '#5A4C90', .6))], (-5, 24), 26))
    return place((glow(0, 30, 60, .75, light) if lit else '') + line('M0 0V10', '#5A3A2A', 4) + outline(body, ink, 4)
                 + flat(body, paint) + line('M-10 14Q-16 30 -10 46M10 14Q16 30 10 46', ink, 3, .3)
                 + solid(box(-10, 7, 20, 8, 3) + box(-9, 46, 18, 7, 3), 'gold', rim=3, drop=False)
                 + line('M0 54V64', '#FF5468', 4), x, y, size)


# ---------- weeds and cloth ----------
def cloth_roof(corner, width, depth, height, rise, family, stripes=6, other='#FFFFFF', torn=False):
    """A striped canvas over two sloping halves, its hem in scallops."""
    at = lambda x, y, z: spot(corner, x, y, z)
    ridge = at(width, depth / 2, height + rise), at(0, depth / 2, height + rise)
    eave = at(width, 0, height), at(0, 0, height)
    slope = polygon([*ridge, eave[1], eave[0]], 5)
    gable = polygon([at(0, 0, height), at(0, depth, height), at(0, depth / 2, height + rise)], 5)
    ink, deep, base, light, _ = FAMILY[family]
    w, h = width, math.dist(ridge[0], eave[0])
    step = w / stripes
    cloth = ''.join(flat(box(i * step, 0, step + 1, h + 40, 0), base if i % 2 == 0 else other) for i in range(stripes))
    cloth += flat(box(0, 0, w, h, 0), linear([(0, '#FFFFFF', .45), (.4, '#FFFFFF', 0), (1, ink, .25)], (0, 0), (0, h)))
    flap = lambda i: path(f'M{i * step:.1f} 0H{(i + 1) * step:.1f}V12Q{(i + .5) * step:.1f} {12 + step * .8:.1f} '
                          f'{i * step:.1f} 12Z')
    hem = ''.join(flap(i) for i in range(stripes) if not torn or i % 3 != 1)
    hem = outline(hem, ink, 4) + ''.join(
        flat(flap(i), mix(base if i % 2 == 0 else other, ink, .1)) for i in range(stripes) if not torn or i % 3 != 1)
    shade = soft(
        polygon([at(width, 0, height - 18),
                 at(0, 0, height - 18),
                 at(0, 0, height - 34),
                 at(width, 0, height - 34)], 4), '#3A1A30', .35, 5)
    return (shade + outline(gable, ink, 5) + flat(gable, mix(deep, ink, .25)) + lay(hem, w, 40, eave[0], to(*eave),
                                                                                    (0, 40)) + outline(slope, ink, 6)
            + clip(slope, lay(cloth, w, h, ridge[0], to(*ridge), to(ridge[0], eave[0])))
            + line(f'M{ridge[0][0]:.0f} {ridge[0][1]:.0f}L{ridge[1][0]:.0f} {ridge[1][1]:.0f}', light, 5, .9))


# ---------- from the sea ----------
def shell(x, y, r, family='rose', angle=0):
    """A scallop, its hinge at x, y."""
    ink, deep, base, light, _ = FAMILY[family]
    rim = ''.join(f'Q{r * 1.12 * math.sin(a + .17):.1f} {-r * 1.12 * math.cos(a + .17):.1f} '
                  f'{r * math.sin(a + .34):.1f} {-r * math.cos(a + .34):.1f}'
                  for a in (i * .34 - 1.19 for i in range(7)))
    fan = path(f'M0 0L{r * math.sin(-1.19):.1f} {-r * math.cos(-1.19):.1f}{rim}Z')
    ribs = 'M' + 'M'.join(f'0 {-r * .12:.1f}L{r * .84 * math.sin(a):.1f} {-r * .84 * math.cos(a):.1f}'
                          for a in (i * .34 - .85 for i in range(6)))
    hinge = path(
        f'M{-r * .34:.1f} {r * .12:.1f}L{-r * .2:.1f} {-r * .12:.1f}H{r * .2:.1f}L{r * .34:.1f} {r * .12:.1f}Z')
    lit = radial([(0, light), (.5, base), (1, deep)], (-r * .2, -r * .5), r * 1.1)
    return place(
        turn(
            outline(fan + hinge, ink, max(3, min(6, r * .09))) + flat(hinge, deep) + flat(fan, lit)
            + line(ribs, ink, max(3, r * .07), .35)
            + highlight(f'M{-r * .5:.1f} {-r * .42:.1f}L{-r * .56:.1f} {-r * .62:.1f}', max(3, r * .1), .9), angle, 0,
            0), x, y)


def starfish(x, y, r, family='coral', angle=8):
    body = star(0, 0, r, 5, .42)
    dots = ''.join(
        flat(circle(round(r * .42 * math.sin(a), 1), round(-r * .42 * math.cos(a), 1), r * .08), '#FFF1C8', .9)
        for a in (i * math.tau / 5 for i in range(5)))
    ink, _, base, light, _ = FAMILY[family]
    thick = (f'<g fill="{base}" stroke="{base}" stroke-width="{r * .3:.1f}" stroke-linejoin="round">{body}</g>')
    return place(
        turn(
            outline(body, ink, r * .15 + 4) + thick + flat(place(body, -r * .05, -r * .08, .7), light, .6) + dots,
            angle, 0, 0), x, y)


def buoy(x, y, r, family='red'):
    """A fat swimming ball with a white belt."""
    ball = circle(x, y, r)
    belt = path(f'M{x - r * 1.1:.0f} {y - r * .1:.0f}Q{x} {y + r * .34:.0f} {x + r * 1.1:.0f} {y - r * .1:.0f}'
                f'V{y + r * .3:.0f}Q{x} {y + r * .74:.0f} {x - r * 1.1:.0f} {y + r * .3:.0f}Z')
    return solid(ball, family, rim=4, ball=True, drop=False) + clip(ball, flat(belt, '#FFFFFF', .95)) + solid(
        box(x - 6, y - r - 9, 12, 11, 4), 'gold', rim=3, drop=False) + highlight(
            f'M{x - r * .55:.0f} {y - r * .3:.0f}Q{x - r * .4:.0f} {y - r * .6:.0f} {x - r * .2:.0f} {y - r * .66:.0f}',
            max(4, r * .16))


def foam(x, y, rx, ry=0):
    """White water around something that stands in it."""
    ry = ry or rx * .34
    return flat(oval(x, y, rx, ry), '#0B6E9A', .3) + line(
        f'M{x - rx:.0f} {y:.0f}A{rx:.0f} {ry:.0f} 0 0 0 {x + rx:.0f} {y:.0f}', '#FFFFFF', 5, .85)


def lifebuoy(x, y, r):
    q = r * .72
    d = f'M{x - q:.1f} {y}A{q:.1f} {q:.1f} 0 1 1 {x + q:.1f} {y}A{q:.1f} {q:.1f} 0 1 1 {x - q:.1f} {y}'
    red = (f'<path d="{d}" fill="none" stroke="#FF4458" stroke-width="{r * .46:.1f}" '
           f'stroke-dasharray="{r * .565:.1f} {r * .565:.1f}"/>')
    return line(d, '#7A1238', r * .46 + 8) + line(d, '#FFFFFF', r * .46) + red + line(
        f'M{x - r * .74:.0f} {y - r * .3:.0f}Q{x - r * .6:.0f} {y - r * .62:.0f} {x - r * .3:.0f} {y - r * .76:.0f}',
        '#FFFFFF', 4, .9)


# ---------- plants ----------
def frond(x, y, angle, length, width=30, droop=.5, family='green'):
    """A palm leaf: a smooth back and a notched lower edge."""
    a = math.radians(angle)
    side = 1 if math.cos(a) >= 0 else -1
    spine = [(x + length * t * math.cos(a), y + length * t * math.sin(a) + droop * length * t * t)
             for t in (i / 8 for i in range(9))]
    upper, lower = [], []
    for i, (px, py) in enumerate(spine):
        t = i / 8
        (ax, ay), (bx, by) = spine[max(i - 1, 0)], spine[min(i + 1, 8)]
        n = math.dist((ax, ay), (bx, by)) or 1
        nx, ny = (by - ay) / n * side, -(bx - ax) / n * side
        half = width * (math.sin(math.pi * min(1, t * .86 + .12)))
        upper.append((px + nx * half * .42, py + ny * half * .42))
        lower.append((px - nx * half * .7, py - ny * half * .7))
        if i < 8:
            qx, qy = spine[i + 1]
            lower.append(((px + qx) / 2 - nx * half * .25, (py + qy) / 2 - ny * half * .25))
    ink, deep, base, light, _ = FAMILY[family]
    shape = polygon([*upper, *lower[::-1]], 5)
    lit = mix(base, light, .25 + .35 * (side < 0)), mix(deep, base, .35 + .4 * (side < 0))
    rib = 'M' + 'L'.join(f'{px:.0f} {py:.0f}' for px, py in spine[:-1])
    return outline(shape, ink, 4) + flat(shape, linear([(0, lit[0]),
                                                        (1, lit[1])], spine[0], spine[-1])) + line(rib, light, 4, .8)


def rocks(lumps, family='stone', rim=5):
    """Rounded stones (x, y, radius) from back to front, flat below."""
    out = ''
    for i, (x, y, r) in enumerate(lumps):
        shape = path(
            f'M{x - r:.0f} {y:.0f}Q{x - r * 1.05:.0f} {y - r * .7:.0f} {x - r * .5:.0f} {y - r * .95:.0f}'
            f'Q{x + r * .1:.0f} {y - r * 1.2:.0f} {x + r * .6:.0f} {y - r * .78:.0f}'
            f'Q{x + r * 1.1:.0f} {y - r * .4:.0f} {x + r:.0f} {y:.0f}Q{x:.0f} {y + r * .3:.0f} {x - r:.0f} {y:.0f}Z')
        shine = line(
            f'M{x - r * .62:.0f} {y - r * .5:.0f}Q{x - r * .5:.0f} {y - r * .74:.0f} {x - r * .2:.0f} {y - r * .8:.0f}',
            '#FFFFFF', max(4, r * .12), .8)
        out += solid(shape, family, rim=rim, drop=False) + shine
    return out


def fish(x, y, size=1, family='sky', angle=0):
    body = path('M-28 0Q-14 -17 8 -11L26 -16Q22 0 26 14L8 10Q-14 16 -28 0Z')
    return place(
        turn(
            solid(body, family, rim=3, drop=False) + flat(circle(-15, -3, 3), '#14267A')
            + line('M-6 -7Q-1 0 -6 7', '#FFFFFF', 3, .7), angle, 0, 0), x, y, size)


def heap(x, y, family, r=9, rows=3):
    """Round fruit, piled up."""
    return ''.join(
        outline(circle(x + (i - (rows - row - 1) / 2) * r * 1.9, y - row * r * 1.5, r), FAMILY[family][0], 3)
        + flat(circle(x + (i - (rows - row - 1) / 2) * r * 1.9, y - row * r * 1.5, r),
               body_paint(circle(x + (i - (rows - row - 1) / 2) * r * 1.9, y - row * r * 1.5, r), family, True))
        for row in range(rows) for i in range(rows - row))


def meshes(x, y, width, height, step=24, colour='#FFDFA3', thick=4):
    """The knots of a net, to be clipped."""
    return line(
        ''.join(f'M{x + i:.0f} {y}l{height} {height}M{x + i:.0f} {y}l{-height} {height}'
                for i in range(-int(height), int(width + height), step)), colour, thick, .9)


def anchor(x, y, size=1, family='steel', angle=0):
    """An anchor that hangs by its ring at x, y, 150 high."""
    stem = path(
        'M-9 22H9V120Q42 114 50 84L36 88L58 56L78 88L66 86Q54 140 0 150Q-54 140 -66 86L-78 88L-58 56L-36 88L-50 84'
        'Q-42 114 -9 120Z')
    bar = box(-40, 34, 80, 16, 8)
    ring = line('M0 -4A13 13 0 1 1 -0.1 -4', FAMILY[family][0], 17) + line('M0 -4A13 13 0 1 1 -0.1 -4',
                                                                           FAMILY[family][2], 8)
    return place(
        turn(ring + solid(stem, family, rim=5, drop=False) + solid(bar, family, rim=5, drop=False), angle, 0, 60), x, y,
        size)


def cushion(x, y, w, h, family):
    return solid(
        path(f'M{x} {y}Q{x + w / 2} {y + h * .16} {x + w} {y}Q{x + w * .94} {y + h / 2} {x + w} {y + h}'
             f'Q{x + w / 2} {y + h * .86} {x} {y + h}Q{x + w * .06} {y + h / 2} {x} {y}Z'), family, rim=4, drop=False)


def blossoms(colours, seed=1, grass=('#2FA870', '#7FD79A')):
    """A patch of small flowers in short grass, to be strewn."""
    rnd = random.Random(seed)
    spots = sorted(((rnd.uniform(14, 116), rnd.uniform(22, 56)) for _ in range(6)), key=lambda spot: spot[1])
    return ''.join(
        line(f'M{x:.0f} {y:.0f}v14M{x - 5:.0f} {y + 14:.0f}l-5 -9M{x + 5:.0f} {y + 14:.0f}l5 -8', rnd.choice(grass), 4)
        + flower(round(x), round(y), rnd.uniform(7, 10), colours[i % len(colours)], '#FFE58A')
        for i, (x, y) in enumerate(spots))
