"""The team event as a pie stall: pictures for the team popup, the orders and the chat's banner.
Their names end in the theme's name."""
from draw import *
from ground import haze, hill, mountains, rays, sky


def crimped(x, y, rx, ry, count=18):
    """The pinched edge of a pie, seen from a little above."""
    return ''.join(oval(x + rx * math.cos(a), y + ry * math.sin(a), rx * .125, ry * .2 + 4)
                   for a in (i * math.tau / count for i in range(count))) + oval(x, y, rx, ry)


def pie(x=128, y=104, rx=104, ry=50, filling='red', dish='sky'):
    """Fruit under a lattice, in a fluted dish."""
    bowl = path(f'M{x - rx - 6} {y}H{x + rx + 6}L{x + rx * .74:.0f} {y + ry * 1.75:.0f}Q{x} {y + ry * 2.12:.0f} {x - rx * .74:.0f} {y + ry * 1.75:.0f}Z')
    flutes = ''.join(line(f'M{x + rx * k:.0f} {y + ry * (1.06 - abs(k) * .3):.0f}L{x + rx * k * .78:.0f} {y + ry * (1.86 - abs(k) * .16):.0f}', '#FFFFFF', 7, .5)
                     for k in (-.8, -.48, -.16, .16, .48, .8))
    open_part = oval(x, y - 2, rx * .86, ry * .8)
    strips = ''.join(path(f'M{x + d - 6} {y - ry}H{x + d + 6}L{x + d * 1.12 + 8:.0f} {y + ry}H{x + d * 1.12 - 8:.0f}Z')
                     for d in (-rx * .52, -rx * .02, rx * .48))
    across = ''.join(path(f'M{x - rx} {y + d - 5}Q{x} {y + d + 5} {x + rx} {y + d - 5}V{y + d + 4}Q{x} {y + d + 15} {x - rx} {y + d + 4}Z') for d in (-ry * .44, ry * .22))
    berries = ''.join(solid(circle(x + dx * rx, y + dy * ry, rx * .11), filling, rim=3, ball=True, drop=False, depth=.4)
                      for dx, dy in ((-.66, -.1), (-.28, -.22), (.24, -.16), (.64, -.05), (-.3, .34), (.26, .36), (0, .1), (-.62, .3), (.6, .3)))
    lattice = solid(strips, 'biscuit', rim=4, drop=False, depth=.4) + solid(across, 'biscuit', rim=4, drop=False, depth=.4)
    return (solid(bowl, dish) + flutes
            + biscuit(crimped(x, y, rx, ry))
            + solid(open_part, filling, rim=4, drop=False, depth=.5) + clip(open_part, berries + lattice)
            + highlight(f'M{x - rx * .93:.0f} {y - ry * .1:.0f}Q{x - rx * .84:.0f} {y - ry * .62:.0f} {x - rx * .46:.0f} {y - ry * .86:.0f}', 10)
            + spark(x - rx * .9, y + ry * .22, 6))


def steam(x, y, size=1):
    curls = ((-34, 0), (0, -14), (34, 0))
    return ''.join(line(f'M{x + d * size:.0f} {y + r * size:.0f}q{-16 * size:.0f} {-18 * size:.0f} 0 {-36 * size:.0f}t0 {-34 * size:.0f}', '#FFFFFF', 11 * size, .8)
                   for d, r in curls)


def slice_of_pie(x=0, y=0):
    """A wedge with its filling on the cut side, in a space of 200 x 170."""
    top = path('M18 74Q92 12 182 40L110 92Z')
    side = path('M18 74L110 92V146Q60 140 22 112Z')
    cut = path('M110 92L182 40V88L110 146Z')
    drawn = (solid(side, 'biscuit', rim=6) + solid(cut, 'red', rim=6, drop=False) + flat(path('M112 130L180 78V88L110 146Z'), '#F7B25A')
             + solid(top, 'biscuit', rim=6, drop=False)
             + line('M52 64L118 80M84 44L142 64', '#B8691E', 7, .75) + highlight('M46 58Q84 34 122 32', 8)
             + solid(circle(132, 100, 9), 'red', rim=2, ball=True, drop=False) + solid(circle(154, 82, 8), 'red', rim=2, ball=True, drop=False))
    return place(drawn, x, y)


def rolling_pin(angle=-28, x=128, y=128):
    handles = box(10, 112, 236, 32, 16)
    roll = box(48, 92, 160, 72, 26)
    return turn(solid(handles, 'red') + solid(roll, 'wood', drop=False) + line('M74 112H150M96 142H180', '#C26A22', 6, .5)
                + highlight('M66 112Q68 104 82 104H120', 9), angle, x, y)


def berries(count=5):
    spots = ((70, 150), (128, 162), (186, 150), (98, 108), (158, 106), (128, 64))[:count]
    leaf = solid(path('M128 58Q150 18 196 26Q186 66 128 70Z'), 'green', rim=5)
    return leaf + ''.join(solid(circle(x, y, 36), 'red' if i % 2 else 'purple', rim=6, ball=True) + spark(x - 12, y - 12, 7) for i, (x, y) in enumerate(spots))


def flour():
    sack = path('M56 92Q40 160 52 214Q54 232 76 232H180Q202 232 204 214Q216 160 200 92Z')
    top = path('M62 96L48 52Q88 66 128 50Q168 66 208 52L194 96Z')
    return (solid(sack, 'cream') + solid(top, 'cream', drop=False) + solid(box(54, 84, 148, 20, 10), 'red', rim=5, drop=False)
            + solid(path('M128 128Q150 108 160 132Q164 156 128 182Q92 156 96 132Q106 108 128 128Z'), 'red', rim=5, drop=False)
            + highlight('M70 126Q62 160 68 190', 10))


def awning(cloth='red', width=1080, height=190, stripes=12):
    """The stall's roof, which stretches to any width. Its hem hangs over the panel."""
    rim, deep, base, light, _ = FAMILY[cloth]
    step = width / stripes
    scallops = ''.join(f'q{step / 2:.1f} 62 {step:.1f} 0' for _ in range(stripes))
    outer = f'M0 0H{width}V{height - 62}' + ''.join(f'q{-step / 2:.1f} 62 {-step:.1f} 0' for _ in range(stripes)) + 'Z'
    bands = ''.join(flat(path(f'M{i * step:.1f} 0h{step:.1f}V{height - 62}q{-step / 2:.1f} 62 {-step:.1f} 0Z'),
                         down(0, height, *((light, base, deep) if i % 2 else ('#FFFFFF', '#FFFFFF', '#DCEBFF')))) for i in range(stripes))
    return (shadow(path(outer), 4) + bands + line(f'M0 {height - 62}' + scallops, rim, 8)
            + flat(box(0, 0, width, 14, 0), '#FFC421') + flat(box(0, 14, width, 5, 0), '#9A5200', .7)
            + soft(box(0, 22, width, 26, 0), '#FFFFFF', .28, 8))


def panorama(width=1000, height=420):
    """Pies that cool on the sill, before the village."""
    sill = 318
    view = (sky(width, 250) + rays(820, 60, 260) + mountains(width, 250, 90) + hill(width, height, 236, 34, 4, .3, 9) + hill(width, height, 276, 26, 8, .7, 6)
            + haze(width, 200, 300, .35))
    shelf = (flat(box(0, sill, width, height - sill, 0), down(sill, height, '#FFD08A', '#EE9F48', '#C26A22'))
             + flat(box(0, sill, width, 14, 0), '#FFE9C4') + line(f'M0 {sill + 58}H{width}', '#A85A1C', 5, .5))
    pies = ''
    for x, size, filling, dish in ((170, .92, 'purple', 'white'), (500, 1.18, 'red', 'sky'), (832, .92, 'yellow', 'white')):
        pies += (soft(oval(x, sill + 44, 128 * size, 20), '#6E3410', .55, 9)
                 + place(steam(128, 40) + pie(filling=filling, dish=dish), x - 128 * size, sill + 44 - 210 * size, size))
    cloth = ''.join(flat(path(f'M{x} {sill + 64}l44 0l-22 40Z'), '#FF3355' if i % 2 else '#FFFFFF') for i, x in enumerate(range(-10, width, 44)))
    return view + shelf + cloth + pies


PICTURES = {
    'Icn_Theme_Tab_Pie': (200, 170, slice_of_pie()),
    'Icn_Theme_Header_Pie': (1080, 200, awning()),
    'Icn_Theme_Pie': (256, 256, place(steam(128, 42, .62) + pie(y=118), 0, 14)),
    'Icn_Theme_Header_P_R_Pie': (256, 256, rolling_pin()),
    'Icn_Theme_Header_LS_R_Pie': (256, 256, rolling_pin()),
    'Icn_Theme_Header_R_Pie': (256, 210, berries()),
    'Icn_Theme_Header_LS_L_Pie': (256, 250, flour()),
    'Icn_Theme_Pano_Pie': (1000, 420, panorama()),
}
