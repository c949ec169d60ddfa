"""Profile pictures of the premium passes: a friend before the season's land, dressed for it."""
from avatars import FRIENDS
from draw import *
from hero import DIZ
from season_themes import SEASONS, hill, standing


def profile(theme, figure, tilt, hat):
    season, window = SEASONS[theme], box(28, 26, 144, 142, 42)
    emblem, second, third = season.motifs
    land = (flat(window, down(26, 168, *season.sky)) + standing(second, 52, 112, 62) + standing(third, 152, 108, 54)
            + hill(200, 104, 96, 108, season.hills[1], 168))
    gold = FAMILY['gold']
    head = place(figure.portrait('happy', tilt) + turn(hat, tilt, 300, 400), 22, 46, .262)
    return (soft(box(16, 24, 168, 166, 54), '#04103F', .4, 6) + flat(box(10, 8, 180, 180, 58), gold[0])
            + flat(box(16, 14, 168, 168, 52), down(14, 182, gold[3], gold[2], gold[1])) + flat(box(26, 24, 148, 146, 44), gold[0]) + clip(window, land + head))


def crown():
    points = path('M196 150L178 40L240 84L300 14L360 84L422 40L404 150Q300 180 196 150Z')
    return solid(points, 'gold', rim=9) + solid(circle(300, 122, 20), 'pink', rim=6, ball=True, drop=False) + highlight('M212 116L206 84', 9)


def bobble_hat():
    cap = path('M168 160C160 60 232 30 300 30C368 30 440 60 432 160Z')
    return (solid(cap, 'red', rim=9) + clip(cap, line('M160 84H440M160 118H440', '#FFFFFF', 14)) + solid(box(154, 140, 292, 50, 25), 'white', rim=8)
            + solid(fluff(300, 24, 34, 30, 10, .4), 'white', rim=8))


def sun_hat():
    return (solid(oval(300, 152, 226, 46), 'yellow', rim=9) + solid(path('M196 144C194 50 248 24 300 24C352 24 406 50 404 144Q300 176 196 144Z'), 'yellow', rim=8)
            + line('M200 124Q300 156 400 124', '#FF3355', 24) + highlight('M226 88Q232 58 258 44', 10))


PICTURES = dict(
    USER_PROFILE_STORYBOOK=(200, 200, profile('Storybook', DIZ, -4, crown())),
    USER_PROFILE_CAMPING=(200, 200, profile('Camping', FRIENDS['red_panda'], 4, bobble_hat())),
    USER_PROFILE_BEACH=(200, 200, profile('Beach', FRIENDS['penguin'], -4, sun_hat())))
