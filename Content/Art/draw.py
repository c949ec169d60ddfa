"""The drawing library: every picture of the game is made with these functions.

A *shape* is unpainted SVG: `circle`, `oval`, `box`, `path`, `tube`, `star`. Shapes add up with `+`.
`solid(shape, family)` turns a shape into a glossy toy; the materials further down are solids with a texture.
Numbers are for a picture of 256 px. Light comes from the upper left, so never mirror a finished picture.
"""
import hashlib
import math
import random
import re
from typing import NamedTuple

# family: rim, deep, base, light, bounce
FAMILY = dict(
    red=('#9C0738', '#E0123F', '#FF3355', '#FF8F92', '#FFA9A6'),
    orange=('#A13600', '#F26200', '#FF8A14', '#FFC060', '#FFD08A'),
    yellow=('#A65F00', '#F7A400', '#FFD220', '#FFF291', '#FFF3A0'),
    green=('#0A5A33', '#0E9E48', '#33CF4F', '#A9F57C', '#B6F9A0'),
    blue=('#0A3EA6', '#0C78EE', '#25B1FF', '#A4ECFF', '#9FE6FF'),
    purple=('#471089', '#7726D8', '#A44FFF', '#DCA8FF', '#D5A2FF'),
    lilac=('#5B3A9E', '#9A6FE0', '#C3A0FF', '#EEDCFF', '#F2E4FF'),
    chalk=('#7A6CAE', '#B7ABDC', '#E0D8F5', '#FFFFFF', '#FBF8FF'),
    pink=('#8E1F63', '#E0478F', '#FF7DB4', '#FFC3DC', '#FFC3DC'),
    gold=('#9A5200', '#F08C00', '#FFC421', '#FFF1A0', '#FFE58A'),
    flame=('#B85A00', '#FF9A12', '#FFD43A', '#FFF6B0', '#FFF6B0'),
    white=('#3E6BB8', '#A9CDF2', '#EFF8FF', '#FFFFFF', '#FFFFFF'),
    sky=('#0F4FB4', '#2E9BF5', '#62C6FF', '#C4F0FF', '#C4F0FF'),
    teal=('#04575E', '#0FA39B', '#2FD6C6', '#ABFAE6', '#B6FAEA'),
    mint=('#1C7562', '#4FC59C', '#95EBC6', '#E4FFF4', '#DFFFF0'),
    jade=('#0B5E50', '#1E9C78', '#4CCB98', '#B4F5CF', '#BFF7D6'),
    rose=('#A3285C', '#F0709C', '#FFA6C2', '#FFE1EA', '#FFDCE6'),
    coral=('#A82A1E', '#F2573F', '#FF8468', '#FFC9B2', '#FFC4AC'),
    violet=('#3B2778', '#7654C4', '#A184EA', '#DCCBFF', '#D2BEFF'),
    navy=('#0B1238', '#141C55', '#2C3B8C', '#6A8BEA', '#7FA6FF'),
    steel=('#3B5288', '#8FAEDC', '#D3E6FB', '#FFFFFF', '#FFFFFF'),
    bronze=('#6E2A10', '#B4551F', '#E58B47', '#FFD3A6', '#FFC48E'),
    platinum=('#0B5468', '#3FA6B4', '#A5E6E4', '#FFFFFF', '#EFFFFF'),
    diamond=('#3A2A9C', '#6C5BF0', '#8FB4FF', '#F2F0FF', '#E6DCFF'),
    wood=('#6E3410', '#C26A22', '#EE9F48', '#FFD08A', '#FFCB85'),
    cream=('#8A5A3A', '#F2D2A4', '#FFF1D8', '#FFFFFF', '#FFFFFF'),
    biscuit=('#8A4510', '#D9822B', '#F7B25A', '#FFDF9E', '#FFDDA0'),
    chocolate=('#3A1410', '#5E2418', '#8A3B22', '#D98A5C', '#C97A50'),
    cocoa=('#5A2810', '#94501F', '#C27A42', '#F2BE8A', '#E8A86E'),
    honey=('#A34A00', '#F08A00', '#FFB81C', '#FFEE8C', '#FFE27A'),
    rust=('#7A1F0A', '#CC431A', '#F56F33', '#FFB684', '#FFA66E'),
    fur=('#8A3D12', '#DE7A2A', '#F9A350', '#FFCB86', '#FFD6A0'),
    drift=('#5B4450', '#A18680', '#CDB6A6', '#F6EADA', '#EADBCB'),
    sand=('#9A6636', '#E5B471', '#FFDFA3', '#FFF6DA', '#FFF0CC'),
    sock=('#4F1D08', '#6E2A0C', '#A5481A', '#D98350', '#C9733F'),
    pine=('#064A48', '#0B8A6B', '#1FBF86', '#8FF0B8', '#A8F5C6'),
    fir=('#0B2B4C', '#155A70', '#23857F', '#86DBB6', '#8FE0C0'),
    lime=('#2A7A1E', '#5DB82B', '#8EE044', '#DDFB8E', '#E2FCA4'),
    stone=('#5C6C98', '#A3B2D2', '#D6DFF0', '#FFFFFF', '#F6F9FF'),
    cliff=('#3D3474', '#7B70BC', '#A9A0E0', '#E0DAFF', '#D8D0FF'),
)
NIGHT = '#050B30'  # every shadow on board and interface
MEADOW_SHADE = '#0A4A38'  # every shadow in the world


class Picture(NamedTuple):
    """An entry of a theme's PICTURES. Plain triples of the first three fields are accepted too."""
    width: float
    height: float
    body: str
    slice: tuple[int, int, int, int] | None = None  # of a nine-slice: left, bottom, right, top
    pivot: tuple[float, float] | None = None  # a point of the drawing; by default its middle


# ---------- definitions: gradients, filters and clips get their names from their content ----------
_definitions = {}


def define(markup):
    """Keeps a definition once, and returns its name. Write NAME in place of its id."""
    name = 'd' + hashlib.md5(markup.encode()).hexdigest()[:7]
    _definitions[name] = markup.replace('NAME', name)
    return name


def _used(body):
    found, todo = {}, [body]
    while todo:
        for name in re.findall(r'#(d[0-9a-f]{7})\b', todo.pop()):
            if name not in found:
                found[name] = _definitions[name]
                todo.append(found[name])
    return ''.join(found.values())


def svg(width, height, body, view=None):
    """A complete file with only the definitions that its body uses."""
    x, y, w, h = view or (0, 0, width, height)
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width:g}" height="{height:g}" '
            f'viewBox="{x:g} {y:g} {w:g} {h:g}"><defs>{_used(body)}</defs>{body}</svg>\n')


def _stops(stops):
    return ''.join(f'<stop offset="{at:g}" stop-color="{colour}" stop-opacity="{(*alpha, 1)[0]:g}"/>'
                   for at, colour, *alpha in stops)


def linear(stops, start, end):
    """A paint that runs from point to point; stops are (place, colour[, opacity])."""
    (x1, y1), (x2, y2) = start, end
    return 'url(#' + define(f'<linearGradient id="NAME" gradientUnits="userSpaceOnUse" x1="{x1:g}" y1="{y1:g}" '
                            f'x2="{x2:g}" y2="{y2:g}">{_stops(stops)}</linearGradient>') + ')'


def radial(stops, centre, radius):
    return 'url(#' + define(f'<radialGradient id="NAME" gradientUnits="userSpaceOnUse" cx="{centre[0]:g}" '
                            f'cy="{centre[1]:g}" r="{radius:g}">{_stops(stops)}</radialGradient>') + ')'


def down(y0, y1, *colours):
    """Vertical paint with evenly spread colours."""
    return linear([(i / (len(colours) - 1), c) for i, c in enumerate(colours)], (0, y0), (0, y1))


def blur(size):
    return 'url(#' + define(f'<filter id="NAME" x="-60%" y="-60%" width="220%" height="220%">'
                            f'<feGaussianBlur stdDeviation="{size:g}"/></filter>') + ')'


def clip(shape, inner):
    """Shows `inner` only inside the shape."""
    name = define(f'<mask id="NAME"><g fill="#FFFFFF">{shape}</g></mask>')
    return f'<g mask="url(#{name})">{inner}</g>'


# ---------- shapes ----------
def path(d):
    return f'<path d="{d}" stroke-linejoin="round"/>'


def circle(x, y, r):
    return f'<circle cx="{x:g}" cy="{y:g}" r="{r:g}"/>'


def oval(x, y, rx, ry):
    return f'<ellipse cx="{x:g}" cy="{y:g}" rx="{rx:g}" ry="{ry:g}"/>'


def box(x, y, w, h, r=12):
    return f'<rect x="{x:g}" y="{y:g}" width="{w:g}" height="{h:g}" rx="{min(r, w / 2, h / 2):g}"/>'


def star(x, y, r, points=5, waist=.52):
    corners = [(r if i % 2 == 0 else r * waist, math.pi * (i / points - .5)) for i in range(2 * points)]
    return path('M' + 'L'.join(f'{x + q * math.cos(a):.1f} {y + q * math.sin(a):.1f}' for q, a in corners) + 'Z')


def fluff(x, y, rx, ry, puffs=12, size=.3):
    """An oval with a soft, puffy edge: wool, clouds, cream."""
    spots = ((i + .5) * math.tau / puffs for i in range(puffs))
    return oval(x, y, rx, ry) + ''.join(
        circle(round(x + rx * .9 * math.cos(a)), round(y + ry * .9 * math.sin(a)), round(min(rx, ry) * size))
        for a in spots)


def polygon(points, r=10):
    """A polygon with soft corners of radius r."""
    d = ''
    for (ax, ay), (bx, by), (cx, cy) in zip(points[-1:] + points[:-1], points, points[1:] + points[:1]):
        ta, tc = (min(.5, r / (math.dist((bx, by), p) or 1)) for p in ((ax, ay), (cx, cy)))
        d += (f'{"L" if d else "M"}{bx + (ax - bx) * ta:.1f} {by + (ay - by) * ta:.1f}'
              f'Q{bx:.1f} {by:.1f} {bx + (cx - bx) * tc:.1f} {by + (cy - by) * tc:.1f}')
    return path(d + 'Z')


def curve(points, steps=20):
    """Points along a smooth line through the given ones."""
    p = [points[0], *points, points[-1]]
    line = []
    for a, b, c, e in zip(p, p[1:], p[2:], p[3:]):
        for t in (i / steps for i in range(steps)):
            line.append(
                tuple(.5 * (2 * b[k] + (c[k] - a[k]) * t + (2 * a[k] - 5 * b[k] + 4 * c[k] - e[k]) * t * t
                            + (3 * b[k] - a[k] - 3 * c[k] + e[k]) * t**3) for k in (0, 1)))
    return line + [tuple(map(float, points[-1]))]


def tube(points, widths, squash=1):
    """A band along a smooth line, with round ends: arms, tails, roads, branches. The widths are
    spread over its length."""
    line = curve(points)
    left, right = [], []
    for i, (x, y) in enumerate(line):
        (ax, ay), (bx, by) = line[max(i - 1, 0)], line[min(i + 1, len(line) - 1)]
        at = i / (len(line) - 1) * (len(widths) - 1)
        k = min(int(at), len(widths) - 2)
        half = (widths[k] + (widths[k + 1] - widths[k]) * (at - k)) / 2 / (math.dist((ax, ay), (bx, by)) or 1)
        left.append((x + (by - ay) * half, y - (bx - ax) * half * squash))
        right.append((x - (by - ay) * half, y + (bx - ax) * half * squash))
    text = lambda side: 'L'.join(f'{x:.1f} {y:.1f}' for x, y in side)
    end, start = widths[-1] / 2, widths[0] / 2
    return path(
        f'M{text(left)}A{end:g} {end * squash:g} 0 0 1 {text(right[::-1])}A{start:g} {start * squash:g} 0 0 1 '
        f'{text(left[:1])}Z')


def turn(shape, angle, x=128, y=128):
    return f'<g transform="rotate({angle:g} {x:g} {y:g})">{shape}</g>'


def place(picture, x, y, scale=1):
    return f'<g transform="translate({x:.1f} {y:.1f}) scale({scale:.3f})">{picture}</g>'


def inset(picture, scale):
    """Shrinks a picture of 256 px that was drawn to its edges, so that its shadow has room
    below."""
    return place(picture, 128 * (1 - scale), 50 * (1 - scale), scale)


def mirror(shape, x=128):
    """The shape with its mirror image. Only for unpainted shapes."""
    return shape + flip(shape, x)


def flip(shape, x=128):
    return f'<g transform="translate({2 * x:g} 0) scale(-1 1)">{shape}</g>'


def lay(picture, width, height, corner, across, along):
    """Lays a flat picture onto a wall or a roof. `across` and `along` are the directions of its
    upper and left edges."""
    (x, y), (a, b), (c, d) = corner, across, along
    return (f'<g transform="matrix({a / width:.4f} {b / width:.4f} {c / height:.4f} {d / height:.4f} '
            f'{x:.1f} {y:.1f})">'
            f'{picture}</g>')


def _path_points(d):
    x = y = 0
    for command, rest in re.findall(r'([MLHVCSQTA])([^MLHVCSQTAZ]*)', d):
        n = [float(v) for v in re.findall(r'-?\d*\.?\d+', rest)]
        if command == 'H':
            n = [n[-1], y]
        elif command == 'V':
            n = [x, n[-1]]
        elif command == 'A':
            n = [v for i in range(0, len(n), 7) for v in n[i + 5:i + 7]]
        yield from zip(n[::2], n[1::2])
        x, y = n[-2:]


def extent(shape):
    """Left, top, right, bottom of a shape, read from its own numbers; turns are ignored."""
    points = [p for d in re.findall(r' d="([^"]+)"', shape) for p in _path_points(d)]
    for tag in re.findall(r'<(?:circle|ellipse|rect)[^>]+>', shape):
        v = {k: float(n) for k, n in re.findall(r'(\w+)="(-?[\d.]+)"', tag)}
        if 'cx' in v:
            rx, ry = v.get('rx', v.get('r')), v.get('ry', v.get('r'))
            points += [(v['cx'] - rx, v['cy'] - ry), (v['cx'] + rx, v['cy'] + ry)]
        else:
            points += [(v['x'], v['y']), (v['x'] + v['width'], v['y'] + v['height'])]
    xs, ys = zip(*points)
    return min(xs), min(ys), max(xs), max(ys)


# ---------- the build of an object: shadow, rim, body with shade, bounce and light, highlight ----------
def shadow(shape, rim=7, depth=1, colour=NIGHT):
    return (f'<g transform="translate(0 {9 * depth:.1f})" fill="{colour}" stroke="{colour}" stroke-width="{2 * rim}" '
            f'stroke-linejoin="round" opacity=".5" filter="{blur(round(5 * depth, 1))}">{shape}</g>')


def outline(shape, ink, width=7):
    return f'<g fill="{ink}" stroke="{ink}" stroke-width="{2 * width:g}" stroke-linejoin="round">{shape}</g>'


def _inner_edge(name, shift, soft, colour, opacity):
    return (f'<feOffset in="SourceAlpha" dy="{shift:.1f}"/><feGaussianBlur stdDeviation="{soft:.1f}" '
            f'result="{name}a"/>'
            f'<feComposite in="SourceAlpha" in2="{name}a" operator="out" result="{name}b"/>'
            f'<feFlood flood-color="{colour}" flood-opacity="{opacity}"/>'
            f'<feComposite in2="{name}b" operator="in" result="{name}"/>')


def gloss(family, depth=1):
    """Shade inside the lower edge, bounce on the very lowest, light inside the upper one."""
    rim, _, _, light, bounce = FAMILY[family]
    edges = (_inner_edge('shade', -22 * depth, 11 * depth, rim, .62)
             + _inner_edge('bounce', -5 * depth, 1.6 * depth, bounce, .6)
             + _inner_edge('light', 7 * depth, 2.2 * depth, light, .95))
    merge = ''.join(f'<feMergeNode in="{layer}"/>' for layer in ('SourceGraphic', 'shade', 'bounce', 'light'))
    return 'url(#' + define(f'<filter id="NAME" x="-10%" y="-10%" width="120%" height="120%" '
                            f'color-interpolation-filters="sRGB">{edges}<feMerge>{merge}</feMerge></filter>') + ')'


def body_paint(shape, family, ball=False):
    _, deep, base, light, _ = FAMILY[family]
    x0, y0, x1, y1 = extent(shape)
    if ball:
        centre = x0 + .38 * (x1 - x0), y0 + .40 * (y1 - y0)
        return radial([(0, light), (.2, light), (.55, base), (.8, base), (1, deep)], centre,
                      .72 * max(x1 - x0, y1 - y0))
    return linear([(0, light), (.3, base), (.72, base), (1, deep)], (0, y0), (0, y1))


def solid(shape, family, rim=7, ink=None, paint=None, ball=False, drop=True, depth=None):
    """One glossy volume. `ball` shades it round. `depth` is the softness of its edges, which by
    default follows its size."""
    x0, y0, x1, y1 = extent(shape)
    depth = depth or round(max(.35, min(1.5, math.sqrt(min(x1 - x0, y1 - y0) / 200))), 1)
    name = define(f'<g id="NAME">{shape}</g>')
    stamp = f'<use href="#{name}"/>'
    under = shadow(stamp, rim, depth) if drop else ''
    edge = outline(stamp, ink or FAMILY[family][0], rim) if rim else ''
    paint = paint or body_paint(shape, family, ball)
    return under + edge + f'<g fill="{paint}" filter="{gloss(family, depth)}">{stamp}</g>'


def textured(shape, family, texture, rim=7, depth=1, drop=True):
    """A solid whose surface is a picture: roofs, walls, cloth."""
    return ((shadow(shape, rim, depth, MEADOW_SHADE) if drop else '') + outline(shape, FAMILY[family][0], rim)
            + f'<g filter="{gloss(family, depth)}">{clip(shape, texture)}</g>')


def line(d, colour, width, opacity=1):
    return (f'<path d="{d}" fill="none" stroke="{colour}" stroke-width="{width:g}" stroke-linecap="round" '
            f'stroke-linejoin="round" opacity="{opacity:g}"/>')


def flat(shape, colour, opacity=1):
    return f'<g fill="{colour}" opacity="{opacity:g}">{shape}</g>'


def highlight(d, width=13, opacity=.95):
    return line(d, '#FFFFFF', width, opacity)


def spark(x, y, r, opacity=.95):
    return flat(circle(x, y, r), '#FFFFFF', opacity)


def soft(shape, colour, opacity=.5, size=5):
    return f'<g fill="{colour}" opacity="{opacity:g}" filter="{blur(size)}">{shape}</g>'


# ---------- materials ----------
def mix(a, b, t):
    part = lambda colour: [int(colour[i:i + 2], 16) for i in (1, 3, 5)]
    return '#' + ''.join(f'{round(x + (y - x) * max(0, min(1, t))):02X}' for x, y in zip(part(a), part(b)))


def tone(family, light):
    """A colour of the family between its rim (0) and its light (1)."""
    ramp = FAMILY[family][:4]
    at = max(0, min(.999, light)) * 3
    return mix(ramp[int(at)], ramp[int(at) + 1], at % 1)


def leaves(clumps, family, seed=1, leaf=10, rim=6):
    """Leaves as balls (x, y, r) from back to front, each covered with dabs that catch the light."""
    rnd = random.Random(seed)
    mass = ''.join(circle(*c) for c in clumps)
    out = shadow(mass, rim, 1, MEADOW_SHADE) + outline(mass, FAMILY[family][0], rim)
    for x, y, r in clumps:
        out += flat(circle(x, y, r), tone(family, .26))
        spots = [(math.sqrt(rnd.random()) * .96, rnd.uniform(0, math.tau))
                 for _ in range(int(r * r / leaf / leaf * 5))]
        lit = sorted(
            (.62 * math.sqrt(1 - q * q) - .36 * q * (math.cos(a) * .6 + math.sin(a)) + rnd.uniform(-.1, .12), q, a)
            for q, a in spots)
        for light, q, a in lit:
            px, py, size = x + r * q * math.cos(a), y + r * q * math.sin(a), leaf * rnd.uniform(.75, 1.2)
            out += (
                f'<ellipse cx="{px:.0f}" cy="{py:.0f}" rx="{size:.1f}" ry="{size * .62:.1f}" '
                f'fill="{tone(family, light * 1.1 + .2)}" '
                f'transform="rotate({math.degrees(a) + 90 + rnd.uniform(-35, 35):.0f} {px:.0f} {py:.0f})"/>')
    return out


def tile(x, y, size, colour, family):
    """One plump roof tile, its upper left corner at x, y."""
    return (f'<path d="M{x:.0f} {y:.0f}H{x + size:.0f}V{y + size * .6:.0f}Q{x + size:.0f} {y + size:.0f} '
            f'{x + size / 2:.0f} {y + size:.0f}'
            f'Q{x:.0f} {y + size:.0f} {x:.0f} {y + size * .6:.0f}Z" fill="{colour}" stroke="{FAMILY[family][0]}" '
            'stroke-width="3"/>' + line(
                f'M{x + 5:.0f} {y + size * .66:.0f}Q{x + 7:.0f} {y + size * .9:.0f} {x + size * .5:.0f} '
                f'{y + size * .92:.0f}', FAMILY[family][3], 3, .55))


def tile_spots(width, height, size):
    """Row, x and y of each tile of a field, lower rows first."""
    for row in reversed(range(int(height / size / .62) + 1)):
        for i in range(int(width / size) + 2):
            yield row, (i - .5 * (row % 2) - .25) * size, (row - .4) * size * .62


def tiles(width, height, family, size=40, seed=1):
    """A field of plump roof tiles, to be clipped or laid onto a roof."""
    rnd = random.Random(seed)
    return flat(box(0, 0, width, height, 0), FAMILY[family][0]) + ''.join(
        tile(x, y, size, tone(family, .66 - .2 * x / width + rnd.uniform(-.08, .1)), family)
        for _, x, y in tile_spots(width, height, size))


def planks(x, y, width, height, count, family='wood', gap=4):
    """Boards on top of each other, with a little grain."""
    step, out = height / count, ''
    for i in range(count):
        top = y + i * step
        out += solid(box(x, top, width, step - gap, 10), family, rim=4, drop=False)
        out += line(f'M{x + width * .16:.0f} {top + step * .5:.0f}H{x + width * (.5 + .1 * (i % 3)):.0f}', '#B4601C',
                    5, .5)
    return out


def stones(x, y, width, height, seed=1, size=34):
    """A foot of rounded stones."""
    rnd = random.Random(seed)
    out, rows = '', max(1, round(height / size / .7))
    for row in range(rows):
        left = x
        while left < x + width - 8:
            w = min(size * rnd.uniform(.8, 1.4), x + width - left)
            shape = box(left + 1, y + row * height / rows + 1, w - 3, height / rows - 3, 10)
            out += outline(shape, FAMILY['stone'][0], 2) + flat(shape, tone('stone', rnd.uniform(.5, .8)))
            left += w
    return out


def drips(x0, x1, top, hang, lengths):
    """The shape of something poured over an edge: icing, honey, wax, chocolate."""
    step = (x1 - x0) / len(lengths)
    r = step / 2
    d = f'M{x0:g} {top + r:g}Q{x0:g} {top:g} {x0 + r:g} {top:g}H{x1 - r:g}Q{x1:g} {top:g} {x1:g} {top + r:g}'
    for i, length in enumerate(reversed(lengths)):
        right = x1 - i * step
        d += f'V{hang + length:.0f}Q{right:.0f} {hang + length + r:.0f} {right - r * .9:.0f} {hang + length + r:.0f}'
        d += f'Q{right - step * .9:.0f} {hang + length + r:.0f} {right - step * .9:.0f} {hang + length:.0f}V{hang:.0f}'
        d += f'Q{right - step * .95:.0f} {hang - 8:.0f} {right - step:.0f} {hang:.0f}'
    return path(d + 'Z')


def icing(shape, family='white', **how):
    return solid(shape, family, **{'rim': 5, 'ink': '#B86A9A' if family == 'pink' else None, **how})


def chocolate(shape, **how):
    return solid(shape, 'chocolate', **how)


def biscuit(shape, pores=(), **how):
    """Baked dough with little holes."""
    holes = ''.join(flat(circle(x, y + 1.5, 6), '#FFDF9E', .8) + flat(circle(x, y, 5.5), '#A65A1C') for x, y in pores)
    return solid(shape, 'biscuit', **how) + holes


def glass(shape, tint='#BFEAFF', opacity=.08):
    """See-through, with a bright rim. Draw the things inside first."""
    x0, y0, x1, y1 = extent(shape)
    shine = linear([(0, '#FFFFFF', .5), (.3, tint, .08), (.85, tint, .05), (1, '#FFFFFF', .35)], (x0, y0), (x1, y0))
    return flat(shape, tint, opacity) + f'<g fill="{shine}" stroke="#EAF8FF" stroke-width="6">{shape}</g>'


def metal(shape, family='steel', **how):
    """Polished, with a bright band along its left side."""
    _, deep, base, light, _ = FAMILY[family]
    x0, _, x1, _ = extent(shape)
    return solid(shape, family, paint=linear([(0, base), (.22, light), (.45, base), (.85, deep), (1, base)], (x0, 0),
                                             (x1, 0)), **how)
