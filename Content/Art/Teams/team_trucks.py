"""The food trucks of teams. Each consists of four pictures of one size: cone, body, back and front
wheel."""
from draw import *
from progress_tracks import scoop

WIDTH, HEIGHT = 340, 320
GROUND = 246  # before the whole truck is moved down, to make room for the sign
SIGN = 58
COLOURS = dict(Blue='blue', Green='green', Purple='purple', Red='red', Yellow='yellow')
METALS = dict(Gold='gold', Silver='steel', Bronze='bronze', Green='jade', Blue='diamond')


def lowered(picture):
    return place(picture, 0, SIGN)


def cone(family='biscuit', ices=('pink', 'mint', 'cream')):
    """The sign on the roof: ice in a cone, leaning back in the wind."""
    wafer = path('M86 70H158L126 128Q122 134 118 128Z')
    lattice = ''.join(line(f'M{x} 70L{x + 32} 130M{244 - x} 70L{212 - x} 130', FAMILY[family][0], 4, .5) for x in (70, 92, 114))
    balls = ''.join(place(scoop(x, y, ice, 31), 0, 0) for x, y, ice in ((100, 54, ices[0]), (144, 54, ices[1]), (122, 30, ices[2])))
    return lowered(place(turn(solid(wafer, family, rim=5) + clip(wafer, lattice) + balls, -9, 122, 130), 0, -44))


def wheel(x, tyre='navy', hub='white', r=34):
    y = GROUND - r + 4
    return lowered(solid(circle(x, y, r), tyre, rim=5) + solid(circle(x, y, r * .56), hub, rim=4, drop=False, depth=.5)
            + flat(circle(x, y, r * .17), FAMILY[hub][0]) + highlight(f'M{x - r * .76:.0f} {y - 4}Q{x - r * .7:.0f} {y - r * .56:.0f} {x - r * .28:.0f} {y - r * .76:.0f}', 5, .8))


def awning(x0, x1, y, count, family):
    step = (x1 - x0) / count
    cloth = ''.join(solid(path(f'M{x0 + i * step + 5:.1f} {y}h{step:.1f}L{x0 + (i + 1) * step:.1f} {y + 30}q{-step / 2:.1f} 22 {-step:.1f} 0Z'),
                          'white' if i % 2 else family, rim=4, drop=False, depth=.4) for i in range(count))
    return soft(box(x0, y + 34, x1 - x0, 16, 6), NIGHT, .35, 4) + cloth


def body(family, trim='gold', cloth='red', shine=False):
    shell = path('M22 112Q22 92 44 92H216Q228 92 234 102L252 132H288Q318 136 322 170V206Q322 220 308 220H36Q22 220 22 206Z')
    hatch = box(48, 116, 138, 58, 12)
    cabin = path('M214 108H222Q228 108 231 113L244 138Q247 146 238 146H214Q206 146 206 138V116Q206 108 214 108Z')
    inside = flat(box(48, 116, 138, 58, 12), down(116, 174, '#5E2418', '#A5481A')) + ''.join(
        solid(circle(x, 164, 11), colour, rim=3, ball=True, drop=False) for x, colour in ((74, 'pink'), (100, 'yellow'), (126, 'mint'), (152, 'pink')))
    counter = solid(box(40, 170, 154, 15, 7), 'wood', rim=4, drop=False, depth=.4)
    stripe = clip(shell, flat(box(0, 190, 340, 12, 0), FAMILY[trim][2]) + flat(box(0, 190, 340, 4, 0), FAMILY[trim][3]))
    light = solid(oval(308, 176, 11, 14), 'yellow', rim=4, drop=False, depth=.4)
    bumper = solid(box(282, 206, 52, 18, 9), 'steel', rim=4, drop=False, depth=.4) + solid(box(10, 206, 40, 18, 9), 'steel', rim=4, drop=False, depth=.4)
    arches = flat(circle(92, 214, 41) + circle(252, 214, 41), FAMILY[family][0])
    gleam = clip(shell, flat(path('M150 92H176L120 222H94ZM190 92H200L144 222H134Z'), '#FFFFFF', .45)) if shine else ''
    return lowered(solid(shell, family) + stripe + clip(shell, arches) + gleam + solid(cabin, 'sky', rim=5, drop=False, depth=.5) + highlight('M216 118L226 138', 6, .8)
            + flat(outline(hatch, FAMILY[family][0], 5), FAMILY[family][0]) + inside + counter + awning(42, 190, 104, 6, cloth) + light + bumper
            + highlight('M34 132Q34 106 52 102', 8))


def parts(name, family, metal=False):
    look = dict(trim='white', cloth=family, shine=True) if metal else dict(cloth='blue' if family in ('red', 'yellow') else 'red')
    return {f'{name}_Body': (WIDTH, HEIGHT, body(family, **look)),
            f'{name}_Wheel_Front': (WIDTH, HEIGHT, wheel(252, 'navy', family))}


def whole(family, **look):
    return cone() + body(family, **look) + wheel(92) + wheel(252, 'navy', family)


PICTURES = {
    'Guild_Truck_Cone': (WIDTH, HEIGHT, cone()),
    'Guild_Truck_Wheel_Back': (WIDTH, HEIGHT, wheel(92)),
    **{name: picture for colour, family in COLOURS.items() for name, picture in parts(f'Guild_Truck_{colour}', family).items()},
    **{name: picture for metal, family in METALS.items() for name, picture in {
        **parts(f'Guild_Truck_Championship_{metal}', family, True),
        f'Guild_Truck_Championship_{metal}_Cone': (WIDTH, HEIGHT, cone(family, (family, 'white', family))),
        f'Guild_Truck_Championship_{metal}_Wheel_Back': (WIDTH, HEIGHT, wheel(92, 'navy', family))}.items()},
    'team_truck': (WIDTH, HEIGHT, whole('yellow', cloth='blue')),
}
