"""The pictures of the popups around a level: two more looks, the banner, modes, slots and
ladders."""
import blockers
import breakfast
import interface
import layers
import pieces
from draw import *
from interface import PLAIN, Palette, sliced

HARD = Palette(ink='#471089', rim=('#E2B8FF', '#B062FF', '#8F3CEB', '#7726D8'), groove='#5A17B0', plate='#F3E7FF',
               well=('#C9A6F2', '#E6D4FC'), cloth=('#C98BFF', '#9B45F5', '#8430E3', '#6A1FC9'),
               tails=('#8A35E6', '#5A17B0'), seam='#3A0B75', fold='#2E0860', frame=('#EBD6FF', '#BC84FA'),
               hollow=('#9345F0', '#C58CFF'), family='purple')
CUPCAKE = Palette(ink='#8E1F63', rim=('#FFD3E6', '#FF8FC0', '#F765A5', '#E0478F'), groove='#C2327C', plate='#FFF1E2',
                  well=('#F7B5D0', '#FFDDEA'), cloth=('#FFA9CE', '#FB6FAC', '#EE579C', '#D93C87'),
                  tails=('#F0599F', '#C2327C'), seam='#7D1656', fold='#661046', frame=('#FFE3EF', '#FF9CC7'),
                  hollow=('#F262A5', '#FFA9CE'), family='pink')
CHOSEN = Palette(ink='#0A5A33', frame=('#DDFBCB', '#7BE36B'), groove='#0E8A42', hollow=('#22B84A', '#8CEB6E'))
LOCKED = Palette(ink='#5C6C98', frame=('#E6ECF7', '#B4C2DE'), groove='#7C8DB8', hollow=('#9AAACE', '#C3CFE6'))
SPRINKLES = ('#FFD220', '#25B1FF', '#FFFFFF', '#33CF4F', '#A44FFF')
FLAME = path('M0 -50C6 -22 36 -10 34 20C32 42 16 52 0 52C-16 52 -32 42 -34 20C-35 4 -26 -2 -20 -16'
             'C-15 -8 -13 -4 -11 0C-2 -14 2 -30 0 -50Z')


def flame(x, y, size):
    return place(solid(FLAME, 'orange', rim=6) + place(flat(FLAME, '#FFE566'), 0, 20, .52), x, y, size)


def sprinkles(spots):
    return ''.join(turn(flat(box(x - 8, y - 3, 16, 7, 3.5), SPRINKLES[i % 5]), angle, x, y)
                   for i, (x, y, angle) in enumerate(spots))


def hard_panel():
    stud = lambda x, y: solid(star(x, y, 19, 4, .6), 'gold', rim=4, depth=.4)
    return interface.panel(HARD) + ''.join(stud(x, y) for x in (50, 270) for y in (46, 290))


def cupcake_panel():
    corner = ((33, 262, 70), (40, 284, 10), (58, 301, 75), (82, 307, -20))
    return interface.panel(CUPCAKE) + sprinkles([*corner, *((320 - x, y, -angle) for x, y, angle in corner)])


def hard_ribbon():
    return interface.ribbon(HARD) + flame(76, 114, .6) + flame(644, 114, .6)


def cupcake_ribbon():
    glaze = path('M104 34Q104 20 120 19Q360 2 600 19Q616 20 616 34V74Q606 90 597 74V56Q590 44 582 56Q572 68 564 52'
                 'Q558 38 540 38Q360 20 180 38Q162 38 156 52Q148 68 138 56Q130 44 123 56V74Q114 90 104 74Z')
    on_glaze = [(x, 19 + ((x - 360) / 240)**2 * 11, angle) for x, angle in
                ((124, 40), (160, -20), (290, 15), (335, -20), (385, 20), (430, -15), (560, 25), (596, -40))]
    on_tails = ((58, 84, 30), (82, 108, -50), (74, 136, 20), (48, 154, -30))
    return (interface.ribbon(CUPCAKE) + solid(glaze, 'cream', rim=3, ink=CUPCAKE.seam, depth=.4)
            + sprinkles([*on_glaze, *on_tails, *((720 - x, y, -angle) for x, y, angle in on_tails)]))


def band(palette):
    """A band behind the banner, through the whole screen."""
    strip = lambda y, height: box(-20, y, 104, height, 0)
    return (flat(strip(18, 300), '#04103F', .3) + flat(strip(4, 300), palette.seam)
            + flat(strip(12, 282), down(12, 294, *palette.cloth)) + flat(strip(15, 6), '#FFFFFF', .6)
            + ''.join(flat(strip(y + 4, 9), '#A65F00', .35) + flat(strip(y, 9), '#FFD242') for y in (30, 268)))


def medal(*things):
    return (solid(circle(128, 124, 112), 'gold', rim=7) + flat(circle(128, 124, 94), '#B86A00')
            + flat(circle(128, 127, 91), down(36, 218, '#FFFFFF', '#CFE7FC')) + highlight('M30 96Q42 52 84 30', 9)
            + ''.join(things))


def put(theme, name, x, y, size):
    """A picture of the board, with its middle at x, y."""
    return place(theme.PICTURES[name][2], x - 128 * size, y - 128 * size, size)


def arrow(angle, family):
    shape = polygon([(184, 156), (216, 156), (216, 190), (240, 190), (200, 236), (160, 190), (184, 190)], 6)
    return solid(turn(shape, angle, 200, 194), family, rim=6, ink='#FFFFFF', depth=.5)


def broken_heart():
    crack = 'M128 40L108 88L144 120L112 156L132 190L128 250'
    half = lambda side, angle, shift: place(
        turn(clip(path(f'{crack}V280H{side}V0H128Z'), interface.heart()), angle, 128, 226), shift, 0)
    return inset(half(-20, -7, -3) + half(276, 7, 3), .8)


def event_heart():
    return inset(interface.heart('purple'), .91) + solid(star(128, 116, 46), 'gold', rim=6)


def lantern():
    ribs = line('M128 58V198M100 60Q66 128 100 196M156 60Q190 128 156 196', '#C2410C', 5, .55)
    return (line('M108 40Q128 -2 148 40', '#9A5200', 9) + solid(path('M120 208H136L144 242H112Z'), 'red', rim=5)
            + solid(oval(128, 128, 94, 76), 'orange', ball=True) + soft(circle(128, 130, 44), '#FFF6B0', .9, 14) + ribs
            + solid(box(92, 36, 72, 24, 10), 'gold', rim=5) + solid(box(96, 194, 64, 20, 9), 'gold', rim=5)
            + highlight('M52 120Q56 88 82 74', 11))


def step(family, sign=''):
    """A step of a ladder."""
    return solid(circle(48, 45, 34), family, rim=6, ink='#FFFFFF', depth=.5) + sign


def hard_emblem():
    """The plate for the additional coins of a hard level."""
    return (solid(star(128, 122, 116, 12, .84), 'red', rim=7, ink='#FFFFFF')
            + place(interface.coin(), 74, 30, .42) + highlight('M44 100Q50 72 70 56', 9))


def look(name, palette, panel, ribbon):
    return {f'panel_{name}': sliced(320, 360, panel, 110, 110, 1.15),
            f'panel_small_{name}': sliced(320, 360, interface.panel(palette), 110, 110, .8),
            f'ribbon_{name}': sliced(720, 190, ribbon, 190, 94, 1.42),
            f'well_{name}': sliced(160, 160, interface.well(palette), 50, 50),
            f'slot_{name}': (200, 200, interface.slot(palette))}


PICTURES = dict(
    **look('hard', HARD, hard_panel(), hard_ribbon()),
    **look('cupcake', CUPCAKE, cupcake_panel(), cupcake_ribbon()),
    slot_selected=(200, 200, interface.slot(CHOSEN)),
    slot_locked=(200, 200, interface.slot(LOCKED)),
    band=sliced(64, 324, band(PLAIN), 16, 70),
    band_hard=sliced(64, 324, band(HARD), 16, 70),
    hard_emblem=(256, 256, hard_emblem()),
    heart_broken=(256, 256, broken_heart()),
    heart_event=(256, 256, event_heart()),
    life_lantern=(256, 256, lantern()),
    step_inactive=(96, 96, step('stone')),
    step_active=(96, 96, step('gold', flat(star(48, 46, 22), '#FFFFFF'))),
    step_complete=(96, 96, step('green', line('M32 46L44 58L65 33', '#FFFFFF', 11))),
    GAME_MODE_GENERIC=(256, 256, medal(put(pieces, 'piece_yellow', 128, 86, .42), put(pieces, 'piece_red', 90, 148, .42),
                                       put(pieces, 'piece_blue', 166, 150, .42))),
    GAME_MODE_COLLECTION=(256, 256, medal(put(blockers, 'ginger', 124, 122, .66), arrow(0, 'green'))),
    GAME_MODE_CLIMBING_COLLECTION=(256, 256, medal(put(blockers, 'ginger', 124, 122, .66), arrow(180, 'blue'))),
    GAME_MODE_CLEARBEHINDBOARD=(256, 256, medal(put(layers, 'wrappers', 128, 126, .56))),
    GAME_MODE_INVASION=(256, 256, medal(put(breakfast, 'honey', 128, 128, .56))),
)
