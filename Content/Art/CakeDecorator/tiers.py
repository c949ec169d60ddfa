"""One layer of a cake: a body that is turned or cut from a form, with places on its side where things can be put.

A layer stands on 0, 0, the middle of its foot. `across` runs over its front from -1 to 1, `up` from foot (0) to top (1).
"""
from draw import *

TILT = .24  # how much of the upper sides is visible


def polygonal(corners):
    """The distance to the edge of a polygon with soft corners, as a part of its widest."""
    half = math.pi / corners
    return lambda a: .12 + .88 * math.cos(half) / math.cos((a + half - math.pi / 2) % (2 * half) - half)


SECTIONS = dict(  # seen from above: how far the edge is at an angle
    round=lambda a: 1,
    scalloped=lambda a: .965 + .045 * abs(math.cos(6 * a)),
    petals=lambda a: .93 + .07 * abs(math.cos(4 * a)),
    square=lambda a: (abs(math.cos(a))**6 + abs(math.sin(a))**6)**(-1 / 6),
    hexagon=polygonal(6),
)
PROFILES = dict(  # seen from the side: how wide it is at a height
    straight=lambda t: 1,
    taper=lambda t: 1 - .2 * t,
    flare=lambda t: .8 + .2 * math.sin(t * math.pi / 2),
    barrel=lambda t: .9 + .1 * math.sin(t * math.pi),
    ring=lambda t: .8 + .2 * math.sin(t * math.pi)**.5,
    waist=lambda t: 1 - .2 * math.sin(t * math.pi),
    dome=lambda t: max(.2, (1 - (t * .98)**2.4)**.5),
    cone=lambda t: 1 - .8 * t,
    onion=lambda t: max(.1, (.78 + .3 * math.sin(min(1, t * 1.5) * math.pi)) * (1 - t**2.2) + .1 * t),
)


class Tier(NamedTuple):
    """`r` is half its width."""
    r: float
    height: float
    section: str = 'round'
    profile: str = 'straight'

    def at(self, across, up, out=1.):
        """A point of the side: x, y."""
        # The sides of a square are not visible, so its front is all there is.
        angle = math.atan2(1, across) if self.section == 'square' else math.pi / 2 * (1 - across)
        return self._edge(angle, up, out)

    def _edge(self, angle, up, out=1.):
        far = self.r * PROFILES[self.profile](up) * SECTIONS[self.section](angle) * out
        return round(far * math.cos(angle), 1) + 0., round(far * math.sin(angle) * TILT - up * self.height, 1) + 0.

    def turned(self, across):
        """The part of its width that a thing on the side shows at this place."""
        return max(.3, math.cos(across * math.pi / 2)**.8) if self.section != 'square' else .9

    def disc(self, up, out=1.):
        """The tier's outline at a height."""
        return _through([self._edge(i * math.tau / 96, up, out) for i in range(96)])

    def body(self):
        wide = lambda side, t: (side * max(abs(self._edge(i * math.pi / 24, t)[0]) for i in range(25)), -t * self.height)
        steps = [i / 20 for i in range(21)]
        return _through([wide(-1, t) for t in steps] + [wide(1, t) for t in steps[::-1]]) + self.disc(0) + self.disc(1)

    def patch(self, left, right, low, high):
        """A piece of the side. `left` and `right` can be pairs of foot and top, for an edge that
        leans."""
        lean = lambda side, t: side[0] + (side[1] - side[0]) * t if isinstance(side, tuple) else side
        ups = [low + (high - low) * i / 8 for i in range(9)]
        clamp = lambda v: max(-1.02, min(1.02, v))
        foot = [clamp(lean(left, low) + (lean(right, low) - lean(left, low)) * i / 8) for i in range(9)]
        top = [clamp(lean(left, high) + (lean(right, high) - lean(left, high)) * i / 8) for i in range(9)]
        return _through([self.at(clamp(lean(left, t)), t) for t in ups] + [self.at(a, high) for a in top]
                        + [self.at(clamp(lean(right, t)), t) for t in ups[::-1]] + [self.at(a, low) for a in foot[::-1]])

    def ring(self, up, start=-1., end=1., out=1.):
        """A line round the front, as path data."""
        return 'M' + 'L'.join('%g %g' % self.at(start + (end - start) * i / 24, up, out) for i in range(25))


def _through(points):
    return path('M' + 'L'.join(f'{x:g} {y:g}' for x, y in points) + 'Z')


def spread(count):
    """Places over the front, evenly round it."""
    return [-1 + (2 * i + 1) / count for i in range(count)]
