"""The six pages that explain teams, each with a picture of the village's characters."""
from characters import FRIENDS
from draw import *
from ground import haze, hill, meadow, mountains, sky
from hero import DIZ
from interface import coin, heart
from leagues import laurel
from team_pie import pie, steam
from team_symbols import SYMBOLS
from world import PICTURES as WORLD

WIDTH, HEIGHT = 760, 400


def scenery(content, ground=300, height=HEIGHT):
    return (sky(WIDTH, 230) + mountains(WIDTH, 236, 90) + hill(WIDTH, height, 226, 26, 4, .35, 8) + meadow(WIDTH, ground - 40, height, seed=3)
            + haze(WIDTH, 190, 290, .35) + content)


def stage(content, ground=300, height=HEIGHT):
    """A window on the village. A plate in the popup has the same form."""
    return (flat(box(2, 4, WIDTH - 4, height - 8, 50), '#0F3F9E') + flat(box(8, 8, WIDTH - 16, height - 20, 44), '#FFFFFF')
            + clip(box(16, 16, WIDTH - 32, height - 36, 38), scenery(content, ground, height)))


def standing(person, x, feet, size):
    """A character whose feet stand at x."""
    return soft(oval(x, feet, 170 * size, 26 * size), '#0A4A38', .45, 5) + place(person, x - 300 * size, feet - 700 * size, size)


def symbol(number, x, y, size):
    return place(SYMBOLS[number], x - 128 * size, y - 128 * size, size)


def bunting(points, numbers, size):
    """Signs on a line, like washing."""
    line_ = curve(points, 12)
    rope = 'M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in line_)
    hung = [line_[round((i + .5) * (len(line_) - 1) / len(numbers))] for i in range(len(numbers))]
    return line(rope, '#6E3410', 11) + line(rope, '#FFD08A', 5) + ''.join(symbol(n, x, y + 104 * size, size) for n, (x, y) in zip(numbers, hung))


def glass_over(x, y, inner):
    """A magnifying glass, with the picture seen through it."""
    return (line(f'M{x + 62} {y + 66}L{x + 118} {y + 124}', '#6E3410', 46) + line(f'M{x + 62} {y + 66}L{x + 118} {y + 124}', '#FF3355', 30) + solid(circle(x, y, 96), 'gold', rim=7)
            + clip(circle(x, y, 78), flat(circle(x, y, 80), '#D9F4FF') + inner + line(f'M{x - 64} {y + 2}Q{x - 60} {y - 54} {x - 6} {y - 64}', '#FFFFFF', 10, .9)))


def search():
    row = bunting([(10, 60), (250, 108), (520, 96), (750, 50)], (3, 12, 7, 19, 1), .42)
    return stage(row + standing(DIZ.pose('determined', left='point'), 590, 392, .4) + glass_over(292, 236, symbol(5, 292, 238, .58)))


def create():
    mast = line('M380 30V380', '#6E3410', 26) + line('M380 30V380', '#EE9F48', 13) + solid(circle(380, 32, 17), 'gold', rim=5, ball=True)
    tools = symbol(14, 96, 92, .32) + symbol(8, 664, 92, .32) + symbol(16, 186, 64, .28) + symbol(9, 574, 64, .28)
    return stage(tools + mast + symbol(11, 380, 158, .92) + standing(DIZ.pose('laughing', left='cheer', right='cheer'), 176, 392, .36)
                 + standing(FRIENDS['red_panda'].pose(left='wave'), 590, 392, .36))


def van():
    """The team's van, with pies on the roof."""
    wheel = lambda x: solid(circle(x, 236, 38), 'navy', rim=5) + solid(circle(x, 236, 17), 'white', rim=4, drop=False)
    roof = ''.join(flat(path(f'M{26 + i * 40} 44h40v26q-20 24 -40 0Z'), '#FFFFFF' if i % 2 else '#FF3355') for i in range(6))
    return (place(pie(), 62, -106, .72) + solid(box(26, 50, 244, 186, 26), 'cream') + solid(path('M262 104H322Q340 104 348 124L372 172V222Q372 236 358 236H262Z'), 'red')
            + flat(path('M282 122H318Q326 122 330 132L344 168H282Z'), '#BFE9FF') + outline(box(24, 42, 244, 30, 4), '#9C0738', 4) + roof + symbol(0, 146, 152, .5) + wheel(92) + wheel(302))


def order(x, y, family, done, thing):
    tick = place(solid(circle(64, 64, 46), 'green', rim=6) + line('M42 64L58 80L88 48', '#FFFFFF', 14), x + 84, y + 94, .62) if done else ''
    return solid(box(x, y, 132, 150, 20), family, rim=5) + flat(box(x + 13, y + 13, 106, 106, 14), '#FFFFFF', .92) + place(thing, x + 14, y + 12, .41) + tick


def orders():
    slips = order(430, 38, 'blue', True, heart()) + order(576, 52, 'purple', True, coin()) + order(500, 212, 'orange', False, place(steam(128, 50, .7) + pie(y=126), 0, 0))
    return stage(place(van(), 34, 116, 1.02) + slips)


def board():
    step = lambda x, top, family, label: solid(box(x, top, 168, 420 - top, 16), family) + flat(circle(x + 84, top + 58, 34), '#FFFFFF', .9) + label
    digit = lambda d, x, y: line(d, '#14307E', 11).replace('<path', f'<path transform="translate({x} {y})"')
    steps = (step(130, 268, 'steel', digit('M-12 -8Q-8 -20 4 -16Q16 -8 0 6L-12 16H14', 214, 326)) + step(462, 292, 'bronze', digit('M-10 -16H12L0 -3Q14 -2 12 9Q4 20 -12 14', 546, 350))
             + step(296, 216, 'gold', digit('M-8 -10L4 -18V18', 380, 274)))
    scraps = ''.join(turn(flat(box(x, y, 18, 9, 3), colour), angle, x, y) for x, y, angle, colour in (
        (90, 60, 30, '#FF3355'), (160, 120, -40, '#FFC421'), (246, 50, 70, '#33CF4F'), (520, 60, 15, '#A44FFF'), (600, 130, -60, '#FF3355'), (668, 70, 40, '#FFC421'), (690, 200, 10, '#33CF4F'), (70, 210, 80, '#25B1FF')))
    return stage(scraps + steps + place(laurel('gold', 5), 282, 18, .77) + symbol(4, 380, 118, .62) + symbol(15, 214, 200, .56) + symbol(18, 546, 226, .52))


def saying(x, y, w, h, tip, inner, family='white'):
    shape = box(x, y, w, h, 36) + path(f'M{tip[0] - 26} {y + h - 12}L{tip[0]} {tip[1]}L{tip[0] + 26} {y + h - 12}Z')
    return solid(shape, family, rim=5) + inner


def chat():
    dots = ''.join(solid(circle(196 + i * 44, 108, 14), 'blue', rim=3, ball=True, drop=False) for i in range(3))
    return stage(standing(DIZ.pose(left='wave'), 150, 440, .44) + standing(FRIENDS['penguin'].pose('laughing', left='wave'), 606, 440, .44)
                 + saying(150, 58, 182, 98, (214, 190), dots) + saying(400, 40, 164, 132, (510, 206), place(heart(), 422, 48, .46)))


def friends():
    row = bunting([(10, 44), (250, 84), (510, 84), (750, 44)], (0, 6, 2, 10, 17), .34)
    people = ((FRIENDS['alpaca'].pose(left='wave'), 118), (FRIENDS['penguin'].pose('laughing', left='wave'), 642), (FRIENDS['red_panda'].pose(left='cheer'), 292), (DIZ.pose('laughing', left='cheer', right='cheer'), 470))
    return stage(row + ''.join(standing(person, x, 394, .385) for person, x in people))


def lane():
    """A road past the village, for pictures of 480."""
    grown = lambda name, x, foot, size: place(WORLD[name][2], x - WORLD[name][0] / 2 * size, foot - (WORLD[name][1] - 30) * size, size)
    village = (grown('cottage', 120, 356, .5) + grown('tree_blossom', 262, 340, .46) + grown('bakery', 622, 360, .5) + grown('tree_apple', 462, 344, .48)
               + grown('tree_slim', 744, 366, .5) + grown('tree_round', 8, 366, .5) + grown('tree_pine', 362, 330, .4))
    road = flat(box(0, 372, WIDTH, 78, 0), '#C9924E') + flat(box(0, 377, WIDTH, 66, 0), down(377, 443, '#FFF0CC', '#FFE3B0'))
    stones = ''.join(flat(oval(x, 394 + 15 * (i % 3), 15, 5), '#E8C084', .8) for i, x in enumerate(range(30, WIDTH, 58)))
    return village + haze(WIDTH, 120, 372, .5) + road + stones


PICTURES = {f'team_lesson_{name}': (WIDTH, HEIGHT, picture) for name, picture in dict(
    search=search(), create=create(), orders=orders(), leaderboard=board(), chat=chat(), friends=friends()).items()}
PICTURES['order_lesson_lane'] = (WIDTH, 480, stage(lane(), height=480))
PICTURES['chat_lane'] = (WIDTH, 320, place(scenery(lane(), height=480), 0, -150))  # the end of a week, on its card
