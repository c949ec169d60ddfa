"""The scene over the ribbon of each timed sale, and on its notice: the theme's motif with two
things beside it."""
import sales
from mistakes import complaint, read_table, unknown

import blockers
import bonuses
import boxes
import breakfast
import chocolates
import color_machines
import color_sweets
import creators
import desserts
import dyes
import eggs
import fixtures
import debris
import interface
import layers
import level_popups
import lighthouse
import oddments
import out_of_moves
import pieces
import piggy_bank
import rewards
import stoves
import win
import world
from draw import *
from sale_motifs import MOTIFS

WIDTH, HEIGHT, FOOT = 860, 430, 410
SHELF = {name: Picture(*drawn) for theme in (
    blockers, bonuses, boxes, breakfast, chocolates, color_machines, color_sweets, creators, debris, desserts, dyes, eggs, fixtures, interface,
    layers, level_popups, lighthouse, oddments, out_of_moves, pieces, piggy_bank, rewards, stoves, win, world) for name, drawn in theme.PICTURES.items()}


# The build reports mistakes in the others.
THEMES, _ = sales.themes()
MISTAKES = [complaint(sales.THEMES, unknown('picture', name, SHELF), key, name)
            for key, row in read_table(sales.THEMES).items() for name in row.get('with', []) if name not in SHELF]


def beside(name, x, width=218, height=236):
    """An existing picture that stands at x, as large as the space allows."""
    picture = SHELF[name]
    size = min(width / picture.width, height / picture.height)
    return (soft(oval(x, FOOT - 4, 92, 15), NIGHT, .35, 8)
            + f'<image href="picture:{name}" x="{x - picture.width * size / 2:.0f}" y="{FOOT - picture.height * size:.0f}" '
            f'width="{picture.width * size:.0f}" height="{picture.height * size:.0f}"/>')


def glitter(key):
    rnd = random.Random(key)
    spots = [(rnd.choice((rnd.randint(20, 250), rnd.randint(610, 840))), rnd.randint(16, 170)) for _ in range(9)]
    return ''.join(flat(star(x, y, rnd.randint(10, 22), 4, .3), '#FFFFFF' if i % 2 else '#FFE98A', .95) for i, (x, y) in enumerate(spots))


def scene(key, row):
    left, right = row['with']
    return (glitter(key) + beside(left, 152) + beside(right, WIDTH - 152)
            + soft(oval(430, FOOT - 2, 190, 20), NIGHT, .35, 8) + place(MOTIFS[row['motif']](*row['colors']), 224, 22, 1.03))


def sign(row):
    return place(MOTIFS[row['motif']](*row['colors']), 9, 10, .27)


PICTURES = {f'sale_{key}': (WIDTH, HEIGHT, scene(key, row)) for key, row in THEMES.items() if all(name in SHELF for name in row['with'])}
