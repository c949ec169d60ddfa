"""The motifs of the seasons' themes: things of 256 px that stand on their feet at y = 236."""
from draw import *
from win import cupcake


# ---------- the bakery ----------
def lollipop():
    swirl = 'M128 96Q150 84 152 104Q150 128 122 126Q88 120 92 88Q100 54 140 56Q184 62 184 104Q178 152 124 156'
    return (solid(box(118, 130, 20, 106, 9), 'white', rim=6, depth=.5) + solid(circle(128, 98, 84), 'red', ball=True)
            + line(swirl, '#FFFFFF', 17, .9) + highlight('M62 86Q68 54 94 38', 10))


def cookie_star():
    return (solid(star(128, 132, 106, 5, .62), 'biscuit') + solid(star(128, 134, 76, 5, .62), 'pink', rim=5, drop=False)
            + flat(''.join(circle(*spot, 7) for spot in ((128, 92), (96, 126), (160, 126), (112, 162), (146, 160))), '#FFFFFF', .95)
            + highlight('M112 72L120 54', 8))


# ---------- the storybook ----------
def castle():
    wall = box(62, 132, 132, 104, 8)
    towers = solid(mirror(box(30, 106, 54, 130, 8)), 'lilac', rim=6)
    keep = solid(box(96, 72, 64, 100, 8), 'lilac', rim=6)
    roofs = (solid(mirror(polygon([(20, 112), (57, 40), (94, 112)], 8)), 'purple', rim=6, depth=.7)
             + solid(polygon([(84, 80), (128, 4), (172, 80)], 8), 'pink', rim=6, depth=.7))
    door = path('M104 236V196Q104 170 128 170Q152 170 152 196V236Z')
    windows = mirror(box(48, 136, 18, 30, 9)) + box(118, 96, 20, 32, 10)
    return (solid(wall, 'lilac', rim=6) + towers + keep + roofs + solid(door, 'wood', rim=5, drop=False, depth=.5)
            + flat(windows, '#5B2A9E') + flat(place(windows, 2, 4), '#FFE27A') + highlight('M48 84L58 64', 7))


def open_book():
    cover = path('M12 84Q70 62 128 88Q186 62 244 84V214Q186 196 128 220Q70 196 12 214Z')
    page = path('M28 74Q84 52 128 82V202Q84 176 28 196Z')
    lines = ''.join(line(f'M48 {y}Q84 {y - 12} 112 {y + 6}', '#C3A0FF', 6) for y in (104, 128, 152, 176))
    return (solid(cover, 'purple') + solid(page, 'cream', rim=5, drop=False, depth=.6) + lines
            + solid(flip(page), 'cream', rim=5, drop=False, depth=.6) + solid(star(184, 132, 38), 'gold', rim=5, depth=.4)
            + solid(star(128, 40, 26), 'gold', rim=5, depth=.4) + solid(star(70, 34, 16), 'pink', rim=4, depth=.35)
            + solid(star(198, 40, 14), 'sky', rim=4, depth=.35))


def moon():
    return (solid(path('M158 26A104 104 0 1 0 236 170A90 90 0 0 1 158 26Z'), 'yellow') + highlight('M50 118Q56 84 82 62', 11)
            + solid(star(186, 92, 30), 'gold', rim=5, depth=.4))


# ---------- the camp ----------
def tent():
    side = polygon([(10, 232), (128, 44), (246, 232)], 12)
    stripes = ''.join(f'M128 44L{x} 240' for x in (46, 86, 170, 210))
    door = path('M128 92L178 234H78Z')
    return (line('M116 24L140 62M140 24L116 62', FAMILY['wood'][0], 20) + line('M116 24L140 62M140 24L116 62', '#EE9F48', 9)
            + solid(side, 'orange') + clip(side, line(stripes, '#FFF1D8', 15, .9)) + solid(door, 'chocolate', rim=5, drop=False)
            + solid(path('M128 92L78 234H52Q104 190 128 92Z') + path('M128 92L178 234H204Q152 190 128 92Z'), 'yellow', rim=5, drop=False)
            + highlight('M96 108L74 144', 9))


def campfire():
    flame = path('M128 22C138 70 198 96 192 152C188 196 158 210 128 210C98 210 68 196 64 152C62 124 80 108 90 84C100 96 102 104 106 112'
                 'C122 92 128 60 128 22Z')
    core = path('M130 106C134 134 162 146 158 174C154 198 140 204 128 204C116 204 100 198 98 174C98 158 116 146 130 106Z')
    log = box(34, 194, 188, 38, 18)
    return (flat(circle(128, 140, 124), radial([(0, '#FFD220', .7), (1, '#FFD220', 0)], (128, 140), 124))
            + solid(turn(log, 11, 128, 212), 'wood', rim=6) + solid(flame, 'orange') + solid(core, 'yellow', rim=0, drop=False)
            + solid(turn(log, -11, 128, 214), 'wood', rim=6) + solid(turn(circle(44, 214, 17), -11, 128, 214), 'cream', rim=5, drop=False))


def pine_tree():
    tiers = ''.join(solid(polygon([(128 - half, foot), (128, top), (128 + half, foot)], 16), 'pine', rim=6)
                    for half, foot, top in ((98, 208, 88), (80, 152, 46), (58, 98, 6)))
    return solid(box(108, 190, 40, 46, 8), 'wood', rim=6) + tiers + highlight('M104 66L118 38', 8)


# ---------- the beach ----------
def parasol():
    cap = path('M14 128C22 54 74 16 128 16C182 16 234 54 242 128Q212 108 184 128Q156 108 128 128Q100 108 72 128Q44 108 14 128Z')
    gores = path('M128 16C96 42 76 84 72 128Q100 108 128 128Z') + path('M128 16C182 16 234 54 242 128Q212 108 184 128Q180 74 128 16Z')
    pole = solid(box(119, 110, 18, 126, 8), 'wood', rim=5)
    whole = (pole + solid(cap, 'red') + clip(cap, flat(gores, '#FFFFFF', .93)) + highlight('M38 92Q50 60 74 46', 10)
             + solid(circle(128, 16, 13), 'gold', rim=5, depth=.4))
    return place(turn(whole, 10, 128, 236), -6, 24, .9)


def shell():
    fan = path('M128 222L96 214C30 180 4 120 30 90C40 62 66 44 84 56C100 30 156 30 172 56C190 44 216 62 226 90C252 120 226 180 160 214Z')
    ribs = ''.join(f'M128 208Q{128 + (x - 128) * .8:g} 140 {x} {y}' for x, y in ((40, 104), (82, 72), (128, 58), (174, 72), (216, 104)))
    return (solid(fan, 'coral') + line(ribs, FAMILY['coral'][0], 7, .45) + solid(box(92, 200, 72, 34, 14), 'coral', rim=6, depth=.5)
            + highlight('M46 120Q48 100 62 88', 10))


def palm():
    trunk = tube([(150, 236), (128, 170), (122, 90)], [36, 26, 22])
    leaf = path('M0 0C24 -44 82 -52 116 -6C84 -18 40 -4 0 0Z')
    nuts = ''.join(solid(circle(x, 98, 15), 'cocoa', rim=5, ball=True, depth=.4) for x in (106, 136))
    rings = line('M116 128H138M118 160L142 156M126 194L152 188', FAMILY['wood'][0], 6, .5)
    return solid(trunk, 'wood', rim=6) + rings + ''.join(
        solid(f'<g transform="translate(122 82) rotate({angle}) scale({side} 1)">{leaf}</g>', 'green', rim=6, depth=.6,
              paint=down(-50, 10, '#A9F57C', '#33CF4F')) for angle, side in ((50, 1), (-50, -1), (14, 1), (-14, -1), (-36, 1), (36, -1))) + nuts


BAKERY = cupcake(), cookie_star(), lollipop()
STORYBOOK = open_book(), castle(), moon()
CAMP = campfire(), tent(), pine_tree()
BEACH = parasol(), shell(), palm()
