"""Marks on the cells of the editor's grid, beside the piece: small round signs that are clear at 24
px."""
from draw import *
from interface import INK, sliced

WHITE = '#FFFFFF'
TINTS = dict(blue=('#0A3EA6', '#25B1FF'), gold=('#9A5200', '#F7A400'), purple=('#471089', '#A44FFF'),
             green=('#0A5A33', '#33CF4F'), steel=('#26386B', '#5474B4'), red=('#9C0738', '#FF3355'), teal=('#04575E', '#0FA39B'))


def sign(tint, glyph):
    rim, face = TINTS[tint]
    return flat(circle(24, 24, 22), rim) + flat(circle(24, 24, 18.5), face) + glyph


def white(d, width=5):
    return line(d, WHITE, width)


RING = 'M12 4H36Q44 4 44 12V36Q44 44 36 44H12Q4 44 4 36V12Q4 4 12 4Z'
FALLS = white('M24 13V33M15 25L24 34L33 25')


def wind(turn):
    arrow = white('M12 24H34M27 16L35 24L27 32') + white('M12 16H20M12 32H20', 4)
    return arrow if turn == 1 else white('M36 24H14M21 16L13 24L21 32') + white('M36 16H28M36 32H28', 4)


def any_piece():
    """A piece whose colour is chosen in play: all six colours at once."""
    colors = ('#FF3355', '#FF8A14', '#FFD220', '#33CF4F', '#25B1FF', '#A44FFF')
    points = [(64 + 56 * math.sin(math.radians(60 * i)), 64 - 56 * math.cos(math.radians(60 * i))) for i in range(7)]
    wedges = ''.join(flat(path(f'M64 64L{a[0]:.1f} {a[1]:.1f}L{b[0]:.1f} {b[1]:.1f}Z'), color)
                     for color, a, b in zip(colors, points, points[1:]))
    face = circle(64, 64, 50)
    return flat(circle(64, 64, 56), '#3E6BB8') + clip(face, wedges) + flat(circle(64, 64, 22), WHITE)


PICTURES = dict(
    editor_mark_Spawner=(48, 48, sign('blue', FALLS)),
    editor_mark_CustomSpawner=(48, 48, sign('gold', FALLS)),
    editor_mark_SpawnerBlocker=(48, 48, sign('purple', white('M14 13H34') + white('M24 19V33M16 26L24 34L32 26'))),
    editor_mark_Collector=(48, 48, sign('green', white('M12 22V30Q12 34 16 34H32Q36 34 36 30V22') + white('M24 12V26M18 21L24 27L30 21', 4))),
    editor_mark_Cage=(48, 48, sign('steel', white('M14 13V35M34 13V35', 3.5))),
    editor_mark_BonusCreator=(48, 48, sign('red', flat(star(24, 24, 14), WHITE))),
    editor_mark_RightFan=(48, 48, sign('teal', wind(1))),
    editor_mark_LeftFan=(48, 48, sign('teal', wind(-1))),
    editor_mark_Portal=sliced(48, 48, flat(box(2, 4, 44, 40, 14), '#471089') + flat(box(5, 7, 38, 34, 11), '#7726D8'), 16, 16),
    editor_any_piece=(128, 128, any_piece()),
    # Lies around all cells of a large piece.
    editor_cover=sliced(48, 48, line(RING, '#0F3F9E', 6) + line(RING, '#FFC933', 3), 16, 16),
    editor_chosen=sliced(48, 44, flat(box(1, 1, 46, 42, 9), INK) + flat(box(4, 4, 40, 35, 7), down(4, 39, '#D9F1FF', '#8ED3FF')), 12, 12),
    editor_cell=sliced(32, 32, flat(box(1, 1, 30, 30, 6), WHITE), 8, 8),
)
