"""Bakery Green: red roofs, apple trees and clover."""
from buildings import *
from solids import *
from world import shop_sign


def candle(b, x, y, height):
    """Diz's chimney, in the shape of a candle."""
    wax = drum(x, y, 27, height, 'white', 31, tilt=.3) + solid(
        drips(x - 29, x + 29, y - height - 8, y - height + 10, [24, 6, 34, 12]), 'yellow', rim=4, drop=False)
    flame = path(f'M{x} {y - height - 74}Q{x + 30} {y - height - 34} {x + 20} {y - height - 14}Q{x} {y - height + 2} '
                 f'{x - 20} {y - height - 14}Q{x - 28} {y - height - 36} {x} {y - height - 74}Z')
    wick = line(f'M{x} {y - height}q3 -10 -1 -18', '#5A2A10', 8)
    if b.splendid:
        return wax + glowing(x, y - height - 30, 26) + solid(flame, 'flame', rim=5, drop=False) + flat(
            oval(x, y - height - 20, 8, 12), '#FFFFFF', .9)
    return b.weathered(wax + wick) + (nest(x, y - height - 14) if b.ruined else '')


def cottage(b):
    corner = 465, 600
    front = b.wall(330, 215, b.window(40, 82, 58, 72, 'purple', curtains='#FF9CC4'), b.door(146, 70, 70, 130, 'purple'),
                   b.window(252, 86, 50, 66, curtains='#FF9CC4'), seed=4)
    side = b.wall(210, 215, b.window(74, 76, 60, 74, curtains='#FF9CC4'), seed=6)
    home = (candle(b, 410, 200, 96) + b.house(corner, 330, 210, 215, 160, 'blue', front, side, beds=((8, 130),
                                                                                                     (240, 326)))
            + b.dormer(corner, 210, 215, 160, 120, 22, 84, 46, 'blue'))
    if b.splendid:
        home += garland((158, 316), (462, 384), 14, 8, 22) + creeper([(560, 540, 20), (556, 508, 18), (562, 478, 16),
                                                                      (556, 452, 14),
                                                                      (562, 428, 12)], 'lime', 4, '#FF9CC4')
    return home


def oven(b, x, y):
    """A domed oven against the bakery's side."""
    dome = path(f'M{x - 74} {y}Q{x - 80} {y - 108} {x} {y - 112}Q{x + 80} {y - 108} {x + 74} {y}Q{x} {y + 34} {x - 74} '
                f'{y}Z')
    bricks = flat(dome, '#B8563C') + ''.join(
        flat(box(x - 90 + i * 36 + row % 2 * 18, y - 116 + row * 21, 32, 17, 6), ('#F08A5E', '#E07850',
                                                                                  '#F6A070')[(i + row) % 3])
        for row in range(8) for i in range(6))
    mouth = path(
        f'M{x - 38} {y + 4}V{y - 34}Q{x - 36} {y - 66} {x} {y - 68}Q{x + 36} {y - 66} {x + 38} {y - 34}V{y + 4}Z')
    fire = flat(mouth, b.pick('#2A2A5C', '#6A3020', '#FF9F2E'))
    if b.splendid:
        fire += clip(mouth, flat(oval(x, y, 36, 46), '#FFD43A') + flat(oval(x, y + 6, 20, 32), '#FFF6B0'))
    built = textured(dome, 'rust', bricks, 6, .8, drop=False) + outline(mouth, '#6E3410', 5) + outline(
        mouth, '#FFE3B0', 10) + outline(mouth, '#8A3A20', 2) + fire
    return b.weathered(built) + (weeds([(x - 50, y + 14), (x + 20, y + 24), (x + 62, y + 10)], 5) if b.ruined else '')


def bakery(b):
    """The bakery, with the great chimney, a bun over the door, and the oven at its side."""
    corner = 540, 650
    front = b.wall(400, 240, b.window(34, 122, 76, 70), b.door(164, 104, 74, 124, 'sky'), b.window(290, 122, 76, 70),
                   b.awning(14, 72, 372, 34, 'red', 9), seed=3)
    side = b.wall(250, 240, b.window(40, 76, 56, 70, sill=False), seed=5)
    sign = b.weathered(turn(shop_sign(320, 268), b.pick(18, 0, 0), 320, 224))
    shop = (b.chimney(
        (472, 190), 66, 54, 150) + b.house(corner, 400, 250, 240, 185, 'red', front, side, beds=((6, 146), (262, 394)))
            + sign + oven(b, 668, 622))
    if b.splendid:
        shop += bulbs((170, 336), (540, 416), 12, 9)
    return shop


def envelope(x, y, w, h):
    letter = box(x, y, w, h, 8)
    return solid(letter, 'white', rim=5, drop=False) + line(
        f'M{x + 6} {y + 8}L{x + w / 2} {y + h * .6:.0f}L{x + w - 6} {y + 8}', '#6B8FC9', 6) + solid(
            circle(x + w / 2, y + h * .6, h * .17), 'red', rim=3, drop=False)


def post(b):
    """The post office: yellow, with a loft for the pigeons."""
    corner = 455, 700
    front = b.wall(300, 230, b.window(30, 92, 56, 74, 'blue'), b.door(124, 78, 74, 136, 'blue'),
                   b.window(226, 96, 48, 64), seed=8)
    side = b.wall(220, 230, b.window(78, 80, 64, 78), seed=9)
    holes = ''.join(b.opening(x, y, 24, 30) for x, y in ((14, 20), (56, 20), (14, 64), (56, 64)))
    loft = b.turret((390, 300), 94, 130, 96, 'blue', outline(holes, '#8A5A3A', 5) + flat(holes, '#3C3560'))
    sign = b.weathered(turn(envelope(262, 384, 96, 66), b.pick(-20, 8, 8), 262, 384))
    office = loft + b.house(corner, 300, 220, 230, 150, 'yellow', front, side, beds=((4, 108), (216, 296))) + sign
    if b.splendid:
        office += garland((168, 428), (452, 490), 14, 7, 22)
    return office


PICTURES = {
    **landmark('r1_cottage', 720, 660, cottage),
    **landmark('r1_bakery', 840, 710, bakery),
    **landmark('r1_post', 720, 760, post),
}
