"""The login calendars: their tickets, the three presents of the long one, and the drawer with an advertisement."""
from boxes import bow
from draw import *

SKY, GOLD, PAST = ('#0F3F9E', 'blue', '#F4FAFF', '#BFE3FF'), ('#9A5200', 'gold', '#FFFDF0', '#FFE58A'), ('#5C6C98', 'stone', '#F6F9FF', '#D6DFF0')


def paper(width, height, strip, notch):
    """A ticket's outline, with a bite at each end of the line below its day."""
    w, h, r = width, height, 26
    return path(f'M{10 + r} 8H{w - 10 - r}Q{w - 10} 8 {w - 10} {8 + r}V{strip - notch}A{notch} {notch} 0 0 0 {w - 10} {strip + notch}V{h - 18 - r}'
                f'Q{w - 10} {h - 18} {w - 10 - r} {h - 18}H{10 + r}Q10 {h - 18} 10 {h - 18 - r}V{strip + notch}A{notch} {notch} 0 0 0 10 {strip - notch}V{8 + r}Q10 8 {10 + r} 8Z')


def ticket(width, height, look, strip=74, notch=12, emblem=''):
    """A ticket, with a strip for the day and room for the prize below."""
    ink, family, upper, lower = look
    shape = paper(width, height, strip, notch)
    head = clip(shape, flat(box(0, 0, width, strip, 0), down(8, strip, *FAMILY[family][3:0:-1])))
    stitches = (f'<path d="M{34 + notch} {strip}H{width - 34 - notch}" fill="none" stroke="{ink}" stroke-width="5" stroke-dasharray="3 13" '
                'stroke-linecap="round" opacity=".7"/>')
    return (shadow(shape, 5, .7) + outline(shape, ink, 6) + flat(shape, down(strip, height - 18, upper, lower)) + head + stitches
            + line(f'M38 18H{width - 38}', '#FFFFFF', 6, .8) + emblem)


def wrapped(width, height, size, strip=74, band=28):
    """The ticket of a coming day, under a bow."""
    x, y = width / 2, (strip + height) / 2 - 20 * size
    bands = box(13, y - band / 2 + 1, width - 26, band, 2) + box(x - band / 2, strip + 6, band, height - strip - 27, 2)
    return solid(bands, 'red', rim=0, paint='#FF3355', drop=False, depth=.35) + bow(x, y, 'red', size)


def glow(size):
    """The light behind today's ticket."""
    light = radial([(.3, '#FFF3A0', .95), (.7, '#FFD220', .55), (1, '#FFD220', 0)], (size / 2, size / 2), size / 2)
    ray = path(f'M{size / 2} {size / 2}L{size * .44} 4H{size * .56}Z')
    return flat(circle(size / 2, size / 2, size / 2), light) + ''.join(turn(flat(ray, light, .8), 30 * i, size / 2, size / 2) for i in range(12))


# ---------- three presents, each grander than the one before ----------
def dots(spots, r=9):
    return ''.join(flat(circle(x, y, r), '#FFFFFF', .85) for x, y in spots)


def small_present():
    return (solid(box(52, 118, 152, 114, 16), 'blue') + dots(((82, 168), (82, 208), (174, 168), (174, 208)))
            + solid(box(112, 118, 32, 114, 3), 'yellow', rim=5, drop=False, depth=.4) + solid(box(38, 90, 180, 46, 15), 'blue', rim=7)
            + solid(box(110, 90, 36, 46, 4), 'yellow', rim=5, drop=False, depth=.4) + bow(128, 86, 'yellow', .74) + highlight('M54 112Q54 102 66 101', 7))


def round_present():
    body = path('M44 124H212V200Q212 236 128 236Q44 236 44 200Z')
    bands = clip(body, ''.join(flat(box(x, 100, 16, 150, 0), '#FFFFFF', .75) for x in range(52, 212, 33)))
    lid = oval(128, 106, 98, 28) + path('M30 106H226V128Q226 156 128 156Q30 156 30 128Z')
    return (solid(body, 'pink') + bands + solid(lid, 'purple', rim=7) + flat(oval(128, 104, 82, 18), '#DCA8FF', .55)
            + solid(path('M36 138Q128 166 220 138V152Q128 182 36 152Z'), 'gold', rim=4, drop=False, depth=.4) + bow(128, 84, 'gold', .9) + highlight('M46 126Q48 116 62 110', 7))


def grand_present():
    body = box(38, 122, 180, 114, 18)
    stars = ''.join(solid(star(x, y, 13), 'white', rim=0, drop=False, depth=.3) for x, y in ((70, 168), (90, 208), (186, 168), (166, 208)))
    return (solid(star(128, 52, 50), 'yellow', rim=6, depth=.6)
            + solid(body, 'red') + stars + solid(box(110, 122, 36, 114, 3), 'gold', rim=5, drop=False, depth=.4)
            + solid(box(24, 90, 208, 50, 17), 'red', rim=7) + solid(box(108, 90, 40, 50, 4), 'gold', rim=5, drop=False, depth=.4)
            + bow(128, 88, 'gold', .98) + highlight('M42 114Q42 103 56 102', 7))


def tick():
    """The tick on a past day."""
    d = 'M30 66L56 92L100 36'
    return place(line(d, NIGHT, 34, .3), 0, 5) + line(d, '#FFFFFF', 34) + line(d, '#0A5A33', 25) + line(d, '#33CF4F', 15)


PICTURES = dict(
    calendar_ticket=(250, 290, ticket(250, 290, SKY, emblem=wrapped(250, 290, .95))),
    calendar_ticket_today=(250, 290, ticket(250, 290, GOLD)),
    calendar_ticket_past=(250, 290, ticket(250, 290, PAST)),
    calendar_ticket_last=(790, 260, ticket(790, 260, SKY, emblem=wrapped(790, 260, .95))),
    calendar_ticket_last_today=(790, 260, ticket(790, 260, GOLD)),
    calendar_ticket_small=(150, 168, ticket(150, 168, SKY, 48, 8, wrapped(150, 168, .56, 48, 17))),
    calendar_ticket_small_today=(150, 168, ticket(150, 168, GOLD, 48, 8)),
    calendar_ticket_small_past=(150, 168, ticket(150, 168, PAST, 48, 8)),
    calendar_glow=(400, 400, glow(400)),
    calendar_present_1=(256, 256, small_present()),
    calendar_present_2=(256, 256, round_present()),
    calendar_present_3=(256, 256, grand_present()),
    calendar_tick=(128, 128, tick()),
)
