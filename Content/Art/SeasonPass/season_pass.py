"""The pictures of all seasons: badges of the tiers, presents, locks, the ticket and the meter."""
from draw import *
from interface import INK, TROUGH, sliced
from leagues import crown, laurel, wings
from neighbours import TAILOR
from season_themes import rays
from win import season_medal

TIERS = ('bronze', 'steel', 'gold', 'diamond', 'purple')  # Bronze, Silver, Gold, Diamond, Master
FIELDS = ('rust', 'sky', 'red', 'blue', 'gold')
GOLD = FAMILY['gold']


def tier_badge(tier):
    """The season's medal, grander with each tier. Its middle is free for the level's number."""
    disc = (solid(star(128, 134, 92, 12, .87), TIERS[tier], rim=8) + solid(circle(128, 134, 60), FIELDS[tier], rim=6, drop=False)
            + highlight('M56 120Q62 84 90 70', 8))
    if tier == 0:
        return disc
    if tier < 3:
        return place(place(laurel(('green', 'gold')[tier - 1], 3 + tier), 0, 20) + place(disc, 4, 0, .97), 24, 4, .81)
    badge = place(wings(('white', 'gold')[tier - 3]), 10, 44, .92) + place(disc, 15, 24, .88) + place(crown('gold', ('sky', 'red')[tier - 3]), 48, 16, .62)
    return badge if tier == 3 else rays(128, 142, 132, 16, '#FFF1A0', 1) + badge


# ---------- presents: box and lid share one space of 400 ----------
class Present(NamedTuple):
    paper: str
    ribbon: str
    sign: str


QUESTION = 'M-15 -12Q-15 -30 1 -30Q18 -30 18 -13Q18 0 2 7V15M2 31V32'
PRESENTS = dict(FREE=Present('blue', 'white', circle(0, 0, 12)), PAID=Present('gold', 'purple', star(0, 0, 19)),
                MYSTERY=Present('purple', 'pink', ''))


def signs(present, spots, size=1.):
    shape = lambda x, y: (flat(place(present.sign, x, y, size), '#FFFFFF', .9) if present.sign
                          else place(line(QUESTION, '#FFFFFF', 10, .95), x, y, .86 * size))
    return ''.join(shape(*spot) for spot in spots)


def present_box(present):
    front = path('M66 198H334L324 346Q322 370 298 370H102Q78 370 76 346Z')
    mouth = polygon([(92, 164), (308, 164), (336, 204), (64, 204)], 12)
    inside = flat(polygon([(100, 173), (300, 173), (320, 204), (80, 204)], 8), down(173, 204, GOLD[1], GOLD[3]))
    hem = solid(box(78, 334, 244, 28, 10), 'white', rim=4, drop=False, depth=.4) if present.ribbon == 'purple' else ''
    return (solid(mouth, present.paper, drop=False) + inside + solid(front, present.paper, rim=8)
            + (signs(present, ((130, 250), (270, 250), (130, 308), (270, 308))) if present.sign else signs(present, ((133, 282), (267, 282)), 1.4)) + hem
            + solid(box(168, 196, 64, 176, 6), present.ribbon, rim=5, drop=False) + highlight('M88 222L90 254', 10))


def present_lid(present):
    loop = path('M200 132C176 74 128 38 100 58C72 80 92 138 200 138Z')
    hollow = path('M184 126C164 92 134 72 120 82C108 94 128 120 184 126Z')
    knot = (solid(star(200, 122, 44), 'gold', rim=6, depth=.5) if present.ribbon == 'purple'
            else solid(box(174, 100, 52, 48, 20), present.ribbon, rim=6))
    return (solid(box(48, 134, 304, 84, 22), present.paper, rim=8) + signs(present, ((136, 180), (278, 180)), .8)
            + solid(box(164, 132, 72, 88, 6), present.ribbon, rim=5, drop=False) + highlight('M66 184V170Q66 154 84 154H94', 10)
            + solid(mirror(loop, 200), present.ribbon, rim=6) + flat(mirror(hollow, 200), FAMILY[present.ribbon][1])
            + highlight('M102 92Q100 74 114 68', 8) + knot + spark(190, 112, 6))


# ---------- locks, ticket and meter ----------
def padlock():
    bow = 'M78 122V84A50 50 0 0 1 178 84V122'
    hole = circle(128, 158, 15) + path('M120 164H136L141 196H115Z')
    return (line(bow, FAMILY['steel'][0], 40) + line(bow, FAMILY['steel'][1], 27) + place(line(bow, '#FFFFFF', 9, .9), -5, -3)
            + solid(box(42, 106, 172, 126, 34), 'gold', rim=8) + flat(hole, GOLD[0]) + highlight('M62 150V136Q62 124 76 124', 9))


def ticket():
    """The premium pass."""
    shape = path('M34 60H322Q344 60 344 82V112A24 24 0 0 0 344 160V190Q344 212 322 212H34Q12 212 12 190V160A24 24 0 0 0 12 112V82Q12 60 34 60Z')
    beams = ''.join(turn(path('M178 136L160 -60H196Z'), 30 * i, 178, 136) for i in range(12))
    stitches = f'<g fill="none" stroke="#FFFFFF" stroke-width="5" stroke-dasharray="13 10" stroke-linecap="round">{box(50, 76, 256, 120, 16)}</g>'
    jewels = ''.join(solid(star(x, 136, 25), 'white', rim=5, ink=GOLD[0], drop=False, depth=.4) for x in (84, 272))
    return turn(solid(shape, 'gold', rim=8) + clip(shape, flat(beams, '#FFFFFF', .32)) + stitches + jewels + place(season_medal(), 104, 56, .58)
                + highlight('M30 96V86Q30 76 42 76', 8), -7, 178, 136)


def meter():
    return (soft(box(8, 14, 304, 74, 37), NIGHT, .4, 4) + flat(box(4, 4, 312, 80, 40), INK) + flat(box(9, 9, 302, 70, 35), down(9, 79, GOLD[3], GOLD[2], GOLD[1]))
            + flat(box(17, 17, 286, 54, 27), INK) + flat(box(20, 20, 280, 48, 24), down(20, 68, TROUGH, '#24489F')))


def meter_fill():
    return (flat(box(0, 0, 280, 48, 24), down(0, 48, '#FFC3DC', '#FF6FB0', '#D9327F')) + flat(box(12, 6, 256, 13, 6), '#FFFFFF', .6))


def claim():
    """The button that claims a prize. It is not green, because there are many of them."""
    return solid(box(10, 8, 180, 64, 32), 'pink', rim=7) + line('M42 20H158', '#FFFFFF', 7, .7)


def key():
    """Stands at the meter's end once only the chest is left."""
    bow = ''.join(circle(x, y, 36) for x, y in ((92, 62), (164, 62), (128, 110)))
    blade = box(112, 118, 32, 118, 12) + box(128, 178, 52, 22, 8) + box(128, 210, 42, 22, 8)
    return (solid(blade, 'gold', rim=7) + solid(bow, 'gold', rim=7) + solid(circle(128, 78, 26), 'pink', rim=6, ball=True, drop=False, depth=.6)
            + spark(119, 69, 6) + highlight('M66 66Q66 46 84 40', 9))


def lock_bar(upright):
    """Lies across the track above the highest level that the player has reached."""
    length, thick = 400, 56
    chain = box(8, 12, length - 16, thick, 28)
    links = ''.join(box(x, 27, 34, 26, 13) for x in (36, 90, 276, 330))
    bar = solid(chain, 'purple', rim=6, depth=.6) + solid(links, 'gold', rim=4, drop=False, depth=.35) + highlight('M30 26H64', 5)
    return bar if upright else f'<g transform="translate(80 0) rotate(90)">{bar}</g>'


def unknown():
    """The tailor in an outfit that the player has not seen yet."""
    dark = 'url(#' + define('<filter id="NAME" color-interpolation-filters="sRGB"><feColorMatrix values="0 0 0 0 .28  0 0 0 0 .13  0 0 0 0 .56  0 0 0 1 0"/></filter>') + ')'
    sign = 'M-34 -26Q-34 -68 2 -68Q40 -68 40 -30Q40 0 4 16V34M4 72V73'
    shape = place(TAILOR.pose(aside=-10), 20, 14, .255)
    return f'<g filter="{dark}">{shape}</g>' + place(line(sign, INK, 40) + line(sign, '#FFD220', 22), 98, 104, .62)


PICTURES = {f'season_tier_{tier}': (256, 256, inset(tier_badge(tier), .94)) for tier in range(5)}
for name, look in PRESENTS.items():
    whole = present_box(look) + present_lid(look)
    PICTURES |= {f'BAKING_PASS_PRIZE_BOX_{name}': (480, 480, place(present_box(look), 0, 0, 1.2)),
                 f'BAKING_PASS_PRIZE_LID_{name}': (480, 480, place(present_lid(look), 0, 0, 1.2)),
                 f'SeasonPass_PrizeBox_{name.title()}': (200, 200, place(whole, 2, -12, .49))}
PICTURES |= dict(
    season_padlock=(160, 160, place(padlock(), 0, 0, .625)),
    season_ticket=(360, 280, place(ticket(), 9, 7, .95)),
    season_meter=sliced(320, 92, meter(), 48, 45),
    season_meter_fill=sliced(280, 48, meter_fill(), 26, 23),
    season_claim=sliced(200, 88, claim(), 46, 40),
    season_key=(200, 200, place(key(), 0, 0, .78)),
    season_lock_bar_POR=Picture(400, 84, lock_bar(True), (140, 40, 140, 40)),
    season_lock_bar_LS=Picture(84, 400, lock_bar(False), (40, 140, 40, 140)),
    season_unknown_outfit=(200, 200, unknown()))
