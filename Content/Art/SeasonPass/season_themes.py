"""One function draws all pictures of a season from its palette and its motifs."""
from draw import *
from season_motifs import BAKERY, BEACH, CAMP, STORYBOOK
from win import season_medal


class Season(NamedTuple):
    sky: tuple  # from above to the horizon
    hills: tuple  # far and near, each lit and in the shade
    free: str  # the family of the free track's boxes
    chest: str
    ink: str  # of seams and outlines on the scenery
    motifs: tuple  # the emblem, and the two motifs beside it


SEASONS = dict(
    Default=Season(('#2A97F4', '#7FD2FF', '#FFE9F4'), (('#FFC3DC', '#FF8FBE'), ('#FFF1D8', '#F7C98E')), 'sky', 'pink', '#0F3F9E', BAKERY),
    Storybook=Season(('#3B1F8E', '#8A55E0', '#FFB6E4'), (('#A98BF0', '#7654C4'), ('#7FDCB4', '#2F9C86')), 'lilac', 'purple', '#33156F', STORYBOOK),
    Camping=Season(('#123A78', '#2F83B8', '#FFD79A'), (('#3C9C8C', '#1B6B72'), ('#8EDB62', '#2E9650')), 'jade', 'pine', '#0B3B4C', CAMP),
    Beach=Season(('#1296E8', '#6CDCFF', '#FFF6CF'), (('#45D6E4', '#129CC8'), ('#FFE9B4', '#F2BE74')), 'teal', 'teal', '#07587E', BEACH))

GOLD = FAMILY['gold']


# ---------- scenery ----------
def standing(motif, x, foot, size):
    """A motif with its feet on a point."""
    return place(motif, x - size / 2, foot - size * 236 / 256, size / 256)


def rays(x, y, length, count, colour, opacity):
    fan = ''.join(turn(path(f'M{x:g} {y:g}L{x - length * .1:g} {y - length:g}H{x + length * .1:g}Z'), 360 * i / count, x, y)
                  for i in range(count))
    return flat(fan, radial([(0, colour, opacity), (1, colour, 0)], (x, y), length))


def hill(width, left, middle, right, colours, floor):
    shape = path(f'M-20 {left:g}C{width * .25:g} {middle:g} {width * .72:g} {middle:g} {width + 20:g} {right:g}V{floor + 20:g}H-20Z')
    return flat(shape, down(min(left, middle, right), floor, *colours)) + line(
        f'M-20 {left:g}C{width * .25:g} {middle:g} {width * .72:g} {middle:g} {width + 20:g} {right:g}', '#FFFFFF', 5, .55)


def header(season, width, height, upright):
    """The theme's land behind the season's name, calm in the middle for the words. The upright one
    fills the screen's width; on the wide one, the meter's ends stand in place of the third
    motif."""
    emblem, second, third = season.motifs
    left, right, foot = (0, width, height - 44) if upright else (12, width - 12, height - 40)
    edge = (f'M0 {foot:g}Q{width / 2:g} {height + 16:g} {width:g} {foot:g}' if upright else
            f'M{left} -20V{foot - 30:g}Q{left} {foot:g} {left + 30} {foot + 3:g}Q{width / 2:g} {height + 8:g} {right - 30:g} {foot + 3:g}Q{right:g} {foot:g} {right:g} {foot - 30:g}V-20')
    frame = path(f'{edge}V0H0Z' if upright else f'{edge}Z')
    size = height * .62
    between = standing(third, width * .25, height * .78, size * .66) + standing(third, width * .71, height * .76, size * .6) if upright else ''
    land = (flat(box(0, 0, width, height, 0), down(0, height * .8, *season.sky))
            + rays(width / 2, height * .6, width * .6, 18, '#FFFFFF', .38)
            + hill(width, height * .62, height * .84, height * .56, season.hills[0], height)
            + between
            + hill(width, height * .74, height * .92, height * .7, season.hills[1], height)
            + standing(second, width * .125, height * .87, size * 1.12) + standing(emblem, width * .875, height * .86, size * 1.12))
    return (soft(frame, NIGHT, .45, 8) + clip(frame, land) + line(edge, season.ink, 20) + line(edge, GOLD[2], 11)
            + place(line(edge, '#FFF1A0', 4), 0, -3))


def sprinkled(width, height, colour, seed, opacity, step=92):
    """Small stars, scattered evenly."""
    rnd = random.Random(seed)
    spots = ((x + rnd.uniform(-20, 20), y + rnd.uniform(-20, 20)) for row, y in enumerate(range(40, int(height), step))
             for x in range(40 + row % 2 * step // 2, int(width), step))
    return flat(''.join(star(x, y, rnd.uniform(8, 17)) for x, y in spots), colour, opacity)


def lane(season, width, height, paid):
    """The ground of one track: the free one in the theme's light, the premium one golden."""
    if not paid:
        _, _, base, light, _ = FAMILY[season.free]
        return flat(box(0, 0, width, height, 0), down(0, height, light, mix(base, light, .35))) + sprinkled(width, height, '#FFFFFF', 3, .5)
    return (flat(box(0, 0, width, height, 0), down(0, height, '#FFE98A', '#FFC421', '#F79A0A'))
            + rays(width / 2, height / 2, max(width, height) * .75, 22, '#FFFFFF', .55) + sprinkled(width, height, '#FFFBE0', 5, .85, 74))


def track(season, width, height, upright):
    """Two lanes with the way of the levels between them: the free one left or below, the premium
    one right or above."""
    frame = box(10, 8, width - 20, height - 24, 46)
    if upright:
        half = width / 2
        lanes = place(lane(season, half, height, True), half, 0) + lane(season, half, height, False)  # the golden lane's rays reach over
        way = f'M{half:g} 0V{height:g}'
    else:
        half = height / 2
        lanes = lane(season, width, half, True) + place(lane(season, width, half, False), 0, half)
        way = f'M0 {half:g}H{width:g}'
    middle = line(way, season.ink, 52) + line(way, GOLD[2], 42) + line(way, season.ink, 30) + line(way, mix(season.ink, season.sky[1], .4), 20)
    inner = box(22, 20, width - 44, height - 48, 36)
    return (soft(place(frame, 0, 8), NIGHT, .45, 7) + flat(frame, season.ink) + flat(box(15, 13, width - 30, height - 34, 42), GOLD[2])
            + clip(inner, lanes + middle)
            + f'<g fill="none" stroke="#FFFFFF" stroke-width="4" opacity=".6">{box(25, 23, width - 50, height - 54, 34)}</g>')


def decoration(season, width, height, upright):
    """The foot of the screen: the theme's things at both ends, on low ground or on a mound each."""
    emblem, second, third = season.motifs
    size = height * .74
    if not upright:
        mound = lambda x: path(f'M{x - 110:g} {height}C{x - 80:g} {height * .6:g} {x + 80:g} {height * .6:g} {x + 110:g} {height}Z')
        ground = ''.join(flat(mound(x), down(height * .68, height, *season.hills[1])) for x in (112, width - 112))
        return ground + standing(emblem, 112, height * .95, size) + standing(second, width - 112, height * .95, size)
    return (standing(third, size * .92, height * .8, size * .86)
            + hill(width, height * .7, height * .96, height * .68, season.hills[1], height)
            + standing(emblem, size * .5, height * .95, size) + standing(second, width - size * .52, height * .95, size))


# ---------- boxes of the track: back, frame and shadow share one space of 240 ----------
def ring(outer, inner):
    """The rim between two rounded squares. Each is given by its distance from the edge and its
    corner."""
    side = lambda at, r: (f'M{at + r} {at}H{240 - at - r}Q{240 - at} {at} {240 - at} {at + r}V{240 - at - r}Q{240 - at} {240 - at} {240 - at - r} '
                          f'{240 - at}H{at + r}Q{at} {240 - at} {at} {240 - at - r}V{at + r}Q{at} {at} {at + r} {at}Z')
    return f'<path fill-rule="evenodd" d="{side(*outer)}{side(*inner)}"/>'


def box_back(season, paid):
    window = box(24, 24, 192, 192, 34)
    if paid:
        return (flat(window, down(24, 216, '#FFFDF0', '#FFEFA8', '#FFC94A')) + clip(window, rays(120, 124, 150, 16, '#FFFFFF', .95))
                + flat(star(54, 60, 10, 4, .3) + star(188, 176, 12, 4, .3) + star(186, 58, 8, 4, .3), '#FFFFFF'))
    light = FAMILY[season.free][3]
    return flat(window, down(24, 216, '#FFFFFF', mix('#FFFFFF', light, .6), light)) + clip(
        window, f'<g opacity=".1">{place(season.motifs[0], 42, 40, .61)}</g>')


def box_frame(season, paid):
    if not paid:
        return solid(ring((16, 42), (32, 28)), season.free, rim=5, drop=False, depth=.5) + highlight('M24 76V62Q24 28 58 26', 6)
    jewels = ''.join(solid(circle(x, y, 14), 'pink', rim=5, ink=GOLD[0], ball=True, drop=False, depth=.4) + spark(x - 5, y - 5, 4)
                     for x, y in ((31, 31), (209, 31), (31, 209), (209, 209)))
    crest = path('M84 30L78 4L102 16L120 -4L138 16L162 4L156 30Z')
    return (solid(ring((12, 44), (35, 26)), 'gold', rim=6, drop=False, depth=.6)
            + f'<g fill="none" stroke="#FFFFFF" stroke-width="4" opacity=".9">{box(35, 35, 170, 170, 26)}</g>' + jewels
            + place(solid(crest, 'gold', rim=5, drop=False, depth=.4) + spark(120, 18, 5), 0, 15) + highlight('M21 92V66', 6))


def box_shadow(season):
    return soft(box(18, 28, 204, 200, 44), season.ink, .6, 7)


# ---------- the chest: its three parts share one space of 400 ----------
def band(shape):
    return solid(shape, 'gold', rim=5, drop=False)


def shield(season):
    """The emblem on a white boss."""
    return solid(circle(200, 276, 58), 'white', rim=7, ink=GOLD[0], depth=.6) + place(season.motifs[0], 152, 226, .375)


def chest_box(season):
    body = box(44, 214, 312, 154, 26)
    return (solid(body, season.chest, rim=8) + flat(''.join(star(x, y, 13) for x, y in ((132, 262), (268, 262), (132, 326), (268, 326))), '#FFFFFF', .55)
            + band(mirror(box(62, 214, 40, 158, 10), 200)) + band(box(36, 202, 328, 34, 15)) + shield(season) + highlight('M54 213H130', 7))


def chest_lid(season):
    dome = path('M44 206V160Q44 82 124 82H276Q356 82 356 160V206Z')
    strap = path('M62 196V150Q62 96 96 78H134Q102 98 102 150V196Z')
    crown = path('M146 94L134 40L172 62L200 26L228 62L266 40L254 94Z')
    return (solid(crown, 'gold', rim=6, depth=.6) + ''.join(solid(circle(x, y, 10), 'pink', rim=4, ball=True, drop=False, depth=.4)
                                                          for x, y in ((134, 40), (200, 27), (266, 40)))
            + solid(dome, season.chest, rim=8, drop=False) + highlight('M146 104H184', 11) + band(mirror(strap, 200))
            + band(box(36, 176, 328, 32, 14)) + solid(star(200, 138, 34), 'gold', rim=6, drop=False, depth=.5))


def chest_lid_open(season):
    shell = path('M52 212L36 96Q32 44 92 44H308Q368 44 364 96L348 212Z')
    lining = path('M78 212L64 100Q62 70 98 70H302Q338 70 336 100L322 212Z')
    rim, _, base, _, _ = FAMILY[season.chest]
    coins = ''.join(solid(oval(x, y, 27, 19), 'gold', rim=4, drop=False) + highlight(f'M{x - 15} {y - 4}Q{x - 9} {y - 11} {x} {y - 11}', 4)
                    for x, y in ((200, 156), (160, 172), (240, 170), (118, 190), (282, 190), (200, 184), (84, 204), (158, 200), (242, 200), (316, 204)))
    return (solid(shell, 'gold', rim=8, drop=False) + outline(lining, GOLD[0], 4)
            + flat(lining, radial([(0, '#FFF1A0'), (.5, base), (1, rim)], (200, 200), 190)) + highlight('M52 84Q56 58 90 57H120', 8) + coins)


# ---------- the notice on the map ----------
def notice(season, doubled):
    medal = season_medal()
    if not doubled:
        return place(season.motifs[0], 20, 8, .82) + place(medal, 130, 128, .48)
    return (rays(128, 124, 128, 12, '#FFF1A0', 1) + place(season.motifs[0], 34, 0, .74) + place(medal, 6, 124, .5) + place(medal, 122, 124, .5))


def season_set(name):
    """Every picture of a theme, by the ids that the season's screens use."""
    season = SEASONS[name]
    pictures = dict(
        SeasonPass_Main_Header_POR=(1080, 360, header(season, 1080, 352, True)),
        SeasonPass_Main_Header_LS=(1600, 240, header(season, 1600, 232, False)),
        SeasonPass_Main_Track_POR=(1000, 1160, track(season, 1000, 1160, True)),
        SeasonPass_Main_Track_LS=(1600, 640, track(season, 1600, 640, False)),
        SeasonPass_Main_Decoration_POR=(1080, 250, decoration(season, 1080, 250, True)),
        SeasonPass_Main_Decoration_LS=(1600, 200, decoration(season, 1600, 200, False)),
        SeasonPass_Main_Emblem=(256, 256, inset(season.motifs[0], .96)),
        SeasonPass_PrizeBoxShadow=(240, 240, box_shadow(season)),
        SeasonPass_GP_Chest_Btm=(480, 480, place(chest_box(season), 0, 0, 1.2)),
        SeasonPass_GP_Chest_Top_Closed=(480, 480, place(chest_lid(season), 0, 0, 1.2)),
        SeasonPass_GP_Chest_Top_Open=(480, 480, place(chest_lid_open(season), 0, 0, 1.2)),
        SeasonPass_MapHUD_Notice=(200, 200, place(notice(season, False), 0, 0, .78)))
    for paid, word in enumerate(('Free', 'Paid')):
        pictures |= {f'SeasonPass_PrizeBoxBack_{word}': (240, 240, box_back(season, paid)),
                     f'SeasonPass_PrizeBoxFrame_{word}': (240, 240, box_frame(season, paid))}
    named = {f'{key}_{name}': picture for key, picture in pictures.items()}
    return named | {f'SeasonPass_MapHUD_Notice_{name}_DB': (200, 200, place(notice(season, True), 0, 0, .78))}
