"""Buildings that one description shows ruined, mended and splendid.

A description is a function of a `Builder`. The builder's walls, roofs, windows and doors know their
look in each state; all other differences go through `pick`. `landmark` makes the three pictures, so
that they lie exactly on top of each other.
"""
from draw import *
from solids import block
from world import awning, cast, chimney, cone_roof, flower, house, round_wall, spot  # noqa: F401, all for the themes

RUINED, MENDED, SPLENDID = range(3)
FOOT = 18  # from a house's lower edge to its foot, which lies a little before the nearest corner
PARTY = '#FF3355', '#FFD220', '#25B1FF', '#FF7DB4', '#33CF4F', '#A44FFF'


def landmark(name, width, height, describe, **place_):
    """Three pictures of one size. A house's nearest corner lies 60 above the lower edge."""
    return {f'{name}_{state}': stands(width, height, describe(Builder(state)), **place_) for state in range(3)}


def stands(width, height, body, foot=FOOT, middle=None):
    return Picture(width, height, body, pivot=(middle or width / 2, height - foot))


def looks(name, width, height, *pictures, foot=60, middle=None):
    """The looks to choose for one slot. Look 0 is the damage of the storm."""
    return {f'{name}_{look}': stands(width, height, picture, foot, middle) for look, picture in enumerate(pictures)}


def faded(picture, grey=.42, mist=.2):
    """Colours after years of rain: paler, and colder."""
    keep, haze = (1 - mist) * (1 - grey), (.40, .47, .62)
    rows = ' '.join(' '.join(f'{(1 - mist) * grey * weight + keep * (i == j):.3f}'
                             for j, weight in enumerate((.3, .55, .15))) + f' 0 {mist * haze[i]:.3f}' for i in range(3))
    name = define('<filter id="NAME" x="-15%" y="-20%" width="130%" height="140%" color-interpolation-filters="sRGB">'
                  f'<feColorMatrix values="{rows} 0 0 0 1 0"/></filter>')
    return f'<g filter="url(#{name})">{picture}</g>'


# ---------- what grows ----------
def blades(x, y, size=1, seed=1, tones=('#2FA44E', '#57C24A', '#8BDB57')):
    """A clump of tall grass, standing at x, y."""
    rnd = random.Random(seed)
    tips = [(rnd.uniform(-26, 26), rnd.uniform(30, 58)) for _ in range(6)]
    stalk = lambda lean, height: f'M{lean * .35:.0f} 0Q{lean * .4:.0f} {-height * .6:.0f} {lean:.0f} {-height:.0f}'
    return place(
        ''.join(line(stalk(*tip), '#0A5A33', 12)
                for tip in tips) + ''.join(line(stalk(*tip), tones[i % len(tones)], 6) for i, tip in enumerate(tips)),
        x, y, size)


def weeds(spots, seed=1, size=1, blooms=('#FFFFFF', '#FFD84A', '#C79BFF')):
    """Grass that nobody cut, with a stray flower in every other clump."""
    rnd, out = random.Random(seed), ''
    for i, (x, y) in enumerate(sorted(spots, key=lambda spot: spot[1])):
        out += blades(x, y, size * rnd.uniform(.8, 1.15), seed * 31 + i)
        if i % 2 == 0 and blooms:
            out += line(f'M{x + 12:.0f} {y:.0f}q2 -20 6 -{46 * size:.0f}', '#0E9E48', 5) + flower(
                round(x + 18), round(y - 50 * size), 7 * size, blooms[i // 2 % len(blooms)])
    return out


def creeper(spots, family='green', seed=1, blooms=None, leaf=9):
    """Ivy over (x, y, r); roses if `blooms` is given."""
    rnd = random.Random(seed)
    heads = ''.join(
        flower(round(x + rnd.uniform(-.5, .5) * r), round(y + rnd.uniform(-.5, .4) * r), 7, blooms)
        for x, y, r in spots) if blooms else ''
    return leaves(spots, family, seed, leaf, 5) + heads


def flower_bed(start, end, blooms='#FF7DB4', family='green', r=17):
    """A trimmed row of flowers from point to point."""
    count = max(2, round(math.dist(start, end) / r / 1.2))
    spots = [(start[0] + (end[0] - start[0]) * i / (count - 1), start[1] + (end[1] - start[1]) * i /
              (count - 1) - r * .5, r) for i in range(count)]
    heads = ''.join(
        flower(round(x), round(y - r * .4 + i % 2 * 8), 8, (blooms, '#FFFFFF')[i % 2])
        for i, (x, y, _) in enumerate(spots))
    return leaves(spots, family, count, 9, 5) + heads


def nest(x, y):
    """A nest with a chick."""
    twigs = solid(
        path(f'M{x - 34} {y - 14}Q{x} {y + 2} {x + 34} {y - 14}Q{x + 30} {y + 14} {x} {y + 15}'
             f'Q{x - 30} {y + 14} {x - 34} {y - 14}Z'), 'wood', rim=4, drop=False)
    chick = solid(circle(x + 2, y - 22, 17), 'yellow', rim=4, drop=False) + flat(
        circle(x - 4, y - 25, 3.4) + circle(x + 10, y - 25, 3.4), '#2A0F2B') + flat(
            path(f'M{x - 1} {y - 20}L{x + 8} {y - 20}L{x + 3} {y - 13}Z'), '#F26200')
    return chick + twigs + line(f'M{x - 22} {y - 2}l16 8M{x + 2} {y + 2}l18 -6', '#6E3410', 4, .6)


def garland(start, end, sag=40, flags=7, size=24, colours=PARTY):
    """Bunting on a slack line."""
    (ax, ay), (bx, by) = start, end
    at = lambda t: (ax + (bx - ax) * t, ay + (by - ay) * t + sag * 4 * t * (1 - t))
    cord = f'M{ax:.0f} {ay:.0f}Q{(ax + bx) / 2:.0f} {(ay + by) / 2 + sag * 2:.0f} {bx:.0f} {by:.0f}'
    cloth = ''
    for i in range(flags):
        x, y = at((i + .5) / flags)
        flag = path(f'M{x - size * .5:.0f} {y:.0f}H{x + size * .5:.0f}L{x:.0f} {y + size * 1.25:.0f}Z')
        cloth += outline(flag, '#14307E', 3) + flat(flag, colours[i % len(colours)]) + line(
            f'M{x - size * .28:.0f} {y + 5:.0f}L{x - size * .08:.0f} {y + size * .6:.0f}', '#FFFFFF', 4, .55)
    return line(cord, '#14307E', 8) + line(cord, '#FFFFFF', 4) + cloth


def bulbs(start, end, sag=30, count=8, r=8, colours=('#FFE56B', )):
    """Little lamps on a line, warm if not said otherwise."""
    (ax, ay), (bx, by) = start, end
    out = line(f'M{ax:.0f} {ay:.0f}Q{(ax + bx) / 2:.0f} {(ay + by) / 2 + sag * 2:.0f} {bx:.0f} {by:.0f}', '#5A2A10', 5)
    for i in range(count):
        t = (i + .5) / count
        out += glowing(ax + (bx - ax) * t, ay + (by - ay) * t + sag * 4 * t * (1 - t) + r, r, colours[i % len(colours)])
    return out


def glowing(x, y, r, colour='#FFE56B'):
    halo = radial([(0, '#FFF3A0', .9), (1, '#FFF3A0', 0)], (0, 0), 3 * r)
    return place(
        flat(circle(0, 0, 3 * r), halo) + outline(circle(0, 0, r), '#A65F00', 3) + flat(circle(0, 0, r), colour)
        + flat(circle(-r * .25, -r * .3, r * .4), '#FFFFFF'), x, y)


def on_roof(picture, width, height, corner, house_width, depth, wall, rise, over=26):
    """Lays a flat picture onto the front slope of a house with these measures. Its upper edge is
    the ridge."""
    slope = 2 * rise / depth
    ridge = [spot(corner, x, depth / 2, wall + rise) for x in (house_width + over, -over)]
    eave = spot(corner, house_width + over, -over, wall - slope * over)
    return lay(picture, width, height, ridge[0], (ridge[1][0] - ridge[0][0], ridge[1][1] - ridge[0][1]),
               (eave[0] - ridge[0][0], eave[1] - ridge[0][1]))


def lit_window(x, y, w, h):
    """Invisible: tells the map where light comes on."""
    return f'<g data-window="{x:g} {y:g} {w:g} {h:g}"/>'


class Builder:
    """Builds in one state. Flat parts (windows, doors, walls) go onto a house; the others stand by themselves."""

    def __init__(self, state):
        self.state = state
        self.ruined, self.mended, self.splendid = (state == each for each in range(3))

    def pick(self, *looks):
        return looks[self.state]

    def weathered(self, picture):
        """Fades the picture of a ruin. Pass everything that is built, but no plants."""
        return faded(picture) if self.ruined else picture

    # ---------- flat parts ----------
    def opening(self, x, y, w, h, arched=True):
        if not arched:
            return box(x, y, w, h, 7)
        return path(f'M{x} {y + h}V{y + w * .5}Q{x} {y} {x + w * .5} {y}Q{x + w} {y} {x + w} {y + w * .5}V{y + h}Z')

    def boards(self, x, y, w, h, seed=1):
        """Boards nailed across an opening."""
        rnd, out = random.Random(seed), ''
        for i, tilt in enumerate((-14, 9)):
            top = y + h * (.22 + .38 * i)
            board = turn(box(x - 13, top, w + 26, 19, 4), tilt + rnd.uniform(-5, 5), x + w / 2, top + 9)
            out += outline(board, '#6E3410', 4) + flat(board, '#E2A062')
            out += flat(
                circle(x - 3, top + 9 - tilt * .5, 3.5) + circle(x + w + 3, top + 9 + tilt * .5, 3.5), '#6E3410')
        return out

    def window(self, x, y, w, h, shutters=None, sill=True, arched=True, curtains=None):
        """`shutters` and `curtains` are colours. Only splendid windows have curtains."""
        pane = self.opening(x, y, w, h, arched)
        glass_ = self.pick(('#3C4A86', '#26305F'), ('#E8F8FF', '#8FD0F6'), ('#FFF6C4', '#FFC94A', '#FF9F2E'))
        out = outline(pane, '#8A5A3A', 9) + outline(pane, '#FFFFFF', 5) + flat(pane, down(y, y + h, *glass_))
        if curtains and self.splendid:
            drapes = (path(f'M{x} {y}H{x + w * .6}Q{x + w * .42} {y + h * .55} {x} {y + h * .8}Z')
                      + path(f'M{x + w} {y}H{x + w * .4}Q{x + w * .58} {y + h * .55} {x + w} {y + h * .8}Z'))
            out += clip(
                pane,
                flat(drapes, curtains)
                + line(f'M{x + w * .16} {y}L{x + w * .1} {y + h * .7}M{x + w * .84} {y}L{x + w * .9} {y + h * .7}',
                       '#FFFFFF', 4, .5))
        out += line(f'M{x + w / 2} {y + 3}V{y + h}M{x + 2} {y + h * .55:.0f}H{x + w - 2}', '#FFFFFF', 5)
        if not self.ruined:
            out += highlight(f'M{x + 9} {y + h * .42:.0f}V{y + h * .3:.0f}', 5, .9)
        if shutters:
            out += self.shutters(x, y + (w * .22 if arched else 0), w, h - (w * .22 if arched else 0), shutters)
        if sill:
            out += solid(box(x - 12, y + h - 2, w + 24, 15, 6), 'wood', rim=3, drop=False)
        if self.splendid and sill:
            out += ''.join(
                flat(circle(x - 4 + i * (w + 8) / 5, y + h - 7 - i % 2 * 5, 9), colour)
                for i, colour in enumerate(('#33CF4F', '#FF5C8A', '#33CF4F', '#FFFFFF', '#33CF4F', '#FF5C8A')))
        return out + (self.boards(x, y, w, h, int(x + y)) if self.ruined else lit_window(x, y, w, h))

    def shutters(self, x, y, w, h, family):
        leaf = lambda left: outline(box(left, y, w * .42, h, 5), FAMILY[family][0], 4) + flat(
            box(left, y, w * .42, h, 5), FAMILY[family][2]) + line(
                ''.join(f'M{left + 6:.0f} {y + h * t:.0f}H{left + w * .42 - 6:.0f}'
                        for t in (.25, .5, .75)), FAMILY[family][0], 4, .45)
        hanging = turn(leaf(x + w + 8), 13, x + w + 8, y) if self.ruined else leaf(x + w + 8)
        return leaf(x - w * .42 - 8) + hanging

    def door(self, x, y, w, h, family, arched=True):
        arch = self.opening(x, y, w, h, arched)
        out = (
            outline(arch, '#6E3410', 11) + outline(arch, '#EE9F48', 6) + solid(arch, family, rim=0, drop=False)
            + line(f'M{x + w * .33:.0f} {y + 16}V{y + h}M{x + w * .67:.0f} {y + 16}V{y + h}', FAMILY[family][0], 4, .35)
            + spark(x + w * .82, y + h * .6, 5))
        if self.splendid:
            ring = [(x + w * .5 + w * .27 * math.cos(a), y + h * .34 + w * .27 * math.sin(a))
                    for a in (i * math.tau / 9 for i in range(9))]
            out += flat(circle(x + w * .5, y + h * .34, w * .2), '#FFF0A0') + ''.join(
                flat(circle(px, py, 7), ('#1FA04E', '#FF5C8A', '#8EE044')[i % 3]) for i, (px, py) in enumerate(ring))
        elif self.mended:
            out += flat(circle(x + w * .5, y + h * .34, w * .2), '#CDEBFB')
        else:
            out += self.boards(x, y + h * .1, w, h * .8, int(x + y))
        return out + solid(box(x - 14, y + h - 8, w + 28, 15, 6), 'stone', rim=3, drop=False)

    def awning(self, x, y, w, h, family, stripes=7):
        """A torn awning, one of plain cloth, or a striped one with a golden hem."""
        if self.mended:
            return awning(x, y, w, h, 'cream', stripes)
        if self.splendid:
            return awning(x, y, w, h + 6, family, stripes) + line(f'M{x + 2} {y + 3}H{x + w - 2}', '#FFC421', 7)
        step, rnd, out = w / stripes, random.Random(int(x + w)), ''
        for i in range(stripes):
            if i % 4 == 2:
                continue
            left, long = x + i * step, h * rnd.uniform(.5, 1.5)
            rag = path(f'M{left:.0f} {y}H{left + step:.0f}V{y + long:.0f}L{left + step * .7:.0f} {y + long * .8:.0f}'
                       f'L{left + step * .4:.0f} {y + long * 1.15:.0f}L{left:.0f} {y + long * .85:.0f}Z')
            out += outline(rag, FAMILY[family][0], 4) + flat(rag, FAMILY[family][2] if i % 2 == 0 else '#FFFFFF')
        return out + line(f'M{x} {y}H{x + w}', '#8A4A10', 9)

    def wall(self, width, height, *things, foot=30, seed=1):
        """A whole wall: its plaster, its foot of stones, then the things on it."""
        bare = clip(box(0, 0, width, height, 0), self.bare_bricks(width, height - foot, seed)) if self.ruined else ''
        return bare + (stones(0, height - foot, width, foot, seed) if foot else '') + ''.join(things)

    def bare_bricks(self, width, height, seed, holes=3):
        """Where plaster has come off; cracks run between the holes."""
        rnd, out = random.Random(seed), ''
        for i in range(holes):
            x, y = width * (i + rnd.uniform(.2, .8)) / holes, height * (.2 if i % 2 else .86) + rnd.uniform(-12, 12)
            r = min(width, height) * rnd.uniform(.15, .24)
            hole = polygon([(x + r * rnd.uniform(.8, 1.35) * math.cos(a), y + r * rnd.uniform(.6, .95) * math.sin(a))
                            for a in (k * math.tau / 8 for k in range(8))], 8)
            rows = ''.join(
                flat(box(x - 2 * r + k * 34 + (row % 2) * 17, y - r + row * 17, 30, 13, 4), ('#D9765A',
                                                                                             '#C25E48')[k % 2])
                for row in range(int(2 * r / 17) + 1) for k in range(int(4 * r / 34) + 1))
            out += outline(hole, '#FFFFFF', 5) + flat(hole, '#8A4A44') + clip(hole, rows)
            out += line(f'M{x + r:.0f} {y - r * .4:.0f}l22 -16l-4 -20l20 -14', '#8A5A4A', 5, .8)
        return out + flat(box(0, height * .7, width, height * .3, 0),
                          linear([(0, '#4E8A5A', 0), (1, '#4E8A5A', .5)], (0, height * .7), (0, height)))

    # ---------- roofs and houses ----------
    def shingles(self, width, height, family, size=42, seed=1):
        """A field of roof tiles: with holes down to the laths, with a few new ones, or in gleaming
        rows."""
        rnd = random.Random(seed)
        holes = [(width * x, height * y, size * r) for x, y, r in ((.3, .3, 1.5), (.74, .6, 1.7), (.1, .86, 1.1))]
        rotten = lambda x, y: self.ruined and any(
            math.dist((x + size / 2, (y + size / 3)), (hx, hy)) < r for hx, hy, r in holes)
        laths = ''.join(line(f'M0 {y:.0f}H{width:.0f}', '#B07A4A', 9) for y in range(14, int(height), 36))
        out = flat(box(0, 0, width, height, 0),
                   '#2A2A5C' if self.ruined else FAMILY[family][0]) + (laths if self.ruined else '')
        for row, x, y in tile_spots(width, height, size):
            if rotten(x, y):
                continue
            light = .66 - .2 * x / width + rnd.uniform(-.08, .1)
            if self.splendid and row % 3 == 1:
                light += .16
            new = self.mended and rnd.random() < .13
            laid = tile(x, y, size, mix(tone(family, light), '#FFE9C0', .45) if new else tone(family, light), family)
            slipped = self.ruined and rnd.random() < .12
            out += turn(laid, rnd.uniform(-16, 16), x + size / 2, y) if slipped else laid
        return out

    def house(self, corner, width, depth, height, rise, roof, front, side, over=26, beds=(), blooms='#FF7DB4'):
        """Like `world.house`: `corner` is the foot of the corner nearest to us. `beds` are the
        stretches before the front, from its left end, where a splendid house has flowers; weeds can
        grow anywhere."""
        built = self.weathered(
            house(corner, width, depth, height, rise, roof, front, side, over, field=self.shingles,
                  sagging=self.pick(24, 8, 6)))
        before = lambda x, away: spot(corner, width - x, -away, 0)
        if self.ruined:
            left, top = spot(corner, width, 0, 0)
            ivy = creeper([(left + 4 + 9 * math.sin(i * 2), top - 8 - i * 27, 23 - i * 1.4) for i in range(7)], 'pine',
                          5)
            tufts = [before(width * t, 8 + 10 * (i % 2)) for i, t in enumerate((.08, .2, .36, .62, .78, .96))]
            return built + ivy + weeds(tufts + [spot(corner, 0, depth * t, 0) for t in (.3, .8)], int(width))
        if self.splendid:
            return built + ''.join(flower_bed(before(a, 12), before(b, 12), blooms) for a, b in beds)
        return built

    def dormer(self, corner, depth, height, rise, x, y, w, h, roof, over=8):
        """A small window in the front slope of a house with these measures. `x`, `y` are its left
        edge and its height on the slope."""
        slope = 2 * rise / depth
        at = lambda a, b, z: spot(corner, a, b, z)
        foot = height + y * slope
        top = foot + h + w * .5
        front = [at(x, y, foot), at(x + w, y, foot), at(x + w, y, foot + h), at(x + w / 2, y, top), at(x, y, foot + h)]
        meets = lambda z: (z - height) / slope
        flank = polygon([at(x, y, foot), at(x, y, foot + h), at(x, meets(foot + h), foot + h)], 3)
        near = [at(x + w / 2, y - over, top + 6), at(x - over, y - over, foot + h - over)]
        slab = polygon(
            [*near, at(x - over, meets(foot + h - over), foot + h - over),
             at(x + w / 2, meets(top), top + 6)], 5)
        edge = 'M' + 'L'.join(f'{a:.0f} {b:.0f}' for a, b in (at(x + w + over, y - over, foot + h - over), *near))
        pane = lay(self.window(14, 8, w - 28, h - 6, sill=False), w, h, at(x + w, y, foot + h), (w * .92, w * .2),
                   (0, h))
        return self.weathered(
            outline(flank, '#8A5A3A', 4) + flat(flank, '#C98A72') + outline(slab, FAMILY[roof][0], 6)
            + flat(slab, FAMILY[roof][1]) + outline(polygon(front, 4), '#8A5A3A', 5)
            + flat(polygon(front, 4), '#FFF1D8') + pane + line(edge, '#8A4A10', 20) + line(edge, '#FFD79A', 11))

    def chimney(self, corner, width, depth, height):
        height *= self.pick(.62, 1, 1)
        lid = spot(corner, width / 2, depth / 2, height)
        return self.weathered(chimney(corner, width, depth, height)) + (nest(round(lid[0]),
                                                                             round(lid[1]) - 6) if self.ruined else '')

    def turret(self, corner, side, height, rise, roof, front='', family='cream', over=14):
        """A square little tower with a pointed roof."""
        at = lambda x, y, z: spot(corner, x, y, z)
        tip = at(side / 2, side / 2, height + rise)
        tip = tip[0] + self.pick(10, 0, 0), tip[1] + self.pick(14, 0, 0)
        left, near, right = at(side + over, -over, height - 6), at(-over, -over,
                                                                   height - 6), at(-over, side + over, height - 6)
        sun, shade = polygon([tip, near, left], 8), polygon([tip, right, near], 8)
        w, h = math.dist(left, near), rise + 40
        laid = place(self.shingles(w + 40, h + 60, roof, 30, 3), left[0] - 10, tip[1] - 6)
        slopes = textured(sun + shade, roof, laid + flat(shade, FAMILY[roof][0], .4), 6, .6, drop=False)
        return self.weathered(
            block(corner, side, side, height, family, front) + slopes
            + solid(circle(tip[0], tip[1] - 4, 9), 'gold', rim=4, drop=False))

    # ---------- round ones ----------
    def hole(self, x, y, r, seed=1):
        """A hole for roofs that have no rows to leave out."""
        if not self.ruined:
            return ''
        rnd = random.Random(seed)
        gap = polygon([(x + r * rnd.uniform(.8, 1.3) * math.cos(a), y + r * rnd.uniform(.6, .95) * math.sin(a))
                       for a in (i * math.tau / 9 for i in range(9))], 6)
        laths = ''.join(
            line(f'M{x - 2 * r:.0f} {y + dy}L{x + 2 * r:.0f} {y + dy + 6}', '#B07A4A', 8)
            for dy in range(int(-r), int(r), 22))
        return outline(gap, '#4A3A5A', 3) + flat(gap, '#2A2A5C') + clip(gap, laths)

    def cone(self, x, top, y, r, family, seed=2):
        lean = self.pick(-4, 0, 0)
        return self.weathered(
            turn(
                cone_roof(x, top, y, r, family, seed) + self.hole(x - r * .3, y - (y - top) * .32, r * .22, 3)
                + self.hole(x + r * .34, y - (y - top) * .16, r * .2, 5), lean, x, y))

    def round_tower(self, x, top, bottom, r_top, r_bottom, *things):
        """A plastered tower. The things on it are drawn upright on the side that faces us."""
        shape = path(f'M{x - r_top} {top}H{x + r_top}L{x + r_bottom} {bottom}H{x - r_bottom}Z')
        height = bottom - top
        bare = clip(shape, place(self.bare_bricks(2 * r_bottom, height, 3, 4), x
                                 - r_bottom, top)) if self.ruined else ''
        return self.weathered(round_wall(x, top, bottom, r_top, r_bottom) + bare + ''.join(things)) + (weeds(
            [(x + r_bottom * math.sin(a), bottom + r_bottom * .36 * math.cos(a))
             for a in (-1.2, -.7, -.1, .5, 1.1)], int(x)) if self.ruined else '')
