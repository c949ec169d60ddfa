"""What blocks the way at Tower Hill, what its characters use, and its plants."""
from buildings import *
from harbour_things import crab
from solids import *
from tower_looks import lollipop
from village_things import rock, small
from world import SLIM, WIDE, spot, tree


def staircase(count=5, width=190):
    """Pale steps up a slope, away from us."""
    out = ''
    for i in reversed(range(count)):
        y, half = 150 + (count - 1) * 26 - i * 34, width / 2 - i * 5
        slab = path(
            f'M{130 - half + 8:.0f} {y - 22}H{130 + half - 8:.0f}L{130 + half:.0f} {y}V{y + 15}H{130 - half:.0f}V{y}Z')
        out += outline(slab, '#7A6CAE', 5) + flat(slab, '#BDB2E2') + flat(
            path(f'M{130 - half + 8:.0f} {y - 22}H{130 + half - 8:.0f}L{130 + half:.0f} {y}H{130 - half:.0f}Z'),
            '#F1ECFF')
    return out


def ivy_heap():
    """A heap of ivy over the steps to the tower."""
    rnd = random.Random(5)
    spots = [(60, 270, 40), (130, 284, 44), (220, 292, 48), (310, 286, 44), (390, 272, 38), (110, 216, 48),
             (200, 220, 54), (300, 216, 52), (360, 210, 36), (150, 152, 46), (250, 146, 52), (210, 92, 42)]
    vines = ''.join(
        line(f'M{x} {y}q{rnd.randint(-30, 30)} -40 {rnd.randint(-40, 40)} -64', '#0A5A33', 9)
        for x, y in ((90, 190), (330, 180), (250, 110)))
    hearts = ''.join(
        outline(
            path(
                f'M{x} {y + 15}Q{x - 19} {y} {x - 13} {y - 11}Q{x - 5} {y - 17} {x} {y - 8}Q{x + 5} {y - 17} {x + 13} {y - 11}'
                f'Q{x + 19} {y} {x} {y + 15}Z'), '#064A48', 3)
        + flat(
            path(
                f'M{x} {y + 15}Q{x - 19} {y} {x - 13} {y - 11}Q{x - 5} {y - 17} {x} {y - 8}Q{x + 5} {y - 17} {x + 13} {y - 11}Q{x + 19} {y} {x} {y + 15}Z'
            ), rnd.choice(('#3FD08E', '#7BE8AE', '#2FB77E')))
        for x, y in ((rnd.randint(60, 390), rnd.randint(110, 300)) for _ in range(34)))
    eyes = ''.join(flat(oval(x, 236, 8, 10), '#FFFFFF') + flat(circle(x + 2, 238, 4), '#14267A') for x in (212, 236))
    return cast(230, 296, 190) + place(staircase(5), 100, 30) + vines + leaves(spots, 'pine', 5, 14, 6) + hearts + flat(
        oval(224, 236, 30, 18), '#06302E') + eyes


def boulders():
    face_ = lambda x, y, r: rock(x, y, r, 'chalk')
    moss = ''.join(
        flat(oval(x, y, rx, rx * .34), '#7FD79A') for x, y, rx in ((206, 94, 40), (90, 184, 24), (338, 186, 28)))
    cracks = line('M240 150l-14 34l20 20l-8 30M130 210l16 24l-6 20', '#5B3A9E', 6, .6)
    return (cast(240, 292, 200) + face_(220, 210, 130) + face_(100, 254, 84) + face_(350, 262, 92)
            + face_(224, 292, 62) + face_(40, 290, 30) + face_(424, 292, 34) + moss + cracks + weeds([(150, 302),
                                                                                                      (300, 306),
                                                                                                      (394, 300)], 5))


def boulders_cleared():
    """The one boulder that stays."""
    return cast(80, 96, 50) + rock(76, 94, 36, 'chalk') + flower(122, 92, 9, '#C79BFF') + flower(138, 102, 7)


# ---------- for cooking, looking and resting ----------
def candy_kettle():
    """A kettle of candy, for a character who stands behind it."""
    fire = ''.join(
        solid(path(f'M{x} {y}Q{x + 16} {y + 26} {x + 8} {y + 38}H{x - 12}Q{x - 16} {y + 22} {x} {y}Z'), 'flame', rim=4,
              drop=False) for x, y in ((78, 150), (110, 142), (142, 152)))
    logs = line('M56 194L164 182M58 180L162 196', '#6E3410', 22) + line('M56 194L164 182M58 180L162 196', '#B87A44', 13)
    pot = path('M40 80Q34 166 110 170Q186 166 180 80Z')
    spoon = line('M132 84L176 18', '#6E3410', 17) + line('M132 84L176 18', '#EE9F48', 9)
    steam = ''.join(flat(circle(x, y, r), '#FFFFFF', .7) for x, y, r in ((84, 48, 12), (96, 28, 9), (110, 54, 9)))
    return (cast(120, 194, 90) + fire + logs + solid(pot, 'rust', rim=7, drop=False)
            + solid(oval(110, 80, 74, 24), 'rust', rim=6, drop=False) + flat(oval(110, 82, 60, 17), '#FF7DB4')
            + flat(oval(92, 78, 16, 5), '#FFC3DC') + flat(circle(126, 86, 6) + circle(142, 80, 4), '#FFC3DC') + spoon
            + highlight('M58 106Q60 134 76 148', 10) + steam)


def telescope():
    legs = 'M100 110L62 214M100 110L104 222M100 110L146 208'
    return (cast(104, 214, 70) + line(legs, '#6E3410', 17) + line(legs, '#EE9F48', 8)
            + metal(path('M28 116L122 62L140 92L40 138Z'), 'gold', rim=6, drop=False)
            + metal(path('M116 58L176 28L198 70L140 100Z'), 'gold', rim=6, drop=False)
            + solid(circle(100, 108, 14), 'purple', rim=5, drop=False)
            + solid(box(14, 116, 26, 26, 8), 'purple', rim=5, drop=False))


SEAT = 150, 212  # the nearest foot of the deck chair


def chair_rail(x, *joints):
    """A slat of the deck chair: its distance to the left, then points to the back and up."""
    d = 'M' + 'L'.join('{:.0f} {:.0f}'.format(*spot(SEAT, x, y, z)) for y, z in joints)
    return line(d, '#6E3410', 16) + line(d, '#EE9F48', 8)


def deck_chair():
    """Cloth between two frames, turned to the sea."""
    at = lambda x, y, z: spot(SEAT, x, y, z)
    sling = ((4, 40), (34, 24), (72, 34), (104, 84), (122, 136))
    edge = lambda x: [at(x, y, z) for y, z in sling]
    cloth = path('M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in edge(8) + edge(96)[::-1]) + 'Z')
    stripes = ''.join(
        line('M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in edge(at_)), '#25B1FF', 10) for at_ in (22, 52, 82))
    frame = lambda x: chair_rail(x, (0, 42), (110, 0)) + chair_rail(x, (16, 0), (126, 142))
    return (cast(130, 212, 70) + frame(100) + solid(cloth, 'white', rim=5, ink='#0A3EA6', drop=False)
            + clip(cloth, stripes) + frame(4))


def deck_chair_front():
    """The frame that is nearer to us than the sitter."""
    return chair_rail(4, (0, 42), (110, 0))


# ---------- what grows and lies there ----------
def lilac_bush():
    spots = ((60, 110, 34), (204, 110, 34), (98, 80, 42), (170, 80, 44), (134, 104, 42))
    cones = ''.join(''.join(
        solid(circle(x + dx, y + dy, r), 'lilac', rim=2.5, drop=False)
        for dx, dy, r in ((-9, 8, 8), (9, 8, 8), (0, 0, 9), (-5, -10, 7), (6, -10, 7), (0, -19, 6)))
                    for x, y in ((58, 92), (100, 58), (144, 80), (184, 56), (214, 100), (112, 110), (168, 116)))
    return cast(140, 134, 100) + leaves(spots, 'green', 5, 11) + cones


def hydrangea():
    balls = ''.join(
        solid(fluff(x, y, 22, 19, 9, .42), c, rim=4, ball=True, drop=False)
        for x, y, c in ((54, 84, 'sky'), (104, 58, 'lilac'), (158, 60, 'sky'), (84, 104, 'lilac'), (138, 100, 'pink'),
                        (190, 92, 'lilac')))
    return cast(130, 128, 90) + leaves(
        ((54, 106, 32), (188, 106, 32), (96, 84, 38), (150, 84, 38)), 'pine', 3, 11) + balls


def cliff():
    """Pale layers of rock with grass on top."""
    body = polygon([(20, 170), (34, 80), (90, 50), (170, 40), (250, 56), (300, 96), (312, 176), (170, 200)], 26)
    layers = line('M24 116Q160 150 308 124M22 150Q160 186 312 156', '#8E7CC8', 6, .5)
    cap = path(
        'M30 84Q60 36 170 32Q270 34 304 92Q280 110 256 88Q230 112 200 84Q170 108 140 82Q106 108 80 84Q54 104 30 84Z')
    return cast(180, 180, 140) + solid(
        body, 'lilac', rim=7, drop=False,
        paint=linear([(0, '#F1ECFF'), (.5, '#D3C6F2'), (1, '#A08CD4')], (20, 0),
                     (312, 0))) + clip(body, layers) + solid(cap, 'green', rim=5, drop=False, paint=down(
                         30, 110, '#B4EEC0', '#7FD79A')) + flower(90, 66, 9, '#C79BFF') + flower(220, 62, 9)


def pale_rocks():
    return cast(110, 112, 90) + rock(70, 102, 44, 'chalk') + rock(130, 112, 32, 'chalk') + rock(
        174, 114, 17, 'chalk') + flower(24, 112, 8, '#C79BFF')


def sea_rock():
    foam_ = flat(oval(100, 128, 92, 20), '#FFFFFF', .85) + flat(oval(100, 131, 78, 14), '#A5E9FF')
    return foam_ + rock(84, 124, 56, 'chalk') + rock(142, 130, 32, 'chalk') + line(
        'M20 130q14 8 28 0M140 140q12 7 26 0', '#FFFFFF', 6, .9)


def gull():
    body = path('M14 60Q40 34 70 40Q70 16 92 16Q112 18 110 42Q110 78 66 80Q34 80 14 60Z')
    return line('M62 78V98M78 78V98', '#F26200', 5) + solid(body, 'white', rim=4, drop=False) + solid(
        path('M12 58Q40 44 74 58Q54 76 12 58Z'), 'steel', rim=3, drop=False) + flat(
            path('M108 32L128 40L108 46Z'), '#FF9A12') + flat(circle(96, 34, 4.5), '#2A0F2B')


def flying_gull():
    wings = path('M60 40Q36 4 2 12Q30 20 46 48ZM60 40Q84 4 118 12Q90 20 74 48Z')
    return outline(wings, '#3E6BB8', 4) + flat(wings, '#FFFFFF') + solid(oval(
        60, 44, 20, 12), 'white', rim=4, drop=False) + flat(path('M40 42L28 48L42 50Z'), '#FF9A12')


def shells():
    shell = lambda x, y, r, family: solid(
        path(
            f'M{x} {y}L{x - r} {y - r * .7:.0f}Q{x - r * .8:.0f} {y - r * 1.5:.0f} {x} {y - r * 1.6:.0f}Q{x + r * .8:.0f} {y - r * 1.5:.0f} '
            f'{x + r} {y - r * .7:.0f}Z'), family, rim=4, drop=False
    ) + line(
        f'M{x} {y - 4}V{y - r * 1.4:.0f}M{x} {y - 4}L{x - r * .6:.0f} {y - r * 1.1:.0f}M{x} {y - 4}L{x + r * .6:.0f} {y - r * 1.1:.0f}',
        FAMILY[family][0], 3.5, .6)
    return shell(40, 66, 24, 'pink') + shell(90, 74, 18, 'cream') + solid(star(134, 56, 24, 5, .5), 'orange', rim=4,
                                                                          drop=False)


def buoy():
    return flat(oval(60, 122, 50, 12), '#FFFFFF', .8) + solid(
        path('M34 118L50 40H70L86 118Q60 130 34 118Z'), 'red', rim=5, drop=False) + flat(
            path('M42 82L46 62H74L78 82Q60 90 42 82Z'), '#FFFFFF') + glowing(60, 28, 11)


def candy_fence():
    canes = ''.join(
        line(f'M{x} 96V40Q{x} 18 {x + 16} 18Q{x + 30} 20 {x + 28} 36', '#9C0738', 17)
        + line(f'M{x} 96V40Q{x} 18 {x + 16} 18Q{x + 30} 20 {x + 28} 36', '#FFFFFF', 9)
        + line(f'M{x - 4} 84l8 -8M{x - 4} 62l8 -8M{x + 6} 22l8 4', '#FF3355', 6) for x in (16, 66, 116, 166))
    return soft(path('M20 104L210 146L238 138L50 96Z'), MEADOW_SHADE, .4, 5) + along_front(
        line('M0 62H200', '#8E1F63', 13) + line('M0 62H200', '#FF9CC8', 7) + canes, 200, 100, 18, 104)


def lollipops():
    return cast(70, 132, 50) + lollipop(40, 126, 78, 22, 'lilac') + lollipop(84, 134, 96, 27, 'pink') + blades(
        60, 136, .5, 3)


PICTURES = dict(r3_ivy_0=stands(470, 360, ivy_heap(), 56,
                                226), r3_boulders_0=stands(480, 350, boulders(), 50,
                                                           230), r3_boulders_1=stands(170, 126, boulders_cleared(), 30),
                hill_steps=stands(260, 290, staircase(), 20,
                                  130), prop_candy_kettle=stands(230, 230, candy_kettle(), 34, 110),
                prop_telescope=stands(210, 250, telescope(), 36,
                                      104), prop_deck_chair=stands(240, 250, deck_chair(), 36, 124),
                prop_deck_chair_front=stands(240, 250, deck_chair_front(), 36,
                                             124), tree_lilac=small(300, 360, tree('lilac', WIDE, seed=6)),
                tree_lilac_slim=small(300, 360, tree('lilac', SLIM, 70, 3)), lilac_bush=small(280, 166, lilac_bush()),
                hydrangea=small(250, 158, hydrangea()), cliff=small(340, 230, cliff(), 46),
                pale_rocks=small(220, 146, pale_rocks()), sea_rock=Picture(200, 160, sea_rock(), pivot=(100, 130)),
                gull=small(140, 128, gull()), gull_flying=Picture(120, 66,
                                                                  flying_gull()), shells=Picture(170, 90, shells()),
                buoy=Picture(120, 140, buoy(),
                             pivot=(60, 122)), candy_fence=small(250, 166, candy_fence(),
                                                                 40), lollipops=small(140, 166, lollipops()),
                r3_crab=small(124, 120, crab()))
