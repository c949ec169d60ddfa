"""Composes the layers of Content/Cakes/Cakes.json from tiers, icings, borders and toppers.

`decorated_CAKE_LAYER_FORM`: the lowest layer is 0, form 0 is bare and 1 to 3 are the patterns. Each stands on its pivot.
"""
from functools import cache

import cakes
from icings import ICINGS
from sweets import SWEETS
from tiers import *

EPISODES, CAKES, *_ = cakes.read()  # the build reports mistakes in the table
PICTURES = {}  # of the episodes that were asked for
WIDE = 'bow', 'candy', 'bee'


def tiers_of(cake):
    return [Tier(*layer['tier']) for layer in cake['layers']]


def border(tier, kind, family):
    """The sweets round the foot of a layer."""
    size = .5 if tier.r < 110 else .62
    count = max(5, round(tier.r * math.pi / (46 * size) * .62))
    return ''.join(place(SWEETS[kind](family), *tier.at(a, .02, 1.02), size) for a in spread(count))


def bare(tier):
    """Sponge with two layers of cream, and a little cream on top."""
    body = tier.body()
    rnd = random.Random(tier.r)
    pores = ''.join(flat(oval(*tier.at(rnd.uniform(-.9, .9), rnd.uniform(.08, .92)), rnd.uniform(3, 6), 3), '#C9772A', .6)
                    for _ in range(int(tier.r / 6)))
    cream = ''.join(line(tier.ring(up), '#D9A25C', 15, .55) + line(tier.ring(up), '#FFF6E0', 10) for up in (.34, .68))
    return (solid(body, 'biscuit') + clip(body, pores + cream) + flat(tier.disc(1, .97), '#FFE9BC')
            + flat(tier.disc(1, .8), '#FFF8E8', .8))


def dressed(tier, cake, pattern, flavour, top):
    """A layer with its icing, the sweets on its side, the border and, on the highest layer, the
    topper."""
    ground, second, accent = flavour
    body = tier.body()
    icing, sweet = pattern['icing'], SWEETS[pattern['sweet']]
    size = min(1., tier.height / 105) * (1 if tier.r > 120 else .85)
    room = (40 if tier.section == 'square' else 30) * (1.3 if pattern['sweet'] in WIDE else 1)
    count = max(3, round(tier.r / room / size)) | 1
    drawn = ICINGS[icing](tier, ground, second)
    sweets = ''.join(f'<g transform="translate({x} {y}) scale({size * tier.turned(a):.2f} {size:.2f})">{sweet(accent)}</g>'
                     for a in sorted((.9 * a for a in spread(count)), key=abs, reverse=True) for x, y in [tier.at(a, .46)])
    upper = FAMILY[second if icing == 'drip' else ground]
    lid = flat(tier.disc(1, .985), mix(upper[2], upper[3], .55)) + line(tier.ring(1, out=.97), upper[3], 4, .8)
    crown = ''
    if top:
        x, y = 0, -tier.height
        crown = (place(SWEETS['swirl']('cream'), x, y + 2, 1.3) + place(sweet(accent), x, y - 46, 1.75))
    # The gloss lies over body and icing together, so that they are one thing.
    cake_side = (shadow(body) + outline(body, FAMILY[ground][0], 7)
                 + f'<g filter="{gloss(ground, 1)}">{clip(body, flat(body, body_paint(body, ground)) + drawn)}</g>')
    return cake_side + lid + sweets + border(tier, cake['border'], cake['trim']) + crown


def standing(tier, body, top):
    """A layer in a picture with room for the border, and on the highest layer for the topper."""
    half, above, below = tier.r * 1.1 + 26, tier.height + tier.r * TILT + (110 if top else 24), tier.r * TILT + 34
    return Picture(2 * half, above + below, place(body, half, above), pivot=(half, above))


def layer(cake, number, form):
    tier, top = tiers_of(cake)[number], number == len(cake['layers']) - 1
    if not form:
        return standing(tier, bare(tier), top)
    pattern = cake['layers'][number]['patterns'][form - 1]
    return standing(tier, dressed(tier, cake, pattern, cake['flavours'][form - 1], top), top)


def cakes_of(episode):
    return {name: cake for name, cake in CAKES.items() if cake['episode'] == int(episode)}


@cache
def pictures_of(episode):
    found = {f'decorated_{name}_{number}_{form}': layer(cake, number, form)
             for name, cake in cakes_of(episode).items() for number in range(len(cake['layers'])) for form in range(4)}
    PICTURES.update(found)
    return found
